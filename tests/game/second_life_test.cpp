// Whatever comes out of the pool a second time looks and behaves as it did the first time, however its last life ended.
#include "engine/draw/label.h"
#include "engine/draw/line.h"
#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "game/battle/battle.h"
#include "tests/game/battlefield.h"

namespace orbitfall {

// All that can be seen and felt of a node at one moment, as numbers.
class Sight {
public:
    struct Trait {
        float value, tolerance;
    };
    std::vector<Trait> traits;
    size_t wanted = std::string::npos;  // whose name is asked for
    std::string name;

    void operator()(const char* what, float value, float tolerance = 0) {
        if (traits.size() == wanted) name = where + what;
        traits.push_back({value, tolerance});
    }
    void See(const Node& node, const std::string& path = {}) {
        where = path;
        (*this)("place", node.LocalPosition(), 0.05f);
        (*this)("depth", node.LocalPosition().z, 0.02f);
        (*this)("angle", Turned({1, 0}, node.Angle()), 0.05f);
        (*this)("scale", node.LocalScale(), 0.02f);
        (*this)("opacity", node.opacity, 0.03f);
        (*this)("layer", float(node.layer));
        (*this)("tag", float(node.tag));
        for (const Component* part : node.Components()) {
            (*this)("on", part->IsEnabled());
            SeePart(*part);
        }
        std::vector<const Node*> shown;
        for (int i = 0; i < node.ChildCount(); ++i)
            if (node.Child(i).IsShown()) shown.push_back(&node.Child(i));
        (*this)("children", float(shown.size()));
        for (const Node* child : shown) See(*child, wanted == std::string::npos ? "" : path + child->name + "#" + std::to_string(child->Index()) + " ");
    }

private:
    void operator()(const char* what, Vec2 pair, float tolerance) { (*this)(what, pair.x, tolerance), (*this)(what, pair.y, tolerance); }
    void operator()(const char* what, Vec3 place, float tolerance) { (*this)(what, Vec2(place), tolerance); }
    void operator()(const char* what, const Look& look) {
        const Colour tint = look.tint;
        for (const float part : {tint.r, tint.g, tint.b, tint.a, look.grey, look.flash, look.fill, look.sweep, look.shine, look.dissolve})
            (*this)(what, part, 0.03f);
    }
    static float Number(auto one) { return float(std::hash<decltype(one)>()(one) % 100'003); }

    void SeePart(const Component& part) {
        if (const Sprite* sprite = dynamic_cast<const Sprite*>(&part)) {
            (*this)("picture", Number(sprite->picture));
            (*this)("picture's look", sprite->look);
            (*this)("picture's size", sprite->size, 0.05f);
        } else if (const Shape* shape = dynamic_cast<const Shape*>(&part)) {
            (*this)("hit box", shape->Radius(), 0.02f);
            (*this)("hit box", shape->BoxSize(), 0.02f);
            (*this)("hit box's place", shape->Offset(), 0.02f);
            (*this)("hit box's targets", Number(shape->mask));
        } else if (const Line* line = dynamic_cast<const Line*>(&part)) {
            (*this)("line's look", line->look);
            (*this)("line's width", line->width * line->widthFactor, 0.02f);
            (*this)("line's points", float(line->points.size()));
        } else if (const Label* label = dynamic_cast<const Label*>(&part)) {
            (*this)("text", Number(std::string_view(label->Text())));
            (*this)("text's look", label->look);
        } else if (const Particles* particles = dynamic_cast<const Particles*>(&part)) {
            (*this)("particles", particles->IsPlaying());
        } else if (const Clips* clips = dynamic_cast<const Clips*>(&part)) {
            (*this)("clip", Number(clips->Playing()));
            (*this)("clip's speed", clips->speed);
        } else if (const Enemy_Datas* data = dynamic_cast<const Enemy_Datas*>(&part)) {
            (*this)("health", data->CurrentHealthPoint, 1);
            for (const bool state : {data->IsAlive, data->IsInvisible, data->IsBringItems, data->IsCanAttack}) (*this)("state", state);
        } else if (const Bullet_Object* bullet = dynamic_cast<const Bullet_Object*>(&part)) {
            (*this)("damage", bullet->damage, 0.1f);
            (*this)("boost", bullet->multiplier, 0.01f);
        }
    }
    std::string where;
};

struct PoolField : Battlefield {
    using Battlefield::Run, Battlefield::SetUpTestSuite;
    void TestBody() override {}

    Node& Call(int id) {
        Random::Seed(5);
        Particles::RestartChance();
        target->hits = 0;
        Node& node = *PoolingManager::GetObject(id, {1, 2, 5});
        const bool isOwn = id / 1000 == 88;
        if (Enemy_Sub* enemy = node.Get<Enemy_Sub>()) {
            enemy->SetPosition({1, 4, GameLayer::layerEnemy});
            enemy->SetIsCanAttack(true);
        } else if (Bullet_Object* bullet = node.Get<Bullet_Object>()) {
            bullet->damage = 7;
            bullet->SetBullet(isOwn ? BulletForceType::Ally : BulletForceType::Enemy, target->node,
                              MaskOf(isOwn ? EnemyLayer : PlayerLayer), 4, 3, 170, {}, {}, false);
        }
        node.Show();
        return node;
    }
    static void Strike(const Node& node) {
        if (IBurn* one = node.Get<IBurn>()) one->Burn({10, {}}, 1, 3);
        if (IStun* one = node.Get<IStun>()) one->Stun(2);
        for (IDamageable* part : node.AllBelow<IDamageable>(false)) part->TakeDamage({1e9f, {}}, true);
    }
    void Clear() {
        for (const ObjectPool* object : root.AllBelow<ObjectPool>())
            if (object->state == ObjectPool::Out) PoolingManager::PoolObject(&object->node);
    }
    Sight Look(const Node& node, size_t wanted = std::string::npos) const {
        Sight sight;
        sight.wanted = wanted;
        int others = 0;
        for (const ObjectPool* other : root.AllBelow<ObjectPool>(false))
            if (&other->node != &node && other->node.IsActive()) others = (others + other->id) % 1'000'003;
        sight("what else is there", float(others));
        sight("hits", float(target->hits));
        sight("life", node.IsActive());
        if (node.IsActive()) sight.See(node);
        return sight;
    }
};

struct PoolKinds {
    int from, before;  // numbers in the pool
    int every;         // frames between two looks
    int strikes = 45;  // looks between two strikes at all of it that can be hurt
};
void PrintTo(const PoolKinds& kinds, std::ostream* out) { *out << kinds.from; }

class SecondLifeTest : public testing::TestWithParam<PoolKinds> {
protected:
    static void SetUpTestSuite() { PoolField::SetUpTestSuite(); }
    SecondLifeTest() { AddBattle(); }

    // The life before ended after so many looks; 0: there was none. Both are told from a clock that shows the same.
    template <class Look>
    static void Live(int id, int end, Look look) {
        constexpr int looks = 90, begins = 75;
        const PoolKinds& kinds = GetParam();
        PoolField field;
        if (end > 0) {
            const Node& node = field.Call(id);
            field.Run(end * kinds.every);
            if (end % 2) PoolField::Strike(node);
            field.Run(5);
            field.Clear();
        }
        field.Run(begins * kinds.every - int(Time::Frame()));
        const Ref<Node> node = field.Call(id);
        for (int i = 0; i < looks && node && look(i, field, *node); ++i) {
            if (i % kinds.strikes == kinds.strikes - 1) PoolField::Strike(*node);
            field.Run(kinds.every);
        }
    }
};

TEST_P(SecondLifeTest, IsLikeTheFirst) {
    for (const std::string& path : Templates::PathsIn("PoolingObjects/")) {
        const int id = std::stoi(path.substr(path.find('/') + 1));
        if (id < GetParam().from || id >= GetParam().before) continue;
        std::vector<Sight> first;
        Live(id, 0, [&](int, const PoolField& field, const Node& node) { return first.push_back(field.Look(node)), true; });
        bool isSame = true;
        for (const int end : {1, 4, 9, 14, 23, 34, 47, 60}) {
            if (!isSame) break;
            Live(id, end, [&](int i, const PoolField& field, const Node& node) {
                const auto now = field.Look(node).traits, then = first[size_t(i)].traits;
                const auto differs = std::ranges::mismatch(now, then, [](auto a, auto b) { return std::abs(a.value - b.value) <= a.tolerance; });
                isSame = differs.in1 == now.end() && differs.in2 == then.end();
                EXPECT_TRUE(isSame) << id << ", whose last life had " << end * GetParam().every << " frames, after " << i * GetParam().every
                    << " frames: " << field.Look(node, size_t(differs.in1 - now.begin())).name << " was " << differs.in2->value << " and is "
                    << differs.in1->value;
                return isSame;
            });
        }
    }
}
INSTANTIATE_TEST_SUITE_P(Kinds, SecondLifeTest,
                         testing::Values(PoolKinds{30000, 32000, 10}, PoolKinds{32000, 36000, 10}, PoolKinds{36000, 38000, 20, 18},
                                         PoolKinds{38000, 40000, 20, 18}, PoolKinds{40000, 88000, 5}, PoolKinds{88000, 90000, 5},
                                         PoolKinds{90000, 100000, 5}));

}  // namespace orbitfall

#include "game/home/stage/stage_view.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "engine/draw/text_language.h"
#include "engine/motion/rigs.h"
#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/data/game_mode.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/stages/fight_boss_rules.h"
#include "game/data/stages/stage_boss.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/stages/stage_get_datas.h"
#include "game/data/waves/map_get_datas.h"
#include "game/enemies/enemies.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/home/map/map_plan.h"
#include "game/ui/make.h"
#include "game/ui/rewards/data_shop.h"
#include "game/weapons/ship_skin.h"

namespace orbitfall {

void Stage_View::Shown() {
    crowd->DestroyChildren();
    const bool isFight = GameMode::playMode == PlayMode::FightBoss;
    const int stage = isFight ? FightBossRules::StageOf(GameMode::indexBoss) : Stage_Datas::StageCurrent, zone = stage / 10;
    const std::optional<StageBoss> boss = isFight                 ? StageBoss::OfFight(GameMode::indexBoss)
                                          : Stage_Datas::IsBranch ? std::nullopt
                                                                  : StageBoss::Of(stage);
    bossFx->node.Show(boss.has_value());
    ground->picture = &Pictures::Get(MapPlan::CountryOf(zone).ground);
    const Colour light = Colour(MapPlan::CountryOf(zone).light);
    const float dusk = isFight ? 0.45f : 0.7f;  // whoever waits stands out
    ground->look.tint = {light.r * dusk, light.g * dusk, light.b * (dusk + 0.08f), 1};
    glow->look.tint = boss ? Colour(0xff4a3cu, 0.75f) : Colour(0x5a7cffu, 0.6f);
    textBoss->node.Parent()->Show(boss && !isFight);  // there the title has its name
    if (boss) {
        textBoss->SetText(UpperCase(Say(boss->name)));
        ShowBoss(boss->figure);
        AudioManager::PlayOneShot(AllClipName::Sfx_Robot0, 0.7f);
    } else {
        ShowEnemies();
    }
    CheckTrial::resetEvent = {*this, &Stage_View::ShowShips};
    ShowShips();
}

float Stage_View::Zoom() const { return std::min(std::sqrt(room.x / 9.6f * room.y / 5.2f), room.x / 8); }

void Stage_View::Frame() { ground->shift.y -= 0.6f * Time::FrameLength; }

// --- a boss, alive

void Stage_View::ShowBoss(std::string_view figure) {
    const std::span<const RigPart> parts = RigOf(figure);
    Node& node = Holder(*crowd, {0, room.y * 0.08f});
    Skeleton& skeleton = Holder(node).Add<Skeleton>();
    skeleton.Build(parts);
    const Box bounds = skeleton.Extent();
    skeleton.node.SetLocalPosition(-bounds.Centre());
    node.SetLocalScale(std::min(room.x * 0.97f / bounds.Size().x, room.y * 0.74f / bounds.Size().y));
    Clip& breath = skeleton.Add("Breathe", 2.6f);
    for (const RigPart& part : parts) {
        Node& bone = skeleton.Bone(part.name.empty() ? part.picture : part.name);
        const float side = part.x < -0.3f ? -1 : part.x > 0.3f ? 1 : 0;
        breath.MoveBy(bone, {{0, {0, 0}}, {1.3f, {side * 0.03f, 0.04f + 0.02f * part.depth}, Ease::InOutSine}, {2.6f, {0, 0}, Ease::InOutSine}})
            .TurnBy(bone, {{0, 0}, {1.3f, side * 3, Ease::InOutSine}, {2.6f, 0, Ease::InOutSine}});
    }
    breath.Loop();
    skeleton.Play("Breathe");
}

// --- or the strongest enemies of its waves

// What the mission is about, unless it is one of them.
static std::string_view PrizeOfBranch() {
    if (!Stage_Datas::IsBranch) return {};
    constexpr std::string_view prizes[] = {"icon_star", "", "icon_star", "escort_freighter", "icon_star", "icon_crate"};
    return prizes[Stage_Datas::StageBranchCurrent % 6];
}

static std::vector<std::string> StrongestEnemies() {
    const int stage = Stage_Datas::IsBranch ? Stage_Datas::StageBranchCurrent : Stage_Datas::StageCurrent;
    std::set<std::pair<float, std::string>, std::greater<>> bySize;
    for (const int wave : Map_Get_Datas::GetListWaves(stage))
        for (const int enemy : Map_Get_Datas::GetEnemies(Stage_Get_Datas::WavePath(stage, wave)))
            if (const std::string picture = PictureOfEnemy(enemy); !picture.empty()) {
                const Vec2 size = Pictures::Get(picture).size;
                bySize.emplace(size.x * size.y, picture);
            }
    std::vector<std::string> pictures;
    if (const std::string_view prize = PrizeOfBranch(); !prize.empty()) pictures.emplace_back(prize);
    for (const auto& [size, picture] : bySize) pictures.push_back(picture);
    return pictures;
}

void Stage_View::ShowEnemies() {
    struct Place {
        float x, y, size;  // parts of the room; the size in units
    };
    static constexpr Place places[] = {{0, 0.1f, 3.7f}, {0.27f, 0.24f, 2.3f}, {0.15f, -0.16f, 1.5f}, {0.41f, 0.08f, 1.4f}};
    const std::vector<std::string> enemies = StrongestEnemies();
    for (size_t i = 0; i < std::size(places) && !enemies.empty(); ++i)
        for (const float side : {-1.f, 1.f}) {
            if (i == 0 && side > 0) continue;
            const Place& place = places[i];
            const std::string& picture = enemies[std::min(i, enemies.size() - 1)];
            Node& node = Holder(*crowd, {side * place.x * room.x, place.y * room.y, 0.3f * float(i)});
            const Vec2 own = Pictures::Get(picture).size;
            Fit(Picture(node, picture, {0, 0}), picture, std::min(place.size * Zoom(), 2.4f * std::max(own.x, own.y)));  // or it would blur
            Clips& clips = node.Add<Clips>();
            clips.first = "Hover";
            const float length = 1.8f + 0.35f * float(i) + (side > 0 ? 0.2f : 0);
            clips.Add("Hover", length).MoveBy(node, {{0, {0, 0}}, {length / 2, {0, 0.16f}, Ease::InOutSine}, {length, {0, 0}, Ease::InOutSine}}).Loop();
        }
}

// --- against them

void Stage_View::ShowShips() {
    ships->DestroyChildren();
    for (const int slot : {0, 1}) ShowShip(slot);
}

void Stage_View::ShowShip(int slot) {
    const int id = Player_Saved_Datas::GetPlayerUsed(slot);
    const float side = slot == 0 ? -1 : 1;
    Node& node = Holder(*ships, {side * room.x * 0.33f, 1.3f * Zoom() - room.y / 2, -0.5f});
    node.SetLocalAngle(-side * 14);
    Picture(node, DataShopPack::PictureOfShip(id), {0, 0});
    const Vec2 nozzle = NozzleOf(id);
    for (const float x : {-nozzle.x, nozzle.x}) Picture(node, "fx_flame", {x, nozzle.y, 0.1f}).look.isLight = true;
    node.SetLocalScale(1.3f * Zoom());
    Clips& clips = node.Add<Clips>();
    clips.first = "Fly";
    const Vec2 way = Turned({0, 0.22f}, -side * 14);
    clips.Add("Fly", 2.2f).MoveBy(node, {{0, {0, 0}}, {1.1f + 0.2f * side, way, Ease::InOutSine}, {2.2f, {0, 0}, Ease::InOutSine}}).Loop();
}

}  // namespace orbitfall

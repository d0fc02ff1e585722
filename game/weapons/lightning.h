#pragma once

#include "engine/draw/line.h"
#include "game/battle/field/damage.h"

namespace orbitfall {

// A bolt between two places, told anew whenever they change.
class Lightning : public Component {
public:
    Own<Line> lineRenderer;
    Ref<Node> rayMuzzle, rayImpact;  // shown at its ends
    float UVTime = 0;                // how far its picture slides in a second, in units
    bool jumps = false;              // by chance, instead of sliding

    void SetLightning(Vec2 start, Vec2 end);
    void SetLightning();             // hides it
    bool IsActived() const { return !lineRenderer->points.empty(); }

    void Shown() override { SetLightning(); }
    void Frame() override;
};

// To several targets at once: each stays until it is lost, and the first is hit hardest.
struct ChainBolts {
    std::vector<Ref<Lightning>> lines;
    std::vector<Ref<Node>> targets;
    void Hide();
    // Keeps to those in reach and takes another one at each call. `strike(target, share, end)` hurts one and says where its bolt
    // ends; false: at a shield, which keeps off all that come after it.
    template <class Strike>
    void Update(Vec2 from, float range, unsigned layers, Strike strike) {
        Choose(from, range, layers);
        float share = 1;
        bool goesOn = true;
        for (size_t i = 0; i < lines.size(); ++i, share *= 0.75f) {
            Vec2 end;
            if (!goesOn || i >= targets.size() || !targets[i]) {
                lines[i]->SetLightning();
                continue;
            }
            goesOn = strike(targets[i], share, end);
            lines[i]->SetLightning(from, end);
        }
    }

private:
    void Choose(Vec2 from, float range, unsigned layers);
};

// --- for whoever strikes by himself

bool IsThereAndAlive(const Ref<Node>& target);
// The nearest that is worth it, but for those.
Ref<Node> NearestPrey(Vec2 centre, float radius, unsigned layers, const std::vector<Ref<Node>>& but = {});
// Whether a shield stands on the way to the target, takes that damage and ends the bolt.
bool HitsShield(Vec2 from, const Ref<Node>& target, unsigned layers, float damage, Vec2& end);
// The same damage, or all that a weak enemy has left, as the player's technology wills.
float FinishingBlow(float damage, Obj_Collider& hit);

// One that is hidden until it strikes; its picture keeps its shape.
Lightning& AddLightning(Node& under, std::string_view picture, float width, float slide);

}  // namespace orbitfall

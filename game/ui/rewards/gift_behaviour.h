#pragma once

#include "engine/motion/clips.h"
#include "game/data/stages/bonus_get_datas.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/box_rewards.h"

namespace orbitfall {

// A box that opens and hands out what it holds: once, until it is filled again. What it gives is saved when it begins to open; the
// counters follow when the icons fly.
class Gift_Behaviour : public Component {
public:
    Own<Sprite> iconRenderer, boxNumberRenderer, boxRenderer;
    Own<Label> textNumber, textTag;     // the parent of the latter is the tag
    Own<Node> bonusObject, cardObject;  // marks
    Own<Clips> anim;
    Ref<Node> pointCollect;             // where the icons fly from, if not from here
    Ref<Box_Rewards> rewards;           // the tile with what is inside: such a box gives only coins, gems and energy itself

    void SetBonus(std::string_view iconSpr, const Bonus& newBonus);
    void SetGiftBox(std::string_view iconSpr, int number);
    void SetBoxSprite(std::string_view picture, float size);
    void SetTag(std::string_view strTag);
    void ResetGift();

    void Unbox(bool skip = false);
    void UnboxDone();                   // the end of the clip
    bool IsRewarded() const { return rewarded; }

    void Hidden() override;

private:
    struct Gift {
        int kind, number, id;           // of rewards; no kind: nothing
    };
    Gift Content() const;
    void Book();

    Bonus bonus{};
    bool booked = false, rewarded = false;
};

Gift_Behaviour& GiftBox(Node& under, At at = {});

}  // namespace orbitfall

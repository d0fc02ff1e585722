#include "game/ui/make.h"
#include "game/ui/rewards/gift_behaviour.h"

namespace orbitfall {

Gift_Behaviour& GiftBox(Node& under, At at) {
    Node& node = Holder(under, at);
    node.name = "gift";
    Gift_Behaviour& gift = node.Add<Gift_Behaviour>();
    Sprite& light = Picture(node, "fx_flare", {0, 0, 0.1}, {3.6, 3.6});
    light.look.tint = Gold.Faded(0);
    light.look.isLight = true;
    Node& tile = Holder(node);
    gift.boxRenderer = Picture(tile, "ui_slot_ss", {0, 0});
    gift.iconRenderer = Picture(tile, "icon_gift", {0, 0.08, -0.1});
    gift.boxNumberRenderer = Picture(tile, "ui_pill", {0, -0.5, -0.2});
    gift.textNumber = Text(tile, "", {0, -0.5, -0.3}, 0.3f);
    gift.cardObject = Picture(tile, "icon_cards", {-0.44, 0.42, -0.2}, {0.48, 0.56}).node;
    gift.bonusObject = Picture(tile, "icon_star", {0.46, 0.46, -0.2}, {0.56, 0.56}).node;
    Sprite& tag = Picture(tile, "ui_button_red", {0.2, 0.72, -0.2}, {1.1, 0.44});
    gift.textTag = Text(tag.node, "", {0, 0.03, -0.1}, 0.26f);
    gift.textTag->box = {0.95f, 0.36f};
    for (Node* mark : {&*gift.cardObject, &*gift.bonusObject, &tag.node}) mark->Hide();

    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    gift.anim = clips;
    clips.Add("Unbox", 0.75f)
        .TurnBy(tile, {{0, 0}, {0.08f, 7}, {0.16f, -7}, {0.24f, 8}, {0.32f, -8}, {0.4f, 0}})
        .Scale(tile, {{0, 1}, {0.4f, 0.86f, Ease::InQuad}, {0.52f, 1.25f, Ease::OutQuad}, {0.7f, 1, Ease::InOutSine}})
        .Tint(light, {{0, Gold.Faded(0)}, {0.4f, Gold.Faded(0)}, {0.5f, Gold.Faded(1)}, {0.75f, Gold.Faded(0)}})
        .Call(0.5f, &Gift_Behaviour::UnboxDone);
    clips.Add("SkipUnbox", 0.2f).Scale(tile, {{0, 1.15f}, {0.2f, 1, Ease::OutQuad}}).Turn(tile, {{0, 0}});
    return gift;
}

}  // namespace orbitfall

#include "game/ui/rewards/box_rewards.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "game/ui/make.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

std::string Box_Rewards::ShortNumber(int number) {
    if (number <= 999'999) return std::to_string(number);
    const bool isThousands = number <= 99'999'999, isMillions = number <= 999'999'999;
    const float shown = float(number) / (isThousands ? 1e3f : isMillions ? 1e6f : 1e9f);
    return NumberText(shown, {.most = 3, .areGrouped = false}) + (isThousands ? 'K' : isMillions ? 'M' : 'B');
}

void Box_Rewards::SetNumber(int newNumber) {
    if (CountingNumber* counting = textNumber->node.Get<CountingNumber>()) counting->Finish();
    number = newNumber;
    const std::string text = number < 1 ? "" : "x" + ShortNumber(number);
    textNumber->SetText(text);
    borderNumber->size = {std::min(0.1f + xChar * float(text.size() + 1), 2.f), yChar};
    borderNumber->Enable(!text.empty());
}

void Box_Rewards::CountUp() {
    CountingNumber& counting = orbitfall::SetNumber(*textNumber, 1, [](int shown) { return "x" + ShortNumber(shown); });
    counting.steps = 36;
    counting.growth = 1;
    counting.CountTo(number);
}

static void SetRewardPicture(Sprite& sprite, std::string_view picture) { sprite.picture = picture.empty() ? nullptr : &Pictures::Get(picture); }

void Box_Rewards::SetBoxSprite(std::string_view picture) { SetRewardPicture(*boxRenderer, picture); }

void Box_Rewards::SetIconSprite(std::string_view picture, float scale) {
    SetRewardPicture(*iconRenderer, picture);
    iconRenderer->node.SetLocalScale(scale);
    if (iconSize <= 0 || picture.empty()) return;
    const Vec2 size = iconRenderer->picture->size;
    iconRenderer->size = size * (iconSize / std::max(size.x, size.y));
}

void Box_Rewards::SetInfo(std::string_view boxSpr, std::string_view iconSpr, int newNumber, bool isCards, float scaleIcon,
                          std::string_view strBonus) {
    SetBoxSprite(boxSpr);
    SetIconSprite(iconSpr, scaleIcon);
    objCards->Show(isCards);
    if (textBonus) {
        textBonus->SetText(strBonus);
        Node& badge = *textBonus->node.Parent();
        badge.Show(!strBonus.empty());
        const float width = std::clamp(textBonus->Bounds().Size().x + 0.28f, 0.7f, 1.56f);
        badge.Get<Sprite>()->size.x = width;
        badge.SetLocalPosition(Vec2{std::min(0.3f, 0.79f - width / 2), badge.LocalPosition().y});
    }
    SetNumber(newNumber);
}

void Box_Rewards::SetGrayScale(bool gray) {
    const float grey = gray ? 1.f : 0.f;
    boxRenderer->look.grey = iconRenderer->look.grey = grey;
    for (const Ref<Sprite>& sprite : grayRenderers)
        if (sprite) sprite->look.grey = grey;
}

static void BuildRewardBox(Node& node) {
    Box_Rewards& box = node.Add<Box_Rewards>();
    box.boxRenderer = Picture(node, "ui_slot_c", {0, 0});
    box.iconRenderer = Picture(node, "icon_coin", {0, 0.08, -0.1});
    box.iconSize = 0.92f;
    Sprite& cards = Picture(node, "icon_cards", {-0.44, 0.42, -0.2}, {0.48, 0.56});
    box.objCards = cards.node;
    box.borderNumber = Picture(node, "ui_pill", {0, -0.5, -0.2});
    box.textNumber = Text(node, "", {0, -0.5, -0.3}, 0.3f);
    box.xChar = 0.19f;
    box.yChar = 0.4f;
    Sprite& badge = Picture(node, "ui_button_red", {0.3, 0.62, -0.2}, {0.98, 0.42});
    box.textBonus = Text(badge.node, "", {0, 0.03, -0.1}, 0.26f);
    box.textBonus->box = {1.4, 0.36};
    box.textBonus->smallest = 0.2f;
    box.grayRenderers = {cards, badge, *box.borderNumber};
    cards.node.Hide();
    badge.node.Hide();
}

Box_Rewards& RewardBox(Node& under, At at) { return *under.Make(BuildRewardBox, at).Get<Box_Rewards>(); }

}  // namespace orbitfall

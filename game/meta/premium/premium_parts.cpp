/*
 * Makes the parts that the membership popups share, a pulsing crest and the lines of benefits, and
 * registers the popups themselves. AddPremiumPopups has to run before one of them is opened by its
 * template name.
 */
#include "game/meta/premium/premium_parts.h"

#include "engine/motion/clips.h"
#include "engine/store/store.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/premium/popup_inrerest.h"
#include "game/meta/premium/popup_premium.h"
#include "game/meta/premium/popup_watch_videos.h"
#include "game/meta/premium/premium_pack.h"

namespace orbitfall {

static void AddLight(Node& under, Colour colour, float size) {
    Sprite& light = Picture(under, "fx_glow", {0, 0, 0.05}, {size, size});
    light.look.tint = colour;
    light.look.isLight = true;
}

Node& AddCrest(Node& under, At at, float size) {
    Node& node = Holder(under, at);
    AddLight(node, Colour(0xffb01fu, 0.5f), 9 * size);
    AddLight(node, Colour(0x9455ffu, 0.7f), 5.4f * size);
    // The size goes to the picture and, by their own measures, to the lights, but not to the node.
    // The clips below set the node's scale outright, starting from 1, and would overwrite a size
    // kept there.
    Picture(node, "premium_crest", {0, 0}).node.SetLocalScale(size);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Float";
    clips.Add("Float", 4).Scale(node, {{0, 1}, {2, 1.03f, Ease::InOutSine}, {4, 1, Ease::InOutSine}}).Loop();
    // Ends at scale 1, where Float begins, so the change back shows no jump.
    clips.Add("Beat", 0.9f)
        .Stretch(node, {{0, {1, 1}}, {0.15f, {0.8f, 1.12f}, Ease::OutQuad}, {0.3f, {1.16f, 0.96f}, Ease::OutQuad},
                        {0.5f, {0.88f, 1.08f}, Ease::InOutSine}, {0.7f, {1.1f, 1}, Ease::InOutSine}, {0.9f, {1, 1}, Ease::InOutSine}})
        .Then("Float");
    return node;
}

class BenefitText : public Component {
public:
    BenefitText(Label& text, int number) : text(text), number(number) {}
    // The text is made at each showing, so a language chosen in between is picked up. Benefit 3
    // has one gap, filled with a coloured X3; the others get an opening and a closing tag to set
    // round words of the translation.
    void Shown() override {
        constexpr std::string_view opened = "<color=#FFC800>", closed = "</color>";
        const std::string format = Say(Key("txt_premium_info", number));
        text->SetText(number == 3 ? Format(format, "<color=#FFC800>X3</color>") : Format(format, opened, closed));
    }

private:
    Own<Label> text;
    int number;
};

Node& AddBenefit(Node& under, At at, Vec2 size, int number, float more) {
    // The number must be 0 to 3; it is not checked.
    constexpr std::string_view icons[] = {"icon_energy", "icon_video", "icon_gift", "icon_coin"};
    Node& row = Picture(under, "ui_row", at, size).node;
    Fit(Picture(row, icons[number], {0.62f - size.x / 2, 0.01f, -0.1f}), icons[number], 0.6f);
    // Moving the middle by half of `more` keeps the left edge in place. In a row of 9.8 it is at
    // -3.58 both for 0, with a box of 8.2, and for 2, with a box of 6.2.
    Label& text = Paragraph(row, "", {0.52f - more / 2, 0, -0.1f}, {size.x - 1.6f - more, size.y - 0.14f}, 0.38f);
    text.side = Label::Side::Left;
    row.Add<BenefitText>(text, number);
    return row;
}

void AddBenefits(Node& under, At at, float width, float step) {
    for (int i = 0; i < 4; ++i) AddBenefit(under, {at.x, at.y - step * float(i), at.z}, {width, step - 0.1f}, i);
}

void AddPremiumPopups() {
    AddPremiumPack();
    AddPremiumGifts();
    AddVideoGifts();
    AddInrerestPopups();
}

}  // namespace orbitfall

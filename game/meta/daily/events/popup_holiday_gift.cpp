#include "game/meta/daily/events/popup_holiday_gift.h"

#include <cstdio>

#include "engine/draw/text_language.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/loans/loan_popups.h"

namespace orbitfall {

static std::string DayText(DateTime day) {
    char text[16];
    std::snprintf(text, sizeof text, "%02d.%02d.", day.DayOfMonth(), day.Month());
    return text;
}

void Popup_HolidayGift::Shown() {
    const DateTime today = DateTime::Today();
    const int holiday = HolidayRules::CheckHoliday(today);
    isOpenning = false;
    for (const Own<Clips>& box : allBoxAnimator) box->Play("Appear");
    if (holiday < 0) return;
    const DateTime first = HolidayRules::FirstDay(holiday, today);
    textHeaders->SetText(UpperCase(Say(HolidayRules::holidays[size_t(holiday)].title)));
    textTime->SetText(DayText(first) + " - " + DayText(first.AddDays(HolidayRules::Days - 1)));
}

// The gift is the player's before its box has opened.
void Popup_HolidayGift::OnPressedButtonOpenBox(int box) {
    if (std::exchange(isOpenning, true)) return;
    if (!HolidayRules::IsGiftDue()) return PlayHide();
    opened = HolidayRules::Open();
    for (int other = 0; other < int(parentBoxes.size()); ++other)
        if (other != box) allBoxAnimator[size_t(other)]->Play("Leave");
    allBoxAnimator[size_t(box)]->Play("Open");
    AudioManager::PlayOneShot(AllClipName::Sfx_Transform1);
}

// Once a box is chosen, its gift is seen.
void Popup_HolidayGift::OnPressedButtonExit() {
    if (!isOpenning) PlayHide();
}

void Popup_HolidayGift::ShowGift() { ShowRewardsAndLoan(node, opened.granted, HolidayRules::loanSeconds, {*this, &Popup_HolidayGift::Close}); }

static void BuildGiftBox(Node& panel, Popup_HolidayGift& popup, int number) {
    constexpr std::string_view pictures[] = {"box_ruby", "box_gold", "box_steel"};
    const std::string picture(pictures[number]);
    ButtonEvents& press = Button(panel, "btn_gift_" + std::to_string(number), "white", {3 * float(number - 1), -0.5, -0.2}, {2.9, 3},
                                 &Popup_HolidayGift::OnPressedButtonOpenBox, number);
    Node& place = press.node;
    place.Get<Sprite>()->look.tint.a = 0;
    popup.parentBoxes[size_t(number)] = place;
    Node& box = Holder(place);
    const auto put = [&](const std::string& name, float depth) -> Node& {
        Sprite& piece = Picture(box, name, {0, 0, depth});
        piece.node.SetLocalScale(0.82f);
        return piece.node;
    };
    Node &closed = put(picture, -0.1f), &back = put(picture + "_back", 0.1f), &front = put(picture + "_front", -0.1f);
    Clips& clips = place.Add<Clips>();
    clips.isRealTime = true;
    popup.allBoxAnimator[size_t(number)] = clips;
    const float late = 0.12f * float(number);
    clips.Add("Appear", 0.5f + late).Fade(place, {{0, 1}}).Show(0, closed).Show(0, back, false).Show(0, front, false).Turn(box, {{0, 0}})
        .Scale(box, {{0, 0.01f}, {late, 0.01f}, {0.5f + late, 1, Ease::OutBack}});
    clips.Add("Leave", 0.3f).Fade(place, {{0, 1}, {0.3f, 0.2f}});
    clips.Add("Open", 1)
        .Turn(box, {{0, 0}, {0.1f, 5}, {0.2f, -5}, {0.3f, 6}, {0.4f, -6}, {0.5f, 0}})
        .Scale(box, {{0, 1}, {0.5f, 1.16f}, {0.62f, 1.3f, Ease::OutBack}})
        .Show(0.55f, closed, false).Show(0.55f, back).Show(0.55f, front)
        .Call(0.95f, &Popup_HolidayGift::ShowGift);
}

static void BuildHolidayGift(Node& node) {
    Popup_HolidayGift& popup = node.Add<Popup_HolidayGift>();
    Node& panel = BuildPopup(node, {9.8, 8.4}, "");
    popup.textHeaders = *panel.Find("header")->Get<Label>();
    AddRays(panel, {0, -0.5, 0.1}, 11);
    popup.textTime = Text(panel, "", {0, 3, -0.1}, 0.36f);
    popup.textTime->look.tint = Colour(0xffdf6cu);
    Paragraph(panel, "txt_holiday_desc", {0, 2.3, -0.1}, {8.4, 0.7}, 0.42f);
    for (const int box : {0, 1, 2}) BuildGiftBox(panel, popup, box);
}

void AddHolidayPopup() { Templates::Add("Boards/Popup_Common/Popup_HolidayGift", BuildHolidayGift); }

}  // namespace orbitfall

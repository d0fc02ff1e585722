#include "game/ui/rewards/gift_behaviour.h"

#include <utility>

#include "game/data/game_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/shop_pack.h"
#include "game/framework/base/events.h"
#include "game/ui/make.h"

namespace orbitfall {

void Gift_Behaviour::SetGiftBox(std::string_view iconSpr, int number) {
    Fit(*iconRenderer, iconSpr, 0.92f);
    textNumber->SetText(std::to_string(number));
    boxNumberRenderer->size = {0.05f + 0.22f * float(textNumber->Text().size()), 0.47f};
    node.Show();
}

void Gift_Behaviour::SetBonus(std::string_view iconSpr, const Bonus& newBonus) {
    bonus = newBonus;
    booked = rewarded = false;
    SetGiftBox(iconSpr, bonus.number);
    bonusObject->Show(bonus.hasTag);
    cardObject->Show(bonus.bonusType == BonusType::DroneCard);
}

void Gift_Behaviour::SetBoxSprite(std::string_view picture, float size) {
    boxRenderer->picture = &Pictures::Get(picture);
    boxRenderer->node.SetLocalScale(size);
}

void Gift_Behaviour::SetTag(std::string_view strTag) {
    textTag->node.Parent()->Show();
    textTag->SetText(strTag);
}

void Gift_Behaviour::ResetGift() {
    booked = rewarded = false;
    textTag->node.Parent()->Hide();
}

// --- opening

Gift_Behaviour::Gift Gift_Behaviour::Content() const {
    if (rewards) {
        const bool isKnown = rewards->id == Reward::Coins || rewards->id == Reward::Gems || rewards->id == Reward::Energy;
        return {isKnown ? rewards->id : -1, rewards->number, 0};
    }
    constexpr int kinds[] = {Reward::Coins, Reward::Gems, Reward::Energy, -1, Reward::DroneExp, Reward::DroneCards, -1};  // by BonusType
    return {kinds[int(bonus.bonusType)], bonus.number, bonus.id + DroneId::Spike};
}

void Gift_Behaviour::Book() {
    if (std::exchange(booked, true)) return;
    const Gift gift = Content();
    switch (gift.kind) {
        case Reward::Coins: GameDatas::Coins += gift.number; break;
        case Reward::Gems: GameDatas::Gems += gift.number; break;
        case Reward::Energy: GameDatas::Energy += gift.number; break;
        case Reward::DroneExp: Drone_Saved_Datas::SetDroneExp(SafeSum(Drone_Saved_Datas::GetDroneExp(), gift.number)); break;
        case Reward::DroneCards:
            return Drone_Saved_Datas::SetDroneCards(gift.id, SafeSum(Drone_Saved_Datas::GetDroneCards(gift.id), gift.number));
    }
}

void Gift_Behaviour::Unbox(bool skip) {
    Book();
    anim->Play(skip ? "SkipUnbox" : "Unbox");
    if (skip) UnboxDone();
}

void Gift_Behaviour::UnboxDone() {
    Book();
    if (std::exchange(rewarded, true)) return;
    const auto fly = [this](TypeEfxGcoinExp type, TypeResource resource) {
        Sub_EfxGcoinExp::CallEffectStatic(type, pointCollect ? *pointCollect : node);
        Post<EventID::GRUpdate>(resource);
    };
    switch (Content().kind) {
        case Reward::Coins: return fly(TypeEfxGcoinExp::Gcoin, TypeResource::Coins);
        case Reward::Gems: return fly(TypeEfxGcoinExp::Gem, TypeResource::Gems);
        case Reward::Energy: return fly(TypeEfxGcoinExp::Energy, TypeResource::Energy);
    }
}

// Whoever leaves early has it all the same.
void Gift_Behaviour::Hidden() { rewarded = booked; }

}  // namespace orbitfall

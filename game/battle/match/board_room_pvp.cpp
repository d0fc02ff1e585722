#include "game/battle/match/board_room_pvp.h"

#include <algorithm>

#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/data/game_mode.h"
#include "game/data/leagues/stakes.h"
#include "game/data/waves/map_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/online/line/pvp_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/screen/camera_scaler.h"
#include "game/ui/screen/object_scaler.h"

namespace orbitfall {

// --- a card

void PVP_Player::Clear() {
    loadingObj->Show();
    activeObj->Hide();
}

void PVP_Player::Setup(const PVP::Player& player) {
    loadingObj->Hide();
    activeObj->Show();
    avatarRen->picture = &Pictures::Get(DataShopPack::Avatar(player.avatar));
    playerNameText->SetText(player.playerName.empty() ? "..." : player.playerName);
    rankText->SetText(PVP_Manager::GetRankName(player.rank, player.level));
    emblem->ShowWithoutStars(player.rank, player.level);
}

// --- the room

void Board_RoomPVP::Created() {
    player->SetPosition(Vec3{0, -18, GameLayer::layerPlayer});
    for (const Ref<PVP_Player>& card : allOpponents) card->Clear();
    found->Hide();
    Match::mine = Myself();
    Match::listOpponents.clear();
    GameMode::pvpMapIndex = Map_Get_Datas::GetListMapPvPRandom(PVP_Manager::pvpDatas.pvpRank);
}

void Board_RoomPVP::Shown() {
    Post<EventID::PVPRandomMap>();
    mine->Setup(Match::mine);
    waiting = Start(IEWaitOpponents());
    Start(IELoadRandomOpponent());
}

Routine Board_RoomPVP::IEWaitOpponents() {
    constexpr int longest = 30, hurry = 5;
    for (int left = longest; left >= 0; --left) {
        textTimer->SetText(std::to_string(left));
        if (left <= hurry) textTimer->node.Get<Clips>()->Play("Beat");
        co_await Seconds(1);
    }
    StartPlay();
}

Routine Board_RoomPVP::Pause(float seconds) {
    for (const double end = Time::Now() + seconds; Time::Now() < end && !isHurried;) co_await NextFrame();
}

Routine Board_RoomPVP::IELoadRandomOpponent() {
    constexpr float longest = 28;
    while (!co_await Load(rivals)) co_await Seconds(1);  // as long as the clock runs
    const float first = Random::Float(0, 6);
    const bool isOne = Match::listOpponents.size() == 1;
    const float start = isOne ? Random::Float(0, 1) : first;
    co_await Pause(start);
    for (size_t i = 0; i < Match::listOpponents.size(); ++i) {
        if (!isOne) co_await Pause(Random::Float(0.1f, (longest - first) / rivals));
        allOpponents[isOne ? alone : i]->Setup(Match::listOpponents[i].player);
        AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
        if (isHurried) co_await Seconds(0.12f);
    }
    waiting.Stop();
    searching->Hide();
    found->Show();
    const float look = isHurried ? 1 : 2;
    co_await Seconds(look);
    StartPlay();
}

void Board_RoomPVP::StartPlay() {
    if (std::exchange(isLeaving, true)) return;
    if (GameMode::pvpMode == PVPMode::Solo) Stakes::PutDown();
    anim->Play("Hide");
    Start(ShowPlayer());
}

Routine Board_RoomPVP::ShowPlayer() {
    const Vec2 goal{0, 4.6f - std::min(CameraScaler::Size(), ObjectScaler::clampCamSize)};
    player->SetLocalScale(1.5f);
    while (Distance(player->Position(), goal) > 0.01f) {
        player->SetPosition(Mix(Vec2(player->Position()), goal, 0.2f));
        co_await NextFrame();
    }
    player->SetPosition(goal);
    Post<EventID::GameStartedEvent>();
    node.Hide();
}

}  // namespace orbitfall

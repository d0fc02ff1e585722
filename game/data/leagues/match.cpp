#include "game/data/leagues/match.h"

#include <algorithm>
#include <charconv>

namespace orbitfall {

static int WholeNumber(std::string_view text, int least, int most) {
    int number = 0;
    const auto [end, trouble] = std::from_chars(text.data(), text.data() + text.size(), number);
    return trouble == std::errc() && end == text.data() + text.size() ? std::clamp(number, least, most) : 0;
}

MatchRecording::MatchRecording(std::string_view datas) {
    constexpr int mostPoints = 99'999'999;
    for (bool isMore = true; isMore && Length() < samplesOfMatch + 1;) {
        const size_t comma = datas.find(',');
        isMore = comma != datas.npos;
        const std::string_view sample = datas.substr(0, comma);
        const size_t colon = std::min(sample.find(':'), sample.size());
        samples.push_back({WholeNumber(sample.substr(0, colon), 0, mostPoints), WholeNumber(sample.substr(std::min(colon + 1, sample.size())), 0, pvpMaxLife)});
        datas.remove_prefix(isMore ? comma + 1 : datas.size());
    }
}

std::string MatchRecording::Datas() const {
    std::string text;
    for (const MatchSample& sample : samples)
        text += (text.empty() ? "" : ",") + std::to_string(sample.scores) + ":" + std::to_string(sample.life);
    return text;
}

MatchSample MatchRecording::At(int index) const { return samples[size_t(std::clamp(index, 0, Length() - 1))]; }
bool MatchRecording::IsAway(int index) const { return index >= Length() && Length() < samplesOfMatch; }

void Match::Begin() {
    recordDatas = MatchRecording();
    index = 0;
}

void Match::ForgetProcess() {
    Begin();
    mine = {};
    listOpponents.clear();
    standings.clear();
    result = {};
}

std::vector<PVP::PlayerScore> Match::Standings(int scores, int life) {
    std::vector<PVP::PlayerScore> all{{.playerId = mine.playerId, .playerName = mine.playerName, .scores = scores, .life = life, .isMine = true, .avatar = mine.avatar}};
    all[0].dataLength = recordDatas.Length();
    for (const auto& [player, datas] : listOpponents) {
        const MatchSample now = datas.At(index);
        all.push_back({player.playerId, player.playerName, now.scores, now.life, datas.IsAway(index), datas.Length(), false, player.avatar});
    }
    std::ranges::stable_sort(all, [](const PVP::PlayerScore& a, const PVP::PlayerScore& b) {
        if ((a.life > 0) != (b.life > 0)) return a.life > 0;
        if (a.life == 0 && a.dataLength != b.dataLength) return a.dataLength > b.dataLength;
        return a.scores > b.scores;
    });
    return all;
}

}  // namespace orbitfall

#pragma once

#include <map>
#include <set>

#include "game/online/contests/rank_list.h"
#include "game/online/line/pvp_manager.h"
#include "game/ui/leagues/pvp_logo.h"
#include "game/ui/popup.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

class Popup_Profile;

// A line of the leagues' ranking; its name arrives later.
class PVPRankItem : public Component {
public:
    Own<Sprite> bgRen, boxRankNumRen, avatarRen;
    Own<Label> textRankNum, textName, textLeague;
    Own<PVPLogo> parentRanks;
    Own<MarkRow> stars;
    void Setup(int rank, const UserPointDataLeagues& datas, bool isMine);  // from 0; -1: beyond the list
    void SetPilot(const std::string& name, int avatar);
};

// The best hundred of the season. The player's own line stands above the foot.
class Popup_PvPRankings : public Popup {
public:
    Own<RankLines> lines;
    Own<Label> textSeasonTime, noEntries;  // the latter tells why there are none
    Own<PVPRankItem> myItemRank;
    Own<Node> loading, btnRewards;
    Own<Popup> popupInfo;
    Own<Popup_Profile> popupProfile;
    Call<> onRewards;                     // leads to what the leagues' levels bring

    static std::vector<RankSign> SignsOfPlaces();
    void Shown() override;
    void ShowRow(Node& row, int place);
    void OnPressedRow(int place);
    void OnPressedMine();
    void OnPressedRewards();
    void OnShowInfo() { popupInfo->node.Show(); }

private:
    struct Entry {
        std::string id;
        UserPointDataLeagues datas;
    };
    struct Pilot {
        std::string name;
        int avatar = 0;
    };
    Routine IECheckUpdateRankings();
    Routine LoadAvatar(int place);
    std::vector<Entry> entries;
    std::map<std::string, Pilot> pilots;  // of this session
    std::set<std::string> asked;          // whose names are on their way
};

void CountDownSeason(Label& label, int64_t now, const Call<>& onEnded = {});

Popup_PvPRankings& AddPvpRankings(Node& board);

}  // namespace orbitfall

// Who a pilot is, how far he has come, and with what: the same on the player's own board and in the popup about others.
#pragma once

#include "game/meta/hangar/parts/device_parts.h"
#include "game/online/profile/profile.h"
#include "game/ui/lists/list_filler.h"

namespace orbitfall {

// A ship or drone; its stars come one by one.
class Profile_Display : public Component {
public:
    Own<UnitCell> cell;
    void Show(const Profile::Unit& unit);
    Routine IESetStars(float star);

private:
    Running stars;
};

// A heading and its tiles.
struct Profile_Tab {
    Own<Label> textCount;
    Own<ListFiller> parentItems;
    Node& Heading() const { return *textCount->node.Parent(); }
};

class ProfileView : public Component {
public:
    enum Section { Tech, Ships, Drones, Items, Devices, SectionCount };

    // --- the pilot
    Own<Node> parentUser, parentVipPlayers, parentProgress;
    Own<Sprite> avatarRenderer, vipRenderer, iconRankArena;
    Own<Label> textUserName, textVipLvl, textStageTarget, textStars, textRankArena;

    // --- below it
    Own<ScrollView> scrollView;
    std::array<Profile_Tab, SectionCount> allTabs;
    Own<Label> textObjNoUse;

    void Created() override;
    void SetProfile(const Profile& profile);
    void SetArenaRank(int rank);
    void SetNobody(std::string_view name);  // nothing is known of him but this, or not yet
    void FlyAvatar(const Node& from);       // the new one comes from there
    const Profile& ShownProfile() const { return pilot; }

private:
    void ShowContent(bool on);
    void ShowUserInfo();
    void ShowSections();
    void FillStat(Node& tile, int index);
    void FillShip(Node& tile, int index) { tile.GetBelow<Profile_Display>()->Show(pilot.ships[size_t(index)]); }
    void FillDrone(Node& tile, int index) { tile.GetBelow<Profile_Display>()->Show(pilot.drones[size_t(index)]); }
    void FillItem(Node& tile, int index);
    void FillDevice(Node& tile, int index);
    Profile pilot;
};

// `top` is the screen's upper edge as far as it can be used; the sections scroll down to `low`.
ProfileView& BuildProfileView(Node& board, float top, float low);

}  // namespace orbitfall

#include "game/online/profile/item_rank.h"

#include "engine/store/store.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/online/line/pilot_name.h"
#include "game/ui/make.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall::Rankings {

static void ShowShipOfRow(Sprite& icon, int ship) {
    const int index = ship - ShipId::Kestrel;
    const bool isKnown = index >= 0 && index < Player_Get_Datas::Count;
    icon.node.Parent()->Show(isKnown);
    if (isKnown) Fit(icon, DataShopPack::listSpritePlayers(index), 0.74f);
}

void ItemRank::Setup(const RankStruct& rankStruct, int rank, bool isMine, bool isTime) {
    const std::string name = PilotName::InRow(rankStruct.userName);
    textName->SetText(name.empty() ? Say("txt_noname") : name);
    textName->look.tint = isMine ? Colour(0xffdf6cu) : White;
    ShowShipOfRow(*iconShipRens[0], rankStruct.shipUsed1);
    ShowShipOfRow(*iconShipRens[1], rankStruct.shipUsed2);
    textPoints->SetText(isTime ? MyLibrary::SecondsToString(rankStruct.score) : Resource_Bar::GetLongNumber(rankStruct.score));
    textRankNum->SetText(std::to_string(rank + 1));
    boxRankNumRen->picture = &Pictures::Get(Key("place_", std::clamp(rank, 0, 3) + 1));
    bgRen->picture = &Pictures::Get(isMine ? "ui_row_mine" : "ui_row");
    bgRen->look.tint = isMine || rank % 2 == 0 ? White : Colour(0xc4c8f0u);
    avatarRen->picture = &Pictures::Get(DataShopPack::Avatar(rankStruct.avatar));
    id = rankStruct.userID;
}

void BuildItemRank(Node& node) {
    ItemRank& row = node.Add<ItemRank>();
    ButtonEvents& button = Button(node, "row", "ui_row", {0, 0}, {10.32, 1.12}, &ItemRank::OnClick);
    button.btnStatic = false;
    button.ratioScale = 0.98f;
    Node& line = button.node;
    row.bgRen = *line.Get<Sprite>();
    row.boxRankNumRen = Picture(line, "place_1", {-4.52, 0.01, -0.05});
    row.textRankNum = Text(line, "", {-4.52, 0.01, -0.1}, 0.44f);
    row.textRankNum->box = {0.8, 0.6};
    row.textRankNum->smallest = 0.2f;
    row.avatarRen = Picture(line, "avatar_0", {-3.34, -0.03, -0.05});
    row.avatarRen->node.SetLocalScale(0.64f);
    row.textName = Text(line, "", {-1.35, 0, -0.05}, 0.37f);
    row.textName->side = Label::Side::Left;
    row.textName->box = {2.7, 0.7};
    row.textName->smallest = 0.24f;
    for (const size_t ship : {0u, 1u}) {
        Sprite& ground = Picture(line, "ui_pill", {0.54f + 0.92f * float(ship), 0, -0.05}, {0.84, 0.84});
        row.iconShipRens[ship] = Picture(ground.node, "white", {0, 0, -0.05});
    }
    row.textPoints = Text(line, "", {4.84, 0, -0.05}, 0.42f);
    row.textPoints->side = Label::Side::Right;
    row.textPoints->look.tint = Colour(0xffdf6cu);
}

}  // namespace orbitfall::Rankings

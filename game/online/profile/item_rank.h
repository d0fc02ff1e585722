#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"
#include "game/online/line/rank_struct.h"

namespace orbitfall::Rankings {

// A line of a ranking. A press tells the board, which shows that player's profile:
//   board.rows = FillList(*list, BuildItemRank, {10.32f, 1.2f});
//   row.onClick = {board, [&board](ItemRank& row) { board.popupProfile->SetProfile(row.id); }};
class ItemRank : public Component {
public:
    Call<ItemRank&> onClick;
    Own<Sprite> bgRen, boxRankNumRen, avatarRen;
    std::array<Own<Sprite>, 2> iconShipRens;
    Own<Label> textRankNum, textName, textPoints;
    std::string id;

    void Setup(const RankStruct& rankStruct, int rank, bool isMine, bool isTime = false);  // rank from 0
    void OnClick() { onClick(*this); }
};

void BuildItemRank(Node& node);

}  // namespace orbitfall::Rankings

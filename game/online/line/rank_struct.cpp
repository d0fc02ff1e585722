#include "game/online/line/rank_struct.h"

#include "game/data/ships/player_saved_datas.h"
#include "game/online/line/data_user.h"
#include "service/tree/tree.h"

namespace orbitfall::Rankings {

RankStruct RankStruct::OfPlayer(int score) {
    return {DataUser::userID, DataUser::userName, score, DataUser::avatarId,
            Player_Saved_Datas::GetPlayerUsed(0), Player_Saved_Datas::GetPlayerUsed(1)};
}

Json RankStruct::ToJson() const {
    const auto text = [](const std::string& value) { return value.empty() ? Json() : Json(value); };
    return {{"userID", text(userID)}, {"userName", text(userName)}, {"avatar", avatar},
            {"shipUsed1", shipUsed1}, {"shipUsed2", shipUsed2}, {"score", score}};
}

bool RankStruct::Read(const Json& json) {
    *this = {TextIn(json, "userID"),        TextIn(json, "userName"),           NumberIn(json, "score"),
             NumberIn(json, "avatar"),      NumberIn(json, "shipUsed1", -1),    NumberIn(json, "shipUsed2", -1)};
    return json.is_object();
}

}  // namespace orbitfall::Rankings

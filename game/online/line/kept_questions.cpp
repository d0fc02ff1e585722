#include "game/online/line/kept_questions.h"

#include "engine/store/store.h"

namespace orbitfall {

nlohmann::json KeptQuestions::All() const {
    nlohmann::json all = nlohmann::json::parse(Store::Get(key, std::string()), nullptr, false);
    return all.is_array() ? all : nlohmann::json::array();
}

void KeptQuestions::Keep(const char* step, nlohmann::json with) const {
    constexpr size_t most = 30;  // a long flight without a network
    nlohmann::json all = All();
    if (all.size() >= most) all.erase(all.begin());
    all.push_back(Online::Question(step, std::move(with)));
    Store::Set(key, all.dump());
}

bool KeptQuestions::IsEmpty() const { return !Store::Has(key); }

Asked KeptQuestions::SendFirst() const {
    nlohmann::json all = All();
    return Online::Ask(all.empty() ? nlohmann::json::object() : all.front());
}

bool KeptQuestions::OnSent(Reply::Kind kind) const {
    if (kind == Reply::Failed || !Online::HasVisitor()) return false;
    nlohmann::json all = All();
    if (!all.empty()) all.erase(all.begin());
    if (all.empty()) Store::Delete(key);
    else Store::Set(key, all.dump());
    return true;
}

}  // namespace orbitfall

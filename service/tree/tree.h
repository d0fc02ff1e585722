// Records in a tree of names: "rank-datas/user-datas/anna". A record is what one player, or one step, writes at once.
#pragma once

#include <map>
#include <nlohmann/json.hpp>

#include "service/rows/rows.h"

namespace orbitfall {

using Json = nlohmann::json;

// Names from outside become a path only through this: letters of any language, but no "/" and no control characters.
bool IsName(std::string_view name);
std::string Path(std::initializer_list<std::string_view> names);

int NumberIn(const Json& record, const char* field, int fallback = 0);
std::string TextIn(const Json& record, const char* field);  // empty: there is none

class Tree {
public:
    explicit Tree(Rows& rows) : rows(rows) {}

    Json Read(std::string_view path);                           // null: there is none
    Json Take(std::string_view path);                           // what will be changed: others wait. It cannot be written if it was only read
    void Write(std::string_view path, const Json& record, std::optional<double> sort = {});
    bool Add(std::string_view path, const Json& record, std::optional<double> sort = {});
    void Remove(std::string_view path);
    void Apart(const std::function<void(Tree&)>& work);         // stored at once, whatever becomes of this step; see Rows::Apart
    // The same, as texts.
    std::optional<std::string> TakeText(std::string_view path);
    void WriteText(std::string_view path, std::string_view text, std::optional<double> sort = {});

    std::vector<std::pair<std::string, Json>> List(std::string_view folder, int most = 200, std::string_view after = "");
    std::vector<std::pair<std::string, Json>> Highest(std::string_view folder, int most);

private:
    Rows& rows;
    std::map<std::string, bool, std::less<>> isTaken;  // of what was looked at
};

}  // namespace orbitfall

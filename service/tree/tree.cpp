/*
 * Lays JSON records over plain rows: a path is split at its last slash into folder and name, and
 * the record is kept there as text. Each Tree remembers which paths it has read or taken, and a
 * debug build stops when one is written that was only read. Take before Write for whatever depends
 * on the old content.
 */
#include "service/tree/tree.h"

#include <algorithm>
#include <cassert>

namespace orbitfall {

// A database refuses other texts. Those that come in questions are sound, as JSON; what comes beside them may be anything.
static bool IsUtf8(std::string_view text) {
    for (size_t at = 0; at < text.size();) {
        const auto letter = static_cast<unsigned char>(text[at]);
        // Size of the letter by its first byte; 0 refuses bytes that can't begin one: 0x80 to 0xc1
        // and 0xf5 upwards.
        const size_t size = letter < 0x80 ? 1 : letter < 0xc2 ? 0 : letter < 0xe0 ? 2 : letter < 0xf0 ? 3 : letter < 0xf5 ? 4 : 0;
        if (!size || at + size > text.size()) return false;
        const int second = size > 1 ? static_cast<unsigned char>(text[at + 1]) : 0x80;
        // The second byte has narrower bounds after four first bytes: 0xe0 and 0xf0 would
        // otherwise allow overlong forms, 0xed surrogates, 0xf4 values beyond U+10FFFF. A single
        // byte passes by the 0x80 set above.
        if (second < (letter == 0xe0 ? 0xa0 : letter == 0xf0 ? 0x90 : 0x80) || second > (letter == 0xed ? 0x9f : letter == 0xf4 ? 0x8f : 0xbf)) return false;
        for (size_t next = at + 2; next < at + size; ++next)
            if ((text[next] & 0xc0) != 0x80) return false;
        at += size;
    }
    return true;
}

bool IsName(std::string_view name) {
    constexpr size_t longest = 128;
    return !name.empty() && name.size() <= longest && name != "." && name != ".." && IsUtf8(name) &&
           std::ranges::none_of(name, [](unsigned char letter) { return letter < 32 || letter == '/' || letter == 127; });
}

// Joins without checking: a piece may itself hold slashes, so names from outside need IsName
// first.
std::string Path(std::initializer_list<std::string_view> names) {
    std::string path;
    for (const std::string_view name : names) path += (path.empty() ? "" : "/") + std::string(name);
    return path;
}

int NumberIn(const Json& record, const char* field, int fallback) {
    if (!record.is_object()) return fallback;
    const auto found = record.find(field);
    if (found == record.end() || !found->is_number()) return fallback;
    // Clamped while still a double, as converting one beyond int's range is undefined. Fractions
    // are cut off: 2.7 gives 2.
    return int(std::clamp(found->get<double>(), -2e9, 2e9));
}

std::string TextIn(const Json& record, const char* field) {
    if (!record.is_object()) return {};
    const auto found = record.find(field);
    return found != record.end() && found->is_string() ? found->get<std::string>() : std::string();
}

// "a/b/c" gives folder "a/b" and name "c". Both are views, valid only as long as the path's text.
struct PathParts {
    std::string_view folder = "", name;
    explicit PathParts(std::string_view path) {
        const size_t slash = path.rfind('/');
        if (slash == std::string_view::npos) name = path;
        else folder = path.substr(0, slash), name = path.substr(slash + 1);
    }
};

// Broken text gives a discarded value instead of an exception; like null, it is no object, so
// callers test is_object.
static Json Parsed(const std::optional<std::string>& text) { return text ? Json::parse(*text, nullptr, false) : Json(); }

static std::vector<std::pair<std::string, Json>> Parsed(std::vector<Row> rows) {
    std::vector<std::pair<std::string, Json>> records;
    for (Row& row : rows) records.emplace_back(std::move(row.name), Json::parse(row.value, nullptr, false));
    return records;
}

Json Tree::Read(std::string_view path) {
    // try_emplace leaves an earlier Take in force; reading again doesn't lose the right to write.
    isTaken.try_emplace(std::string(path), false);
    const PathParts parts(path);
    return Parsed(rows.Get(parts.folder, parts.name));
}

std::optional<std::string> Tree::TakeText(std::string_view path) {
    isTaken.insert_or_assign(std::string(path), true);
    const PathParts parts(path);
    return rows.Take(parts.folder, parts.name);
}

Json Tree::Take(std::string_view path) { return Parsed(TakeText(path)); }

void Tree::WriteText(std::string_view path, std::string_view text, std::optional<double> sort) {
    // A path not looked at before may be written: it is entered as taken. With NDEBUG the whole
    // line is gone, the entry too.
    assert(isTaken.try_emplace(std::string(path), true).first->second);
    const PathParts parts(path);
    rows.Put(parts.folder, parts.name, text, sort);
}

void Tree::Write(std::string_view path, const Json& record, std::optional<double> sort) { WriteText(path, record.dump(), sort); }

bool Tree::Add(std::string_view path, const Json& record, std::optional<double> sort) {
    const PathParts parts(path);
    return rows.Add(parts.folder, parts.name, record.dump(), sort);
}

void Tree::Remove(std::string_view path) {
    const PathParts parts(path);
    rows.Remove(parts.folder, parts.name);
}

void Tree::Apart(const std::function<void(Tree&)>& work) {
    rows.Apart([&](Rows& aside) {
        // A Tree of its own, with an empty isTaken: what the outer one took doesn't count in here.
        Tree tree(aside);
        work(tree);
    });
}

std::vector<std::pair<std::string, Json>> Tree::List(std::string_view folder, int most, std::string_view after) {
    return Parsed(rows.Below(folder, most, after));
}
std::vector<std::pair<std::string, Json>> Tree::Highest(std::string_view folder, int most) { return Parsed(rows.Highest(folder, most)); }

}  // namespace orbitfall

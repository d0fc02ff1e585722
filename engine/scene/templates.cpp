#include "engine/scene/templates.h"

#include <cassert>
#include <map>

#include "engine/log.h"

namespace orbitfall {

namespace {
struct TemplateEntry {
    Builder build;
    Node* look = nullptr;
};
using TemplateMap = std::map<std::string, TemplateEntry, std::less<>>;
TemplateMap& TemplateList() {
    static TemplateMap list;
    return list;
}
}  // namespace

void Templates::Add(std::string_view path, const Builder& build) {
    const auto [found, isNew] = TemplateList().try_emplace(std::string(path), TemplateEntry{build});
    if (isNew || found->second.build == build) return;
    Log("There are two templates " + found->first + ".");
    assert(!"a template's path is used twice");
}

void Templates::Remove(std::string_view path) {
    auto found = TemplateList().find(path);
    if (found == TemplateList().end()) return;
    delete found->second.look;
    TemplateList().erase(found);
}

bool Templates::Has(std::string_view path) { return TemplateList().find(path) != TemplateList().end(); }

Node* Templates::Make(std::string_view path, Node& parent, At at) {
    auto found = TemplateList().find(path);
    return found == TemplateList().end() ? nullptr : &parent.Make(found->second.build, at);
}

Node* Templates::MakeHidden(std::string_view path, Node& parent, At at) {
    auto found = TemplateList().find(path);
    return found == TemplateList().end() ? nullptr : &parent.MakeHidden(found->second.build, at);
}

const Node* Templates::Look(std::string_view path) {
    auto found = TemplateList().find(path);
    if (found == TemplateList().end()) return nullptr;
    TemplateEntry& entry = found->second;
    if (!entry.look) {
        entry.look = new Node(nullptr);
        entry.build(*entry.look);
    }
    return entry.look;
}

std::vector<std::string> Templates::PathsIn(std::string_view folder) {
    std::vector<std::string> paths;
    for (auto it = TemplateList().lower_bound(folder); it != TemplateList().end() && it->first.starts_with(folder); ++it)
        paths.push_back(it->first);
    return paths;
}

void Templates::ForgetLooks() {
    for (auto& [path, entry] : TemplateList()) delete std::exchange(entry.look, nullptr);
}

}  // namespace orbitfall

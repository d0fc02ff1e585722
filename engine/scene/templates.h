// Object templates by resource path. Each folder registers its own in one explicit list.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/node.h"

namespace orbitfall {

class Templates {
public:
    static void Add(std::string_view path, const Builder& build);  // a path belongs to one builder
    static void Remove(std::string_view path);
    static bool Has(std::string_view path);
    // A new instance under `parent`; none if there is no such template.
    static Node* Make(std::string_view path, Node& parent, At at = {});
    static Node* MakeHidden(std::string_view path, Node& parent, At at = {});
    // The template itself, built once and never active: for reading what it is made of.
    static const Node* Look(std::string_view path);
    static std::vector<std::string> PathsIn(std::string_view folder);  // "PoolingObjects/"

private:
    friend class Frames;
    static void ForgetLooks();
};

}  // namespace orbitfall

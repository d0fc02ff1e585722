// The active scene, what outlives it, and the change from one to the next.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/node.h"

namespace orbitfall {

class Scenes {
public:
    static void Register(int number, std::string_view name, Builder build);
    static std::vector<int> All();             // the numbers of those registered
    static void Load(int number);              // takes effect at the end of the frame
    static int Current() { return current; }   // -1 before the first one
    static const std::string& Name();          // empty before the first one
    static long Changes() { return changes; }  // so far
    static Node& Root() { return Top(root); }
    static Node& Kept() { return Top(kept); }  // what hangs here stays when the scene changes

private:
    friend class Node;
    friend class Frames;
    static Node& Top(Node*& top);
    static bool IsTop(const Node& node) { return &node == root || &node == kept; }
    static void FreeLater(Node& node);
    static void FreeGone();
    static void ChangeIfAsked();
    static void Clear();

    static Node *root, *kept;
    static int current, wanted;
    static long changes;
};

}  // namespace orbitfall

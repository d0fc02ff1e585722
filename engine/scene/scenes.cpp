#include "engine/scene/scenes.h"

#include <map>
#include <vector>

namespace orbitfall {

namespace {
struct SceneEntry {
    std::string name;
    Builder build;
};
std::map<int, SceneEntry>& SceneList() {
    static std::map<int, SceneEntry> list;
    return list;
}
std::vector<Node*> goneNodes;
}  // namespace

Node* Scenes::root = nullptr;
Node* Scenes::kept = nullptr;
int Scenes::current = -1;
int Scenes::wanted = -1;
long Scenes::changes = 0;

void Scenes::Register(int number, std::string_view name, Builder build) { SceneList()[number] = {std::string(name), build}; }

std::vector<int> Scenes::All() {
    std::vector<int> numbers;
    for (const auto& [number, scene] : SceneList()) numbers.push_back(number);
    return numbers;
}

void Scenes::Load(int number) { wanted = number; }

const std::string& Scenes::Name() {
    static const std::string none;
    auto found = SceneList().find(current);
    return found == SceneList().end() ? none : found->second.name;
}

Node& Scenes::Top(Node*& top) {
    if (!top) {
        top = new Node(nullptr);
        top->UpdateActivity();
    }
    return *top;
}

void Scenes::FreeLater(Node& node) { goneNodes.push_back(&node); }

void Scenes::FreeGone() {
    while (!goneNodes.empty()) {
        std::vector<Node*> now;
        now.swap(goneNodes);
        for (Node* node : now) delete node;
    }
}

void Scenes::ChangeIfAsked() {
    if (wanted < 0) return;
    const int number = std::exchange(wanted, -1);
    auto scene = SceneList().find(number);
    if (scene == SceneList().end()) return;
    Root().Destroy();
    FreeGone();
    current = number;
    ++changes;
    root = new Node(nullptr);
    root->name = scene->second.name;
    root->Build(scene->second.build);
}

void Scenes::Clear() {
    for (Node** top : {&root, &kept}) {
        if (*top) (*top)->Destroy();
        *top = nullptr;
    }
    FreeGone();
    current = wanted = -1;
    ++changes;
}

}  // namespace orbitfall

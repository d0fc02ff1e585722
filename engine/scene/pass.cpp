#include "engine/scene/pass.h"

namespace orbitfall {

Pass Pass::passes[Component::PassCount];
std::vector<Ref<Component>> Pass::starting;

static constexpr Component::Handler PassHandlers[] = {Component::OnStep,  Component::OnFrame,    Component::OnMotion, Component::OnLate,
                                                      Component::OnDrift, Component::OnQuitting, Component::OnFocus};

void Pass::Enter(Component& component) {
    if ((component.handlers & Component::OnStarted) && !component.isStarted) starting.push_back(component);
    for (size_t kind = 0; kind < Component::PassCount; ++kind) {
        if (!(component.handlers & PassHandlers[kind])) continue;
        component.places[kind] = int(passes[kind].members.size());
        passes[kind].members.push_back(&component);
    }
}

void Pass::Leave(Component& component) {
    for (size_t kind = 0; kind < Component::PassCount; ++kind) {
        if (!(component.handlers & PassHandlers[kind])) continue;
        passes[kind].members[size_t(component.places[kind])] = nullptr;
        passes[kind].hasBlanks = true;
    }
}

template <class Call>
void Pass::Each(Call call) {
    ++running;
    const size_t count = members.size();  // what is activated meanwhile joins the next pass
    for (size_t i = 0; i < count; ++i)
        if (Component* component = members[i]) call(*component);
    if (--running || !hasBlanks) return;
    hasBlanks = false;
    const size_t kind = size_t(this - passes);
    size_t kept = 0;
    for (Component* component : members) {
        if (!component) continue;
        component->places[kind] = int(kept);
        members[kept++] = component;
    }
    members.resize(kept);
}

void Pass::RunStarted() {
    while (!starting.empty()) {
        std::vector<Ref<Component>> due;
        due.swap(starting);
        for (const Ref<Component>& component : due) {
            if (!component || !component->isOn || component->isStarted) continue;
            component->isStarted = true;
            component->Started();
        }
    }
}

void Pass::Run(Kind kind) {
    static constexpr void (Component::*handlers[])() = {&Component::Step, &Component::Frame, &Component::Motion,
                                                        &Component::Late, &Component::Drift, &Component::Quitting};
    passes[kind].Each([handler = handlers[kind]](Component& component) { (component.*handler)(); });
}

void Pass::TellFocus(bool hasFocus) {
    passes[Focus].Each([hasFocus](Component& component) { component.Focus(hasFocus); });
}

}  // namespace orbitfall

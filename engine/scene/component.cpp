/*
 * Keeps a component's membership in the passes and its handler calls in step. Enlist and Delist
 * change isOn, TellShown and TellHidden follow it, and flags make a repeated call do nothing.
 * Enable uses them in this order, so a component is in its passes before Shown and out of them
 * before Hidden.
 */
#include "engine/scene/component.h"

#include "engine/scene/pass.h"
#include "engine/time/delayed.h"

namespace orbitfall {

Node* Component::birthplace = nullptr;

// Node::Add sets birthplace just before new, so components must be made through it.
Component::Component() : node(*birthplace) {}
Component::~Component() = default;

void Component::Enable(bool on) {
    isEnabled = on;
    if (on && node.IsActive()) {
        Enlist();
        TellShown();
    } else if (!on && isOn) {
        Delist();
        TellHidden();
    }
}

void Component::Awake() {
    if (isCreated || !node.IsActive()) return;
    isCreated = true;
    Created();
}

void Component::Enlist() {
    if (isOn || !isEnabled || !node.IsActive()) return;
    isOn = true;
    Pass::Enter(*this);
}

void Component::Delist() {
    if (!isOn) return;
    isOn = false;
    Pass::Leave(*this);
}

void Component::TellShown() {
    if (!isOn || isToldShown) return;
    // Set before the call, so that Shown may switch its own component off: TellHidden then finds
    // the flag and calls Hidden.
    isToldShown = true;
    Shown();
}

void Component::TellHidden() {
    if (isOn || !isToldShown) return;
    isToldShown = false;
    Hidden();
}

void Component::Delay(float seconds, float period, const OwnCall& call) { DelayedCalls::Add(*this, seconds, period, call); }
void Component::CancelDelayed(const OwnCall& call) { DelayedCalls::Cancel(*this, &call); }
void Component::CancelAll() { DelayedCalls::Cancel(*this, nullptr); }
bool Component::IsDelayed(const OwnCall& call) const { return DelayedCalls::IsPending(*this, call); }

}  // namespace orbitfall

// What a node can do. A component overrides the handlers it needs, as public functions; only those are called.
#pragma once

#include <array>
#include <cstring>
#include <type_traits>

#include "engine/scene/node.h"
#include "engine/time/routine.h"

namespace orbitfall {

class Painter;
class Shape;

class Component : public Thing {
public:
    ~Component() override;

    Node& node;

    // --- handlers, in the order of a life and of a frame
    virtual void Created() {}               // once, at the node's first activation, for the whole subtree before any Shown
    virtual void Shown() {}                 // at every activation, inside the activating call
    virtual void Started() {}               // once, before its first Frame
    virtual void Step() {}                  // every 0.02 s of game time
    virtual void Touched(Shape&) {}         // a shape has come into contact with one of ours
    virtual void Touching(Shape&) {}        // and at every step while it stays
    virtual void Left(Shape&) {}            // also when the other was hidden
    virtual void Frame() {}                 // 60 times a second, also while game time stands still
    virtual void Motion() {}                // clips and what else moves nodes by itself
    virtual void Late() {}                  // after everything has moved
    virtual void Drift() {}                 // particles
    virtual void Paint(Painter&) {}         // whenever a picture is wanted
    virtual void Focus(bool) {}             // the application lost or regained the player's attention
    virtual void Quitting() {}
    virtual void Hidden() {}
    virtual void Removed() {}               // once, when the node is destroyed

    // A component that is switched off is hidden for itself: no handlers but its routines and listeners go on.
    void Enable(bool on = true);
    bool IsEnabled() const { return isEnabled; }
    bool IsOn() const { return isOn; }      // enabled, on an active node

    // --- routines end when this node is hidden or destroyed
    Running Start(Routine routine);
    void StopRoutines();

    // --- delayed calls of its own functions, in game time; they survive hiding, not the return to the pool
    template <class T>
    void After(float seconds, void (T::*call)()) { Delay(seconds, -1, Bind(call)); }
    template <class T>
    void Repeat(float first, float period, void (T::*call)()) { Delay(first, period, Bind(call)); }
    template <class T>
    void Cancel(void (T::*call)()) { CancelDelayed(Bind(call)); }
    template <class T>
    bool IsPending(void (T::*call)()) const { return IsDelayed(const_cast<Component*>(this)->Bind(call)); }
    void CancelAll();

    // A member function of this component, as plain bytes that can be compared.
    struct OwnCall {
        std::array<char, sizeof(void (Component::*)())> method;
        void (*run)(Component&, const OwnCall&);
        bool operator==(const OwnCall& other) const { return method == other.method && run == other.run; }
    };

    enum Handler : unsigned {
        OnStarted = 1, OnStep = 2, OnFrame = 4, OnMotion = 8, OnLate = 16, OnDrift = 32, OnFocus = 64, OnQuitting = 128,
        OnPaint = 256, OnTouched = 512, OnTouching = 1024, OnLeft = 2048,
    };
    bool Handles(Handler handler) const { return isOn && (handlers & handler); }

protected:
    Component();

private:
    friend class Node;
    friend class Pass;
    friend class Scenes;
    friend class RoutineRun;
    friend class DelayedCalls;

    template <class T>
    static constexpr unsigned HandlersOf();
    template <class T>
    OwnCall Bind(void (T::*call)());
    void Delay(float seconds, float period, const OwnCall& call);
    void CancelDelayed(const OwnCall& call);
    bool IsDelayed(const OwnCall& call) const;

    void Awake();       // the first activation
    void Enlist();      // into the passes of a frame
    void Delist();
    void TellShown();
    void TellHidden();

    static constexpr int PassCount = 7;
    static Node* birthplace;  // the node whose component is being constructed

    unsigned handlers = 0;
    bool isCreated = false, isStarted = false, isEnabled = true, isOn = false, isToldShown = false;
    std::array<int, PassCount> places;
    RoutineRun* runs = nullptr;
    int delayedCalls = 0;
};

// A handler that T or a class between overrides has another type than the one inherited from here.
template <class T>
constexpr unsigned Component::HandlersOf() {
    using None = void (Component::*)();
    using Contact = void (Component::*)(Shape&);
    unsigned found = 0;
    if (!std::is_same_v<decltype(&T::Started), None>) found |= OnStarted;
    if (!std::is_same_v<decltype(&T::Step), None>) found |= OnStep;
    if (!std::is_same_v<decltype(&T::Frame), None>) found |= OnFrame;
    if (!std::is_same_v<decltype(&T::Motion), None>) found |= OnMotion;
    if (!std::is_same_v<decltype(&T::Late), None>) found |= OnLate;
    if (!std::is_same_v<decltype(&T::Drift), None>) found |= OnDrift;
    if (!std::is_same_v<decltype(&T::Quitting), None>) found |= OnQuitting;
    if (!std::is_same_v<decltype(&T::Focus), void (Component::*)(bool)>) found |= OnFocus;
    if (!std::is_same_v<decltype(&T::Paint), void (Component::*)(Painter&)>) found |= OnPaint;
    if (!std::is_same_v<decltype(&T::Touched), Contact>) found |= OnTouched;
    if (!std::is_same_v<decltype(&T::Touching), Contact>) found |= OnTouching;
    if (!std::is_same_v<decltype(&T::Left), Contact>) found |= OnLeft;
    return found;
}

template <class T>
Component::OwnCall Component::Bind(void (T::*call)()) {
    OwnCall bound{};
    static_assert(sizeof call == sizeof bound.method);
    std::memcpy(bound.method.data(), &call, sizeof call);
    bound.run = [](Component& self, const OwnCall& own) {
        void (T::*method)();
        std::memcpy(&method, own.method.data(), sizeof method);
        (static_cast<T&>(self).*method)();
    };
    return bound;
}

template <class T, class... A>
T& Node::Add(A&&... arguments) {
    Component::birthplace = this;
    T* component = new T(std::forward<A>(arguments)...);
    component->handlers = Component::HandlersOf<T>();
    Attach(*component);
    return *component;
}

}  // namespace orbitfall

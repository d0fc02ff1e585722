// The one clip player, for popups, buttons, bosses and characters. A clip moves, turns, shows and changes things over a time and
// calls functions at its moments:
//   clips.Add("Hide", 0.14f).Scale(panel, {{0, 1}, {0.14f, 0.8f}}).Call(0.14f, &Popup::OffBoard);
//   co_await clips->Played("Hide");
#pragma once

#include <deque>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/easing.h"
#include "engine/scene/signal.h"

namespace orbitfall {

class Sprite;

template <class T>
struct ClipKey {
    float time;
    T value;
    Ease ease = Ease::Linear;  // on the way from the key before
};
template <class T>
using ClipKeys = std::initializer_list<ClipKey<T>>;

class Clip {
public:
    // --- what changes; local values, from the first key on
    Clip& Move(Node& node, ClipKeys<Vec2> keys);
    Clip& Turn(Node& node, ClipKeys<float> keys);
    Clip& Scale(Node& node, ClipKeys<float> keys);
    Clip& Stretch(Node& node, ClipKeys<Vec2> keys);
    Clip& Fade(Node& node, ClipKeys<float> keys);  // with everything below it
    template <class C, class T>
    Clip& Change(C& component, float T::*field, ClipKeys<float> keys);

    // --- what happens, in the order of time
    Clip& Show(float time, Node& node, bool on = true);
    Clip& Enable(float time, Component& component, bool on = true);
    Clip& Picture(float time, Sprite& sprite, std::string_view picture);
    template <class T>  // of the first T on the player's node or above
    Clip& Call(float time, void (T::*method)());
    template <class T, class A>
    Clip& Call(float time, void (T::*method)(A), std::type_identity_t<A> argument);

    Clip& Loop();
    Clip& Then(std::string_view next);  // plays on by itself

private:
    friend class Clips;
    struct Track {
        Ref<Component> component;  // one of the two is what changes
        Ref<Node> node;
        std::function<void(const Track&, const float*)> set;
        std::vector<ClipKey<Vec2>> keys;
    };
    struct Event {
        float time;
        std::function<void(Node& player)> happen;
    };
    template <class T>
    Clip& AddTrack(Node* node, Component* component, ClipKeys<T> keys, std::function<void(const Track&, const float*)> set);
    Clip& AddEvent(float time, std::function<void(Node&)> happen);
    void Pose(float time) const;

    std::string name, next;
    float length = 0;
    bool isLooping = false;
    std::vector<Track> tracks;
    std::vector<Event> events;  // sorted by time
};

class Clips : public Component {
public:
    bool isRealTime = false;  // plays while game time stands still
    float speed = 1;          // 0 freezes
    std::string first;        // plays whenever the node is shown

    Clip& Add(std::string_view name, float seconds);
    bool Has(std::string_view name) const;

    // Takes the place of whatever plays on that channel; later channels change what earlier ones did.
    bool Play(std::string_view name, int channel = 0);  // false: there is no such clip
    void Stop(int channel = 0);
    const std::string& Playing(int channel = 0) const;  // empty: nothing
    // Plays it and waits until it ends, another takes its place, or the player is hidden.
    Wait Played(std::string_view name, int channel = 0);

    Signal<const std::string&> onEnded;  // a clip's end, and each end of a loop

    void Shown() override;
    void Hidden() override;
    void Motion() override;

private:
    struct Channel {
        const Clip* clip = nullptr;
        float time = 0;
        long turn = 0;  // counts starts, so that one knows whether it was replaced
        bool isFresh = false;
    };
    Channel& At(int channel);
    void Advance(int channel);

    std::deque<Clip> clips;
    std::vector<Channel> channels;
};

template <class C, class T>
Clip& Clip::Change(C& component, float T::*field, ClipKeys<float> keys) {
    return AddTrack(nullptr, &component, keys, [field](const Track& track, const float* v) { static_cast<C&>(*track.component).*field = *v; });
}

template <class T>
Clip& Clip::Call(float time, void (T::*method)()) {
    return AddEvent(time, [method](Node& player) {
        if (T* hearer = player.GetAbove<T>()) (hearer->*method)();
    });
}

template <class T, class A>
Clip& Clip::Call(float time, void (T::*method)(A), std::type_identity_t<A> argument) {
    return AddEvent(time, [method, argument](Node& player) {
        if (T* hearer = player.GetAbove<T>()) (hearer->*method)(argument);
    });
}

}  // namespace orbitfall

// The one clip player, for popups, buttons, bosses and characters. A clip moves, turns, shows and changes things over a time and
// calls functions at its moments:
//   clips.Add("Hide", 0.14f).Scale(panel, {{0, 1}, {0.14f, 0.8f}}).Call(0.14f, &Popup::OffBoard);
//   co_await clips->Played("Hide");
// Whatever its clips change is as the template had it once the player's node is hidden: the next life begins like the first.
#pragma once

#include <array>
#include <initializer_list>
#include <list>
#include <string>
#include <string_view>
#include <vector>

#include "engine/colour.h"
#include "engine/motion/easing.h"
#include "engine/scene/signal.h"

namespace orbitfall {

class Clips;
class Sprite;
struct Look;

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
    // --- what changes, in local values. Where the first key is later than 0, the way there begins wherever the thing is.
    // What a clip does not name stays as it is.
    Clip& Move(Node& node, ClipKeys<Vec2> keys);
    Clip& MoveBy(Node& node, ClipKeys<Vec2> keys);   // from where the template has put it
    Clip& Turn(Node& node, ClipKeys<float> keys);
    Clip& TurnBy(Node& node, ClipKeys<float> keys);  // from how the template has turned it
    Clip& Scale(Node& node, ClipKeys<float> keys);
    Clip& Stretch(Node& node, ClipKeys<Vec2> keys);
    Clip& Fade(Node& node, ClipKeys<float> keys);    // with everything below it
    Clip& Tint(Sprite& sprite, ClipKeys<Colour> keys);
    Clip& Change(Sprite& sprite, float Look::*field, ClipKeys<float> keys);
    template <class C, class T, class V>  // any number, Vec2 or Colour
    Clip& Change(C& component, V T::*field, ClipKeys<V> keys) {
        return AddCurve(component, Curve::Field, &(component.*field), keys);
    }

    // --- what happens, in the order of time
    Clip& Show(float time, Node& node, bool on = true);
    Clip& Enable(float time, Component& component, bool on = true);
    Clip& Picture(float time, Sprite& sprite, std::string_view picture);  // none: nothing is there
    Clip& Event(float time, std::string_view name);                       // for the player's onEvent
    template <class T>  // of the first T on the player's node or above
    Clip& Call(float time, void (T::*method)());
    template <class T, class A>
    Clip& Call(float time, void (T::*method)(A), std::type_identity_t<A> argument);

    // --- what comes after it: the first clip whose flag is set or that needs none, else the same again or nothing
    Clip& Then(std::string_view next, std::string_view flag = {});
    Clip& Loop();

private:
    friend class Clips;
    using Value = std::array<float, 4>;
    struct Key {
        float time;
        Value value;
        Ease ease;
    };
    struct Curve {
        enum Kind : unsigned char { Field, Place, Angle, Size };
        Ref<Thing> owner;
        Kind kind;
        unsigned char numbers;  // how many of a value count
        void* field;
        std::vector<Key> keys;
        Value built;            // in the template

        Value Read() const;
        void Write(const Value& value) const;
        bool IsFor(const Curve& other) const { return owner == other.owner && kind == other.kind && field == other.field; }
        Value ValueAt(float time, const Value& start) const;
    };
    struct Deed {
        float time;
        void (*run)(const void* data, Clips& player);
        alignas(8) char data[32];
    };
    struct Next {
        std::string clip, flag;
    };

    template <class V>
    Clip& AddCurve(Thing& owner, Curve::Kind kind, std::type_identity_t<V>* field, ClipKeys<V> keys);
    Clip& FromBuilt();  // the last curve
    template <class F>
    Clip& Do(float time, F deed);
    Clip& AddDeed(const Deed& deed);

    std::string name;
    float length = 0;  // at least up to its last key or deed
    bool isLooping = false;
    std::vector<Next> next;
    std::vector<Curve> curves;
    std::vector<Deed> deeds;  // sorted by time
};

class Clips : public Component {
public:
    bool isRealTime = false;  // plays while game time stands still
    float speed = 1;          // 0 freezes
    std::string first;        // plays whenever the node is shown, unless another was started already

    Clip& Add(std::string_view name, float seconds);  // takes the place of an earlier one with this name
    bool Has(std::string_view name) const { return Find(name); }

    // Starts it at once, whatever plays; of several starts in a frame the last one counts. Tracks above 0 change what lower ones
    // did, and give it back when their clip is over. False: there is no such clip.
    bool Play(std::string_view name, int track = 0);
    bool PlayUnder(std::string_view name, int track);  // it leaves alone what lower tracks move
    void Stop(int track = 0);
    void ToBuilt() const;        // all that clips change is as the template had it
    void Keep();                 // remembers how all of it is now,
    void ToKept(float seconds);  // and leads it back there, but for what something else moves meanwhile
    // Plays it and waits until it has ended (in a loop: once), another takes its place, or the player is hidden.
    Wait Played(std::string_view name, int track = 0);

    std::string_view Playing(int track = 0) const;  // empty: nothing
    std::string_view Current(int track = 0) const;  // the same, or what ended last and left its pose

    void Set(std::string_view flag, bool on = true);  // for what comes after a clip
    bool IsSet(std::string_view flag) const;

    Signal<std::string_view> onEnded;  // a clip's end, and each end of a loop
    Signal<std::string_view> onEvent;

    void Shown() override;
    void Hidden() override;
    void Motion() override;

private:
    struct Track {
        int number = 0;
        const Clip* clip = nullptr;       // plays, or has ended and left its pose
        bool isPlaying = false, isFresh = false, isUnder = false;
        float time = 0;
        size_t deedsDone = 0;
        std::vector<Clip::Value> starts;  // what its curves found
        long turn = 0;                    // changes with every start and end
    };
    struct Kept {
        const Clip::Curve* curve;
        Clip::Value value, now;           // now: on its way back
    };
    const Clip* Find(std::string_view name) const;
    const Clip* Need(std::string_view name) const;  // says so if there is none
    const Clip* NextOf(const Clip& clip) const;
    Track& Open(int track);
    const Track* FindTrack(int track) const;
    void Begin(Track& track, const Clip& clip);
    void End(Track& track);
    void Pose(const Track& lowest) const;  // and those above it
    bool IsMovedBelow(const Track& track, const Clip::Curve& curve) const;
    void Advance(Track& track, float seconds);
    void GoBack(float seconds);

    std::list<Clip> clips;    // the latest first
    std::list<Track> tracks;  // lists: both stay in their place while a deed adds another
    std::vector<std::string> flags;
    std::vector<Kept> kept, returning;
    float returns = 0;        // seconds until all of them are there
};

template <class F>
Clip& Clip::Do(float time, F deed) {
    static_assert(std::is_trivially_copyable_v<F> && sizeof(F) <= sizeof(Deed::data), "One number, text literal or Ref.");
    Deed added{time, [](const void* data, Clips& player) { (*static_cast<const F*>(data))(player); }, {}};
    new (added.data) F(deed);
    return AddDeed(added);
}

template <class T>
Clip& Clip::Call(float time, void (T::*method)()) {
    return Do(time, [method](Clips& player) {
        if (T* hearer = player.node.GetAbove<T>()) (hearer->*method)();
    });
}

template <class T, class A>
Clip& Clip::Call(float time, void (T::*method)(A), std::type_identity_t<A> argument) {
    return Do(time, [method, argument](Clips& player) {
        if (T* hearer = player.node.GetAbove<T>()) (hearer->*method)(argument);
    });
}

}  // namespace orbitfall

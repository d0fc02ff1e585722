#include "engine/motion/clips.h"

#include <algorithm>

#include "engine/draw/sprite.h"
#include "engine/log.h"
#include "engine/time/time.h"

namespace orbitfall {

// --- clips

static Vec2 AsPair(float value) { return {value, 0}; }
static Vec2 AsPair(Vec2 value) { return value; }

template <class T>
Clip& Clip::AddTrack(Node* node, Component* component, ClipKeys<T> keys, std::function<void(const Track&, const float*)> set) {
    Track& track = tracks.emplace_back();
    track.node = node;
    track.component = component;
    track.set = std::move(set);
    for (const ClipKey<T>& key : keys) track.keys.push_back({key.time, AsPair(key.value), key.ease});
    return *this;
}
template Clip& Clip::AddTrack(Node*, Component*, ClipKeys<float>, std::function<void(const Track&, const float*)>);

Clip& Clip::Move(Node& node, ClipKeys<Vec2> keys) {
    return AddTrack(&node, nullptr, keys, [](const Track& track, const float* v) { track.node->SetLocalPosition(Vec2{v[0], v[1]}); });
}
Clip& Clip::Turn(Node& node, ClipKeys<float> keys) {
    return AddTrack(&node, nullptr, keys, [](const Track& track, const float* v) { track.node->SetLocalAngle(*v); });
}
Clip& Clip::Scale(Node& node, ClipKeys<float> keys) {
    return AddTrack(&node, nullptr, keys, [](const Track& track, const float* v) { track.node->SetLocalScale(*v); });
}
Clip& Clip::Stretch(Node& node, ClipKeys<Vec2> keys) {
    return AddTrack(&node, nullptr, keys, [](const Track& track, const float* v) { track.node->SetLocalScale(Vec2{v[0], v[1]}); });
}
Clip& Clip::Fade(Node& node, ClipKeys<float> keys) {
    return AddTrack(&node, nullptr, keys, [](const Track& track, const float* v) { track.node->opacity = *v; });
}

Clip& Clip::AddEvent(float time, std::function<void(Node&)> happen) {
    const auto later = std::upper_bound(events.begin(), events.end(), time, [](float t, const Event& event) { return t < event.time; });
    events.insert(later, {time, std::move(happen)});
    return *this;
}

Clip& Clip::Show(float time, Node& node, bool on) {
    return AddEvent(time, [shown = Ref<Node>(node), on](Node&) {
        if (shown) shown->Show(on);
    });
}
Clip& Clip::Enable(float time, Component& component, bool on) {
    return AddEvent(time, [switched = Ref<Component>(component), on](Node&) {
        if (switched) switched->Enable(on);
    });
}
Clip& Clip::Picture(float time, Sprite& sprite, std::string_view picture) {
    return AddEvent(time, [changed = Ref<Sprite>(sprite), name = std::string(picture)](Node&) {
        if (changed) changed->picture = name.empty() ? nullptr : &Pictures::Get(name);
    });
}

Clip& Clip::Loop() {
    isLooping = true;
    return *this;
}
Clip& Clip::Then(std::string_view clip) {
    next = clip;
    return *this;
}

void Clip::Pose(float time) const {
    for (const Track& track : tracks) {
        if (track.keys.empty() || !(track.node || track.component)) continue;  // parts of a boss may be shot off
        const auto to = std::find_if(track.keys.begin(), track.keys.end(), [&](const ClipKey<Vec2>& key) { return key.time > time; });
        Vec2 value = to == track.keys.end() ? track.keys.back().value : to->value;
        if (to != track.keys.begin() && to != track.keys.end()) {
            const ClipKey<Vec2>& from = *(to - 1);
            value = Mix(from.value, to->value, Eased(to->ease, (time - from.time) / (to->time - from.time)));
        }
        track.set(track, &value.x);
    }
}

// --- the player

Clip& Clips::Add(std::string_view name, float seconds) {
    Clip& clip = clips.emplace_back();
    clip.name = name;
    clip.length = seconds;
    return clip;
}

bool Clips::Has(std::string_view name) const {
    return std::any_of(clips.begin(), clips.end(), [&](const Clip& clip) { return clip.name == name; });
}

Clips::Channel& Clips::At(int channel) {
    if (channel >= int(channels.size())) channels.resize(size_t(channel) + 1);
    return channels[size_t(channel)];
}

bool Clips::Play(std::string_view name, int channel) {
    const auto clip = std::find_if(clips.begin(), clips.end(), [&](const Clip& c) { return c.name == name; });
    if (clip == clips.end()) {
        Log(node.name + " has no clip " + std::string(name));
        assert(!"a clip is missing");
        return false;
    }
    Channel& now = At(channel);
    now = {&*clip, 0, now.turn + 1, true};
    clip->Pose(0);
    return true;
}

void Clips::Stop(int channel) {
    Channel& now = At(channel);
    now = {nullptr, 0, now.turn + 1, false};
}

const std::string& Clips::Playing(int channel) const {
    static const std::string nothing;
    return channel < int(channels.size()) && channels[size_t(channel)].clip ? channels[size_t(channel)].clip->name : nothing;
}

Wait Clips::Played(std::string_view name, int channel) {
    if (!Play(name, channel)) return NextFrame();
    return Wait([self = Ref<Clips>(*this), channel, turn = At(channel).turn] {
        return !self || !self->IsOn() || self->At(channel).turn != turn;
    });
}

void Clips::Shown() {
    if (!first.empty() && Playing().empty()) Play(first);
}

void Clips::Hidden() {
    for (int channel = 0; channel < int(channels.size()); ++channel) Stop(channel);
}

void Clips::Motion() {
    for (int channel = 0; channel < int(channels.size()); ++channel)
        if (channels[size_t(channel)].clip) Advance(channel);
}

// A clip's events may start another one, hide the node or destroy it; then nothing more of this clip happens.
void Clips::Advance(int channel) {
    const Ref<Clips> self = *this;
    const long turn = At(channel).turn;
    const Clip& clip = *At(channel).clip;
    const auto isOver = [&] { return !self || !IsOn() || At(channel).turn != turn; };

    float from = At(channel).time;
    const bool isFresh = std::exchange(At(channel).isFresh, false);
    float to = isFresh ? 0 : from + (isRealTime ? Time::FrameLength : Time::Delta()) * speed;
    bool isFromStart = isFresh;
    while (true) {
        const bool isAtEnd = to + float(Time::Tolerance) >= clip.length;
        const float until = isAtEnd ? clip.length : to;
        for (size_t i = 0; i < clip.events.size(); ++i) {
            const Clip::Event& event = clip.events[i];
            if (event.time < from || (event.time == from && !isFromStart) || event.time > until) continue;
            clip.Pose(event.time);
            event.happen(node);
            if (isOver()) return;
        }
        clip.Pose(until);
        At(channel).time = until;
        if (!isAtEnd) return;

        onEnded(clip.name);
        if (isOver()) return;
        if (!clip.isLooping || clip.length <= 0) break;
        to = std::max(0.f, to - clip.length);
        from = At(channel).time = 0;
        isFromStart = true;
    }
    if (clip.next.empty()) Stop(channel);
    else Play(clip.next, channel);
}

}  // namespace orbitfall

/*
 * Builds clips out of curves, which blend values over time, and deeds, which run at moments, and
 * plays them on numbered tracks. Motion drives each playing track through Advance, which runs the
 * deeds that are due, poses the curves and goes on to the next clip. Every start and end raises
 * the track's turn, by which Advance and Played notice that a clip was replaced. A curve notes its
 * target's value when it is added, so clips have to be put together before anything moves their
 * targets, and completed before they play.
 */
#include "engine/motion/clips.h"

#include <algorithm>

#include "engine/draw/sprite.h"
#include "engine/log.h"
#include "engine/time/time.h"

namespace orbitfall {

static constexpr float ClipTolerance = float(Time::Tolerance);

// --- what changes

// Later keys for the same thing join the earlier ones.
template <class Curve>
static void Join(std::vector<Curve>& curves, Curve added) {
    const auto known = std::ranges::find_if(curves, [&](const Curve& c) { return c.owner == added.owner && c.kind == added.kind
        && c.field == added.field; });
    if (known == curves.end()) return curves.push_back(std::move(added));
    for (const auto& key : added.keys) {
        // A key goes behind those of equal time. The keys a curve starts with are taken as they
        // come, so they have to be in order of time.
        const auto later = std::ranges::find_if(known->keys, [&key](const auto& k) { return k.time > key.time; });
        known->keys.insert(later, key);
    }
}

template <class V>
Clip& Clip::AddCurve(Thing& owner, Curve::Kind kind, std::type_identity_t<V>* field, ClipKeys<V> keys) {
    // A value is held as up to four floats; the places it does not use stay 0.
    Curve curve{owner, kind, sizeof(V) / sizeof(float), field, {}, {}};
    curve.built = curve.Read();
    for (const ClipKey<V>& key : keys) {
        Value value{};
        std::memcpy(value.data(), &key.value, sizeof(V));
        curve.keys.push_back({key.time, value, key.ease});
        length = std::max(length, key.time);
    }
    Join(curves, std::move(curve));
    return *this;
}
template Clip& Clip::AddCurve(Thing&, Curve::Kind, float*, ClipKeys<float>);
template Clip& Clip::AddCurve(Thing&, Curve::Kind, Vec2*, ClipKeys<Vec2>);
template Clip& Clip::AddCurve(Thing&, Curve::Kind, Colour*, ClipKeys<Colour>);

// Built at x = 3, a key of 2 becomes 5.
Clip& Clip::FromBuilt() {
    Curve& curve = curves.back();
    for (Key& key : curve.keys)
        for (size_t i = 0; i < curve.numbers; ++i) key.value[i] += curve.built[i];
    return *this;
}

Clip& Clip::Move(Node& node, ClipKeys<Vec2> keys) { return AddCurve(node, Curve::Place, nullptr, keys); }
Clip& Clip::MoveBy(Node& node, ClipKeys<Vec2> keys) {
    // A clip of its own keeps FromBuilt away from keys that Move gave this node earlier; they
    // would be shifted as well.
    Clip by;
    by.Move(node, keys).FromBuilt();
    length = std::max(length, by.length);
    Join(curves, by.curves.front());
    return *this;
}
Clip& Clip::Turn(Node& node, ClipKeys<float> keys) { return AddCurve(node, Curve::Angle, nullptr, keys); }
Clip& Clip::TurnBy(Node& node, ClipKeys<float> keys) {
    Clip by;
    by.Turn(node, keys).FromBuilt();
    length = std::max(length, by.length);
    Join(curves, by.curves.front());
    return *this;
}
Clip& Clip::Scale(Node& node, ClipKeys<float> keys) {
    // An initializer_list cannot be filled in a loop, so each key is added alone and Join sorts it
    // in.
    for (const ClipKey<float>& key : keys) Stretch(node, {{key.time, Vec2(key.value), key.ease}});
    return *this;
}
Clip& Clip::Stretch(Node& node, ClipKeys<Vec2> keys) { return AddCurve(node, Curve::Size, nullptr, keys); }
Clip& Clip::Fade(Node& node, ClipKeys<float> keys) { return AddCurve(node, Curve::Field, &node.opacity, keys); }
Clip& Clip::Tint(Sprite& sprite, ClipKeys<Colour> keys) { return AddCurve(sprite, Curve::Field, &sprite.look.tint, keys); }
Clip& Clip::Change(Sprite& sprite, float Look::*field, ClipKeys<float> keys) {
    return AddCurve(sprite, Curve::Field, &(sprite.look.*field), keys);
}

Clip::Value Clip::Curve::Read() const {
    Value value{};
    if (kind == Field) {
        std::memcpy(value.data(), field, numbers * sizeof(float));
        return value;
    }
    const Node& node = static_cast<const Node&>(*owner);
    const Vec2 pair = kind == Place ? Vec2(node.LocalPosition()) : kind == Angle ? Vec2(node.LocalAngle()) : node.LocalScale();
    return {pair.x, pair.y};
}

void Clip::Curve::Write(const Value& value) const {
    if (kind == Field) {
        std::memcpy(field, value.data(), numbers * sizeof(float));
        return;
    }
    Node& node = static_cast<Node&>(*owner);
    const Vec2 pair{value[0], value[1]};
    switch (kind) {
        case Place: node.SetLocalPosition(pair); break;
        case Angle: node.SetLocalAngle(pair.x); break;
        default: node.SetLocalScale(pair);
    }
}

Clip::Value Clip::Curve::ValueAt(float time, const Value& start) const {
    // Finds the first key still ahead, so the division below is never by 0. Before the first key
    // the way begins at start: from 1 to a linear key of 0.8 at 0.14, time 0.07 gives 0.9. Past
    // the last key its value holds.
    const auto to = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
    if (to == keys.end()) return keys.back().value;
    const Key& from = to == keys.begin() ? Key{0, start, Ease::Linear} : *(to - 1);
    const float progress = Eased(to->ease, (time - from.time) / (to->time - from.time));
    Value value;
    for (size_t i = 0; i < value.size(); ++i) value[i] = Mix(from.value[i], to->value[i], progress);
    return value;
}

// --- what happens

Clip& Clip::AddDeed(const Deed& deed) {
    length = std::max(length, deed.time);
    // upper_bound puts a deed behind others of the same time, so they run in the order they were
    // added.
    deeds.insert(std::upper_bound(deeds.begin(), deeds.end(), deed.time, [](float time, const Deed& d) { return time < d.time; }), deed);
    return *this;
}

Clip& Clip::Show(float time, Node& node, bool on) {
    // The Ref lets the deed pass over a node that is gone by then.
    return Do(time, [shown = Ref<Node>(node), on](Clips&) {
        if (shown) shown->Show(on);
    });
}
Clip& Clip::Enable(float time, Component& component, bool on) {
    return Do(time, [switched = Ref<Component>(component), on](Clips&) {
        if (switched) switched->Enable(on);
    });
}
Clip& Clip::Picture(float time, Sprite& sprite, std::string_view picture) {
    return Do(time, [changed = Ref<Sprite>(sprite), packed = picture.empty() ? nullptr : &Pictures::Get(picture)](Clips&) {
        if (changed) changed->picture = packed;
    });
}
Clip& Clip::Event(float time, std::string_view event) {
    // Keeps the view, not the letters: they have to outlive the clip, as a literal does.
    return Do(time, [event](Clips& player) { player.onEvent(event); });
}

Clip& Clip::Then(std::string_view clip, std::string_view flag) {
    next.push_back({std::string(clip), std::string(flag)});
    return *this;
}
Clip& Clip::Loop() {
    isLooping = true;
    return *this;
}

// --- the player

Clip& Clips::Add(std::string_view name, float seconds) {
    // The newest is in front, where Find meets it first. An older one of the same name stays in
    // the list, so a track that plays it keeps a valid pointer.
    Clip& clip = clips.emplace_front();
    clip.name = name;
    clip.length = seconds;
    return clip;
}

const Clip* Clips::Find(std::string_view name) const {
    const auto clip = std::find_if(clips.begin(), clips.end(), [name](const Clip& c) { return c.name == name; });
    return clip == clips.end() ? nullptr : &*clip;
}

const Clip* Clips::Need(std::string_view name) const {
    const Clip* clip = Find(name);
    if (!clip) Log(node.name + " has no clip " + std::string(name) + ".");
    assert(clip && "a clip is missing");
    return clip;
}

bool Clips::Play(std::string_view name, int track) {
    const Clip* clip = Need(name);
    if (!clip) return false;
    Track& now = Open(track);
    Begin(now, *clip);
    // The next Motion moves the clip by 0, so its start lasts a frame, and deeds at 0 run there,
    // not inside Play.
    now.isFresh = true;
    return true;
}

bool Clips::PlayUnder(std::string_view name, int track) {
    Open(track).isUnder = true;
    return Play(name, track);
}

void Clips::Stop(int track) {
    Track& now = Open(track);
    End(now);
    now.clip = nullptr;
}

void Clips::ToBuilt() const {
    // The newest clips write first; where several change the same thing, the value noted by the
    // oldest stands.
    for (const Clip& clip : clips)
        for (const Clip::Curve& curve : clip.curves)
            if (curve.owner) curve.Write(curve.built);
}

void Clips::Keep() {
    kept.clear();
    // One entry for each thing, however many clips change it. Entries point at curves, so no clip
    // may gain curves while they are in use.
    for (const Clip& clip : clips)
        for (const Clip::Curve& curve : clip.curves)
            if (curve.owner && std::ranges::none_of(kept, [&](const Kept& other) { return other.curve->IsFor(curve); }))
                kept.push_back({&curve, curve.Read()});
}

void Clips::ToKept(float seconds) {
    returns = seconds;
    returning = kept;
    for (Kept& part : returning) {
        if (!part.curve->owner) continue;
        part.now = part.curve->Read();
        if (part.curve->kind == Clip::Curve::Angle) part.value[0] = part.now[0] + TurnBetween(part.now[0], part.value[0]);
    }
}

Wait Clips::Played(std::string_view name, int track) {
    if (!Play(name, track)) return NextFrame();
    // The first start or end on this track changes turn and ends the wait, in a loop after one
    // round.
    return Wait([self = Ref<Clips>(*this), track, turn = Open(track).turn] {
        return !self || !self->IsOn() || self->FindTrack(track)->turn != turn;
    });
}

std::string_view Clips::Playing(int track) const {
    const Track* found = FindTrack(track);
    return found && found->isPlaying ? std::string_view(found->clip->name) : std::string_view();
}
std::string_view Clips::Current(int track) const {
    const Track* found = FindTrack(track);
    return found && found->clip ? std::string_view(found->clip->name) : std::string_view();
}

void Clips::Set(std::string_view flag, bool on) {
    std::erase(flags, flag);
    if (on) flags.emplace_back(flag);
}
bool Clips::IsSet(std::string_view flag) const { return std::find(flags.begin(), flags.end(), flag) != flags.end(); }

void Clips::Shown() {
    if (!first.empty() && Current().empty()) Play(first);
}

void Clips::Hidden() {
    // Stop empties Current as well, so the next Shown plays first again.
    for (const Track& track : tracks) Stop(track.number);
    returning.clear();
    if (!node.IsActive()) ToBuilt();
}

// --- how it plays

Clips::Track& Clips::Open(int track) {
    while (int(tracks.size()) <= track) tracks.push_back({int(tracks.size())});
    // Tracks are filled up without gaps, so a track's place in the list is its number.
    return *std::next(tracks.begin(), track);
}

const Clips::Track* Clips::FindTrack(int track) const {
    return track < int(tracks.size()) ? &*std::next(tracks.begin(), track) : nullptr;
}

void Clips::Begin(Track& track, const Clip& clip) {
    track.starts.clear();
    // Read before End, which on a track above 0 puts the built values back: the new clip begins
    // from what was last seen. A lost owner still gets an entry, as starts and curves share their
    // index.
    for (const Clip::Curve& curve : clip.curves) track.starts.push_back(curve.owner ? curve.Read() : Clip::Value{});
    End(track);
    track.clip = &clip;
    track.isPlaying = true;
    track.time = 0;
    track.deedsDone = 0;
    Pose(track);
}

void Clips::End(Track& track) {
    ++track.turn;
    track.isPlaying = false;
    if (track.number == 0 || !track.clip) return;
    // Track 0 has kept its clip, and with it the pose. A higher track lets go of its clip first,
    // so that Pose passes it over and brings back what lower ones move; the rest stays as built.
    for (const Clip::Curve& curve : std::exchange(track.clip, nullptr)->curves)
        if (curve.owner) curve.Write(curve.built);
    Pose(tracks.front());
}

void Clips::Pose(const Track& lowest) const {
    // Goes from low to high, so the highest track has the last word. Those above lowest are
    // written again, as it may have overwritten them.
    for (const Track& track : tracks) {
        if (track.number < lowest.number || !track.clip) continue;
        for (size_t c = 0; c < track.clip->curves.size(); ++c) {
            const Clip::Curve& curve = track.clip->curves[c];
            if (!curve.owner || (track.isUnder && IsMovedBelow(track, curve))) continue;  // parts of a boss may be shot off
            curve.Write(curve.ValueAt(track.time, track.starts[c]));
        }
    }
}

bool Clips::IsMovedBelow(const Track& track, const Clip::Curve& curve) const {
    return std::ranges::any_of(tracks, [&](const Track& lower) {
        // A clip that has ended on track 0 counts too, as its pose still stands.
        return lower.number < track.number && lower.clip
            && std::ranges::any_of(lower.clip->curves, [&](const Clip::Curve& other) { return other.IsFor(curve); });
    });
}

void Clips::Motion() {
    const float seconds = (isRealTime ? Time::FrameLength : Time::Delta()) * speed;
    if (seconds <= 0) return;
    for (Track& track : tracks)
        if (track.isPlaying) Advance(track, std::exchange(track.isFresh, false) ? 0 : seconds);
    if (!returning.empty()) GoBack(seconds);
}

void Clips::GoBack(float seconds) {
    // What no longer has the value of the last step was changed by something else and is let go.
    std::erase_if(returning, [](const Kept& part) { return !part.curve->owner || part.curve->Read() != part.now; });
    // The share grows as the time left shrinks, which makes the steps equal: with 0.3 left and
    // frames of 0.1 it is 1/3, 1/2, then 1.
    const float share = std::min(1.f, seconds / std::max(returns, ClipTolerance));
    for (Kept& part : returning) {
        for (size_t i = 0; i < part.now.size(); ++i) part.now[i] = Mix(part.now[i], part.value[i], share);
        part.curve->Write(part.now);
        // Read again, so that the next comparison is with the stored value even if a setter
        // altered it.
        part.now = part.curve->Read();
    }
    returns -= seconds;
    if (share == 1) returning.clear();
}

// A deed may start another clip, hide the node or destroy it; then nothing more of this clip happens.
void Clips::Advance(Track& track, float seconds) {
    const long turn = track.turn;
    const Clip& clip = *track.clip;
    const float end = track.time + seconds;
    // From 0.1 by 0.2, deeds at 0.15 and 0.25 run in turn, each with the curves posed at its own
    // moment.
    while (track.deedsDone < clip.deeds.size() && clip.deeds[track.deedsDone].time <= end + ClipTolerance) {
        const Clip::Deed& deed = clip.deeds[track.deedsDone++];
        track.time = deed.time;
        Pose(track);
        deed.run(deed.data, *this);
        if (track.turn != turn) return;
    }
    const bool isOver = end + ClipTolerance >= clip.length;
    track.time = isOver ? clip.length : end;
    Pose(track);
    if (!isOver) return;

    // A hearer may set a flag that NextOf then sees, or start a clip itself.
    onEnded(clip.name);
    if (track.turn != turn) return;
    const Clip* next = NextOf(clip);
    if (!next) return End(track);
    Begin(track, *next);
    // What is left of the step goes into the next clip, so a loop keeps time: length 1 and end
    // 1.05 begin it at 0.05. Each pass uses up one length; without any, Advance would go on
    // calling itself.
    track.isFresh = next->length <= ClipTolerance;  // without a length it takes a frame
    if (!track.isFresh) Advance(track, std::max(0.f, end - clip.length));
}

const Clip* Clips::NextOf(const Clip& clip) const {
    // The first match counts, in the order of the Then calls, so one without a flag hides those
    // behind it. If its clip is missing, the track ends, even in a loop.
    for (const Clip::Next& next : clip.next)
        if (next.flag.empty() || IsSet(next.flag)) return Need(next.clip);
    return clip.isLooping ? &clip : nullptr;
}

}  // namespace orbitfall

/*
 * Builds a tree of bones with sprites and remembers how each was made. Build fills parts, Find
 * searches them for Bone, Piece and SetPicture, and ToSetupPose writes the remembered values back.
 * Entries stay when their bone or sprite has gone, so a lookup tests the reference before using
 * it.
 */
#include "engine/motion/skeleton.h"

#include <algorithm>

#include "engine/log.h"

namespace orbitfall {

void Skeleton::Build(std::span<const RigPart> rig) {
    for (const RigPart& part : rig) {
        // A bone must be listed after the one it hangs on, because Bone knows only the parts added
        // so far. Otherwise Find asserts or, with asserts off, the bone hangs on the root.
        Node& above = part.above.empty() ? node : Bone(part.above);
        const Vec3 place{part.x, part.y, part.depth / 10};
        Node& bone = above.AddChild(part.name.empty() ? part.picture : part.name, place);
        bone.SetLocalAngle(part.turn);
        Sprite& sprite = bone.Add<Sprite>(part.picture);
        parts.push_back({bone.name, bone, sprite, sprite.picture, place, part.turn});
    }
}

const Skeleton::Part* Skeleton::Find(std::string_view name) const {
    const auto part = std::find_if(parts.begin(), parts.end(), [name](const Part& p) { return p.name == name; });
    if (part != parts.end()) return &*part;
    Log(node.name + " has no piece " + std::string(name) + ".");
    assert(!"a piece is missing");
    return nullptr;
}

Node& Skeleton::Bone(std::string_view name) const {
    const Part* part = Find(name);
    return part && part->bone ? *part->bone : node;
}

Node& Skeleton::Join(std::span<const std::string_view> pieces, Vec2 joint) {
    Node& group = node.AddChild("joint", joint);
    for (Part& part : parts) {
        if (std::ranges::find(pieces, part.name) == pieces.end()) continue;
        part.bone->MoveUnder(group);
        // The place now counts from the joint; with the old one ToSetupPose would put the piece
        // elsewhere.
        part.place = part.bone->LocalPosition();
    }
    return group;
}

Sprite* Skeleton::Piece(std::string_view name) const {
    const Part* part = Find(name);
    return part ? part->sprite.Get() : nullptr;
}

void Skeleton::SetPicture(std::string_view piece, std::string_view picture) {
    if (Sprite* sprite = Piece(piece)) sprite->picture = picture.empty() ? nullptr : &Pictures::Get(picture);
}

Box Skeleton::Extent() const {
    // Starts inside out so that the first corner sets both ends, which holds within 99 units of
    // the root. Without sprites it is returned inside out.
    Box all{{99, 99}, {-99, -99}};
    for (const Sprite* piece : node.AllBelow<Sprite>()) {
        const Box own = piece->Bounds();
        // Two corners don't cover a turned piece: a square from -1 to 1, turned by 45 degrees, has
        // min and max both at x = 0, and only the other two show its width.
        for (const Vec2 corner : {own.min, own.max, Vec2{own.min.x, own.max.y}, Vec2{own.max.x, own.min.y}}) {
            const Vec2 at = node.ToLocal(piece->node.ToWorld(corner));
            all = {{std::min(all.min.x, at.x), std::min(all.min.y, at.y)}, {std::max(all.max.x, at.x), std::max(all.max.y, at.y)}};
        }
    }
    return all;
}

void Skeleton::ToSetupPose() {
    ToBuilt();
    for (const Part& part : parts) {
        if (part.sprite) part.sprite->picture = part.built;
        if (!part.bone) continue;
        part.bone->SetLocalPosition(part.place);
        part.bone->SetLocalAngle(part.turn);
        part.bone->SetLocalScale(1);
        part.bone->opacity = 1;
        part.bone->Show();
    }
}

void BoneFollower::Late() {
    if (!bone) return;
    // Late runs after the clips, so this is where the bone stands in the same frame.
    node.SetPosition(Vec2(bone->Position()));
    if (turns) node.SetAngle(bone->Angle());
}

}  // namespace orbitfall

#include "engine/motion/skeleton.h"

#include <algorithm>

namespace orbitfall {

void Skeleton::Build(std::span<const RigPart> rig) {
    for (const RigPart& part : rig) {
        Node& above = part.above.empty() ? node : Bone(part.above);
        const Vec3 place{part.x, part.y, part.depth / 10};
        Node& bone = above.AddChild(part.name.empty() ? part.picture : part.name, place);
        bone.SetLocalAngle(part.turn);
        parts.push_back({bone.name, bone, bone.Add<Sprite>(part.picture), place, part.turn});
    }
}

const Skeleton::Part& Skeleton::Find(std::string_view name) const {
    const auto part = std::find_if(parts.begin(), parts.end(), [&](const Part& p) { return p.name == name; });
    assert(part != parts.end() && "no such bone");
    return *part;
}

Node& Skeleton::Bone(std::string_view name) const { return *Find(name).bone; }
Sprite& Skeleton::Piece(std::string_view name) const { return *Find(name).sprite; }

void Skeleton::SetPicture(std::string_view piece, std::string_view picture) {
    if (const Part& part = Find(piece); part.sprite) part.sprite->picture = picture.empty() ? nullptr : &Pictures::Get(picture);
}

void Skeleton::AddSkin(std::string_view name, std::initializer_list<Swap> swaps) {
    for (const Swap& swap : swaps) skins.push_back({std::string(name), std::string(swap.piece), std::string(swap.picture)});
}

void Skeleton::SetSkin(std::string_view name) {
    for (const SkinSwap& swap : skins) {
        if (swap.skin != name) continue;
        skin = name;
        SetPicture(swap.piece, swap.picture);
    }
}

void Skeleton::ToSetupPose() {
    for (const Part& part : parts) {
        if (!part.bone) continue;
        part.bone->SetLocalPosition(part.place);
        part.bone->SetLocalAngle(part.turn);
        part.bone->SetLocalScale(1);
    }
}

void Follower::Late() {
    if (!target) return;
    node.SetPosition(Vec2(target->Position()));
    if (turns) node.SetAngle(target->Angle());
}

}  // namespace orbitfall

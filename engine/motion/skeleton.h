// Characters cut out of flat pieces: bones are nodes, pieces are sprites on them, and clips move the bones.
//   skeleton.Build(RigOf("gravelmaw"));
//   skeleton.Add("Breathe", 2).MoveBy(skeleton.Bone("mini_gravelmaw_jaw"), {{1, {0, -0.1}}, {2, {0, 0}}}).Loop();
#pragma once

#include <span>

#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"

namespace orbitfall {

struct RigPart {
    std::string_view picture;
    float x, y, depth, turn;
    std::string_view name = {};   // of the bone; the picture's if there is none
    std::string_view above = {};  // the bone it hangs on; the root if there is none
};

class Skeleton : public Clips {
public:
    void Build(std::span<const RigPart> parts);  // depth in tenths of a unit, behind the root

    Node& Bone(std::string_view name) const;     // for templates; later on a bone may have gone
    Sprite* Piece(std::string_view name) const;  // none if it has gone
    void SetPicture(std::string_view piece, std::string_view picture);  // none: nothing is there
    Node& Join(std::span<const std::string_view> pieces, Vec2 joint = {});  // they move and turn together from now on

    Box Extent() const;                           // of all that is there, in its units

    void ToSetupPose();  // all pieces are there, as they were built; and what its clips move besides

private:
    struct Part {
        std::string name;
        Ref<Node> bone;
        Ref<Sprite> sprite;
        const PackedPicture * built;
        Vec3 place;
        float turn;
    };
    const Part* Find(std::string_view name) const;
    std::vector<Part> parts;
};

// Keeps its node where a bone is, such as a flame on a muzzle; switched off, it leaves it there.
class BoneFollower : public Component {
public:
    Ref<Node> bone;
    bool turns = true;
    void Late() override;
};

}  // namespace orbitfall

// Characters cut out of flat pieces: bones are nodes, pieces are sprites on them, clips move the bones, skins swap the pictures.
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/sprite.h"

namespace orbitfall {

struct RigPart {
    std::string_view picture;
    float x, y, depth, turn;
    std::string_view name = {};   // of the bone; the picture's if there is none
    std::string_view above = {};  // the bone it hangs on; the root if there is none
};

class Skeleton : public Component {
public:
    void Build(std::span<const RigPart> parts);  // depth in tenths of a unit, behind the root

    Node& Bone(std::string_view name) const;
    Sprite& Piece(std::string_view name) const;
    void SetPicture(std::string_view piece, std::string_view picture);  // none: nothing is there

    // A skin names pictures for some pieces; the others keep theirs.
    struct Swap {
        std::string_view piece, picture;
    };
    void AddSkin(std::string_view name, std::initializer_list<Swap> swaps);
    void SetSkin(std::string_view name);  // unknown: nothing changes
    const std::string& Skin() const { return skin; }

    void ToSetupPose();  // places, turns and sizes as they were built

private:
    struct Part {
        std::string name;
        Own<Node> bone;
        Own<Sprite> sprite;
        Vec3 place;
        float turn;
    };
    struct SkinSwap {
        std::string skin, piece, picture;
    };
    const Part& Find(std::string_view name) const;
    std::vector<Part> parts;
    std::vector<SkinSwap> skins;
    std::string skin;
};

// Keeps its node where another one is, such as a muzzle on a bone.
class Follower : public Component {
public:
    Ref<Node> target;
    bool turns = true;
    void Late() override;
};

}  // namespace orbitfall

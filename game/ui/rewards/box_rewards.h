#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

// The tile that shows one reward. Pictures are given by name; see data_shop.h.
class Box_Rewards : public Component {
public:
    Own<Label> textNumber;
    Own<Sprite> borderNumber;             // as wide as the number needs
    std::vector<Ref<Sprite>> grayRenderers;
    Own<Sprite> boxRenderer, iconRenderer;
    Own<Node> objCards;                   // the mark of cards
    Ref<Label> textBonus;                 // its parent is the badge
    float xChar = 0.26f, yChar = 0.6f;    // the border's width for each letter, and its height
    float iconSize = 0;                   // above 0: larger and smaller pictures are brought to this size
    int id = 0;                           // the owner's
    int number = 0;

    void SetInfo(std::string_view boxSpr, std::string_view iconSpr, int newNumber, bool isCards = false, float scaleIcon = 1,
                 std::string_view strBonus = {});
    void SetNumber(int newNumber);        // below 1: none is shown
    void CountUp();                       // to that number
    void SetBoxSprite(std::string_view picture);
    void SetIconSprite(std::string_view picture, float scale = 1);
    void SetGrayScale(bool gray);

    static std::string ShortNumber(int number);  // 1500K
};

Box_Rewards& RewardBox(Node& under, At at = {});

}  // namespace orbitfall

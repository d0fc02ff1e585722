#pragma once

#include <vector>

#include "game/online/line/ads_caller.h"
#include "game/ui/popup.h"

namespace orbitfall {

class Popup_CrossLinks : public Popup {
public:
    static inline std::vector<CrossAdData> androidDatas, iosDatas;  // the first one is shown most often; none: the next game is not ready
    Own<Sprite> adImage;
    Own<Label> textNone;
    Own<Node> btnLink;
    int adIndex = -1;

    void Shown() override;
    void OnPressedButtonLinks();

private:
    static const std::vector<CrossAdData>& Datas();
};

void BuildPopupCrossLinks(Node& node);

}  // namespace orbitfall

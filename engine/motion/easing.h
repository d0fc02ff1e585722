#pragma once

namespace orbitfall {

enum class Ease : unsigned char {
    Linear,
    InBack, InBounce, InCirc, InCubic, InElastic, InExpo, InQuad, InQuart, InQuint, InSine,
    OutBack, OutBounce, OutCirc, OutCubic, OutElastic, OutExpo, OutQuad, OutQuart, OutQuint, OutSine,
    InOutBack, InOutBounce, InOutCirc, InOutCubic, InOutElastic, InOutExpo, InOutQuad, InOutQuart, InOutQuint, InOutSine,
};

// From 0 to 1, exact at both ends; progress outside is taken as the nearer end.
float Eased(Ease ease, float progress);

}  // namespace orbitfall

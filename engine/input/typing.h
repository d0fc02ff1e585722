// Letters from a keyboard, or from the phone's own, which comes up while somebody types.
// The window, the driver and tests feed it.
#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

class Typing {
public:
    static constexpr char16_t Erase = u'\b', Confirm = u'\n';

    static void Begin();
    static void End();
    static bool IsOn() { return isOn; }
    static void Add(std::u16string_view letters);  // while nobody types, they are keys like others
    static std::u16string Take();                  // what came since the last time, with Erase and Confirm among it

private:
    static inline bool isOn = false;
    static inline std::u16string waiting;
};

}  // namespace orbitfall

#include "game/online/line/pilot_name.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/draw/text_tags.h"

namespace orbitfall {

bool PilotName::IsAllowed(std::string_view name) {
    const std::u16string letters = Utf16(name);
    return int(letters.size()) >= Shortest && int(letters.size()) <= Longest && !IsBlank(letters);
}

// The second half of a sign that takes two is not left alone.
static std::string CutName(std::u16string letters, size_t longest, std::string_view end) {
    if (letters.size() <= longest) return Utf8(letters);
    if ((letters[longest] & 0xfc00) == 0xdc00) --longest;
    return Utf8(letters.substr(0, longest)) + std::string(end);
}

std::string PilotName::Shown(std::string_view name) {
    std::u16string letters = StyledText(name).letters;
    std::erase_if(letters, [](char16_t letter) { return letter < u' ' || letter == u'<' || letter == StyledText::IconLetter; });
    return IsBlank(letters) ? "" : CutName(letters, 2 * Longest, "...");
}

std::string PilotName::InRow(std::string_view name) { return CutName(Utf16(Shown(name)), LongestInRows, "..."); }

}  // namespace orbitfall

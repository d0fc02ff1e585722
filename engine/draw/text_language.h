// The language that texts are written in: it chooses their faces, where lines may end, and what capitals and numbers look like.
#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

class TextLanguage {
public:
    static void Set(std::string_view code);  // "en", "tr", "zh-Hans"; all texts are laid out anew
    static const std::string& Code();
    static bool Is(std::string_view code) { return Code().starts_with(code); }
    static int Version();                    // another one after each change
    static std::string PluralForm(int number);  // "one", "few" ... "other", as this language counts
};

// Tags and placeholders such as {0} stay as they are.
std::string UpperCase(std::string_view text);

// As the language writes numbers: 68,999 or 68.999, 2.5 or 2,5, 5% or %5.
struct Digits {
    int most = 0, least = 0;  // behind the decimal sign
    bool areGrouped = true;
};
std::string NumberText(double number, Digits digits = {});
std::string PercentText(double percent, Digits digits = {});

// For counting and cutting letters.
std::u16string Utf16(std::string_view text);
std::string Utf8(std::u16string_view text);
bool IsBlank(std::u16string_view text);  // nothing of it can be seen

}  // namespace orbitfall

#include "engine/draw/text_language.h"
#include "page.h"

namespace orbitfall {

std::string TextLanguage::PluralForm(int number) { return TextOfPage(("plural " + Code() + " " + std::to_string(number)).c_str()); }

static std::string Written(const char* style, double number, Digits digits) {
    const std::string how = std::to_string(digits.least) + " " + std::to_string(digits.most) + " " + (digits.areGrouped ? "1" : "0");
    return TextOfPage(("number " + TextLanguage::Code() + " " + style + " " + how + " " + std::to_string(number)).c_str());
}
std::string NumberText(double number, Digits digits) { return Written("decimal", number, digits); }
std::string PercentText(double percent, Digits digits) { return Written("percent", percent / 100, digits); }

}  // namespace orbitfall

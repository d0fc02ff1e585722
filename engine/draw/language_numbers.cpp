// How a language counts, and how it writes numbers.
#include <unicode/unum.h>
#include <unicode/upluralrules.h>

#include <algorithm>
#include <array>

#include "engine/draw/text_language.h"

namespace orbitfall {

std::string TextLanguage::PluralForm(int number) {
    static std::string code;
    static UPluralRules* rules = nullptr;
    UErrorCode error = U_ZERO_ERROR;
    if (code != Code()) {
        uplrules_close(rules);
        rules = uplrules_open((code = Code()).c_str(), &error);
    }
    std::array<char16_t, 8> form{};
    const int length = rules ? uplrules_select(rules, number, form.data(), int(form.size()), &error) : 0;
    return length > 0 && U_SUCCESS(error) ? Utf8({form.data(), size_t(length)}) : "other";
}

static std::string Written(double number, UNumberFormatStyle style, Digits digits) {
    struct Writer {
        std::string code;
        UNumberFormat* format = nullptr;
    };
    static std::array<Writer, 2> writers;
    Writer& writer = writers[style == UNUM_PERCENT];
    UErrorCode error = U_ZERO_ERROR;
    if (writer.code != TextLanguage::Code()) {
        unum_close(writer.format);
        writer.code = TextLanguage::Code();
        writer.format = unum_open(style, nullptr, 0, (TextLanguage::Code() + "@numbers=latn").c_str(), nullptr, &error);
    }
    std::array<char16_t, 64> text{};
    unum_setAttribute(writer.format, UNUM_MAX_FRACTION_DIGITS, digits.most);
    unum_setAttribute(writer.format, UNUM_MIN_FRACTION_DIGITS, digits.least);
    unum_setAttribute(writer.format, UNUM_GROUPING_USED, digits.areGrouped);
    const int length = unum_formatDouble(writer.format, number, text.data(), int(text.size()), nullptr, &error);
    return Utf8({text.data(), size_t(std::clamp(length, 0, int(text.size())))});
}
std::string NumberText(double number, Digits digits) { return Written(number, UNUM_DECIMAL, digits); }
std::string PercentText(double percent, Digits digits) { return Written(percent / 100, UNUM_PERCENT, digits); }

}  // namespace orbitfall

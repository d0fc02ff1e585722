#include "engine/draw/text_language.h"

#include <algorithm>
#include <unicode/uchar.h>
#include <unicode/ustring.h>

namespace orbitfall {

static std::string languageCode = "en";
static int languageVersion = 1;

void TextLanguage::Set(std::string_view code) {
    if (code == languageCode) return;
    languageCode = code;
    ++languageVersion;
}
const std::string& TextLanguage::Code() { return languageCode; }
int TextLanguage::Version() { return languageVersion; }

std::u16string Utf16(std::string_view text) {
    std::u16string out(text.size(), 0);
    int length = 0;
    UErrorCode error = U_ZERO_ERROR;
    u_strFromUTF8WithSub(out.data(), int(out.size()), &length, text.data(), int(text.size()), 0xfffd, nullptr, &error);
    out.resize(size_t(length));
    return out;
}

std::string Utf8(std::u16string_view text) {
    std::string out(text.size() * 3, 0);
    int length = 0;
    UErrorCode error = U_ZERO_ERROR;
    u_strToUTF8WithSub(out.data(), int(out.size()), &length, text.data(), int(text.size()), 0xfffd, nullptr, &error);
    out.resize(size_t(length));
    return out;
}

bool IsBlank(std::u16string_view text) {
    return std::ranges::all_of(text, [](char16_t c) { return u_isUWhiteSpace(c) || u_hasBinaryProperty(c, UCHAR_DEFAULT_IGNORABLE_CODE_POINT); });
}

std::string UpperCase(std::string_view text) {
    std::string out;
    while (!text.empty()) {
        size_t end = text.find_first_of("<{", 1);
        const char second = text.size() > 1 ? text[1] : ' ';
        const bool isTag = text[0] == '<' ? second == '/' || u_isalpha(second) : text[0] == '{' && u_isdigit(second);
        const size_t close = isTag ? text.find(text[0] == '<' ? '>' : '}') : text.npos;
        if (close < end) {
            out += text.substr(0, close + 1);
            text.remove_prefix(close + 1);
            continue;
        }
        end = std::min(end, text.size());
        const std::u16string plain = Utf16(text.substr(0, end));
        std::u16string changed(plain.size() * 3, 0);
        UErrorCode error = U_ZERO_ERROR;
        changed.resize(size_t(u_strToUpper(changed.data(), int(changed.size()), plain.data(), int(plain.size()), languageCode.c_str(), &error)));
        out += Utf8(changed);
        text.remove_prefix(end);
    }
    return out;
}

}  // namespace orbitfall

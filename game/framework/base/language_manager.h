// Every text that a player sees comes from here, in the language that the player chose:
//   Say("txt_notenoughgems")
//   Say("txt_mission_1", 40)
#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/signal.h"

namespace orbitfall {

// The numbers are saved.
enum class Language {
    English, Vietnamese, Russian, Spanish, French, Portuguese, Arabic, Indonesian, Thai, Romanian,
    Italian, Japanese, German, Czech, Dutch, SerboCroatian, Korean, Turkish, ChineseSimplified,
};

class LanguageManager {
public:
    static constexpr Language defaultLanguage = Language::English;
    static constexpr int Count = 19;

    static Language language();                  // the chosen one, else the device's
    static void SetLanguage(Language language);  // also saves it, and tells every text
    static inline Signal<> onChangeLanguage;

    // In the current language, else in English, else the key itself. A "txt_" key that English lacks stops a test, and so does one
    // whose form hangs on a number.
    static std::string GetText(std::string_view key, bool defaultLang = false);

    static std::string GetCounted(std::string_view key, int number);    // in the form that this number asks for
    static std::string_view NameOf(Language language);                  // "ChineseSimplified"
    static bool Find(std::string_view name, Language& language);
    static void Open(const std::string& newFolder);                     // with a table for each language
};

// Fills {0}, {1} and so on; a placeholder without a value stays.
class TextValue {
public:
    TextValue(int number) : text(std::to_string(number)), number(number) {}
    TextValue(std::string_view text) : text(text) {}
    TextValue(const std::string& text) : text(text) {}
    TextValue(const char* text) : text(text) {}
    std::string text;
    std::optional<int> number;
};
std::string FillIn(std::string_view text, std::initializer_list<TextValue> values);
template <class... A>
std::string Format(std::string_view text, const A&... values) { return FillIn(text, {TextValue(values)...}); }

// The text of a key with its values; it takes the form that the first one asks for, if that is a number.
std::string SayWith(std::string_view key, std::initializer_list<TextValue> values);
template <class... A>
std::string Say(std::string_view key, const A&... values) { return SayWith(key, {TextValue(values)...}); }

}  // namespace orbitfall

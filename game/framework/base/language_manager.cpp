/*
 * Looks up the game's texts by key in the current language. Tables are read from their files when
 * first needed and kept until Open is called again; languageAssets points to the current one, and
 * while it is null GetText and GetCounted call SetLanguage first. A missing text falls back to the
 * default language and then to the key itself. SayWith chooses the plural form by its first value
 * and lets FillIn put the values in.
 */
#include "game/framework/base/language_manager.h"

#include <array>
#include <cassert>
#include <fstream>
#include <optional>
#include <unordered_map>
#include <unordered_set>

#include "engine/device/device.h"
#include "engine/draw/text_language.h"
#include "engine/log.h"
#include "engine/store/store.h"

namespace orbitfall {

struct LanguageRow {
    std::string_view name, code;
};
// Indexed by Language, so the rows have to stand in the order of that enum.
static constexpr std::array<LanguageRow, LanguageManager::Count> languageRows = {{
    {"English", "en"}, {"Vietnamese", "vi"}, {"Russian", "ru"}, {"Spanish", "es"}, {"French", "fr"}, {"Portuguese", "pt"},
    {"Arabic", "ar"}, {"Indonesian", "id"}, {"Thai", "th"}, {"Romanian", "ro"}, {"Italian", "it"}, {"Japanese", "ja"},
    {"German", "de"}, {"Czech", "cs"}, {"Dutch", "nl"}, {"SerboCroatian", "sr-Latn"}, {"Korean", "ko"}, {"Turkish", "tr"},
    {"ChineseSimplified", "zh-Hans"},
}};

// --- tables of texts, as tools/texts writes them

class LanguageAssets {
public:
    explicit LanguageAssets(const std::string& file) {
        std::ifstream lines(file);
        for (std::string line; std::getline(lines, line);) {
            // The first " = " divides key from text, so only the text may contain another. Finding
            // it also proves that the line is not empty, which line[0] relies on.
            const size_t sign = line.find(" = ");
            if (sign == line.npos || line[0] == '#') continue;
            std::string text = line.substr(sign + 3);
            for (size_t at; (at = text.find("\\n")) != text.npos;) text.replace(at, 2, "\n");
            // A line of the form key|form = text is one form of a counted text. The bare key is
            // noted for IsCounted, while the text is stored under key and form together.
            if (const size_t bar = line.find('|'); bar < sign) counted.insert(line.substr(0, bar));
            // A repeated key keeps its first text, as emplace does not overwrite.
            texts.emplace(line.substr(0, sign), std::move(text));
        }
    }
    std::string_view GetText(std::string_view key) const {
        const auto found = texts.find(std::string(key));
        return found == texts.end() ? std::string_view() : found->second;
    }
    bool IsCounted(std::string_view key) const { return counted.contains(std::string(key)); }
    bool IsEmpty() const { return texts.empty(); }

private:
    std::unordered_map<std::string, std::string> texts;
    std::unordered_set<std::string> counted;  // their form hangs on a number
};

static std::string languageFolder;
static std::array<std::optional<LanguageAssets>, LanguageManager::Count> allLanguageAssets;  // those read so far
static const LanguageAssets* languageAssets = nullptr;                                      // the current one

static const LanguageAssets& TableOf(Language language) {
    std::optional<LanguageAssets>& table = allLanguageAssets[size_t(language)];
    // A file that cannot be opened leaves an empty table, which is kept and not tried again until
    // Open.
    if (!table) table.emplace(languageFolder + "/" + std::string(LanguageManager::NameOf(language)) + ".txt");
    return *table;
}

void LanguageManager::Open(const std::string& newFolder) {
    languageFolder = newFolder;
    // languageAssets points into this array, so it has to be cleared along with it; the next
    // GetText or GetCounted sets it again.
    for (auto& table : allLanguageAssets) table.reset();
    languageAssets = nullptr;
    TextLanguage::Set(languageRows[size_t(defaultLanguage)].code);
}

std::string_view LanguageManager::NameOf(Language language) { return languageRows[size_t(language)].name; }

bool LanguageManager::Find(std::string_view name, Language& language) {
    for (size_t i = 0; i < languageRows.size(); ++i)
        if (languageRows[i].name == name) return language = Language(i), true;
    return false;
}

static Language DeviceLanguage() {
    const std::string& code = Device::language;
    const std::string_view spoken = std::string_view(code).substr(0, code.find('-'));
    // The row's code is sr-Latn, which a bare sr, hr, bs or sh would not match in the loop below.
    if (spoken == "hr" || spoken == "bs" || spoken == "sr" || spoken == "sh") return Language::SerboCroatian;
    // The added hyphens let only whole parts match: zh-Hans-CN fits zh-Hans, while zh-Hant fits no
    // row and ends at the default.
    for (size_t i = 0; i < languageRows.size(); ++i)
        if (spoken == languageRows[i].code || (code + "-").starts_with(std::string(languageRows[i].code) + "-")) return Language(i);
    return LanguageManager::defaultLanguage;
}

Language LanguageManager::language() {
    const int saved = Store::Get("Language", int(DeviceLanguage()));
    // The number becomes an index into the rows and tables, so one out of range gives way to the
    // default.
    return saved >= 0 && saved < Count ? Language(saved) : defaultLanguage;
}

void LanguageManager::SetLanguage(Language language) {
    languageAssets = &TableOf(language);
    TextLanguage::Set(languageRows[size_t(language)].code);
    // Comes after both changes, so that a listener asking for a text gets the new language and
    // does not start SetLanguage again.
    onChangeLanguage();
    Store::Set("Language", int(language));
}

static std::string PlainText(std::string_view key, bool defaultLang = false) {
    const LanguageAssets& english = TableOf(LanguageManager::defaultLanguage);
    std::string_view text;
    if (!defaultLang) text = languageAssets->GetText(key);
    if (text.empty()) text = english.GetText(key);
    // Only keys that begin with txt_ are reported, and none while the default table is empty.
    if (text.empty() && key.starts_with("txt_") && !english.IsEmpty()) {
        Log("There is no text " + std::string(key) + ".");
        assert(!"a text is missing");
    }
    return std::string(text.empty() ? key : text);
}

std::string LanguageManager::GetText(std::string_view key, bool defaultLang) {
    if (!languageAssets) SetLanguage(language());
    assert(!languageAssets->IsCounted(key) || !"GetCounted asks for this one");
    return PlainText(key, defaultLang);
}

std::string LanguageManager::GetCounted(std::string_view key, int number) {
    if (!languageAssets) SetLanguage(language());
    // The key with its form is tried in the current language first, then the bare key through
    // PlainText.
    const std::string_view text = languageAssets->GetText(std::string(key) + "|" + TextLanguage::PluralForm(number));
    return text.empty() ? PlainText(key) : std::string(text);
}

std::string FillIn(std::string_view text, std::initializer_list<TextValue> values) {
    std::string filled;
    for (size_t i = 0; i < text.size(); ++i) {
        const size_t end = text[i] == '{' ? text.find('}', i) : text.npos;
        size_t number = values.size();
        // At most three digits, so stoi cannot overflow. With two values, {0} and {1} are
        // replaced, while {7}, {} and {x} stay in the text as they are.
        if (end != text.npos && end > i + 1 && text.find_first_not_of("0123456789", i + 1) == end && end - i < 5)
            number = size_t(std::stoi(std::string(text.substr(i + 1, end - i - 1))));
        if (number < values.size()) filled += values.begin()[number].text, i = end;
        else filled += text[i];
    }
    return filled;
}

std::string SayWith(std::string_view key, std::initializer_list<TextValue> values) {
    // Without values the text skips FillIn and keeps its braces.
    if (!values.size()) return LanguageManager::GetText(key);
    const std::optional<int> number = values.begin()->number;
    return FillIn(number ? LanguageManager::GetCounted(key, *number) : LanguageManager::GetText(key), values);
}

}  // namespace orbitfall

/*
 * Writes records as JSON text and reads them back through the same visit, in the direction that
 * isReading names. JsonParse makes the document and a JsonFields over its root; Member and Item
 * hand out a JsonFields for each child, and Use copies the value. A child points into its parent's
 * storage, so while writing it must be done with before the next one is added.
 */
#include "game/framework/base/json_parse.h"

#include <nlohmann/json.hpp>

namespace orbitfall {

using OrderedJson = nlohmann::ordered_json;
static OrderedJson& JsonOf(void* json) { return *static_cast<OrderedJson*>(json); }

JsonFields JsonFields::Member(const std::string& name) {
    OrderedJson& record = JsonOf(json);
    if (!isReading) return {&record[name], false};
    // Nothing is added while reading: a missing name gives a null json, and the field keeps its
    // value.
    const auto found = record.find(name);
    return {found == record.end() ? nullptr : &*found, true};
}

JsonFields JsonFields::Item(size_t index) {
    OrderedJson& list = JsonOf(json);
    // Grows the list by one, so while writing the indices must come in order from 0.
    if (!isReading) list.push_back(nullptr);
    return {&list[index], isReading};
}

bool JsonFields::BeList() {
    if (!isReading) JsonOf(json) = OrderedJson::array();
    return JsonOf(json).is_array();
}

bool JsonFields::BeRecord() {
    if (!isReading) JsonOf(json) = OrderedJson::object();
    return JsonOf(json).is_object();
}

size_t JsonFields::Count() const { return JsonOf(json).size(); }

std::vector<std::string> JsonFields::Names() const {
    std::vector<std::string> names;
    for (const auto& entry : JsonOf(json).items()) names.push_back(entry.key());
    return names;
}

template <class T>
static void UseJsonNumber(OrderedJson& json, T& value, bool isReading) {
    // 3000000000 read into an int would turn into -1294967296, which no longer equals the JSON
    // number, so the value stays as it was. Floating fields take whole numbers too.
    if (!isReading)
        json = value;
    else if (std::is_floating_point_v<T> ? json.is_number() : json.is_number_integer() && json == T(json.get<int64_t>()))
        value = json.get<T>();
}

void JsonFields::Use(int& value) { UseJsonNumber(JsonOf(json), value, isReading); }
void JsonFields::Use(int64_t& value) { UseJsonNumber(JsonOf(json), value, isReading); }
void JsonFields::Use(float& value) { UseJsonNumber(JsonOf(json), value, isReading); }
void JsonFields::Use(double& value) { UseJsonNumber(JsonOf(json), value, isReading); }

void JsonFields::Use(bool& value) {
    if (!isReading)
        JsonOf(json) = value;
    else if (JsonOf(json).is_boolean())
        value = JsonOf(json).get<bool>();
}

void JsonFields::Use(std::string& value) {
    OrderedJson& text = JsonOf(json);
    if (isReading) {
        if (text.is_string()) value = text.get<std::string>();
    } else if (value.empty())
        text = nullptr;
    else
        text = value;
}

std::string JsonParse::Write(Visit visit, void* record) {
    OrderedJson json;
    JsonFields fields(&json, false);
    visit(fields, record);
    // Invalid UTF-8 is replaced by U+FFFD; the default handler would throw.
    return json.dump(-1, ' ', false, OrderedJson::error_handler_t::replace);
}

bool JsonParse::Read(const std::string& text, Visit visit, void* record) {
    // With exceptions off, bad text gives a discarded value, and the return comes before the
    // record is touched.
    OrderedJson json = OrderedJson::parse(text, nullptr, false);
    if (json.is_discarded()) return false;
    JsonFields fields(&json, true);
    visit(fields, record);
    return true;
}

}  // namespace orbitfall

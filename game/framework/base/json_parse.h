// Records and their JSON text. A record names its fields once, in the order in which they are written:
//   struct Score {
//       int stage = 0;
//       std::string name;
//       void Fields(JsonFields& f) { f("stage", stage)("name", name); }
//   };
//   std::string text = JsonParse::ToJson(score);
//   if (!JsonParse::FromJson(text, score)) ...
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace orbitfall {

class JsonFields {
public:
    // A number, text, flag or record, or a list or map of them. What the text lacks, or holds as another kind, keeps its value.
    template <class T>
    JsonFields& operator()(const char* name, T& value) {
        if (JsonFields member = Member(name); member.json) member.Use(value);
        return *this;
    }

private:
    friend class JsonParse;
    JsonFields(void* json, bool isReading) : json(json), isReading(isReading) {}
    JsonFields Member(const std::string& name);  // of a record or map
    JsonFields Item(size_t index);               // of a list
    bool BeList();                               // false: the text holds something else
    bool BeRecord();
    size_t Count() const;
    std::vector<std::string> Names() const;

    void Use(bool& value);
    void Use(int& value);
    void Use(int64_t& value);
    void Use(float& value);
    void Use(double& value);
    void Use(std::string& value);  // none is written as null
    template <class T>
    void Use(std::vector<T>& list) {
        if (!BeList()) return;
        if (isReading) list.assign(Count(), T());
        for (size_t i = 0; i < list.size(); ++i) Item(i).Use(list[i]);
    }
    template <class T>
    void Use(std::map<std::string, T>& map) {
        if (!BeRecord()) return;
        if (isReading) {
            map.clear();
            for (const std::string& name : Names()) map[name];
        }
        for (auto& [name, value] : map) Member(name).Use(value);
    }
    template <class T>
    void Use(T& record) {
        if (BeRecord()) record.Fields(*this);
    }

    void* json;
    bool isReading;
};

class JsonParse {
public:
    template <class T>
    static std::string ToJson(T record) {
        return Write([](JsonFields& fields, void* data) { fields.Use(*static_cast<T*>(data)); }, &record);
    }
    // False, and the record as it was, if the text is no JSON.
    template <class T>
    static bool FromJson(const std::string& json, T& record) {
        return Read(
            json, [](JsonFields& fields, void* data) { fields.Use(*static_cast<T*>(data)); }, &record);
    }

private:
    using Visit = void (*)(JsonFields&, void*);
    static std::string Write(Visit visit, void* record);
    static bool Read(const std::string& json, Visit visit, void* record);
};

}  // namespace orbitfall

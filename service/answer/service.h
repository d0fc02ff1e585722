// The online service: a question comes in, an answer goes out, both JSON texts. The game holds one for a player alone; the server
// is little more than one behind a socket.
//
//   {"do": "read", "path": "GameConfig"}                            value (with its tag) or empty
//   {"do": "list", "path": "...", "most": 50}                       value: [[name, record], ...], ranked kinds highest first
//   {"do": "write", "path": "...", "value": {...}, "id": "..."}     done
//   {"do": "change", ..., "tag": "..."}                             done, or changed: it is no longer what the tag was given for
//   {"do": "remove", "path": "...", "id": "..."}                    done
//   {"do": "enter-room", "with": {...}, "id": "..."}                a step: value
//   {"do": "sign-in", "with": {"provider": "play", "secret": "..."}}   value: {"account", "token", "providers"}
//
// Each answer tells what it "is" (value, empty, done, changed, refused, failed) and the time "now". Failed means that nobody knows;
// whoever gets it, or no answer, asks again with the same id, and what was done is not done twice.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "service/tree/tree.h"

namespace orbitfall {

class Service {
public:
    using Clock = int64_t (*)();  // seconds since 1970
    // A file, postgresql://..., or empty for memory. Throws when it cannot be opened.
    explicit Service(const std::string& where, Clock clock = nullptr);
    ~Service();

    std::string Answer(std::string_view question, std::string_view token);  // from any thread
    void Run(const std::function<void(Tree&, int64_t now)>& work);          // for whoever runs the service: no rule stands in the way

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};

}  // namespace orbitfall

/*
 * Reads a figure's parts from rigs.txt and keeps them for later calls, so the spans handed out
 * stay valid; a figure without parts is not kept, and asking again reads the file again.
 */
#include "engine/motion/rigs.h"

#include <fstream>
#include <map>
#include <set>

#include "engine/log.h"

namespace orbitfall {

std::span<const RigPart> RigOf(std::string_view figure) {
    static std::map<std::string, std::vector<RigPart>, std::less<>> rigs;
    static std::set<std::string> names;
    if (const auto known = rigs.find(figure); known != rigs.end()) return known->second;
    std::vector<RigPart> parts;
    std::ifstream lines(Pictures::Folder() + "/rigs.txt");
    std::string owner, name, picture;
    // A field that can't be read ends the loop, and the lines after it are not seen.
    for (RigPart part; lines >> owner >> name >> picture >> part.x >> part.y >> part.depth >> part.turn;) {
        if (owner != figure) continue;
        // Parts hold only views, so the text lives in a set, whose strings stay put as it grows.
        part.name = *names.insert(name).first;
        part.picture = *names.insert(picture).first;
        parts.push_back(part);
    }
    if (parts.empty()) return Log("There is no figure " + std::string(figure) + "."), std::span<const RigPart>();
    return rigs.emplace(figure, std::move(parts)).first->second;
}

}  // namespace orbitfall

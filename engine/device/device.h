// Facts about the machine and the person's settings. Tests and the driver write them as they like.
#pragma once

#include <string>

#include "engine/vectors.h"

namespace orbitfall {

struct Device {
    static Vec2 screen;            // in pixels
    static Box safeArea;           // the part free of notches and round corners, in pixels from the upper left
    static std::string language;   // "en", "zh-Hans"
    static std::string region;     // "US"; empty: the machine does not tell
    static std::string model, system;
    static std::string id;         // the same at every start, without meaning elsewhere
    static int memoryMegabytes, processors;
    static int graphicsMegabytes, shaderLevel;  // 35: OpenGL ES 3.0, 45: 3.1, 50: more
    static bool isOnline;
    static bool isHeadless;        // nobody looks: links and the clipboard stay inside
    static float renderScale;      // share of the screen's pixels that are really drawn, along each side
    static std::string dataFolder;

    static void Read();            // from the machine
    static void ReadNetwork();     // the one fact that changes while the game runs
    static void SetScreen(Vec2 pixels);

    static bool IsApple() { return system == "iOS" || system == "Mac OS X"; }
    static void SetClipboard(const std::string& text);
    static std::string Clipboard();
    static void OpenLink(const std::string& link);
    static std::string lastLink;
};

}  // namespace orbitfall

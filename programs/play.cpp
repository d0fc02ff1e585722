// The game in a window, or one of its templates by itself.
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <thread>

#include "engine/draw/painter.h"
#include "engine/time/time.h"
#include "game/framework/start/application.h"

using namespace orbitfall;

int main(int count, char** words) {
    StartOptions options;
    options.assets = ORBITFALL_ASSETS;
    std::string shown, picture;
    for (int i = 1; i < count; ++i) {
        const bool hasValue = i + 1 < count;
        if (!std::strcmp(words[i], "--data") && hasValue) options.data = words[++i];
        else if (!std::strcmp(words[i], "--service") && hasValue) options.service = words[++i];
        else if (!std::strcmp(words[i], "--language") && hasValue) options.language = words[++i];
        else if (!std::strcmp(words[i], "--silent")) options.isSilent = true;
        else if (!std::strcmp(words[i], "--show") && hasValue) shown = words[++i];
        else if (!std::strcmp(words[i], "--save") && hasValue) picture = words[++i];
        else return std::fprintf(stderr, "play [--data DIR] [--service ADDRESS] [--language NAME] [--silent] [--show TEMPLATE [--save FILE.png]]\n"), 2;
    }
    options.isHeadless = !picture.empty();
    if (const std::string trouble = Application::Start(options); !trouble.empty()) {
        std::fprintf(stderr, "%s. Without a display, build/drive plays the game and draws its pictures: see programs/README.md.\n", trouble.c_str());
        return 1;
    }
    if (!shown.empty() && !Application::Show(shown)) return std::fprintf(stderr, "There is no template %s.\n", shown.c_str()), 1;
    if (!picture.empty()) {
        for (int i = 0; i < 30; ++i) Application::Frame();
        Application::Draw();
        return Painter::Save(picture) ? 0 : 1;
    }
    // Frames are due by the clock; when more than four are, the game slows down instead.
    using Clock = std::chrono::steady_clock;
    constexpr auto rate = std::chrono::nanoseconds(1'000'000'000 / 60);
    for (Clock::time_point due = Clock::now();;) {
        std::this_thread::sleep_until(due);
        const Clock::time_point now = Clock::now();
        due = std::max(due, now - 4 * rate);
        for (; due <= now; due += rate)
            if (!Application::Frame()) {
                Application::Stop();
                std::_Exit(0);  // somebody may still wait for a far server, and would run on in what exit() clears away
            }
        Application::Draw();
    }
}

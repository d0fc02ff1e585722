// The game in a window.
#include <chrono>
#include <cstdio>
#include <cstring>
#include <thread>

#include "engine/time/time.h"
#include "game/framework/application.h"

using namespace orbitfall;

int main(int count, char** words) {
    StartOptions options;
    options.assets = ORBITFALL_ASSETS;
    for (int i = 1; i < count; ++i) {
        const bool hasValue = i + 1 < count;
        if (!std::strcmp(words[i], "--data") && hasValue) options.data = words[++i];
        else if (!std::strcmp(words[i], "--language") && hasValue) options.language = words[++i];
        else if (!std::strcmp(words[i], "--silent")) options.isSilent = true;
        else return std::fprintf(stderr, "play [--data DIR] [--language NAME] [--silent]\n"), 2;
    }
    if (const std::string trouble = Application::Start(options); !trouble.empty()) {
        std::fprintf(stderr, "%s. Without a display, build/drive plays the game and draws its pictures: see README.md.\n", trouble.c_str());
        return 1;
    }
    // Frames are due by the clock; when more than four are, the game slows down instead.
    using Clock = std::chrono::steady_clock;
    constexpr auto rate = std::chrono::nanoseconds(1'000'000'000 / 60);
    for (Clock::time_point due = Clock::now();;) {
        std::this_thread::sleep_until(due);
        const Clock::time_point now = Clock::now();
        due = std::max(due, now - 4 * rate);
        for (; due <= now; due += rate)
            if (!Application::Frame()) return Application::Stop(), 0;
        Application::Draw();
    }
}

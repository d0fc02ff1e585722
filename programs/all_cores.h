// Does many things, each in a process of its own, as many at a time as there are cores. Each says a few words; none, if it crashed.
#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

namespace orbitfall {

inline std::vector<std::string> OnAllCores(size_t count, const std::function<std::string(size_t)>& work) {
    struct Running {
        size_t number;
        int end;  // of the pipe
    };
    std::vector<std::string> said(count);
    std::map<pid_t, Running> running;
    const auto finish = [&] {
        const pid_t child = wait(nullptr);
        const auto [number, end] = running.at(child);
        char text[4096];
        for (ssize_t length; (length = read(end, text, sizeof text)) > 0;) said[number].append(text, size_t(length));
        close(end);
        running.erase(child);
    };
    for (size_t number = 0; number < count; ++number) {
        if (running.size() >= std::thread::hardware_concurrency()) finish();
        int ends[2];
        if (pipe(ends)) return {};
        std::fflush(nullptr);
        const pid_t child = fork();
        if (child == 0) {
            const std::string text = work(number);
            _exit(write(ends[1], text.data(), text.size()) != ssize_t(text.size()));
        }
        close(ends[1]);
        running[child] = {number, ends[0]};
    }
    while (!running.empty()) finish();
    return said;
}

}  // namespace orbitfall

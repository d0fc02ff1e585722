// Reads one command a line and answers each with one line of JSON.
#include <cstdio>
#include <cstring>
#include <iostream>

#include "game/driver/driver.h"

using namespace orbitfall;

int main(int count, char** words) {
    StartOptions options;
    options.assets = ORBITFALL_ASSETS;
    options.isHeadless = true;
    options.size = {1080, 1920};
    bool goesOn = false;
    for (int i = 1; i < count; ++i) {
        const bool hasValue = i + 1 < count;
        int width = 0, height = 0;
        if (!std::strcmp(words[i], "--go-on")) goesOn = true;
        else if (!std::strcmp(words[i], "--data") && hasValue) options.data = words[++i];
        else if (!std::strcmp(words[i], "--service") && hasValue) options.service = words[++i];
        else if (!std::strcmp(words[i], "--seed") && hasValue) options.seed = std::strtoull(words[++i], nullptr, 10);
        else if (!std::strcmp(words[i], "--language") && hasValue) options.language = words[++i];
        else if (!std::strcmp(words[i], "--size") && hasValue && std::sscanf(words[++i], "%dx%d", &width, &height) == 2 && width > 0 && height > 0) options.size = {width, height};
        else return std::fprintf(stderr, "drive [--go-on] [--data DIR] [--service ADDRESS] [--seed N] [--language NAME] [--size WxH]\n%s\n", Driver::Help().c_str()), 2;
    }
    try {
        Driver driver(options);
        for (std::string line; std::getline(std::cin, line);) {
            if (line.empty() || line[0] == '#') continue;
            const Driver::Reply reply = driver.Do(line);
            std::cout << reply.json << std::endl;
            if (!reply.isDone && !goesOn) return 1;
        }
    } catch (const std::exception& trouble) {
        std::cerr << trouble.what() << '\n';
        return 1;
    }
}

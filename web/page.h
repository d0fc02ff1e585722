// What the page does for the game, in site/page.js.
#pragma once

#include <string>

extern "C" {
int PageText(const char* what, char* to, int most);  // a fact about the browser; its length
float PageNumber(const char* what);
void PageDo(const char* what, const char* with);
int PagePicture(int page, int layer, int rows, int isHalved);  // into the texture that is bound; 0: it has not come yet
void PageAsk(int id, const char* address, const char* question, const char* token);
void PagePlay(unsigned voice, const char* name, float volume, int loops, int isMusic);
void PageVoice(unsigned voice, float volume, float pitch);  // volume below 0: it ends
void PageHold(int effects, int all);
void PageSilence();
}

namespace orbitfall {

inline std::string TextOfPage(const char* what) {
    std::string text(4096, 0);
    text.resize(size_t(PageText(what, text.data(), int(text.size()))));
    return text;
}

}  // namespace orbitfall

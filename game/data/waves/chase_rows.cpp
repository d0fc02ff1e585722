#include "game/data/waves/chase_rows.h"

#include <algorithm>

#include "game/data/enemies/enemy_ids.h"
#include "game/data/pickups.h"
#include "game/data/waves/campaign_waves.h"
#include "game/data/waves/lands.h"
#include "game/data/waves/themes.h"

namespace orbitfall {

namespace ChaseTables {

static constexpr Vec2 Down(float speed) { return {0, -speed}; }
static constexpr Vec2 Drift(float aside) { return {aside, -2.5f}; }
static constexpr Vec2 Right{4, 0}, Left{-4, 0}, Still{0, 0};

// --- what every chase has

static constexpr ChaseRow open[] = {
    {0, "##.......##"},
    {2, "###.....###"},
    {4, "###.....###"}};
static constexpr ChaseRow close[] = {
    {0, "###.....###"},
    {2, "##...$...##"},
    {3, ".....$....."},
    {4, "#....$....#"}};
static constexpr ChaseRow star[] = {
    {0, "###.....###"},
    {2, ".......*..."},
    {4, "###.....###"}};

// --- sections; they begin and end near the middle, so that any can follow any, and shut it in between: nobody gets by without moving

static constexpr ChaseRow doors[] = {
    {0, "###.....###"},
    {1.5f, "#....######"},
    {3, "###.....###"},
    {4.5f, "######....#"}};
static constexpr ChaseRow corks[] = {
    {0, "###o...####"},
    {0.6f, "...$......."},
    {2, "##...#o.###"},
    {2.6f, ".....$$...."},
    {4, "####...o###"},
    {4.6f, ".......$..."}};
static constexpr ChaseRow rafts[] = {
    {0, ".==....==..", Drift(0.6f)},
    {2, "..==....==.", Drift(-0.6f)},
    {4, ".==....==..", Drift(0.6f)}};
static constexpr ChaseRow stairs[] = {
    {0, "####....###"},
    {1.5f, "######....#"},
    {3, "####....###"},
    {4.5f, "##....#####"}};
static constexpr ChaseRow marbles[] = {
    {0, "O", Right, 4},
    {1.5f, "O", Left, -1},
    {3, "O", Right, -5.5f}};
static constexpr ChaseRow windmills[] = {
    {0.5f, "...x....x.."},
    {3.5f, "..x....x..."}};
static constexpr ChaseRow fork[] = {
    {0, "##...#...##"},
    {1, "...$......."},
    {2, "#...###...#"},
    {3, "..$........"},
    {4, "##...#...##"}};
static constexpr ChaseRow fences[] = {
    {0, "|------|..."},
    {3, "...|------|"}};
static constexpr ChaseRow slalom[] = {
    {0, "####...####", Down(3)},
    {1.5f, "######...##", Down(3)},
    {3, "####...####", Down(3)},
    {4.5f, "##...######", Down(3)}};

// --- whole chases, with three stars each

static constexpr ChaseRow firstRun[] = {
    {0, "###.....###"},
    {2, "####...####"},
    {4, "##....#####"},
    {6, "#....*#####"},
    {8, "##....#####"},
    {10, "####...####"},
    {12, "######...##"},
    {14, "#####....##"},
    {22, ".=.........", Down(6)},
    {22.3f, "..=........", Down(6)},
    {22.6f, "...=.......", Down(6)},
    {22.9f, "....=......", Down(6)},
    {24.2f, ".........=.", Down(6)},
    {24.5f, "........=..", Down(6)},
    {24.8f, ".......=...", Down(6)},
    {25.1f, "......=....", Down(6)},
    {26, ".....*....."},
    {27, "====", Right, 7},
    {28, "====", Left, 3},
    {30, "====", Right, 7},
    {34, "###.....###", Down(3)},
    {36, "###...#####", Down(3)},
    {38, "##....#####", Down(3)},
    {40, "####...####", Down(3)},
    {42, "######...##", Down(3)},
    {44, "#####....##", Down(3)},
    {46, "###.*...###", Down(3)},
    {48, "####...####", Down(3)}};

static constexpr ChaseRow hail[] = {
    {1, "...===.....", Down(6)},
    {3, ".....===...", Down(6)},
    {5, "===...===..", Down(6)},
    {7, "..===...===", Down(6)},
    {9, "====...====", Down(6)},
    {11, ".....*....."},
    {14, "===........", Down(6)},
    {14.8f, "...===.....", Down(6)},
    {15.6f, "......===..", Down(6)},
    {18, "........===", Down(6)},
    {18.8f, ".....===...", Down(6)},
    {19.6f, "..===......", Down(6)},
    {22, "===.....===", Down(6)},
    {23.5f, "======...==", Down(6)},
    {25, "==...======", Down(6)},
    {27, "...*......."},
    {30, "===...===..", Down(6)},
    {31.5f, "..===...===", Down(6)},
    {33, "===...===..", Down(6)},
    {34.5f, "..===...===", Down(6)},
    {37, "=====...===", Down(6)},
    {38.5f, "===...=====", Down(6)},
    {40, "======...==", Down(6)},
    {41.5f, "====...====", Down(6)},
    {43, ".....*....."},
    {45, "===.....===", Down(6)}};

static constexpr ChaseRow locks[] = {
    {0, "###.....###"},
    {3, "##>.....<##", Down(2)},
    {8, "##>.....<##", Down(2)},
    {12, ".....*....."},
    {15, "##...######"},
    {17, "####...####"},
    {20, "##>.....<##", Down(2)},
    {24, "##>.....<##", Down(2)},
    {28, ".....*....."},
    {31, "######...##"},
    {33, "####...####"},
    {36, "##>.....<##", Down(2)},
    {40, "##>.....<##", Down(2)},
    {44, "##>.....<##", Down(2)},
    {48, ".....*....."}};

// --- among the enemies of the campaign, with more room

static constexpr ChaseRow gates[] = {
    {2, ">...<......", Down(2)},  // a way beside it stays open
    {17.5f, "......>...<", Down(2)}};
static constexpr ChaseRow stones[] = {
    {2, "O", Right, 1},
    {9, "O", Left, -4},
    {17.5f, "O", Left, 1},
    {24.5f, "O", Right, -4}};
static constexpr ChaseRow beams[] = {
    {2, "|-----|....", Still, 3},
    {9, "....|-----|", Still, 3},
    {10.5f, "|-----|....", Still, -2},
    {17.5f, "....|-----|", Still, 3},
    {24.5f, "|-----|....", Still, 3},
    {26, "....|-----|", Still, -2}};

struct Course {
    std::vector<int> waves;
    std::span<const ChaseRow> rows;
};
static std::span<const Course> Sections() {
    static const Course all[] = {
        {{9, 33, 6, 17, 35}, doors},
        {{26, 29, 27, 34}, corks},
        {{18, 36, 28, 30}, rafts},
        {{19, 11, 8}, stairs},
        {{16, 31, 12, 7, 14, 15}, marbles},
        {{13, 10, 20, 21, 23}, windmills},
        {{24, 32, 22, 25}, fork},
        {{37, 38, 43, 42, 41}, fences},
        {{44, 40, 45, 39}, slalom}};
    return all;
}

}  // namespace ChaseTables

Chase ChaseRows::Get(int wave) {
    using namespace ChaseTables;
    constexpr float section = 6, whole = 56, ofHail = 50;
    switch (wave) {
        case Open: return {section, open};
        case Close: return {section, close};
        case Star: return {section, star};
        case 3: return {whole, firstRun};
        case 4: return {ofHail, hail};
        case 5: return {whole, locks};
    }
    for (const Course& course : Sections()) {
        const auto place = std::ranges::find(course.waves, wave) - course.waves.begin();
        if (place == std::ssize(course.waves)) continue;
        return {section, course.rows, place % 2 == 1, place % 4 >= 2, place < 4 ? 1 : 1.2f};
    }
    return {section, {}};
}

Chase ChaseRows::OfCampaign(int wave, int chapter) {
    using namespace ChaseTables;
    constexpr int firstBoss = 7000;
    constexpr float length = 31;
    if (wave > firstBoss) return {length, {}};
    switch (Land::ThemeOf(CampaignWaves::PlaceOf(wave, chapter).stage)) {
        case Theme::Gates: return {length, gates};
        case Theme::Stones: return {length, stones};
        case Theme::Fence: return {length, beams};
        default: return {length, {}};
    }
}

std::span<const std::vector<int>> ChaseRows::Courses() {
    static const std::vector<std::vector<int>> courses = [] {
        std::vector<std::vector<int>> all;
        for (const ChaseTables::Course& course : ChaseTables::Sections()) all.push_back(course.waves);
        return all;
    }();
    return courses;
}

// --- from letters to things

bool ChasePiece::IsItem() const { return id > EnemyRank::End; }

static int PieceOfLetter(char letter) {
    switch (letter) {
        case '#': return Enemy::Wall;
        case '=': return Enemy::Raft;
        case 'o': return Enemy::Crate;
        case '>':
        case '<': return Enemy::Gate;
        case 'x': return Enemy::TurningBar;
        case 'O': return Enemy::Boulder;
        case '|': return Enemy::Fence;
        case '*': return Pickup::MissionStar;
        case '$': return Pickup::Coin;
        default: return 0;
    }
}

std::vector<ChasePiece> Chase::PiecesOf(const ChaseRow& row) const {
    const std::string_view cells = row.cells;
    const float middle = 0.5f * float(cells.size() - 1);
    std::vector<ChasePiece> pieces;
    const auto add = [&](int id, size_t from, size_t until, int columns) {
        const float x = 0.5f * float(from + until - 1) - middle;
        const bool isFromRight = cells[from] == '<' || row.velocity.x < 0 || (id == Enemy::TurningBar && x > 0);
        pieces.push_back({id, isMirrored ? -x : x, columns, isFromRight != isMirrored});
    };
    for (size_t i = 0, end; i < cells.size(); i = end) {
        const char letter = cells[i];
        const bool isRow = letter == '#' || letter == '=' || letter == '.';
        end = letter == '|' ? cells.find('|', i + 1) + 1 : isRow ? std::min(cells.find_first_not_of(letter, i), cells.size()) : i + 1;
        const int id = PieceOfLetter(letter), columns = int(end - i);
        if (letter == '.' && isStrewn && columns >= 3 && columns < ChaseRows::Columns - 1) add(Pickup::Coin, i, end, 1);
        else if (id == Enemy::Gate) add(id, i, end, int(cells.find('<') - cells.find('>')) - 1);
        else if (id) add(id, i, end, columns);
    }
    return pieces;
}

}  // namespace orbitfall

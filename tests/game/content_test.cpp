// All that the game is made of: nothing lacks a part, a picture or a text.
#include <cxxabi.h>

#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/text_language.h"
#include "engine/motion/clips.h"
#include "engine/scene/templates.h"
#include "game/framework/base/board_id.h"
#include "game/framework/board_manager.h"
#include "game/ui/language_text.h"
#include "game/ui/popup_notices.h"
#include "tests/game/stage.h"

namespace orbitfall {

struct ContentTest : StageTest {
    Driver driver{Options()};

    // The component that a part was declared in.
    static std::string OwnerOf(const void* part, const Node& root) {
        const Component* owner = nullptr;
        for (const Node* top : std::initializer_list<const Node*>{&root, &Scenes::Kept()})
            for (const Component* component : top->AllBelow<Component>())
                if (component <= part && component > owner) owner = component;
        if (!owner) return "";
        const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(typeid(*owner).name(), nullptr, nullptr,
                                                                                   nullptr), &std::free);
        return name.get();
    }
    static void ExpectWhole(const std::string& name, const Node& root, const OwnWatch& watch) {
        for (const OwnWatch::Entry& part : watch.entries)
            EXPECT_TRUE(part.isSet(part.place)) << name << " forgot a part of " << OwnerOf(part.place, root);
        for (const Sprite* sprite : root.AllBelow<Sprite>())
            EXPECT_FALSE(sprite->picture && sprite->picture->isStandIn) << name << " lacks the picture " << sprite->picture->name;
        for (const Line* line : root.AllBelow<Line>())
            EXPECT_FALSE(line->picture->isStandIn) << name << " lacks the picture " << line->picture->name;
        for (const Trail* trail : root.AllBelow<Trail>())
            EXPECT_FALSE(trail->picture->isStandIn) << name << " lacks the picture " << trail->picture->name;
        for (const Particles* particles : root.AllBelow<Particles>())
            EXPECT_FALSE(Pictures::Get(particles->spray.picture).isStandIn) << name << " lacks the picture " << particles->spray.picture;
        for (const Clips* clips : root.AllBelow<Clips>())
            EXPECT_TRUE(clips->first.empty() || clips->Has(clips->first)) << name << " lacks the clip " << clips->first;
        for (const LanguageText* text : root.AllBelow<LanguageText>()) Say(text->key);  // stops if there is none
    }
    static void ExpectNoKeys(const std::string& name) {
        for (const Label* label : Scenes::Root().AllBelow<Label>(false))
            EXPECT_EQ(UpperCase(label->Text()).find("TXT_"), std::string::npos) << name << " shows " << label->Text();
    }
};

TEST_F(ContentTest, EveryTemplateIsWhole) {
    for (const std::string& path : Templates::PathsIn("")) {
        const OwnWatch watch;
        ExpectWhole(path, *Templates::Look(path), watch);
    }
}

TEST_F(ContentTest, EverySceneIsWhole) {
    for (const int scene : Scenes::All()) {
        const OwnWatch watch;
        Scenes::Load(scene);
        Ask(driver, "frames 2");  // what destroys itself at once has gone then
        ExpectWhole(Scenes::Name(), Scenes::Root(), watch);
        ExpectNoKeys(Scenes::Name());
    }
}

TEST_F(ContentTest, ATitleStandsOnOneLineInEveryLanguage) {
    constexpr const char* notices[] = {  // whose titles are set when they are shown
        "txt_abilityevent", "txt_arena_unlocked", "txt_commingsoon", "txt_followtutorial", "txt_free", "txt_getstrongest",
            "txt_giveup", "txt_home",
        "txt_item_star", "txt_items", "txt_notenoughcoins", "txt_notenoughenergy", "txt_notenoughgems", "txt_pvp_unlocked", "txt_reachvip",
        "txt_reborn", "txt_replay", "txt_savedgame"};
    for (int language = 0; language < LanguageManager::Count; ++language) {
        LanguageManager::SetLanguage(Language(language));
        const auto expectOneLine = [](const Label& title) {
            EXPECT_EQ(title.LineCount(), 1) << title.Text();
            EXPECT_FALSE(title.IsOverflowing()) << title.Text();
        };
        Popup_Notices& notice = AddNotice(Scenes::Root());
        for (const char* title : notices) notice.SetPopup(Say(title), ""), expectOneLine(*notice.textHeader);
        notice.node.Destroy();
        for (const std::string& path : Templates::PathsIn("Boards/")) {
            for (LanguageText* text : Templates::Look(path)->AllBelow<LanguageText>()) {
                if (text->node.name != "header") continue;
                text->SetKey(text->key);
                expectOneLine(*text->node.Get<Label>());
            }
        }
    }
}

TEST_F(ContentTest, EveryBoardSpeaksToThePlayer) {
    constexpr std::array inBattle = {BoardID::BoardPause, BoardID::BoardReborn, BoardID::BoardRebornIAP};
    const auto open = [&](BoardID id) {
        if (BoardManager::TemplateOf(id).empty()) return;
        Post<EventID::OpenBoard>({id, LoadBoardMode::Single});
        Ask(driver, "frames 60");
        ExpectNoKeys(std::string(BoardManager::NameOf(id)));
    };
    Begin(driver, 12);
    for (const BoardID id : inBattle) open(id);
    ScenesManager::LoadScene(ScenesManager::Home);
    Ask(driver, "frames 60");
    for (int id = 1; id < int(BoardID::Count); ++id)
        if (BoardID(id) != BoardID::BoardEndgame && std::ranges::find(inBattle, BoardID(id)) == inBattle.end()) open(BoardID(id));
    for (const std::string& path : Templates::PathsIn("Boards/Popup_")) {
        const Ref<Node> popup = Templates::Make(path, *Scenes::Root().GetBelow<BoardManager>()->parentBoards);
        Ask(driver, "frames 20");
        ExpectNoKeys(path);
        popup->Destroy();
    }
}

}  // namespace orbitfall

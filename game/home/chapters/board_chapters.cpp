#include "game/home/chapters/board_chapters.h"

#include "engine/draw/text_language.h"
#include "game/data/game_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/ui/screen/home_figures.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

void ChapterCard::Shown() {
    const bool isOpen = Stage_Datas::IsChapterOpen(chapter), isNew = Stage_Datas::IndexNewChapter == chapter;
    const bool isChosen = MapWay::ChapterIndex() == chapter;
    textHeader->SetText(UpperCase(Format("{0} {1}", Say("txt_chapter"), MyLibrary::ToRoman(chapter + 1))));
    textHeader->look.tint = isOpen ? White : Colour(0xa8b2e0u);
    textStatus->node.Show(!isOpen);
    stars->node.Show(isOpen);
    if (isOpen) stars->SetNumbers(Stage_Datas::GetTotalCollectedStarsOfChapter(chapter), Stage_Datas::GetTotalStarsOfChapter(chapter));
    arrow->Show(isOpen);
    arrow->Get<Sprite>()->picture = &Pictures::Get(isChosen ? "ui_button_gold" : "ui_button_blue");
    land->edge = isChosen ? Gold : Colour(0x5c57b8u);
    ShowDot(*arrow, isNew);
    ShowHomeUnit(*ship, Stage_Datas::ChapterTarget() == chapter ? Player_Saved_Datas::GetPlayerUsed(0) : 0);
    anim->Play(isNew ? "Unlock" : isOpen ? "Open" : "Locked");
}

void Board_Chapters::OpenBoard() {
    node.Show();
    allStars->SetNumbers(GameDatas::StarCount, Stage_Datas::GetAllStars());
}

void Board_Chapters::CloseBoard() {
    backBoard = BoardID::BoardMaps;
    node.Hide();
}

void Board_Chapters::OnPressedButtonChapter(int index) {
    if (!Stage_Datas::IsChapterOpen(index)) return;
    MapWay::ShowChapter(index);
    OnPressedButtonBack();
}

void Board_Chapters::OnPressedButtonBack() {
    const BoardID back = backBoard;
    Post<EventID::CloseBoard>(id);
    Post<EventID::OpenBoard>({back, LoadBoardMode::Single});
}

}  // namespace orbitfall

#include "game/data/offers/free_item.h"

#include "engine/store/store.h"
#include "engine/time/random.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/my_library.h"

namespace orbitfall {

static constexpr const char* timeFreeItemEnds = "TIME_FREE_START_ITEMS";

double FreeItem::SecondsFree() { return MyLibrary::SecondsLeft(timeFreeItemEnds); }

void FreeItem::AddTimeFree(double seconds) { MyLibrary::AddSeconds(timeFreeItemEnds, seconds); }

void FreeItem::GiveItem(double seconds) {
    if (IndexItemFree < 0) IndexItemFree = Random::Int(0, ItemCount);
    AddTimeFree(seconds);
    Stage_Datas::SetItemSelected(IndexItemFree, true);
}

void FreeItem::ResetFreeItem() {
    Store::Set(timeFreeItemEnds, "");
    IndexItemFree = -1;
}

}  // namespace orbitfall

/*
 * Gives the bank each song's name together with the function that builds it. The functions are
 * passed on, not called here. Their declarations stand in this file, so a new song needs both a
 * declaration and an entry.
 */
#include "bank.h"

namespace sound {

Samples BgmBoss1();
Samples BgmBoss2();
Samples BgmGame1();
Samples BgmGame2();
Samples BgmGame3();
Samples BgmGame4();
Samples BgmGame5();
Samples BgmGame6();
Samples BgmHome1();
Samples BgmHome2();
Samples BgmHome3();

void Music(Bank& bank) {
    bank.Music("Bgm_Boss1", BgmBoss1);
    bank.Music("Bgm_Boss2", BgmBoss2);
    bank.Music("Bgm_Game1", BgmGame1);
    bank.Music("Bgm_Game2", BgmGame2);
    bank.Music("Bgm_Game3", BgmGame3);
    bank.Music("Bgm_Game4", BgmGame4);
    bank.Music("Bgm_Game5", BgmGame5);
    bank.Music("Bgm_Game6", BgmGame6);
    bank.Music("Bgm_Home1", BgmHome1);
    bank.Music("Bgm_Home2", BgmHome2);
    bank.Music("Bgm_Home3", BgmHome3);
}

} // namespace sound

#include "engine/sound/sound.h"

#include <SDL.h>

#include "tests/engine/world.h"

namespace orbitfall {

class SoundTest : public World {
protected:
    ~SoundTest() override { Sound::Close(); }
};

TEST_F(SoundTest, EveryTrackAndEffectIsThere) {
    Sound::Open(ORBITFALL_ASSETS "/Audio", false);
    for (const char* name : {"Bgm_Home1", "Bgm_Home2", "Bgm_Home3", "Bgm_Boss1", "Bgm_Boss2", "Bgm_Game1", "Bgm_Game2", "Bgm_Game3", "Bgm_Game4", "Bgm_Game5", "Bgm_Game6"})
        EXPECT_GT(Sound::Length(name), 55) << name;
    for (int i = 1; i <= 30; ++i) EXPECT_GT(Sound::Length("Sfx_EnemyShoot" + std::to_string(i)), 0) << i;
}

TEST_F(SoundTest, VoicesFollowTheFrames) {
    Sound::Open(ORBITFALL_ASSETS "/Audio", false);
    const Sound::Voice shot = Sound::Play("Sfx_Shot1", 1), loop = Sound::Play("Sfx_SawLoop", 1, true), music = Sound::Play("Bgm_Home1", 1, true, Sound::Music);
    EXPECT_TRUE(shot && loop && music);
    EXPECT_FALSE(Sound::Play("NoSuchSound", 1));
    const int frames = int(Sound::Length("Sfx_Shot1") * 60) + 2;
    Sound::PauseEffects(true);
    for (int i = 0; i < frames; ++i) Sound::Advance();
    EXPECT_TRUE(Sound::IsPlaying(shot)) << "a pause stops it";
    Sound::PauseEffects(false);
    for (int i = 0; i < frames; ++i) Sound::Advance();
    EXPECT_FALSE(Sound::IsPlaying(shot));
    EXPECT_TRUE(Sound::IsPlaying(loop));
    Sound::Stop(loop);
    Sound::SetVolume(loop, 1);
    EXPECT_FALSE(Sound::IsPlaying(loop));
    for (int i = 0; i < 500; ++i) Sound::Play("Sfx_Shot1", 1);
    EXPECT_TRUE(Sound::IsPlaying(music)) << "only short sounds give way";
    EXPECT_LE(Sound::VoiceCount(), 64);
}

TEST_F(SoundTest, GoesOnWithoutDeviceOrFiles) {
    SDL_setenv("SDL_AUDIODRIVER", "none such", 1);
    Sound::Open("/nowhere", true);
    EXPECT_EQ(Sound::Play("Sfx_Shot1", 1), 0u);
    Sound::Advance();
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    Sound::Open(ORBITFALL_ASSETS "/Audio", true);
    EXPECT_TRUE(Sound::Play("Sfx_Shot1", 1));
    SDL_Delay(50);
    Sound::Advance();
}

}  // namespace orbitfall

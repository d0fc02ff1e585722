#include "engine/sound/sound.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <deque>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <thread>
#include <utility>
#include <vector>

#include "engine/log.h"
#include "engine/time/time.h"

namespace orbitfall {

namespace {

constexpr int SoundRate = 48000;

struct SoundClip {
    std::string file;
    float seconds = 0;
    int channels = 2;
    std::vector<short> samples;
    std::atomic<bool> isReady = false;  // only then the samples may be touched
};

struct SoundVoice {
    Sound::Voice id;
    std::shared_ptr<SoundClip> clip;
    float volume;
    bool loops;
    Sound::Kind kind;
    float played = 0;     // seconds, by frames
    size_t position = 0;  // in samples, of the device
};

std::map<std::string, std::shared_ptr<SoundClip>, std::less<>> soundClips;
std::vector<SoundVoice> soundVoices;  // shared with the device's thread
std::mutex soundLock;
SDL_AudioDeviceID soundDevice = 0;
bool areEffectsPaused = false, isAllPaused = false;
unsigned lastVoice = 0;
float soundCeiling = 1;  // the limiter's present factor

// --- decoding, on a thread of its own: effects at the start, music when it is asked for

std::deque<std::shared_ptr<SoundClip>> clipsToDecode;
std::thread decoder;
std::mutex decoderLock;
std::atomic<bool> isDecoderWanted = false;

void Decode(SoundClip& clip) {
    OggVorbis_File file;
    if (ov_fopen(clip.file.c_str(), &file)) return;
    std::vector<short> samples(size_t(ov_pcm_total(&file, -1)) * size_t(clip.channels));
    char* to = reinterpret_cast<char*>(samples.data());
    size_t left = samples.size() * sizeof(short);
    int section;
    while (left) {
        const long read = ov_read(&file, to, int(std::min<size_t>(left, 65536)), 0, 2, 1, &section);
        if (read <= 0) break;
        to += read, left -= size_t(read);
    }
    ov_clear(&file);
    clip.samples = std::move(samples);
    clip.isReady = true;
}

void DecodeAll() {
    while (isDecoderWanted) {
        std::shared_ptr<SoundClip> next;
        {
            const std::lock_guard guard(decoderLock);
            if (!clipsToDecode.empty()) {
                next = clipsToDecode.front();
                clipsToDecode.pop_front();
            }
        }
        if (!next) SDL_Delay(5);
        else if (!next->isReady) Decode(*next);
    }
}

void AskToDecode(const std::shared_ptr<SoundClip>& clip, bool isUrgent) {
    if (!soundDevice || clip->isReady) return;
    const std::lock_guard guard(decoderLock);
    if (isUrgent) clipsToDecode.push_front(clip);
    else clipsToDecode.push_back(clip);
}

// --- the device's side

void MixVoice(SoundVoice& voice, float* out, int frames) {
    const SoundClip& clip = *voice.clip;
    const size_t length = clip.samples.size();
    for (int i = 0; i < frames && voice.position < length; ++i) {
        const short* sample = &clip.samples[voice.position];
        out[2 * i] += float(sample[0]) / 32768 * voice.volume;
        out[2 * i + 1] += float(sample[clip.channels - 1]) / 32768 * voice.volume;
        voice.position += size_t(clip.channels);
        if (voice.loops && voice.position >= length) voice.position = 0;
    }
}

void FillDevice(void*, unsigned char* bytes, int size) {
    float* out = reinterpret_cast<float*>(bytes);
    const int frames = size / int(2 * sizeof(float));
    std::fill_n(out, frames * 2, 0.f);
    const std::lock_guard guard(soundLock);
    if (isAllPaused) return;
    for (SoundVoice& voice : soundVoices)
        if (voice.clip->isReady && !(areEffectsPaused && voice.kind == Sound::Effect)) MixVoice(voice, out, frames);
    // Many at once may exceed the full scale: turn all down at once, and up again slowly.
    for (int i = 0; i < frames * 2; ++i) {
        soundCeiling = std::min({1.f, soundCeiling + 1e-5f, 0.98f / std::max(std::fabs(out[i]), 1e-3f)});
        out[i] *= soundCeiling;
    }
}

SoundVoice* FindVoice(Sound::Voice id) {
    const auto voice = std::find_if(soundVoices.begin(), soundVoices.end(), [id](const SoundVoice& v) { return v.id == id; });
    return id && voice != soundVoices.end() ? &*voice : nullptr;
}

}  // namespace

void Sound::Open(const std::string& folder, bool hasDevice) {
    Close();
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.path().extension() != ".ogg") continue;
        OggVorbis_File file;
        if (ov_fopen(entry.path().c_str(), &file)) {
            Log("The sound " + entry.path().string() + " is damaged.");
            continue;
        }
        auto clip = std::make_shared<SoundClip>();
        clip->file = entry.path();
        clip->seconds = float(ov_time_total(&file, -1));
        clip->channels = ov_info(&file, -1)->channels;
        ov_clear(&file);
        soundClips[entry.path().stem()] = clip;
    }
    if (soundClips.empty()) Log("There are no sounds in " + folder + ".");
    if (!hasDevice) return;

    SDL_AudioSpec wanted{};
    wanted.freq = SoundRate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = FillDevice;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) soundDevice = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (!soundDevice) return Log(std::string("No sound: ") + SDL_GetError());
    isDecoderWanted = true;
    decoder = std::thread(DecodeAll);
    for (const auto& [name, clip] : soundClips)
        if (!name.starts_with("Bgm_")) AskToDecode(clip, false);
    SDL_PauseAudioDevice(soundDevice, 0);
}

void Sound::Close() {
    if (soundDevice) SDL_CloseAudioDevice(std::exchange(soundDevice, 0));
    isDecoderWanted = false;
    if (decoder.joinable()) decoder.join();
    soundVoices.clear();
    soundClips.clear();
    clipsToDecode.clear();
    areEffectsPaused = isAllPaused = false;
}

void Sound::Advance() {
    const std::lock_guard guard(soundLock);
    if (isAllPaused) return;
    for (SoundVoice& voice : soundVoices)
        if (!(areEffectsPaused && voice.kind == Effect)) voice.played += Time::FrameLength;
    std::erase_if(soundVoices, [](const SoundVoice& voice) { return !voice.loops && voice.played >= voice.clip->seconds; });
}

Sound::Voice Sound::Play(std::string_view name, float volume, bool loops, Kind kind) {
    const auto found = soundClips.find(name);
    if (found == soundClips.end()) return 0;
    AskToDecode(found->second, true);
    const std::lock_guard guard(soundLock);
    if (soundVoices.size() >= MostVoices) {  // the oldest short one gives way
        const auto oldest = std::find_if(soundVoices.begin(), soundVoices.end(), [](const SoundVoice& voice) { return !voice.loops; });
        if (oldest == soundVoices.end()) return 0;
        soundVoices.erase(oldest);
    }
    soundVoices.push_back({++lastVoice, found->second, volume, loops, kind});
    return lastVoice;
}

void Sound::Stop(Voice id) {
    const std::lock_guard guard(soundLock);
    const SoundVoice* voice = FindVoice(id);
    if (!voice) return;
    const std::shared_ptr<SoundClip> clip = voice->clip;
    const bool isMusic = voice->kind == Music;
    std::erase_if(soundVoices, [id](const SoundVoice& v) { return v.id == id; });
    const bool isStillUsed = std::any_of(soundVoices.begin(), soundVoices.end(), [&](const SoundVoice& v) { return v.clip == clip; });
    if (isMusic && !isStillUsed && clip->isReady) {  // a track takes 15 MB
        clip->isReady = false;
        clip->samples = {};
    }
}

void Sound::SetVolume(Voice id, float volume) {
    const std::lock_guard guard(soundLock);
    if (SoundVoice* voice = FindVoice(id)) voice->volume = volume;
}

bool Sound::IsPlaying(Voice id) {
    const std::lock_guard guard(soundLock);
    return FindVoice(id);
}

float Sound::Length(std::string_view name) {
    const auto found = soundClips.find(name);
    return found == soundClips.end() ? 0 : found->second->seconds;
}

void Sound::PauseEffects(bool on) {
    const std::lock_guard guard(soundLock);
    areEffectsPaused = on;
}
void Sound::PauseAll(bool on) {
    const std::lock_guard guard(soundLock);
    isAllPaused = on;
}
int Sound::VoiceCount() {
    const std::lock_guard guard(soundLock);
    return int(soundVoices.size());
}

}  // namespace orbitfall

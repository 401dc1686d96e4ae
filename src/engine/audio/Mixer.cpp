#include "engine/audio/Mixer.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <map>
#include <optional>
#include <utility>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr int bufferLength = 1024;  // samples; a sound begins 23 ms late at most
constexpr int fadeLength = 30;      // milliseconds; a sound that is cut off would click
constexpr int longFadeLength = 400;
constexpr double firstWait = 2, longestWait = 60;  // seconds; a sound server needs a moment to start anew
constexpr int firstChannels = 16;
constexpr int stream = 0;  // voice of the long sound; each other one is the channel of that number

struct Voice {
  Asset<Sound> sound;  // none: free
  Mix_Chunk chunk{};   // read by the mixer's thread
  float volume = 1, pan = 0;
  int repeats = 0;
  int32_t startFrame = 0;
  bool isStopping = false;
};

bool isOpen = false, isPaused = false, isMuted = false;
std::deque<Voice> voices;  // they never move
Mix_Music* music = nullptr;
std::map<std::string, double> places;  // in seconds: a long sound that repeats goes on where it was left
Asset<Sound> fading;              // the long sound before, to which `music` belongs until it has faded out
std::optional<double> lostSince;  // when the device went away, or was last asked for
double untilAttempt = firstWait;

int TakeChannel() {
  for (size_t i = 1; i < voices.size(); ++i) {
    if (!voices[i].sound) return static_cast<int>(i);
  }
  voices.emplace_back();
  if (!lostSince) Mix_AllocateChannels(static_cast<int>(voices.size()));
  return static_cast<int>(voices.size()) - 1;
}

void SetLevel(int voice) {
  if (lostSince || (voice == stream && fading)) return;  // that would be heard of the one before
  const float volume = isMuted ? 0 : std::clamp(voices[static_cast<size_t>(voice)].volume, 0.f, 1.f);
  const int level = static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
  voice == stream ? Mix_VolumeMusic(level) : Mix_Volume(voice, level);
}

void SetSide(int channel) {
  if (lostSince) return;
  const auto side = [](float share) {
    return static_cast<Uint8>(std::lround(std::clamp(share, 0.f, 1.f) * 255));
  };
  const float pan = voices[static_cast<size_t>(channel)].pan;
  Mix_SetPanning(channel, side(1 - pan), side(1 + pan));
}

void KeepPlace(const Voice& voice) {
  if (voice.repeats != 0) places[voice.sound.Path()] = std::max(0., Mix_GetMusicPosition(music));
}

bool PlayStream(const Voice& voice) {
  const std::string& content = voice.sound->Content();
  music = Mix_LoadMUS_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1);
  const double place = voice.repeats != 0 ? places[voice.sound.Path()] : 0;
  const int fadeIn = place > 0 ? longFadeLength : 0;
  return music && Mix_FadeInMusicPos(music, voice.repeats, fadeIn, place) == 0;
}

bool PlayChannel(int channel, Voice& voice) {
  const std::vector<int16_t>& samples = voice.sound->Samples();
  Mix_Chunk& chunk = voice.chunk;
  chunk.abuf = reinterpret_cast<Uint8*>(const_cast<int16_t*>(samples.data()));
  chunk.alen = static_cast<Uint32>(samples.size() * sizeof(int16_t));
  chunk.volume = MIX_MAX_VOLUME;
  return Mix_PlayChannel(channel, &chunk, voice.repeats) == channel;
}

bool Begin(int number) {
  Voice& voice = voices[static_cast<size_t>(number)];
  if (lostSince || (number == stream && fading)) return true;  // begins later
  SetLevel(number);
  if (number != stream) SetSide(number);
  if (number == stream ? PlayStream(voice) : PlayChannel(number, voice)) {
    if (isPaused) number == stream ? Mix_PauseMusic() : Mix_Pause(number);
    return true;
  }
  Log::Error("{0} can't be played: {1}", voice.sound.Path(), SDL_GetError());
  return false;
}

void Free(Voice& voice) {
  voice.sound = nullptr;
  voice.isStopping = false;
}

// The same sound twice in a frame is only louder, and soon too loud.
bool IsHeardAlready(const Asset<Sound>& sound, float volume) {
  return std::ranges::any_of(voices, [&](const Voice& voice) {
    return voice.sound == sound && voice.startFrame == Clock::frameNumber && voice.repeats == 0 &&
           !voice.isStopping && voice.volume >= volume;
  });
}

bool OpenDevice() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
      Mix_OpenAudioDevice(Sound::rate, AUDIO_S16SYS, 2, bufferLength, nullptr, 0) == 0) {
    return true;
  }
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

void EndMusic() {
  Mix_HaltMusic();  // freeing it waits for the end of a fade
  Mix_FreeMusic(music);
  music = nullptr;
  fading = nullptr;
}

void CloseDevice() {
  if (voices[stream].sound && !fading) KeepPlace(voices[stream]);
  EndMusic();
  Mix_HaltChannel(-1);
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

// What repeats goes on, all else is over soon.
void FindDevice() {
  lostSince = Clock::runTime;
  untilAttempt = std::min(untilAttempt * 2, longestWait);
  if (!OpenDevice()) return;
  lostSince.reset();
  untilAttempt = firstWait;
  Mix_AllocateChannels(static_cast<int>(voices.size()));
  for (size_t i = 0; i < voices.size(); ++i) {
    if (voices[i].sound && voices[i].repeats != 0 && !voices[i].isStopping) Begin(static_cast<int>(i));
  }
}

}  // namespace

bool Mixer::Open() {
  if (!isOpen) voices.resize(firstChannels);
  if (!isOpen || lostSince) FindDevice();
  isOpen = true;
  if (lostSince) Log::Information("no sound: {0}", SDL_GetError());
  return !lostSince;
}

void Mixer::Close() {
  if (!isOpen) return;
  if (!lostSince) CloseDevice();
  lostSince.reset();
  untilAttempt = firstWait;
  voices.clear();
  isOpen = isPaused = isMuted = false;
}

void Mixer::LoseDevice() {
  if (!isOpen || lostSince) return;
  CloseDevice();
  lostSince = Clock::runTime;
}

void Mixer::SetPaused(bool paused) {
  isPaused = paused;
  if (!isOpen || lostSince) return;
  if (paused) {
    Mix_Pause(-1);
    Mix_PauseMusic();
  } else {
    Mix_Resume(-1);
    Mix_ResumeMusic();
  }
}

void Mixer::SetMuted(bool muted) {
  isMuted = muted;
  for (size_t i = 0; i < voices.size(); ++i) SetLevel(static_cast<int>(i));
}

void Mixer::DropFinished() {
  if (lostSince && Clock::runTime - *lostSince >= untilAttempt) FindDevice();
  for (size_t i = 1; i < voices.size(); ++i) {
    if (voices[i].isStopping && (lostSince || !Mix_Playing(static_cast<int>(i)))) Free(voices[i]);
  }
  if (!fading || Mix_PlayingMusic()) return;
  EndMusic();
  if (voices[stream].sound) Begin(stream);
}

int Mixer::Start(const Asset<Sound>& sound, bool repeat, float volume, float pan) {
  if (!isOpen || (!repeat && (isPaused || lostSince || IsHeardAlready(sound, volume)))) return unheard;
  const int number = sound->IsLong() && !voices[stream].sound ? stream : TakeChannel();
  Voice& voice = voices[static_cast<size_t>(number)];
  voice.sound = sound;
  voice.volume = volume;
  voice.pan = pan;
  voice.repeats = repeat ? -1 : 0;
  voice.startFrame = Clock::frameNumber;
  if (Begin(number)) return number;
  Stop(number);
  return unheard;
}

void Mixer::Balance(int voice, float volume, float pan) {
  if (!isOpen || voice == unheard) return;
  voices[static_cast<size_t>(voice)].volume = volume;
  voices[static_cast<size_t>(voice)].pan = pan;
  SetLevel(voice);
  if (voice != stream) SetSide(voice);
}

void Mixer::Stop(int voice) {
  if (!isOpen || voice == unheard) return;
  if (voice == stream) {
    if (!fading && !lostSince) KeepPlace(voices[stream]);
    const Asset<Sound> sound = std::exchange(voices[stream].sound, nullptr);
    if (fading || lostSince) return;  // it hasn't begun yet
    if (isPaused || !Mix_FadeOutMusic(longFadeLength)) return EndMusic();
    fading = sound;
  } else {
    // What is paused or muted doesn't fade.
    if (!lostSince && (isPaused || Mix_FadeOutChannel(voice, fadeLength) == 0)) Mix_HaltChannel(voice);
    voices[static_cast<size_t>(voice)].isStopping = true;
  }
}

}  // namespace Engine

#include "engine/audio/Mixer.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <deque>

#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr int bufferLength = 1024;  // samples; a sound begins 23 ms late at most
constexpr int fadeLength = 30;      // milliseconds; a sound that is cut off would click
constexpr int stream = 0;           // voice of the long sound; each other one is the channel of that number

struct Voice {
  Asset<Sound> sound;  // none: free
  Mix_Chunk chunk{};   // read by the mixer's thread
  float volume = 1;
  bool isStopping = false;
};

bool isOpen = false, isPaused = false, isMuted = false;
std::deque<Voice> voices;  // they never move
Mix_Music* music = nullptr;

int TakeChannel() {
  for (size_t i = 1; i < voices.size(); ++i) {
    if (!voices[i].sound) return static_cast<int>(i);
  }
  voices.emplace_back();
  return Mix_AllocateChannels(static_cast<int>(voices.size())) - 1;
}

bool PlayStream(const Sound& sound, int repeats) {
  const std::string& content = sound.Content();
  music = Mix_LoadMUS_RW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), 1);
  return music && Mix_PlayMusic(music, repeats) == 0;
}

bool PlayChannel(int channel, Sound& sound, int repeats) {
  const std::vector<int16_t>& samples = sound.Samples();
  Mix_Chunk& chunk = voices[static_cast<size_t>(channel)].chunk;
  chunk.abuf = reinterpret_cast<Uint8*>(const_cast<int16_t*>(samples.data()));
  chunk.alen = static_cast<Uint32>(samples.size() * sizeof(int16_t));
  chunk.volume = MIX_MAX_VOLUME;
  return Mix_PlayChannel(channel, &chunk, repeats) == channel;
}

void SetLevel(int voice) {
  const float volume = isMuted ? 0 : std::clamp(voices[static_cast<size_t>(voice)].volume, 0.f, 1.f);
  const int level = static_cast<int>(std::lround(volume * MIX_MAX_VOLUME));
  voice == stream ? Mix_VolumeMusic(level) : Mix_Volume(voice, level);
}

void Free(Voice& voice) {
  voice.sound = nullptr;
  voice.isStopping = false;
}

}  // namespace

bool Mixer::Open() {
  if (isOpen) return true;
  isOpen = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
           Mix_OpenAudioDevice(Sound::rate, AUDIO_S16SYS, 2, bufferLength, nullptr, 0) == 0;
  if (isOpen) {
    voices.resize(Mix_AllocateChannels(16));
  } else {
    Log::Information("no sound: {0}", SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  return isOpen;
}

void Mixer::Close() {
  if (!isOpen) return;
  Stop(stream);
  Mix_HaltChannel(-1);
  voices.clear();
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  isOpen = isPaused = isMuted = false;
}

void Mixer::SetPaused(bool paused) {
  isPaused = paused;
  if (!isOpen) return;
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
  for (size_t i = 1; i < voices.size(); ++i) {
    if (voices[i].isStopping && !Mix_Playing(static_cast<int>(i))) Free(voices[i]);
  }
}

int Mixer::Start(const Asset<Sound>& sound, bool repeat, float volume, float pan) {
  if (!isOpen) return unheard;
  const bool streams = sound->IsLong() && !voices[stream].sound;
  const int voice = streams ? stream : TakeChannel();
  voices[static_cast<size_t>(voice)].sound = sound;
  Balance(voice, volume, pan);
  const int repeats = repeat ? -1 : 0;
  if (!(streams ? PlayStream(*sound, repeats) : PlayChannel(voice, *sound, repeats))) {
    Log::Error("{0} can't be played: {1}", sound.Path(), SDL_GetError());
    Stop(voice);
    return unheard;
  }
  if (isPaused) SetPaused(true);
  return voice;
}

void Mixer::Balance(int voice, float volume, float pan) {
  if (!isOpen || voice == unheard) return;
  voices[static_cast<size_t>(voice)].volume = volume;
  SetLevel(voice);
  if (voice == stream) return;
  const auto side = [](float share) {
    return static_cast<Uint8>(std::lround(std::clamp(share, 0.f, 1.f) * 255));
  };
  Mix_SetPanning(voice, side(1 - pan), side(1 + pan));
}

void Mixer::Stop(int voice) {
  if (!isOpen || voice == unheard) return;
  if (voice == stream) {
    Mix_FreeMusic(music);
    music = nullptr;
    Free(voices[stream]);
  } else {
    if (Mix_FadeOutChannel(voice, fadeLength) == 0) Mix_HaltChannel(voice);  // a muted one doesn't fade
    voices[static_cast<size_t>(voice)].isStopping = true;
  }
}

}  // namespace Engine

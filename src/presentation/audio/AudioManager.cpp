/*
 * Plays sounds, each under a number that leads to its entry in the playing map. Start files the
 * entry and asks for the file, OnLoaded gives the sound to the source, and the source's ended
 * event leads to OnPlayed, which plays again or calls End. Except at Clear, entries leave through
 * End, which gives back source and asset before it tells the caller. Sources without a place in
 * the world are reused by channel; the others are added to their owner and removed again.
 */
#include "presentation/audio/AudioManager.h"

#include <algorithm>
#include <array>
#include <map>
#include <vector>

#include "assets/loader/LoaderMgr.h"
#include "engine/audio/SoundListener.h"
#include "engine/audio/SoundSource.h"
#include "foundation/boot/UINode.h"
#include "foundation/ext/UUID.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/LoopAdaptor.h"
#include "foundation/loop/SingletonBehaviour.h"
#include "foundation/settings/SystemSetting.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Object, Engine::Ref, Engine::Sound, Engine::SoundListener, Engine::SoundSource;
using FirmWare::ULogger;

struct Channel {
  bool isOff = false;
  std::vector<Ref<SoundSource>> free;
};

struct PlayingSound {
  std::string path;
  AudioChannel channel;
  Ref<SoundSource> source;
  Ref<Object> owner;  // whose place it has in the world
  int32_t playsLeft;  // after the present one; negative: no end
  AudioManager::PlayEnd onEnd;
};

struct State {
  // One for each AudioChannel, from Record at 0 to Background at 7. A further channel needs a
  // larger array, because at() in Of throws beyond it.
  std::array<Channel, 8> channels;
  std::map<uint64_t, PlayingSound> playing;
  Ref<SoundListener> listener;  // moved into the world
};

State& Now() {
  static auto& state = *new State;
  return state;
}

Channel& Of(AudioChannel channel) { return Now().channels.at(static_cast<size_t>(channel)); }

// Holds all sources without a place in the world.
class AudioGroup final : public SingletonBehaviour<AudioGroup> {};

Ref<SoundSource> TakeSource(AudioChannel channel) {
  auto& free = Of(channel).free;
  // A channel gets a new source only when all its earlier ones are in use.
  if (free.empty()) return AudioGroup::Instance().Owner().Add<SoundSource>();
  const Ref<SoundSource> source = free.back();
  free.pop_back();
  return source;
}

Ref<SoundSource> AddSource(Object& owner) {
  const SystemSetting& setting = SystemSetting::Instance();
  const Ref<SoundSource> source = owner.Add<SoundSource>();
  source->SetReach(setting.MinDistance, setting.MaxDistance, setting.SpatialBlend);
  return source;
}

void GiveBack(const PlayingSound& sound) {
  const Ref<SoundSource>& source = sound.source;
  // The source can be gone already, for instance together with its owner.
  if (!source) return;
  // The handler carries the number of the finished sound. Left in place, it would run again when
  // the source plays its next one.
  source->ended.Clear();
  source->SetSound({});
  if (sound.owner) {
    sound.owner->Remove(source);
  } else {
    Of(sound.channel).free.push_back(source);
  }
}

void End(uint64_t playId, LocalCode code, bool tell) {
  const auto found = Now().playing.find(playId);
  if (found == Now().playing.end()) return ULogger::Error(0, "playing list not fount playId :{0}", playId);
  // Taken out of the map before anything else happens, so that a callback which starts or stops
  // sounds doesn't meet this entry.
  const PlayingSound sound = std::move(found->second);
  Now().playing.erase(found);
  GiveBack(sound);
  LoaderMgr::ReleaseAsset(sound.path);
  // Comes last, so the callback can start the same sound again and may get the very source just
  // given back.
  if (tell && sound.onEnd) sound.onEnd(code);
}

void OnPlayed(uint64_t playId, Engine::Outcome outcome) {
  PlayingSound& sound = Now().playing.at(playId);
  if (outcome != Engine::Outcome::Ready) return End(playId, LocalCode::FAILED, true);
  if (sound.playsLeft == 0) return End(playId, LocalCode::SUCCESS, true);
  // With 2 left after the first play, the ends count 2 to 1 and 1 to 0, and the third end finds 0
  // and finishes: three plays in all.
  if (sound.playsLeft > 0) --sound.playsLeft;
  sound.source->Play();
}

// A sound that can't be loaded is played, too: its source reports the failure in a later frame.
void OnLoaded(uint64_t playId, const Asset<Sound>& loaded) {
  const auto found = Now().playing.find(playId);
  // The sound was stopped while it was being loaded, and End has already settled everything.
  if (found == Now().playing.end()) return;
  const Ref<SoundSource> source = found->second.source;
  if (!source) return End(playId, LocalCode::FAILED, true);
  source->SetSound(loaded);
  source->Play();
}

uint64_t Start(PlayingSound sound) {
  const uint64_t playId = UUID::newID();
  sound.source->SetVolume(Of(sound.channel).isOff ? 0 : 1);
  sound.source->SetRepeats(sound.playsLeft < 0);
  // Holds the number instead of the entry, which is moved into the map only below.
  sound.source->ended.Add([playId](Engine::Outcome outcome) { OnPlayed(playId, outcome); });
  const std::string path = sound.path;
  // Filed before the load is requested, so OnLoaded finds the entry however early it is called.
  Now().playing.emplace(playId, std::move(sound));
  LoaderMgr::LoadAsync<Sound>(path, Base::LoadingSetting::Instance().GetLoadAudio(),
                              LoaderMgr::Channel::Sound, LoaderMgr::Priority::MUSIC, false,
                              [playId](LocalCode, const Asset<Sound>& loaded) { OnLoaded(playId, loaded); });
  return playId;
}

// 3 gives 2 and 1 gives 0. Only -1 means endless; 0 and other negative values play once, like 1.
int32_t PlaysAfterFirst(int32_t loop) { return loop == -1 ? -1 : std::max(loop - 1, 0); }

template <class Test>
void StopAll(Test test, bool runFinishCallback) {
  // The numbers are collected first, because each Stop erases from the map. Sounds that a callback
  // starts meanwhile aren't among them and play on.
  std::vector<uint64_t> ids;
  for (const auto& [playId, sound] : Now().playing) {
    if (test(sound)) ids.push_back(playId);
  }
  for (const uint64_t playId : ids) {
    // A callback of an earlier sound may have stopped this one, and Stop would then log an error.
    if (AudioManager::SoundIsPlaying(playId)) AudioManager::Stop(playId, runFinishCallback);
  }
}

}  // namespace

void AudioManager::Init() {
  ChangeAudioListener(nullptr);
  ULogger::Log(0, "AudioManager初始化完成");
}

uint64_t AudioManager::PlaySound(const std::string& resPath, AudioChannel channel, int32_t loop,
                                 PlayEnd playEndCallback) {
  return Start(
      {resPath, channel, TakeSource(channel), {}, PlaysAfterFirst(loop), std::move(playEndCallback)});
}

uint64_t AudioManager::PlaySound(Ref<Object> owner, const std::string& resPath, AudioChannel channel,
                                 int32_t loop, PlayEnd playEndCallback) {
  // The callback isn't called in this case; the 0 is the only answer.
  if (!owner || !owner->IsActive()) return 0;
  // The handler finds the owner through the hub and captures nothing, so it fits every sound of
  // this object. Their callers are told CANCELED.
  owner->GetOrAdd<LoopAdaptor>()->OnClearAttachSound([](LoopAdaptor& hub) {
    const Ref<Object> silent = hub.Owner();
    StopAll([&](const PlayingSound& sound) { return sound.owner == silent; }, true);
  });
  return Start(
      {resPath, channel, AddSource(*owner), owner, PlaysAfterFirst(loop), std::move(playEndCallback)});
}

void AudioManager::Stop(uint64_t playId, bool runFinishCallback) {
  End(playId, LocalCode::CANCELED, runFinishCallback);
}

void AudioManager::StopChannel(AudioChannel channel, bool runFinishCallback) {
  StopAll([&](const PlayingSound& sound) { return sound.channel == channel; }, runFinishCallback);
}

bool AudioManager::SoundIsPlaying(uint64_t playId) { return Now().playing.contains(playId); }

void AudioManager::SetChannelActivate(AudioChannel channel, bool isActivate) {
  // Kept for later sounds as well, since Start takes the first volume from it. Those playing now
  // only change their volume and keep running.
  Of(channel).isOff = !isActivate;
  for (const auto& [playId, sound] : Now().playing) {
    if (sound.channel == channel && sound.source) sound.source->SetVolume(isActivate ? 1 : 0);
  }
}

bool AudioManager::ChannelIsActivated(AudioChannel channel) { return !Of(channel).isOff; }

void AudioManager::ChangeAudioListener(Ref<Object> object) {
  Ref<SoundListener>& moved = Now().listener;
  // With no listener moved yet the rest runs even for null, which is how Init gives the camera its
  // listener.
  if (moved && &moved->Owner() == object.Get()) return;
  if (moved) moved->Owner().Remove(moved);
  moved = object ? object->GetOrAdd<SoundListener>() : nullptr;
  // The camera's listener is on just while no object has one, so the two don't hear at once.
  if (const Ref<Engine::Camera> camera = UINode::UiCamera())
    camera->Owner().GetOrAdd<SoundListener>()->SetEnabled(!object);
}

// No end callback is called. A load that ends later finds no entry in OnLoaded and does nothing.
void AudioManager::Clear() { Now() = {}; }

}  // namespace Nuvor::Framework

/*
 * Settles the channel at start. A release package stays on Release and leaves the preferences
 * alone; another reads back the name it kept, or takes Atest on its first run and keeps that.
 */
#include "core/ChannelDefine.h"

#include "engine/storage/Preferences.h"

namespace Nuvor::Game {

using Base::ABTestChannel;
using Engine::Preferences;

ABTestChannel ChannelDefine::localChannel = ABTestChannel::Release;

void ChannelDefine::InitChannel() {
  constexpr const char* key = "ChannelDefine";
  localChannel = ABTestChannel::Release;
  if (Base::PackageSetting::Instance().ABTestChannel == ABTestChannel::Release) return;
  if (Preferences::Has(key)) {
    Engine::ValueByName(Preferences::Get(key, std::string_view()), localChannel);
    return;
  }
  // Set before the save, because GetABChannelName names whatever localChannel holds.
  localChannel = ABTestChannel::Atest;
  Preferences::Set(key, std::string_view(GetABChannelName()));
}

std::string ChannelDefine::GetABChannelName() { return std::string(Engine::NameOf(localChannel)); }

}  // namespace Nuvor::Game

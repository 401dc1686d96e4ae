/*
 * Keeps the enabled listeners in the order they were switched on, so that when the last goes, the
 * one before it takes over.
 */
#include "engine/audio/SoundListener.h"

#include <vector>

namespace Engine {
namespace {

std::vector<Ref<SoundListener>> switchedOn;

}  // namespace

Ref<SoundListener> SoundListener::Active() { return switchedOn.empty() ? nullptr : switchedOn.back(); }

void SoundListener::OnEnabled() { switchedOn.emplace_back(this); }
void SoundListener::OnDisabled() { std::erase(switchedOn, Ref<SoundListener>(this)); }

}  // namespace Engine

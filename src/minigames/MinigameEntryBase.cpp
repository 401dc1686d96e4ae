/*
 * The common base of mini-game entries: it keeps how the game was started and serves texts,
 * templates and the way out. StartGame must come first, since loading depends on the stored source
 * and GetLanguage on the stored language.
 */
#include "minigames/MinigameEntryBase.h"

#include <utility>

#include "engine/base/Log.h"
#include "foundation/settings/LanguageMatcher.h"

namespace Nuvor::MinigameCommon {

void MinigameEntryBase::StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan) {
  _assetFrom = assetFrom;
  _onExit = std::move(onExit);
  _lan = std::move(lan);
}

void MinigameEntryBase::OnStarted() {
  // StartGame is virtual, so this starts the derived game. With no exit function, OnExit later
  // does nothing.
  if (autoRun) StartGame(Base::AssetFrom::Resource, {}, Framework::LanguageMatcher::SelectLan());
}

const std::string& MinigameEntryBase::GetLanguage(uint32_t id) const {
  // Never destroyed, so the returned reference stays valid even while the program ends.
  static const std::string& none = *new std::string;
  const auto* const texts = _lans ? _lans->byLanguage.Find(_lan) : nullptr;
  const std::string* const text = texts ? texts->Find(id) : nullptr;
  if (!text) Engine::Log::Error("mini-game: there is no text {0} in {1}", id, _lan);
  return text ? *text : none;
}

Engine::Ref<Engine::Object> MinigameEntryBase::Create(const std::string& assetName,
                                                      Engine::Ref<Engine::Object> parent) {
  const auto file = LoadAsset<Engine::Template>(assetName);
  const Engine::Ref<Engine::Object> copy = file ? file->Make(parent ? parent : Owner()) : nullptr;
  // The copy takes the entry's layer together with its children. Null goes back to the caller when
  // the template is missing.
  if (copy) copy->SetLayer(Owner().Layer(), true);
  return copy;
}

std::string MinigameEntryBase::ProcessAssetNameAB(std::string_view assetName) {
  // Without a slash rfind gives npos, and adding 1 wraps to 0, so the whole name is kept.
  return std::string(assetName.substr(assetName.rfind('/') + 1));
}

std::string MinigameEntryBase::ProcessAssetNameRes(std::string_view assetName) {
  const size_t dot = assetName.rfind('.');
  // A dot counts only in the last part of the path: "a.b/c" stays whole, "a/b.c" becomes "a/b".
  const bool hasEnding = dot != std::string_view::npos && assetName.find('/', dot) == std::string_view::npos;
  return std::string(assetName.substr(0, hasEnding ? dot : std::string_view::npos));
}

void MinigameEntryBase::OnExit() {
  // Emptied before the call, so a second OnExit does nothing, and the local copy keeps the
  // function alive if the call destroys this entry.
  if (const auto exit = std::exchange(_onExit, {})) exit();
}

}  // namespace Nuvor::MinigameCommon

/*
 * Loads a dialogue graph with high priority and hands it to the caller, bound to the caller's
 * visit.
 */
#include "story/LoadDialogue.h"

#include "assets/loader/LoaderMgr.h"
#include "foundation/settings/LoadingSetting.h"

namespace Nuvor::Game {

using Engine::Asset, Engine::DialogueGraph, Framework::LoaderMgr;

void LoadDialogue(const std::string& name, Engine::ScopeToken visit,
                  std::function<void(const Asset<DialogueGraph>& graph)> play) {
  // "Scene/angry" becomes "UI/Dialogs/Scene/angry.asset".
  const std::string path = "UI/Dialogs/" + name + ".asset";
  // Owns its path and `play`, since the load may end after this function has returned.
  const auto take = [path, play = std::move(play)](Framework::LocalCode, const Asset<DialogueGraph>& graph) {
    LoaderMgr::ReleaseAsset(path);  // the dialogue that runs is a copy
    play(graph);
  };
  LoaderMgr::LoadAsync<DialogueGraph>(path, Base::LoadingSetting::Instance().GetLoadUi(),
                                      LoaderMgr::Channel::UI, LoaderMgr::Priority::HIGHT_PRIORITY, false,
                                      take, visit);
}

}  // namespace Nuvor::Game

/*
 * Turns a group from FlyResModel into a row of labels that drift left and then fly off. Show keeps
 * the number until the screen is open, Fly dresses and starts the labels, and Land counts them
 * off. Labels are reused, and being switched off is what marks one as free.
 */
#include "mainscreen/flyres/FlyingAmounts.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/wallet/BagModel.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref, Engine::Vector3;

void FlyingAmounts::Show(int32_t groupId) {
  waiting.push_back(groupId);
  screen.Open([this](UIFlyResView& view) {
    // The list is emptied before the loop, so a number isn't flown twice. Groups released in the
    // meantime are skipped.
    for (const int32_t id : std::exchange(waiting, {})) {
      if (const FlyResGroup* const group = The<FlyResModel>().GetFlyResGroup(id)) Fly(view, *group);
    }
  });
}

void FlyingAmounts::Fly(UIFlyResView& view, const FlyResGroup& group) {
  constexpr float first = 100, apart = 20, drift = 50;  // to the left
  float place = 0;
  for (const auto& [item, amount] : group.DicItems) {
    const Ref<Object> label = FreeLabel(view);
    label->SetName(Engine::Format("{0}-{1}", group.GroupId, item));
    // The first three start at 100, 80 and 60 and drift to 50, -20 and -90, so the row spreads as
    // it moves.
    const float x = first - apart * place;
    label->GetBox()->SetPosition({x, 0});
    label->GetBelow<Engine::Label>()->SetText("+" + Framework::LanguageUtility::Number(amount));
    const bool isExperience = item == FlyResGroup::experience;
    const Ref<Engine::Image> icon = label->GetBelow<Engine::Image>();
    icon->sprite = view.GetSprite(isExperience ? "tongyong_dengjixing"
                                               : The<BagModel>().GetSourceIcon(static_cast<uint32_t>(item)));
    const Vector3 goal = isExperience ? The<FlyResModel>().ExpPos : view.ViewRoot->ToWorld({0, 700, 0});
    // Has to come before the next label is asked for, or FreeLabel would hand out this one again.
    label->SetActive(true);

    Engine::MoveAnchoredTo(label, {x - drift * (place + 1), 0}, 1);  // the other one takes over on the way
    // Lands after 1.9 seconds: 0.7 of waiting and 1.2 of flight. The number is captured, not the
    // group, which may be gone by then.
    Engine::MoveWorldTo(label, goal, 1.2f)
        .With(Engine::Ease::Linear)
        .After(0.7f)
        .OnEnd([this, label, id = group.GroupId, item = item] { Land(label, id, item); });
    ++place;
  }
}

void FlyingAmounts::Land(const Ref<Object>& label, int32_t groupId, int32_t item) {
  label->SetActive(false);
  if (item == FlyResGroup::experience) Framework::EventEmitter::Emit(DisPlayExpAniEvent());
  FlyResGroup* const group = The<FlyResModel>().GetFlyResGroup(groupId);
  if (!group || --group->FinishCount > 0) return;
  // Copied out because the release destroys the group. Calling it last lets the callback start a
  // new group.
  const Engine::Delegate<void()> finished = group->FinishCallBack;
  The<FlyResModel>().ReleaseGroup(groupId);
  if (finished) finished();
}

Ref<Object> FlyingAmounts::FreeLabel(const UIFlyResView& view) {
  // References that have become null go first, since the search below follows them.
  std::erase(labels, nullptr);
  const auto free =
      std::ranges::find_if(labels, [](const Ref<Object>& label) { return !label->IsSwitchedOn(); });
  if (free != labels.end()) return *free;
  view.ObjOrigin->SetActive(false);
  return labels.emplace_back(Engine::CopyObject(*view.ObjOrigin, view.ObjOrigin->Parent()));
}

}  // namespace Nuvor::Game

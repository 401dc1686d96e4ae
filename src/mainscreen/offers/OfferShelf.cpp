/*
 * Folds the list of packs away behind one button, and shows on that button whether there is
 * something new in it. Taps on the button or on a pack, and FoldByItself, lead to Unfold, which
 * sets the state and then calls Show. Init has to give the host before Unfold can run.
 */
#include "mainscreen/offers/OfferShelf.h"

#include "engine/motion/Tween.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;

void OfferShelf::Register() { Framework::EventEmitter::Register<&OfferShelf::OnBundles>(this); }

void OfferShelf::Init(UIHostView& newHost) {
  host = newHost;
  host->BtnGroupRedDot->SetEnabled(true);  // until the player has looked, in this run
  Framework::UIHelper::OnSwitch(host->BtnPacks, [this] { Unfold(!isUnfolded); });
  Framework::UIHelper::FoldByItself(host->ShopList, host->BtnPacks, [this] { Unfold(false); });
  for (const Ref<Object>& pack : host->ShopList->Children()) {
    pack->Get<FirmWare::EventAdaptor>()->onPointerClick.Add([self = Ref(this)] {
      if (self) self->Unfold(false);
    });
  }
  Unfold(false);
}

void OfferShelf::Show() {
  if (!host) return;
  bool isAnyThere = false, isAnyNew = false;
  for (const auto& pack : host->ShopList->ChildList()) {
    // Asks for the pack's own switch, so packs count even while the list around them is folded.
    if (!pack->IsSwitchedOn()) continue;
    isAnyThere = true;
    isAnyNew |= pack->Find("RedPoint")->Get<Engine::Image>()->IsEnabled();
  }
  host->BtnPacks->Owner().SetActive(isAnyThere);
  host->BtnPacksRedDot->SetEnabled(isAnyNew && !isUnfolded);
}

// One after the other.
void OfferShelf::Unfold(bool isWanted) {
  constexpr float first = 0.6f, seconds = 0.2f, apart = 0.04f;
  isUnfolded = isWanted;
  host->ShopList->SetActive(isWanted);
  // Comes after isUnfolded is set, since Show hides the red dot while the list is open.
  Show();
  if (!isWanted) return;
  float delay = 0;
  for (const Ref<Object>& pack : host->ShopList->Children()) {
    if (!pack->IsSwitchedOn()) continue;
    Engine::Tweens::StopAll(pack);
    pack->SetScale(Engine::Vector3(first));
    Engine::ScaleTo(pack, Engine::Vector3(1), seconds).With(Engine::Ease::OutBack).After(delay);
    // Packs that are switched off take no turn: the first three shown start at 0, 0.04 and 0.08
    // seconds.
    delay += apart;
  }
}

void OfferShelf::OnBundles(OpenGroupPackEvent&) {
  if (host) host->BtnGroupRedDot->SetEnabled(false);
}

}  // namespace Nuvor::Game

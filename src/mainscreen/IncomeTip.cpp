/*
 * Shows the sum that has just been earned and, if pets or employees add to it, how much each
 * brings. The total comes with the event, while the parts are worked out anew from the building's
 * rent, so the two have different sources.
 */
#include "mainscreen/IncomeTip.h"

#include <cmath>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "pets/PetModel.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {

using Framework::LanguageUtility;

void IncomeTip::Register() { Framework::EventEmitter::Register<&IncomeTip::OnEarned>(this); }

void IncomeTip::Init(UIHostView& newView) {
  view = newView;
  // Rows of an earlier screen are dropped before the new one gives its pattern.
  helpers = {};
  helpers.SetPattern(view->ObjOriginManagerItem);
}

// Switched off and on, it rises anew.
void IncomeTip::OnEarned(DisplayEarnEvent& event) {
  if (!view) return;
  view->LblCashTipsNum->SetText("+" + LanguageUtility::Number(event.earnNum));
  view->incomeParts->SetActive(ShowParts());
  view->ObjCashTips->SetActive(false);
  view->ObjCashTips->SetActive(true);
}

// False when all of it comes from the building.
bool IncomeTip::ShowParts() {
  const float rent = The<FloorModel>().BuildingRent();
  // Each share is a fraction of the rent and is rounded up by itself: rent 101 with share 0.1
  // gives 10.1, shown as +11.
  const auto show = [=](const Engine::Ref<Engine::Label>& label, float share) {
    label->SetText("+" + LanguageUtility::Number(Engine::ToInt<int64_t>(std::ceil(rent * share))));
  };
  const float pets = PetModel::GetImproveByPet(EPetBounsType::Cash);
  const auto& bonuses = The<ShopEmployeeModel>().ShopEmployeeIncome();
  show(view->LblBuildingNum, 1);
  show(view->LblPetNum, pets);
  view->ObjPet->SetActive(pets > 0);
  // There must be a row for each bonus before the loop, which fills them by a running index.
  helpers.Resize(bonuses.Count());
  size_t place = 0;
  for (const auto& [employee, bonus] : bonuses) {
    Helper& row = helpers[place++];
    show(row.LblIncome, bonus);
    const auto* const item = Table<Tables::tItem>::FindItemByID(employee);
    // Without a table entry the row keeps the sprite it has.
    if (item) row.ImgIcon->sprite = Framework::AtlasMgr::GetSprite(item->spicon);
  }
  return pets > 0 || place > 0;
}

}  // namespace Nuvor::Game

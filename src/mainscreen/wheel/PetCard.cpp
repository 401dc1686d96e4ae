/*
 * Fills the card that opens over the wheel when a prize with a pet is tapped. Show looks the pet
 * up, sets picture, name and text, and leaves the bonus lines to ShowBonus, which shows at most
 * one of them.
 */
#include "mainscreen/wheel/PetCard.h"

#include "core/DisaplyString.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ValueProperty, Framework::LanguageUtility;

void ShowBonus(const Engine::Object& lines, const Tables::tPets& pet) {
  const struct {
    ValueProperty kind;
    const char* line;
  } bonuses[] = {{ValueProperty::OrderEnhance, "order"},
                 {ValueProperty::GiftTimesImprove, "gift"},
                 {ValueProperty::MenuUnlockImprove, "menu"}};
  for (const auto& [kind, name] : bonuses) {
    const Engine::Ref<Engine::Object> line = lines.Find(name);
    // A layout may lack a line; the others are still filled.
    if (!line) continue;
    const std::vector<int32_t>& percent = pet.Bonuses(kind);
    // A pet has one bonusType, so the other lines are hidden. An empty list hides its own line
    // too, and keeps percent[0] from being read.
    const bool isHis = kind == pet.bonusType && !percent.empty();
    line->SetActive(isHis);
    if (isHis)
      line->GetBelow<Engine::Label>()->SetText(
          DisaplyString::ToDisaplyString(static_cast<float>(percent[0]), kind));
  }
}

}  // namespace

void PetCard::Show(const UIWheelView& view, uint32_t pet) {
  const auto* const row = Table<Tables::tPets>::FindItemByID(pet);
  // An id without a row leaves the card as it was.
  if (!row) return;
  view.ObjPet->Owner().SetActive(true);
  view.ImgIcon->sprite = view.GetSprite(row->icon);
  view.LblName->SetText(LanguageUtility::ToWords(row->name));
  view.LblDesc->SetText(LanguageUtility::ToWords(row->desc));
  ShowBonus(*view.buff->Child(0), *row);
}

}  // namespace Nuvor::Game

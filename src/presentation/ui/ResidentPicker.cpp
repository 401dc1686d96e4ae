/*
 * Shows residents in a scrolling list and lets the player settle one of them. Show takes the ids
 * and has the list refreshed; the list then asks for the number of rows and calls Fill for those
 * in view. Fill gets everything it paints from acts.describe, so nothing about a resident is
 * stored here but the id. A tap goes to Select, which refreshes the list again, and BtnSure hands
 * the selected id to acts.settle.
 */
#include "presentation/ui/ResidentPicker.h"

#include <algorithm>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Framework {

using Engine::Color, Engine::Ref;

// Stands on the tag of an owned resident who has no place.
static const Game::TextId freeText{1774};

struct ResidentPicker::Row {
  Ref<Engine::Image> ImgBg, ImgIcon, ImgBuf, ImgTag, filling, mood;
  Ref<Engine::Label> LblName, LblStore, LblIncome;
  Ref<Engine::Slider> bar;
  Ref<Engine::Object> ObjUp, ObjSelect;
  Ref<FirmWare::EventAdaptor> BtnClick, BtnUnlock;
  static Engine::NodeList<Row> Nodes() {
    return {{"ImgBg", &Row::ImgBg},
            {"ImgIcon", &Row::ImgIcon},
            {"ImgBuf", &Row::ImgBuf},
            {"ImgTag", &Row::ImgTag},
            {"ImgTag/LblStore", &Row::LblStore},
            {"LblName", &Row::LblName},
            {"LblIncome", &Row::LblIncome},
            {"ObjUp", &Row::ObjUp},
            {"ImgFill", &Row::bar},
            {"ImgFill/Back/Fill", &Row::filling},
            {"ImgFill/Mood", &Row::mood},
            {"ObjSelect", &Row::ObjSelect},
            {"BtnClick", &Row::BtnClick},
            {"BtnUnlock", &Row::BtnUnlock}};
  }
};

void ResidentPicker::Init(const View& newView, Acts newActs) {
  view = &newView;
  acts = std::move(newActs);
  // Select leaves this button on only for an owned resident, and Show switches it off, so
  // `selected` names somebody when it is tapped.
  UIHelper::OnButton(BtnSure, [this] { acts.settle(selected); });
  Scroll->itemCountFunc = [this] { return static_cast<int>(residents.size()); };
  Scroll->FillRows<Row>("Item",
                        [this](int index, Row& row) { Fill(residents[static_cast<size_t>(index)], row); });
}

void ResidentPicker::Show(std::vector<uint32_t> ids) {
  residents = std::move(ids);
  // 0 stands for nobody, so it must not be the id of a resident: his row would be marked at once.
  selected = 0;
  BtnSure->Owner().SetActive(false);
  Scroll->UpdateData();
}

// The list uses its rows again for other residents. Whatever one of them can change must therefore
// be set for all, also back to off, or the row would still show it for the next.
void ResidentPicker::Fill(uint32_t id, Row& row) {
  const Resident who = acts.describe(id);
  row.ImgIcon->sprite = view->GetSprite(who.icon);
  row.ImgIcon->color = Color::FromText(who.isOwned ? "#ffffff" : "#dfdfdf");
  row.ImgBg->color = Color::FromText(who.isOwned ? "#efeabf" : "#dfdfdf");
  row.LblName->SetText(who.name);
  row.LblIncome->SetText(who.bonus);
  row.ImgBuf->Owner().SetActive(!who.bonus.empty());
  if (!who.bonus.empty()) row.ImgBuf->sprite = view->GetSprite(who.bonusIcon);
  row.ImgTag->Owner().SetActive(who.isOwned);
  row.ImgTag->color = Color::FromText(who.place.empty() ? "#74a74c" : "#f0ba38");
  row.LblStore->SetText(who.place.empty() ? LanguageUtility::ToWords(freeText) : who.place);
  row.BtnUnlock->Owner().SetActive(!who.isOwned);
  row.ObjSelect->SetActive(id == selected);

  const bool isWellFed = who.food && who.food->isWellFed;
  row.ObjUp->SetActive(isWellFed);
  row.bar->Owner().SetActive(who.food.has_value());
  if (who.food) {
    // Even an empty bar keeps a visible rest: a fullness of 0.04 shows as 0.1.
    row.bar->SetValue(std::clamp(who.food->fullness, 0.1f, 1.0f));
    row.filling->color = Color::FromText(isWellFed ? "#7fe3a5" : "#faa884");
    row.mood->sprite = view->GetSprite(isWellFed ? "petmoodHigh" : "petmoodLow");
  }
  // The handlers keep the id and not the index, which would mean somebody else after the next
  // Show.
  UIHelper::OnButton(row.BtnClick, [this, id] { Select(id); });
  UIHelper::OnClick(row.BtnUnlock, [this, id] { acts.get(id); });
}

// Anybody can be selected, but the button to settle appears only for those the player owns.
void ResidentPicker::Select(uint32_t id) {
  selected = id;
  BtnSure->Owner().SetActive(acts.describe(id).isOwned);
  // The rows keep their places; they are only filled again, which moves the mark from the old row
  // to the new one.
  Scroll->UpdateData(false);
}

}  // namespace Nuvor::Framework

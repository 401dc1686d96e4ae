/*
 * Fills a block of a room panel with either the company that rents an office or what the empty
 * office still needs. Show is the full pass: it picks one of the two sides by CompanyId, then
 * hands a let office on to ShowExperience, ShowGain and ShowArrow in turn. ShowExperience can also
 * run by itself to refresh the numbers that change with time. Nothing is remembered between calls
 * except what the nodes show, so the state is asked of CompanyModel again each time.
 */
#include "rooms/TenantBlock.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/events/CompanyEvents.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyModel.h"
#include "rooms/MaterialTemplate.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using ExpState = CompanyModel::ExpState;

const TextId outOfOrderText{227}, offDutyText{228}, topLevelText{229}, desksText{309}, aSecondText{8056};
constexpr float widestName = 300;

// Positions in the template's list of looks
enum Look : size_t { High, TopLevel, Broken, Low, Middling, None };

}  // namespace

// Paths start below the node that this block is bound to. The experience, gain and arrow nodes
// hang under Company/Info, so switching `tenant` off hides them together; the same goes for
// `noTenant` and the desk message.
Engine::NodeList<TenantBlock> TenantBlock::Nodes() {
  return {{"Company/Info", &TenantBlock::tenant},
          {"Company/Info/ImgIcon", &TenantBlock::ImgIcon},
          {"Company/Info/LblName", &TenantBlock::LblName},
          {"Company/Info/LblName/ImgQuality", &TenantBlock::ImgGrade},
          {"Company/Info/LblName/BtnHelp", &TenantBlock::BtnHelp},
          {"Company/Info/Lvls", &TenantBlock::Lvls},
          {"Company/Info/Slider", &TenantBlock::experience},
          {"Company/Info/LblRate", &TenantBlock::experienceText},
          {"Company/Info/LblUpVal", &TenantBlock::gain},
          {"Company/Info/ImgArrow", &TenantBlock::arrow},
          {"Company/Info/BtnNoPower", &TenantBlock::BtnNoPower},
          {"Company/Info/BtnContract", &TenantBlock::BtnContract},
          {"Company/Info/BtnEmpoyee", &TenantBlock::BtnEmployee},
          {"Company/NeedDesk", &TenantBlock::noTenant},
          {"Company/NeedDesk/BtnAddCompany", &TenantBlock::BtnAddCompany},
          {"Company/NeedDesk/ObjNeedDesk", &TenantBlock::lacksDesks},
          {"Company/NeedDesk/ObjNeedDesk/LblNeedDesk", &TenantBlock::desksNeeded},
          {"mat", &TenantBlock::looks}};
}

// Rooms that aren't offices return before anything is touched, so the block keeps its former state
// for them.
void TenantBlock::Show(const Framework::View& view, const RoomData& room) const {
  if (!RoomController::IsOffice(room)) return;
  const bool isLet = room.CompanyId != 0;
  tenant->SetActive(isLet);
  noTenant->SetActive(!isLet);
  if (!isLet) return ShowEmpty(room);
  ShowCompany(view, The<CompanyModel>().GetCompanyData(room.CompanyId));
  // Comes after ShowCompany, so that the width is fitted for this company and not for the one
  // shown before.
  FitName(widestName);
  ShowExperience(view, room);
}

// The button to add a company and the message about desks exclude each other. The number of desks
// is written in both cases, though it can be seen only when desks are lacking.
void TenantBlock::ShowEmpty(const RoomData& room) const {
  const bool canBeLet = RoomController::HasAllDeskNeed(room);
  BtnAddCompany->Owner().SetActive(canBeLet);
  lacksDesks->SetActive(!canBeLet);
  desksNeeded->SetText(LanguageUtility::ToWords(desksText, room.RoomConfig->deskNeed));
  if (!canBeLet) return;
  // Goes out on each Show of an empty office that can be let, not just the first time, so
  // listeners have to bear repeats.
  Framework::EventEmitter::Emit(CanContractCompanyEvent{.roomId = static_cast<int32_t>(room.RoomConfig->id)});
}

// Checks for a tenant itself, because it is also called without Show, and the company may have
// left since.
void TenantBlock::ShowExperience(const Framework::View& view, const RoomData& room) const {
  if (room.CompanyId == 0) return;
  const float progress =
      The<CompanyModel>().GetCompanyExpProgress(The<CompanyModel>().GetCompanyData(room.CompanyId));
  // The bar and its text take the same number, so they can't disagree.
  experience->SetValue(progress);
  experienceText->SetText(LanguageUtility::Percent(progress));
  ShowGain(view, room);
}

void TenantBlock::ShowGain(const Framework::View& view, const RoomData& room) const {
  const ExpState state = The<CompanyModel>().CheckCompanyExpState(room);
  const bool isWell = state == ExpState::Gaining || state == ExpState::MaxLvl;
  // A power cut counts only while the state is Broken. Then the button takes the place of the text
  // and the arrow, which are still filled below but stay hidden.
  const bool isPowerCut = state == ExpState::Broken && FloorModel::IsPowerCut(room);
  BtnNoPower->Owner().SetActive(isPowerCut);
  gain->Owner().SetActive(!isPowerCut);
  arrow->Owner().SetActive(!isPowerCut);
  gain->color = Engine::Color::FromText(isWell ? "#57a03c" : "#a67c52");
  // Names each state instead of using a default, so that a compiler can warn when a new one is
  // added.
  switch (state) {
    case ExpState::Gaining: {
      // The text gets `exp`; `rate` only chooses the arrow.
      const auto [exp, rate] = The<CompanyModel>().RoomExpAdd(room);
      gain->SetText(LanguageUtility::ToWords(aSecondText, exp));
      // Without employees the rate isn't a number, and counts as high.
      if (rate <= 0.69f) return ShowArrow(view, "Icon_CompanyExperience_003", Low);
      // A rate of 0.69 is still low, 0.8 ends up here, and 1 is high. Keep the comparisons this
      // way round: a rate that isn't a number fails both and so falls through to the last line.
      if (rate < 1) return ShowArrow(view, "Icon_CompanyExperience_002", Middling);
      return ShowArrow(view, "Icon_CompanyExperience_001", High);
    }
    case ExpState::MaxLvl:
      gain->SetText(LanguageUtility::ToWords(topLevelText));
      return ShowArrow(view, "icon_max", TopLevel);
    case ExpState::Broken:
      gain->SetText(LanguageUtility::ToWords(outOfOrderText));
      return ShowArrow(view, "Icon_CompanyExperience_004", Broken);
    case ExpState::OffDuty:
      gain->SetText(LanguageUtility::ToWords(offDutyText));
      // The same picture as for Broken, but without a look from the list.
      return ShowArrow(view, "Icon_CompanyExperience_004", None);
    case ExpState::NoCompany:
    case ExpState::ContractFull:
      gain->SetText("");
  }
}

void TenantBlock::ShowArrow(const Framework::View& view, const char* picture, size_t look) const {
  // Runs once a second while the panel is refreshed, so the sprite is fetched only when its name
  // differs.
  if (arrow->sprite.Name() != picture) arrow->sprite = view.GetSprite(picture);
  // Set even when the picture stays, since Broken and OffDuty share one and differ just here. None
  // is 5, one past the last look, and must not reach At.
  arrow->look = look == None ? Engine::Look() : looks->At(look);
}

}  // namespace Nuvor::Game

/*
 * Fills the panel that lists the furniture a tenant requires and the employees present in its
 * room. Init gives both lists their pattern rows, and Show then rebuilds them from the tables, the
 * floor and the room's entity. Each list is first collected and then sized, so entries that can't
 * be found leave no blank row. EmployeeItem::Show draws a single person, using the row's position
 * to vary what they wish for.
 */
#include "rooms/UIEmployeeInfo.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "people/figures/EntityEmployee.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;

// One for each whole point.
void ShowArrows(const Engine::Ref<Engine::Object>& arrows, float change) {
  // A change of 2.6 shows two arrows, as 3 is more than 2.6. At 0.5 the holder is on but no arrow
  // in it is.
  arrows->SetActive(change > 0);
  for (int i = 0; i < arrows->ChildCount(); ++i) {
    arrows->Child(i)->SetActive(static_cast<float>(i + 1) <= change);
  }
}

}  // namespace

void EmployeeItem::Show(const Framework::View& view, const EntityEmployee& employee, size_t place) const {
  // Without a row for the prefab the head keeps the picture it had.
  if (const auto* const looks = Table<Tables::tEmployeePrefab>::FindItemByID(employee.EmployeeData->PrefabId))
    ImgHead->sprite = view.GetSprite(Engine::Format("portrait_{0}", looks->character_prefab));
  // They miss the same things, and each speaks for another one.
  const std::vector<uint32_t>& missing = employee.MissingFurniture();
  // With three things missing, the person at place 4 wishes for number 1. The check for an empty
  // list comes first, since the remainder of a division by 0 is undefined.
  const auto* const wish =
      missing.empty() ? nullptr : Table<Tables::tFurniture>::FindItemByID(missing[place % missing.size()]);
  ImgWish->Owner().SetActive(wish && !wish->icon.empty());
  if (wish && !wish->icon.empty()) ImgWish->sprite = view.GetSprite(wish->icon);
  const auto* const name = Table<Tables::tEmployeeName>::FindItemByID(employee.EmployeeData->NameId);
  LblName->SetText(name ? LanguageUtility::ToWords(name->first_name) +
                              LanguageUtility::ToWords(name->last_name)
                        : std::string());
  ImgState->sprite = view.GetSprite(Engine::Format("icon_mood_{0}", employee.MoodState()));
  // The second call gets the change with its sign turned, so at most one direction shows, and
  // neither at 0.
  ShowArrows(TransStateUp, employee.GetMoodChange());
  ShowArrows(TransStateDown, -employee.GetMoodChange());
}

// Has to run before Show, which resizes both lists and needs their patterns for that.
void UIEmployeeInfo::Init() {
  wishes.SetPattern(NeedPattern);
  employees.SetPattern(EmployeePattern);
}

void UIEmployeeInfo::Show(const Framework::View& view, const RoomData& room) {
  Root->SetActive(true);
  ShowWishes(view, room);
  ShowEmployees(view, room);
}

void UIEmployeeInfo::ShowWishes(const Framework::View& view, const RoomData& room) {
  std::vector<const Tables::tFurniture*> wanted;
  const auto* const company = The<CompanyModel>().GetCompanyData(room.CompanyId).Config();
  if (company) {
    for (const int32_t id : company->facility_requirement) {
      // A requirement without a furniture row is dropped here: of three ids with one unknown, two
      // rows remain. A company without a config leaves the list empty.
      const auto* const row = Table<Tables::tFurniture>::FindItemByID(static_cast<uint32_t>(id));
      if (row) wanted.push_back(row);
    }
  }
  wishes.Resize(wanted.size());
  for (size_t i = 0; i < wanted.size(); ++i) {
    const bool isThere = FloorModel::CheckFurEnough(room, *wanted[i]);
    FurNeedItem& item = wishes[i];
    // Without an icon name the row keeps its former picture, while level and colour are still set.
    if (!wanted[i]->icon.empty()) item.ImgIcon->sprite = view.GetSprite(wanted[i]->icon);
    item.LblLvl->SetText(std::to_string(wanted[i]->level));
    item.ImgBg->sprite = view.GetSprite(isThere ? "icon_Employee_green" : "icon_Employee_red");
  }
}

void UIEmployeeInfo::ShowEmployees(const Framework::View& view, const RoomData& room) {
  std::vector<Engine::Ref<EntityEmployee>> present;
  // A room may have no entity; then the list is emptied rather than left with the people of
  // another room.
  if (const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName)) {
    for (const auto& person : entity->ListEntityPreson) {
      // The room's people aren't all employees, and the others are passed over.
      if (const auto employee = person.As<EntityEmployee>()) present.push_back(employee);
    }
  }
  employees.Resize(present.size());
  for (size_t i = 0; i < present.size(); ++i) employees[i].Show(view, *present[i], i);
}

}  // namespace Nuvor::Game

#pragma once

#include <array>

#include "building/RoomData.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/RowList.h"
#include "presentation/ui/View.h"

namespace Nuvor::Game {

class EntityEmployee;

// A piece of furniture that a tenant wants, and whether the room has it.
struct FurNeedItem {
  Engine::Ref<Engine::Image> ImgBg, ImgIcon;
  Engine::Ref<Engine::Label> LblLvl;

  static Engine::NodeList<FurNeedItem> Nodes() {
    return {{"", &FurNeedItem::ImgBg}, {"ImgIcon", &FurNeedItem::ImgIcon}, {"LblLvl", &FurNeedItem::LblLvl}};
  }
};

// Somebody who works in the room: how they feel, what they miss, and up to five arrows that say how fast
// their mood changes.
struct EmployeeItem {
  Engine::Ref<Engine::Image> ImgHead, ImgState, ImgWish;
  Engine::Ref<Engine::Label> LblName;
  Engine::Ref<Engine::Object> TransStateUp, TransStateDown;

  void Show(const Framework::View& view, const EntityEmployee& employee, size_t place) const;

  static Engine::NodeList<EmployeeItem> Nodes() {
    return {{"ImgHead", &EmployeeItem::ImgHead},           {"ImgHead/ImgState", &EmployeeItem::ImgState},
            {"ImgWish", &EmployeeItem::ImgWish},           {"Text/LblName", &EmployeeItem::LblName},
            {"Text/stateUp", &EmployeeItem::TransStateUp}, {"Text/stateDown", &EmployeeItem::TransStateDown}};
  }
};

// What a tenant wants, and how its people feel. Within the room panel.
class UIEmployeeInfo {
 public:
  Engine::Ref<Engine::Object> Root, NeedPattern, EmployeePattern;
  Engine::Ref<FirmWare::EventAdaptor> BtnClose, BtnMask;

  void Init();
  void Show(const Framework::View& view, const RoomData& room);

  static Engine::NodeList<UIEmployeeInfo> Nodes() {
    constexpr const char* need = "Content/ObjNeed/NeedItems/Viewport/Content/Item";
    constexpr const char* employee = "Content/ObjEmployee/Viewport/Content/Item";
    return {{"", &UIEmployeeInfo::Root},
            {"BtnClose", &UIEmployeeInfo::BtnClose},
            {"Mask", &UIEmployeeInfo::BtnMask},
            {need, &UIEmployeeInfo::NeedPattern},
            {need, Engine::CopiesOf<FurNeedItem>()},
            {employee, &UIEmployeeInfo::EmployeePattern},
            {employee, Engine::CopiesOf<EmployeeItem>()}};
  }

 private:
  void ShowWishes(const Framework::View& view, const RoomData& room);
  void ShowEmployees(const Framework::View& view, const RoomData& room);

  Framework::RowList<FurNeedItem> wishes;
  Framework::RowList<EmployeeItem> employees;
};

}  // namespace Nuvor::Game

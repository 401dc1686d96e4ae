/*
 * Lists the features in one table and the models in another, and walks them at different moments
 * of the start. A table line holds plain function pointers, and an empty one means the feature has
 * nothing for that step. The four public methods each pick one column or table and go through it
 * from top to bottom, so the order of lines is the order of registration. The pointers lead to
 * template functions that are declared in Features.h and defined beside each feature, which keeps
 * the feature headers out of here.
 */
#include "core/Features.h"

#include "assets/patcher/UpdateSteps.h"
#include "core/GamePlayer.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Game {
namespace {

// The order of fields matters, as most lines fill them by position: system, controller, steps,
// classes. A line that skips steps but has classes puts {} in between, which gives a null pointer.
// Lines without a controller name their fields instead.
struct Feature {
  // Stays at this value in lines without a controller. RegisterControllers tests the controller
  // pointer and not this field, so the value is never registered.
  SystemEntry system = SystemEntry::EntryCount;  // none
  std::shared_ptr<Controller> (*controller)() = nullptr;
  void (*steps)() = nullptr;
  void (*classes)() = nullptr;
};

// Takes the address of a function that has no body here. If the feature's own source doesn't
// provide it for T, this file still compiles and the link fails. Writing class in the argument
// declares T on the spot, in the namespace around the table. The tables therefore stand outside
// the unnamed namespace: inside it, a name not declared before would become a different, local
// class.
template <class T>
constexpr auto Runs = &Features::NewController<T>;
// Unlike the others, takes the player, so that a model can reach the ones made before it.
template <class T>
constexpr auto Knows = &Features::NewModel<T>;
// T serves as the key to a registration function and needn't be a component itself:
// GuideController stands both here and under Runs.
template <class T>
constexpr auto Shows = &Features::AddClasses<T>;
// T needn't have a controller; WalletSteps and others stand in lines of their own.
template <class T>
constexpr auto Plays = &Features::AddStepsOf<T>;

}  // namespace

// Who stands earlier hears of each event first.
static constexpr Feature features[] = {
    {SystemEntry::TestLobbyModule, Runs<class TestLobbyController>},
    {SystemEntry::TipsController, Runs<class TipsController>},
    {SystemEntry::GuideSystem, Runs<class GuideController>, Plays<class GuideSteps>,
     Shows<class GuideController>},
    {SystemEntry::GMController, Runs<class GMController>, Plays<class DeveloperSteps>},
    {SystemEntry::SettingController, Runs<class SettingController>, Plays<class SettingSteps>},
    {SystemEntry::SDKStartUp, Runs<class SDKStartUpController>},
    {.steps = Plays<class WalletSteps>},
    {.steps = Plays<class SaveSteps>},
    {SystemEntry::FlyRes, Runs<class FlyResController>, Plays<class FlyResSteps>},
    {SystemEntry::NewRoom, Runs<class NewRoomController>},
    {SystemEntry::Floor, Runs<class FloorController>, {}, Shows<class FloorController>},
    {.steps = Plays<class StreetSteps>, .classes = Shows<class PeopleClasses>},
    {.steps = Plays<class TroubleSteps>},
    {SystemEntry::RoomInfo, Runs<class RoomInfoController>, {}, Shows<class RoomInfoController>},
    {SystemEntry::Host, Runs<class HostController>, Plays<class OfferSteps>},
    {SystemEntry::CityMap, Runs<class CityMapController>, Plays<class CitySteps>},
    {SystemEntry::NPCEvent, Runs<class NPCEventController>},
    {.steps = Plays<class StorySteps>, .classes = Shows<class DialogController>},
    {SystemEntry::Phone, Runs<class PhoneController>, Plays<class PhoneSteps>},
    {SystemEntry::Bank, Runs<class BankController>},
    {SystemEntry::BtnTips, Runs<class BtnTipsController>},
    {SystemEntry::Task, Runs<class TaskController>, Plays<class TaskSteps>},
    {SystemEntry::DoubleReward, Runs<class DoubleRewardController>},
    {SystemEntry::Collection, Runs<class CollectionController>},
    {SystemEntry::CompanyInfo, Runs<class CompanyInfoController>},
    {SystemEntry::Shop, Runs<class ShopController>, Plays<class ShopSteps>, Shows<class ShopController>},
    {SystemEntry::Gift, Runs<class GiftController>},
    {SystemEntry::Fund, Runs<class FundController>},
    {SystemEntry::Chat, Runs<class ChatController>},
    {SystemEntry::OpenSelect, Runs<class OpenSelectController>},
    {SystemEntry::Chatting, Runs<class ChattingController>, {}, Shows<class ChattingController>},
    {SystemEntry::RewardShow, Runs<class RewardShowController>},
    {SystemEntry::House, Runs<class HouseController>, Plays<class PropertySteps>,
     Shows<class HouseController>},
    {SystemEntry::NetWorth, Runs<class NetWorthRewardController>},
    {SystemEntry::Carshop, Runs<class CarShopController>},
    {SystemEntry::Activity, Runs<class ActivityController>},
    {SystemEntry::Pet, Runs<class PetController>, Plays<class PetSteps>},
    {SystemEntry::TreeHoleList, Runs<class TreeHoleListController>},
    {SystemEntry::TreeHold, Runs<class TreeHoldController>, Plays<class TreeHoldSteps>},
    {SystemEntry::GiftCenter, Runs<class GiftCenterController>},
    {SystemEntry::GroupInfo, Runs<class GroupInfoController>},
    {SystemEntry::MonthCard, Runs<class MonthCardShopController>},
    {SystemEntry::Mall, Runs<class MallController>, Plays<class MallSteps>, Shows<class MallController>},
    {SystemEntry::ComposeController, Runs<class ComposeController>, Plays<class ComposeSteps>},
    {SystemEntry::DevMenuController, Runs<class DevMenuController>},
    {SystemEntry::StaminaShopController, Runs<class StaminaController>},
    {SystemEntry::DevMenuShopController, Runs<class DevMenuShopController>},
    {.steps = Plays<class BuildingSteps>},
    {.steps = Plays<class FurnishedSceneSteps>},
    {.steps = Plays<class PeopleSteps>},
    {.steps = Plays<class TipSteps>},
    {.steps = Plays<class ServiceSteps>},
    {.steps = Framework::AddUpdateSteps},
    {.steps = Plays<class AutoplaySteps>},
    {.classes = Shows<class MinigameClasses>},
};

// What each knows of the player. Who stands later may ask those before it while it is made.
static constexpr std::unique_ptr<Model> (*models[])(GamePlayer&) = {
    Knows<class GuideModel>,    Knows<class BagModel>,          Knows<class SettingModel>,
    Knows<class FlyResModel>,   Knows<class FloorModel>,        Knows<class HostModel>,
    Knows<class CityMapModel>,  Knows<class CompanyModel>,      Knows<class PhoneModel>,
    Knows<class RoomModel>,     Knows<class TaskModel>,         Knows<class ShopModel>,
    Knows<class DialogModel>,   Knows<class ShopEmployeeModel>, Knows<class OpenSelectModel>,
    Knows<class NPCEventModel>, Knows<class PropertyModel>,     Knows<class ActivityModel>,
    Knows<class PetModel>,      Knows<class TreeHoldModel>,
    Knows<class MallModel>,  // asks PetModel who lives in the stores
    Knows<class ComposeModel>,  Knows<class DevMenuModel>,
};

void Features::RegisterClasses() {
  for (const Feature& feature : features) {
    if (feature.classes) feature.classes();
  }
}

// Makes and registers one controller at a time. When GuideController is made, those of the two
// lines before it have already been registered.
void Features::RegisterControllers() {
  for (const Feature& feature : features) {
    if (feature.controller) ControllerManager::RegisterController(feature.system, feature.controller());
  }
}

void Features::AddSteps() {
  for (const Feature& feature : features) {
    if (feature.steps) feature.steps();
  }
}

// Adds each model before the next is made. PetModel is thus with the player by the time MallModel,
// two places later, is made and asks for it; making them all first and adding them afterwards
// would break that.
void Features::MakeModels(GamePlayer& player) {
  for (const auto make : models) player.AddModel(make(player));
}

}  // namespace Nuvor::Game

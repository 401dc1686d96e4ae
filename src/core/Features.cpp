#include "core/Features.h"

#include <algorithm>
#include <vector>

#include "core/ControllerManager.h"
#include "core/GamePlayer.h"

namespace Nuvor::Game {
namespace {

struct Feature {
  SystemEntry system = SystemEntry::EntryCount;  // none
  std::shared_ptr<Controller> (*controller)() = nullptr;
  int place = 0;  // of the model among the models
  std::unique_ptr<Model> (*model)(GamePlayer&) = nullptr;
  void (*classes)() = nullptr;
  void (*steps)() = nullptr;
};

template <class T>
constexpr auto Runs = &Features::NewController<T>;
template <class T>
constexpr auto Knows = &Features::NewModel<T>;
template <class T>
constexpr auto Shows = &Features::AddClasses<T>;
template <class T>
constexpr auto Plays = &Features::AddStepsOf<T>;

}  // namespace

// Who stands earlier hears of each event first.
static constexpr Feature features[] = {
    {SystemEntry::TestLobbyModule, Runs<class TestLobbyController>},
    {SystemEntry::TipsController, Runs<class TipsController>},
    {SystemEntry::GuideSystem, Runs<class GuideController>, 2, Knows<class GuideModel>,
     Shows<class GuideController>, Plays<class GuideSteps>},
    {.system = SystemEntry::GMController,
     .controller = Runs<class GMController>,
     .steps = Plays<class DeveloperSteps>},
    {.system = SystemEntry::SettingController,
     .controller = Runs<class SettingController>,
     .place = 4,
     .model = Knows<class SettingModel>,
     .steps = Plays<class SettingSteps>},
    {SystemEntry::SDKStartUp, Runs<class SDKStartUpController>},
    {.place = 3, .model = Knows<class BagModel>, .steps = Plays<class WalletSteps>},
    {.steps = Plays<class SaveSteps>},
    {SystemEntry::FlyRes,
     Runs<class FlyResController>,
     5,
     Knows<class FlyResModel>,
     {},
     Plays<class FlyResSteps>},
    {SystemEntry::NewRoom, Runs<class NewRoomController>},
    {.place = 11, .model = Knows<class RoomModel>},
    {SystemEntry::Floor, Runs<class FloorController>, 6, Knows<class FloorModel>,
     Shows<class FloorController>},
    {.classes = Shows<class PeopleClasses>, .steps = Plays<class StreetSteps>},
    {.steps = Plays<class TroubleSteps>},
    {.system = SystemEntry::RoomInfo,
     .controller = Runs<class RoomInfoController>,
     .classes = Shows<class RoomInfoController>},
    {.place = 9, .model = Knows<class CompanyModel>},
    {SystemEntry::Host, Runs<class HostController>, 7, Knows<class HostModel>, {}, Plays<class OfferSteps>},
    {.system = SystemEntry::CityMap,
     .controller = Runs<class CityMapController>,
     .place = 8,
     .model = Knows<class CityMapModel>,
     .steps = Plays<class CitySteps>},
    {SystemEntry::NPCEvent, Runs<class NPCEventController>, 17, Knows<class NPCEventModel>},
    {.place = 14,
     .model = Knows<class DialogModel>,
     .classes = Shows<class DialogController>,
     .steps = Plays<class StorySteps>},
    {.system = SystemEntry::Phone,
     .controller = Runs<class PhoneController>,
     .place = 10,
     .model = Knows<class PhoneModel>,
     .steps = Plays<class PhoneSteps>},
    {SystemEntry::Bank, Runs<class BankController>},
    {SystemEntry::BtnTips, Runs<class BtnTipsController>},
    {.system = SystemEntry::Task,
     .controller = Runs<class TaskController>,
     .place = 12,
     .model = Knows<class TaskModel>,
     .steps = Plays<class TaskSteps>},
    {SystemEntry::DoubleReward, Runs<class DoubleRewardController>},
    {SystemEntry::Collection, Runs<class CollectionController>},
    {SystemEntry::CompanyInfo, Runs<class CompanyInfoController>},
    {.system = SystemEntry::Shop,
     .controller = Runs<class ShopController>,
     .place = 13,
     .model = Knows<class ShopModel>,
     .steps = Plays<class ShopSteps>},
    {.place = 15, .model = Knows<class ShopEmployeeModel>},
    {SystemEntry::Gift, Runs<class GiftController>},
    {SystemEntry::Fund, Runs<class FundController>},
    {SystemEntry::Chat, Runs<class ChatController>},
    {SystemEntry::OpenSelect, Runs<class OpenSelectController>, 16, Knows<class OpenSelectModel>},
    {.system = SystemEntry::Chatting,
     .controller = Runs<class ChattingController>,
     .classes = Shows<class ChattingController>},
    {SystemEntry::RewardShow, Runs<class RewardShowController>},
    {SystemEntry::House, Runs<class HouseController>, 18, Knows<class PropertyModel>,
     Shows<class HouseController>, Plays<class PropertySteps>},
    {SystemEntry::NetWorth, Runs<class NetWorthRewardController>},
    {SystemEntry::Carshop, Runs<class CarShopController>},
    {SystemEntry::Activity, Runs<class ActivityController>, 19, Knows<class ActivityModel>},
    {.system = SystemEntry::Pet,
     .controller = Runs<class PetController>,
     .place = 20,
     .model = Knows<class PetModel>,
     .steps = Plays<class PetSteps>},
    {SystemEntry::TreeHoleList, Runs<class TreeHoleListController>},
    {.system = SystemEntry::TreeHold,
     .controller = Runs<class TreeHoldController>,
     .place = 21,
     .model = Knows<class TreeHoldModel>,
     .steps = Plays<class TreeHoldSteps>},
    {SystemEntry::GiftCenter, Runs<class GiftCenterController>},
    {SystemEntry::GroupInfo, Runs<class GroupInfoController>},
    {SystemEntry::MonthCard, Runs<class MonthCardShopController>},
    {SystemEntry::Mall, Runs<class MallController>, 22, Knows<class MallModel>, Shows<class MallController>,
     Plays<class MallSteps>},
    {.system = SystemEntry::ComposeController,
     .controller = Runs<class ComposeController>,
     .place = 23,
     .model = Knows<class ComposeModel>,
     .steps = Plays<class ComposeSteps>},
    {SystemEntry::DevMenuController, Runs<class DevMenuController>, 24, Knows<class DevMenuModel>},
    {SystemEntry::StaminaShopController, Runs<class StaminaController>},
    {SystemEntry::DevMenuShopController, Runs<class DevMenuShopController>},
    {.steps = Plays<class AutoplaySteps>},
    {.classes = Shows<class MinigameClasses>},
};

void Features::RegisterClasses() {
  for (const Feature& feature : features) {
    if (feature.classes) feature.classes();
  }
}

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

void Features::MakeModels(GamePlayer& player) {
  std::vector<Feature> ordered(std::begin(features), std::end(features));
  std::ranges::sort(ordered, {}, &Feature::place);
  for (const Feature& feature : ordered) {
    if (feature.model) player.AddModel(feature.model(player));
  }
}

}  // namespace Nuvor::Game

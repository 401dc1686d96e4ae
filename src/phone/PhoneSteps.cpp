/*
 * Adds three commands to the driver, which put chats and the bank into a wanted state by text
 * arguments. Two go through PhoneModel; the bank's level is written straight into PhoneData.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "phone/PhoneModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Write(std::string_view arguments) { The<PhoneModel>().ActiveChat(Driver::TakeNumber(arguments)); }

void EndChat(std::string_view arguments) {
  const uint32_t chat = Driver::TakeNumber(arguments);
  The<PhoneModel>().SetChatStep(chat, false);
  The<PhoneModel>().SetChatFinish(chat);
}

void SetBank(std::string_view arguments) {
  // Unlike PhoneModel::LevelUp, this asks for no stars. The level is saved first, then handed to
  // the bag, whose cash limit goes by the level.
  PhoneData& phone = The<PhoneData>();
  phone.bankLv = Driver::TakeNumber(arguments);
  phone.SaveData();
  BagController::bagModel->SetCashLimit(phone.bankLv);
}

}  // namespace

class PhoneSteps {
 public:
  static void Add() {
    Driver::Add({"chat", "CHAT", "a contact writes, by the tPhoneCondition id", Write});
    Driver::Add({"chatted", "CHAT", "the player has read a chat to its end", EndChat});
    Driver::Add({"bank", "LEVEL", "the bank has this level", SetBank});
  }
};

// Instantiated here, where PhoneSteps is complete.
template void Features::AddStepsOf<PhoneSteps>();

}  // namespace Nuvor::Game

#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/Model.h"

namespace Nuvor::Game {

// A message of the secretary.
struct SecretaryDialog {
  std::string typeVal;  // the talk in which she tells it
  std::string RoomName;
  uint32_t CompanyId = 0;
};

// What the secretary has to say of the tenants. She doesn't speak yet.
class DialogModel : public Model {
 public:
  using Model::Model;

  static constexpr std::string_view angry = "secretary_warning_angry";  // furniture is missing
  static constexpr std::string_view topLevel = "secretary_warning_max";

  // With `add` the message waits for the player, else it is taken back.
  void SecretaryReceiveMessage(std::string_view /*type*/, bool /*add*/, uint32_t /*companyId*/,
                               const std::string& /*roomName*/) {}
  bool HasSecretaryDialog() const { return false; }
  SecretaryDialog GetDialog() const { return {}; }  // the oldest one

  // Whether the manager by night has introduced himself.
  bool HasOfflineDialog() const { return true; }
  void SetOfflineDialog() {}
};

}  // namespace Nuvor::Game

#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/Model.h"

namespace Nuvor::Game {

struct SecretaryDialog;

// What the secretary has to say of the tenants, from the second building on.
class DialogModel : public Model {
 public:
  using Model::Model;

  static constexpr std::string_view angry = "secretary_warning_angry";  // furniture is missing
  static constexpr std::string_view max = "secretary_warning_max";      // can't grow any more

  // The main screen opens: what she says is true in this building, and now.
  void Init();
  // With `isAdd` the message waits for the player, else it is taken back. There is one of each type for a
  // company.
  void SecretaryReceiveMessage(std::string_view type, bool isAdd, uint32_t companyId,
                               const std::string& roomName);
  bool HasSecretaryDialog() const { return GetDialog() != nullptr; }
  // The message that has waited longest; null for none.
  const SecretaryDialog* GetDialog() const;
  // The one of this type about a company; null for none.
  const SecretaryDialog* GetSecretaryDialog(std::string_view type, uint32_t companyId) const;
};

}  // namespace Nuvor::Game

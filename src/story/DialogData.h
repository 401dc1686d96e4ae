#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/save/DataTableBase.h"

namespace Nuvor::Game {

// Something that the secretary wants to say about a tenant.
struct SecretaryDialog {
  std::string typeVal;  // also the name of the dialogue
  std::string RoomName;
  uint32_t CompanyId = 0;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"typeVal", 1, &SecretaryDialog::typeVal},
                             Field{"RoomName", 2, &SecretaryDialog::RoomName},
                             Field{"CompanyId", 3, &SecretaryDialog::CompanyId});
  }
};

struct DialogData : SaveTable<DialogData> {
  static constexpr std::string_view name = "DialogData";

  std::vector<SecretaryDialog> SecretaryDialogs;  // the oldest first
  // The managers by night and by day have introduced themselves.
  bool HasOfflineDialog = false, HasOnlineDialog = false;
  std::vector<std::string> heard;  // talks that come only once

  void AddSecretaryDialog(SecretaryDialog dialog) {
    SecretaryDialogs.push_back(std::move(dialog));
    SaveData();
  }
  void RemoveSecretaryDialog(const SecretaryDialog& dialog) {  // one of them
    SecretaryDialogs.erase(SecretaryDialogs.begin() + (&dialog - SecretaryDialogs.data()));
    SaveData();
  }
  void SetOfflineDialog() { Write(HasOfflineDialog, true); }
  void SetOnlineDialog() { Write(HasOnlineDialog, true); }
  void AddHeard(std::string talk) {
    heard.push_back(std::move(talk));
    SaveData();
  }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"SecretaryDialogs", 1, &DialogData::SecretaryDialogs},
                             Field{"HasOfflineDialog", 2, &DialogData::HasOfflineDialog},
                             Field{"HasOnlineDialog", 3, &DialogData::HasOnlineDialog},
                             Field{"heard", 4, &DialogData::heard});
  }
};

}  // namespace Nuvor::Game

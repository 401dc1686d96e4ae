/*
 * Carries save tables to the preferences in two steps. SetData and SetDataNoraml queue a function
 * that makes a table's text under its key, and Save flushes what is queued. Start hooks Save to
 * the game loop's events, while a living Together puts the flush off.
 */
#include "core/save/DBLiteMgr.h"

#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/native/NativeImpl.h"

namespace Nuvor::Game {

using Engine::Preferences;
using FirmWare::ULogger;
using Text = Engine::Delegate<std::string()>;

// Reads the account id when the text is made, not when the table is queued.
static std::string WithHeader(const DataTableBase& table) { return table.ToText(NativeImpl::accountId); }

bool DBLiteMgr::isDelete = false;

void DataTableBase::Init(std::string name, std::string key) {
  tableName = std::move(name);
  tableKey = std::move(key);
}

void DataTableBase::LoadAndSaveData(uint32_t playerId) { DBLiteMgr::InitAndSetData(playerId, *this); }

void DataTableBase::SaveData(bool flush) {
  DBLiteMgr::SetData(*this);
  if (flush) DBLiteMgr::Save();
}

void DataTableBase::SaveDataNormal() { DBLiteMgr::SetDataNoraml(*this); }

void DBLiteMgr::Start() {
  isDelete = false;
  NativeImpl::accountId.clear();
  Framework::LoopAdaptor& hub = Framework::GlobalAdaptor::loopAdaptor();
  hub.onDisable.Add([](Framework::LoopAdaptor&) { Save(); });
  hub.onDestroy.Add([](Framework::LoopAdaptor&) { Save(); });
  hub.onApplicationPause.Add([](bool paused) {
    if (paused) Save();
  });
}

void DBLiteMgr::InitAndSetData(uint32_t playerId, DataTableBase& table) {
  const std::string name(table.ShortName());
  // The key has to be set before SaveData, as MayWrite refuses an empty one. It must match KeyOf:
  // BaseData of player 7 is BaseData7.
  table.Init(name, name + std::to_string(playerId));
  table.SaveData();
}

bool DBLiteMgr::MayWrite(const DataTableBase& table) {
  if (isDelete) return false;
  if (!table.TableKey().empty()) return true;
  ULogger::Error(0, "数据key为空：{0}", table.ShortName());
  return false;
}

void DBLiteMgr::SetData(DataTableBase& table) {
  if (!MayWrite(table)) return;
  // The table must be owned by a shared_ptr, or shared_from_this throws.
  Preferences::SetLater(table.TableKey(), Text::Make<&WithHeader>(table.shared_from_this()));
}

void DBLiteMgr::SetDataNoraml(DataTableBase& table) {
  if (!MayWrite(table)) return;
  Preferences::SetLater(table.TableKey(), Text::Make<&DataTableBase::ToPlainText>(table.shared_from_this()));
}

void DBLiteMgr::Save() {
  // However often this happens inside nested Togethers, the last one to end flushes once.
  if (depth > 0) {
    isDue = true;
    return;
  }
  Preferences::Flush();
}

void DBLiteMgr::ClearAll() {
  // Set first, so that tables still alive can't queue themselves again.
  isDelete = true;
  Preferences::DeleteAll();
  Save();
}

void DBLiteMgr::KeepDamaged(const std::string& key, const std::string& text) {
  Preferences::Set(key + ".damaged", std::string_view(text));
}

}  // namespace Nuvor::Game

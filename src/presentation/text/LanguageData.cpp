/*
 * Loads the text table of the chosen language, moves its rows into a map by id and answers lookups
 * from there. Loading begins with Init or with the first lookup, and the state remembers how far
 * it is. A load that failed counts as over, so lookups don't start it again.
 */
#include "presentation/text/LanguageData.h"

#include <optional>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/ProtocolBuffers.h"
#include "foundation/log/ULogger.h"
#include "foundation/settings/LanguageMatcher.h"

// Tells the loader how to read the table: as protocol buffers, in spite of "_bson" in the file
// name. It has to stand before LoadAsync is used with this type.
template <>
struct Engine::AssetKind<Nuvor::Framework::LanguageDataSc> {
  using LanguageDataSc = Nuvor::Framework::LanguageDataSc;
  static bool Accepts(std::string_view ending) { return ending == "asset"; }
  static std::shared_ptr<LanguageDataSc> Read(const AssetFile& file) {
    return std::make_shared<LanguageDataSc>(ReadProtocolBuffers<LanguageDataSc>(file.bytes));
  }
};

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;

struct State {
  enum class Loading { NotBegun, UnderWay, Over } loading = Loading::NotBegun;
  std::optional<std::unordered_map<uint32_t, tLanguage>> table;
};

State& Now() {
  static auto& state = *new State;
  return state;
}

// For the language "vn" this is "Data/tLanguage_vn_bson.asset".
std::string Path() { return LanguageData::ToLanguageName("Data/tLanguage_") + "_bson.asset"; }

void Fill(std::vector<tLanguage>& rows) {
  auto& table = Now().table.emplace(rows.size());
  for (tLanguage& row : rows) {
    const uint32_t id = row.id;
    // On a duplicate id the first row stays, and the later one is logged and dropped.
    if (!table.try_emplace(id, std::move(row)).second)
      ULogger::Error(0, "{0} has text {1} twice", Path(), id);
  }
}

}  // namespace

void LanguageData::Init(std::function<void(LocalCode)> callback) {
  Now().loading = State::Loading::UnderWay;
  // The texts move out of the asset, which nobody else uses.
  const auto take = [callback](LocalCode code, const Engine::Asset<LanguageDataSc>& texts) {
    Now().loading = State::Loading::Over;
    // A table that is there already is kept, because others may hold pointers to its rows.
    if (texts && !Now().table) Fill(texts->datas);
    // Released after failure too. The path is worked out anew, so the language must be the same as
    // when the load began.
    LoaderMgr::ReleaseAsset(Path());
    if (callback) callback(code);
  };
  LoaderMgr::LoadAsync<LanguageDataSc>(Path(), Base::LoadingSetting::Instance().GetLoadDatas(),
                                       LoaderMgr::Channel::Data, LoaderMgr::Priority::HIGHT_PRIORITY, false,
                                       take);
}

const std::unordered_map<uint32_t, tLanguage>* LanguageData::LanTable() {
  if (Now().loading == State::Loading::NotBegun) Init({});
  return Now().table ? &*Now().table : nullptr;
}

// Texts that can't be loaded have had their line in the log.
const tLanguage* LanguageData::FindItemByID(uint32_t itemId) {
  const auto* const table = LanTable();
  if (!table) {
    // Lookups during the load are logged; after a failed one they stay silent.
    if (Now().loading == State::Loading::UnderWay)
      ULogger::Error(0, "FindItemByID faild,please check Path:{0} is vaild!", Path());
    return nullptr;
  }
  const auto found = table->find(itemId);
  return found == table->end() ? nullptr : &found->second;
}

std::string LanguageData::ToLanguageName(const std::string& name) {
  return name + LanguageMatcher::SelectLan();
}

// Ends every pointer to the table or its rows.
void LanguageData::Clear() { Now() = {}; }

}  // namespace Nuvor::Framework

/*
 * Reads the settings for downloads at their first use, and once only. They come either straight
 * from the resources or from a BSON file that is turned into JSON and then into the record.
 */
#include "assets/http/ConnectionSetting.h"

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Bson.h"
#include "foundation/settings/Setting.h"

namespace Nuvor::Framework {
namespace {

ConnectionSetting Read() {
  if (Base::LoadingSetting::Instance().GetLoadSetting() == Base::AssetFrom::Resource)
    return Base::ReadSetting<ConnectionSetting>("Setting/ConnectionSetting");
  ConnectionSetting setting;
  const std::string path = "Setting/ConnectionSetting_bson.bytes";
  const auto file = LoaderMgr::LoadSync<Engine::Bytes>(path, Base::AssetFrom::Bundle);
  const auto read = [&] { setting = Engine::ReadJson<ConnectionSetting>(Engine::JsonFromBson(file->bytes)); };
  // The file is tested first because the reading looks into it. When it is missing, the defaults
  // of the record stand.
  if (file) Engine::Guarded(read, [&] { return path; });
  return setting;
}

}  // namespace

ConnectionSetting& ConnectionSetting::Instance() {
  static ConnectionSetting setting = Read();
  return setting;
}

}  // namespace Nuvor::Framework

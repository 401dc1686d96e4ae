#include "lessons/GuideModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "lessons/GuideData.h"

namespace Nuvor::Game {

// Who has so many stars doesn't need these lessons any more.
void GuideModel::LoadGuideData() {
  constexpr uint32_t skippedLessons = 75;
  const tGlobal* const setting = Table<tGlobal>::FindItemByID(skippedLessons);
  if (!setting || The<BaseData>().StarCount() < setting->intValue) return;
  GuideData& data = The<GuideData>();
  for (const int32_t lesson : setting->intArrValue) {
    const auto id = static_cast<uint32_t>(lesson);
    if (!data.FinishedGuideGroupIds.Add(id)) continue;
    data.AcceptedGuideGroupIds.Remove(id);
    data.RunningGuideGroupIds.Remove(id);
    data.RunningGuideLogicRecord.Remove(id);
    data.SaveData();
  }
}

template std::unique_ptr<Model> Features::NewModel<GuideModel>(GamePlayer&);

}  // namespace Nuvor::Game

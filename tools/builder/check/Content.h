#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "builder/tables/Problems.h"
#include "builder/tables/Tables.h"
#include "builder/tables/Texts.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Template.h"
#include "foundation/settings/DebugSetting.h"
#include "foundation/settings/LoadingSetting.h"
#include "foundation/settings/PackageSetting.h"

namespace Builder {

// What the checks look at.
struct Content {
  Nuvor::Game::Tables::tTableRoot tables;
  Texts texts;
  std::vector<std::pair<std::string, int64_t>> textsOfTemplates;  // where a template shows which text
  Nuvor::Base::DebugSetting debugSetting;
  Nuvor::Base::LoadingSetting loadingSetting;
  Nuvor::Base::PackageSetting packageSetting;

  // The built package: whether it has a file, and the pictures in each atlas by the atlas's name.
  std::function<bool(const std::string& path)> exists;
  std::map<std::string, std::set<std::string>> atlases;
  std::map<std::string, std::shared_ptr<Engine::Template>> scenes;  // of the buildings, by name
  std::map<std::string, std::shared_ptr<Engine::ClipSet>> clips;    // of templates, by file
  // What each leads to: the answers to a story, as rows of tTreeholeEvent; companies that a chat introduces
  std::map<std::string, std::vector<int64_t>> stories;
};

// Reads a content folder and the package made from it. Reports what can't be read.
Content ReadContent(const std::filesystem::path& folder, const std::filesystem::path& package,
                    Problems& problems);

// Everything below reports what would hang, crash or silently stall the game. A table without rows counts as
// not written yet: it isn't checked, nor are ids that point into it.

void CheckIds(const Content& content, Problems& problems);    // ids lead somewhere, and known ones are there
void CheckTexts(const Content& content, Problems& problems);  // every text in every shipped language
void CheckFiles(const Content& content, Problems& problems);  // files and pictures that tables name
void CheckLimits(const Content& content,
                 Problems& problems);  // lists, ranges and numbers that the start needs
void CheckLists(const Content& content, Problems& problems);      // as many values as the game reads
void CheckTasks(const Content& content, Problems& problems);      // each can be finished
void CheckBuildings(const Content& content, Problems& problems);  // rooms, furniture, staff, power
void CheckProgress(const Content& content, Problems& problems);   // nothing stays out of reach for good
void CheckScenes(const Content& content, Problems& problems);  // rooms and furniture places of each building
void CheckGeometry(const Content& content, Problems& problems);    // places, ways and views of each building
void CheckNodes(const Content& content, Problems& problems);       // what code needs of each template
void CheckLessons(const Content& content, Problems& problems);     // what steps of lessons point at
void CheckLessonRows(const Content& content, Problems& problems);  // and that each of them can end
void CheckFigures(const Content& content, Problems& problems);     // what people must be able to do

void CheckBoard(const Content& content, Problems& problems);  // the merge board's things, and dishes of them
void CheckClips(const Content& content, Problems& problems);  // movements that go wrong
void CheckStories(const Content& content, Problems& problems);  // answers that can be paid, pets that are new
void CheckAlbum(const Content& content, Problems& problems);    // every company can be met

inline void CheckAll(const Content& content, Problems& problems) {
  for (const auto check : {CheckIds, CheckTexts, CheckFiles, CheckLimits, CheckLists, CheckTasks,
                           CheckBuildings, CheckProgress, CheckScenes, CheckGeometry, CheckFigures,
                           CheckLessonRows, CheckBoard, CheckClips, CheckStories, CheckAlbum}) {
    check(content, problems);
  }
}

// "tables/tItem.csv, row 5, icon"
std::string PlaceOf(std::string_view table, uint32_t row, std::string_view column = {});
std::string PlaceOf(Nuvor::Game::Setting setting, std::string_view column = {});

template <class T>
const T* FindRow(const Nuvor::Game::ScTable<T>& table, int64_t id) {
  const auto found = std::ranges::find(table.items, id, &T::id);
  return found == table.items.end() ? nullptr : &*found;
}
inline const Nuvor::Game::tGlobal* FindRow(const Content& content, Nuvor::Game::Setting setting) {
  return FindRow(content.tables.tGlobal, static_cast<int64_t>(setting));
}

}  // namespace Builder

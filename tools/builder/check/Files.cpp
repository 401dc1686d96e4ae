/*
 * Checks that files and pictures named by tables are in the built package. The list of meanings
 * says which columns hold such names, Rows visits their values, and each value is looked up either
 * among the pictures of the atlases or as a path. Names that differ by who plays are tried for
 * both bosses, and a few files that the start needs are checked by fixed paths.
 */
#include "builder/check/Columns.h"
#include "builder/check/Content.h"
#include "builder/check/Rows.h"
#include "engine/base/AttributeValue.h"

namespace Builder {
namespace {

bool HasPicture(const Content& content, std::string_view atlases, const std::string& name) {
  const auto in = [&](std::string_view atlas) {
    const auto found = content.atlases.find(std::string(atlas));
    return found != content.atlases.end() && found->second.contains(name);
  };
  // With "=Talk" only Talk is searched, and even a picture in common doesn't count. With "Talk
  // Phone" common and Icon come first, then Talk and Phone.
  if (atlases.starts_with('=')) return in(atlases.substr(1));
  if (in("common") || in("Icon")) return true;
  while (!atlases.empty()) {
    // TakePart cuts the name it returns off the front of atlases, which is what brings the loop to
    // its end.
    if (in(Engine::TakePart(atlases, ' '))) return true;
  }
  return false;
}

void CheckFile(const std::string& path, const std::string& place, const Content& content,
               Problems& problems) {
  if (!content.exists(path)) problems.Add(place, "the package has no {0}", path);
}

void CheckValue(const Meaning& meaning, const std::string& value, const std::string& place,
                const Content& content, Problems& problems) {
  if (meaning.kind == Meaning::Picture) {
    if (HasPicture(content, meaning.of, value)) return;
    const std::string where = meaning.of.empty()            ? "common or Icon"
                              : meaning.of.starts_with('=') ? std::string(meaning.of.substr(1))
                                                            : "common, Icon or " + std::string(meaning.of);
    return problems.Add(place, "there is no picture {0} in {1}", value, where);
  }
  // The value is put into the path of its column, so a value of 7 in "Data/{0}.asset" looks for
  // Data/7.asset.
  CheckFile(Engine::Format(meaning.of, value), place, content, problems);
}

// Cut-scenes and portraits of the boss have a place {0} for who plays: 0 the man, 1 the woman.
void CheckBoss(const Content& content, Problems& problems) {
  for (const auto& scene : content.tables.tSceneCg.items) {
    for (const int boss : {0, 1}) {
      const std::string path = Engine::Format(scene.cgPath, boss);
      // A cut-scene may go without a path, while an empty icon below is looked up like any other.
      if (!path.empty()) CheckFile(path, PlaceOf("tSceneCg", scene.id, "cgPath"), content, problems);
    }
  }
  for (const auto& role : content.tables.tRole.items) {
    for (const int boss : {0, 1}) {
      const std::string icon = Engine::Format(role.icon, boss);
      if (!HasPicture(content, "Talk", icon)) {
        problems.Add(PlaceOf("tRole", role.id, "icon"), "there is no picture {0} in common, Icon or Talk",
                     icon);
      }
    }
  }
}

}  // namespace

void CheckFiles(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  for (const Meaning& meaning : Meanings()) {
    // Columns that stand for rows or texts name nothing in the package, so they are passed over.
    if (meaning.kind != Meaning::Picture && meaning.kind != Meaning::File) continue;
    rows.VisitTexts(meaning.table, meaning.column, [&](uint32_t row, const std::string& value) {
      const std::string place = PlaceOf(meaning.table, row, meaning.column);
      // The return ends the visit of this value only; the next lines are for empty ones, which
      // pass where the column allows none.
      if (!value.empty()) return CheckValue(meaning, value, place, content, problems);
      if (!meaning.mayBeNone) problems.Add(place, "must not be empty");
    });
  }
  CheckBoss(content, problems);

  const char* const neededAtStart[] = {"Table/tTableRoot.asset", "UI/Font/font_entry.asset",
                                       "UI/Font/font_cn.asset", "Data/tLanguage_cn_bson.asset"};
  for (const char* path : neededAtStart) {
    if (!content.exists(path)) problems.Add(path, "the package lacks it, and the game can't start without");
  }
}

}  // namespace Builder

#include "builder/check/Columns.h"
#include "builder/check/Content.h"
#include "builder/check/Rows.h"
#include "core/KnownIds.h"

namespace Builder {

using Nuvor::Game::KnownId, Nuvor::Game::TextId;

namespace {

void CheckColumn(const Meaning& meaning, const Rows& rows, Problems& problems) {
  if (!rows.Any(meaning.of)) return;
  rows.VisitNumbers(
      meaning.table, meaning.column, meaning.part, [&](uint32_t row, const std::vector<int64_t>& ids) {
        for (const int64_t id : ids) {
          if ((id == 0 && meaning.mayBeNone) || rows.Has(meaning.of, id)) continue;
          problems.Add(PlaceOf(meaning.table, row, meaning.column), "{0} has no row {1}", meaning.of, id);
        }
      });
}

void CheckSetting(const Setting& setting, const Content& content, const Rows& rows, Problems& problems) {
  const auto* row = FindRow(content.tables.tGlobal, setting.row);
  if (!row) return problems.Add("tables/tGlobal.csv", "row {0} is missing", setting.row);
  const std::string place = PlaceOf("tGlobal", setting.row);

  static constexpr std::string_view columns[] = {"intValue", "strValue", "intArrValue"};
  const bool filled[] = {row->intValue != 0, !row->strValue.empty(), !row->intArrValue.empty()};
  for (size_t i = 0; i < 3; ++i) {
    // Row 75 alone has a number beside its list.
    if (filled[i] && i != setting.column && setting.row != 75) {
      problems.Add(place, "its value belongs into {0}, not {1}", columns[setting.column], columns[i]);
      return;
    }
  }
  if (setting.column == Setting::Number) {
    if (!setting.of.empty() && setting.of != "text" && rows.Any(setting.of) &&
        !rows.Has(setting.of, row->intValue)) {
      problems.Add(place, "{0} has no row {1}", setting.of, row->intValue);
    }
    return;
  }
  if (!filled[setting.column]) return problems.Add(place, "{0} is empty", columns[setting.column]);
  if (setting.count > 0 && row->intArrValue.size() != setting.count) {
    problems.Add(place, "must have {0} values, not {1}", setting.count, row->intArrValue.size());
  }
  if (setting.of.empty() || setting.of == "text" || !rows.Any(setting.of)) return;
  for (const int64_t id : Pick({row->intArrValue.begin(), row->intArrValue.end()}, setting.part)) {
    if (!rows.Has(setting.of, id)) problems.Add(place, "{0} has no row {1}", setting.of, id);
  }
}

}  // namespace

void CheckIds(const Content& content, Problems& problems) {
  const Rows rows(content.tables);
  for (const Meaning& meaning : Meanings()) {
    if (meaning.kind == Meaning::Row) CheckColumn(meaning, rows, problems);
  }
  for (const KnownId::Row& known : KnownId::All()) {
    if (known.table == TextId::table || !rows.Any(known.table) || rows.Has(known.table, known.id)) continue;
    problems.Add("tables/" + std::string(known.table) + ".csv", "row {0} is missing, which the code knows",
                 known.id);
  }
  for (const uint32_t id : {100, 101}) {
    if (rows.Has("tAD", id)) problems.Add(PlaceOf("tAD", id), "this id stands for a visitor without a row");
  }
  if (rows.Any("tGlobal")) {
    for (const Setting& setting : Settings()) CheckSetting(setting, content, rows, problems);
  }
}

}  // namespace Builder

/*
 * Looks for ids in the game's tables and settings that lead to no row, and for rows that the code
 * relies on. CheckIds builds one Rows index from the tables and lends it to the column and
 * settings checks; what they find goes into the shared Problems list. References into a table for
 * which Rows::Any is false are passed over, so that one absent table doesn't flood the list.
 */
#include "builder/check/Columns.h"
#include "builder/check/Content.h"
#include "builder/check/Rows.h"
#include "core/ShopShelf.h"
#include "engine/base/Contains.h"

namespace Builder {

using Nuvor::Game::KnownId, Nuvor::Game::ShelfId, Nuvor::Game::TextId;

namespace {

void CheckColumn(const Meaning& meaning, const Rows& rows, Problems& problems) {
  if (!rows.Any(meaning.of)) return;
  rows.VisitNumbers(
      meaning.table, meaning.column, meaning.part, [&](uint32_t row, const std::vector<int64_t>& ids) {
        for (const int64_t id : ids) {
          // 0 stands for no reference, but just in columns marked mayBeNone; elsewhere it is
          // looked up like another id.
          if ((id == 0 && meaning.mayBeNone) || rows.Has(meaning.of, id)) continue;
          problems.Add(PlaceOf(meaning.table, row, meaning.column), "{0} has no row {1}", meaning.of, id);
        }
      });
}

void CheckSetting(const SettingForm& form, const Content& content, const Rows& rows, Problems& problems) {
  const auto* row = FindRow(content, form.setting);
  const std::string place = PlaceOf(form.setting);
  if (!row) return problems.Add(place, "is missing");

  static constexpr std::string_view columns[] = {"intValue", "strValue", "intArrValue"};
  // Has the same order as columns, so form.column indexes both. If intValue is 7 and the form asks
  // for column 2, the message says that the value belongs into intArrValue, not intValue.
  const bool filled[] = {row->intValue != 0, !row->strValue.empty(), !row->intArrValue.empty()};
  for (size_t i = 0; i < 3; ++i) {
    // This one setting may fill other columns beside its own.
    const bool hasBoth = form.setting == Nuvor::Game::Setting::BeginnersLessons;
    if (filled[i] && i != form.column && !hasBoth) {
      problems.Add(place, "its value belongs into {0}, not {1}", columns[form.column], columns[i]);
      return;
    }
  }
  // A number is done here and never counts as empty, because 0 can be its proper value.
  if (form.column == SettingForm::Number) {
    if (!form.of.empty() && form.of != "text" && rows.Any(form.of) && !rows.Has(form.of, row->intValue)) {
      problems.Add(place, "{0} has no row {1}", form.of, row->intValue);
    }
    return;
  }
  if (!filled[form.column]) return problems.Add(place, "{0} is empty", columns[form.column]);
  if (form.count > 0 && row->intArrValue.size() != form.count) {
    problems.Add(place, "must have {0} values, not {1}", form.count, row->intArrValue.size());
  }
  if (form.of.empty() || form.of == "text" || !rows.Any(form.of)) return;
  for (const int64_t id : Pick({row->intArrValue.begin(), row->intArrValue.end()}, form.part)) {
    if (!rows.Has(form.of, id)) problems.Add(place, "{0} has no row {1}", form.of, id);
  }
}

// Where buttons lead to.
void CheckShelves(const Nuvor::Game::Tables::tTableRoot& tables, Problems& problems) {
  const auto& tabs = tables.tShopTag.items;
  for (const KnownId::Row& known : KnownId::All()) {
    const auto holdsIt = [&](const auto& tab) { return Engine::Contains(tab.ShopFrame, known.id); };
    // Without tabs the check stays silent: none_of is true for an empty list and would report each
    // known shelf.
    if (known.table == ShelfId::table && !tabs.empty() && std::ranges::none_of(tabs, holdsIt))
      problems.Add("tables/tShopTag.csv", "no tab has the shelf {0}, to which buttons lead", known.id);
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
  CheckShelves(content.tables, problems);
  // The opposite test: these two ids must stay free.
  for (const uint32_t id : {100, 101}) {
    if (rows.Has("tAD", id)) problems.Add(PlaceOf("tAD", id), "this id stands for a visitor without a row");
  }
  // Otherwise a tGlobal without rows would bring one message for each setting.
  if (rows.Any("tGlobal")) {
    for (const SettingForm& form : Settings()) CheckSetting(form, content, rows, problems);
  }
}

}  // namespace Builder

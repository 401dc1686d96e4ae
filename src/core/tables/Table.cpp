/*
 * Keeps the lookups that tables of any row type share: from row id to position, and from column
 * values to row ids. Both are filled while a table is loaded and only read by the searches.
 */
#include "core/tables/Table.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "engine/base/Json.h"

namespace Nuvor::Game {

void TableIndex::Add(uint32_t id, size_t place, std::string_view table) {
  // `emplace` keeps the first position; the second row still counts in `Count` and `TableValues`.
  if (!places.emplace(id, place).second) {
    Engine::Log::Error("Table [{0}] has the id {1} twice: only the first row counts", table, id);
  }
}

void TableIndex::ReadColumns(const std::string& text) {
  if (!text.empty()) columns = Engine::ReadJson<ColumnIndex>(text);
}

std::span<const uint32_t> TableIndex::Find(const ColumnMatch& match, std::string_view table) const {
  if (columns.Empty()) {
    Engine::Log::Error("Table [{0}] have not Indexs Data,Can't Run Function:FinItemsByMatch", table);
  }
  const auto* const values = columns.Find(match.first);
  const auto* const ids = values ? values->Find(match.second) : nullptr;
  return ids ? std::span(*ids) : std::span<const uint32_t>();
}

std::vector<uint32_t> TableIndex::Find(std::span<const ColumnMatch> matches, std::string_view table) const {
  std::vector<uint32_t> result;
  for (const ColumnMatch& match : matches) {
    const std::span<const uint32_t> ids = Find(match, table);
    if (ids.empty()) return {};
    // Empty here means first match, since an empty intersection has already returned. Ids 3, 5, 8
    // followed by 8, 2, 3 leave 8, 3. Without matches the result is empty, not every row.
    if (result.empty()) {
      result.assign(ids.begin(), ids.end());
      continue;
    }
    std::vector<uint32_t> both;
    std::ranges::copy_if(ids, std::back_inserter(both),
                         [&](uint32_t id) { return Engine::Contains(result, id); });
    if (both.empty()) return {};
    result = std::move(both);
  }
  return result;
}

}  // namespace Nuvor::Game

#include "core/tables/Table.h"

#include <algorithm>

#include "engine/base/Contains.h"
#include "engine/base/Json.h"

namespace Nuvor::Game {

void TableIndex::Add(uint32_t id, size_t place, std::string_view table) {
  if (!places.emplace(id, place).second) {
    Engine::Log::Error("Table [{0}] has the id {1} twice: only the first row counts", table, id);
  }
}

void TableIndex::ReadColumns(const std::string& text) {
  if (!text.empty()) columns = Engine::ReadJson<ColumnIndex>(text);
}

std::vector<uint32_t> TableIndex::Find(std::span<const ColumnMatch> matches, std::string_view table) const {
  if (columns.Empty()) {
    Engine::Log::Error("Table [{0}] have not Indexs Data,Can't Run Function:FinItemsByMatch", table);
    return {};
  }
  std::vector<uint32_t> result;
  for (const auto& [column, value] : matches) {
    const auto* values = columns.Find(column);
    const std::vector<uint32_t>* ids = values ? values->Find(value) : nullptr;
    if (!ids) return {};
    if (result.empty()) {
      result = *ids;
      continue;
    }
    std::vector<uint32_t> both;
    std::ranges::copy_if(*ids, std::back_inserter(both),
                         [&](uint32_t id) { return Engine::Contains(result, id); });
    if (both.empty()) return {};
    result = std::move(both);
  }
  return result;
}

}  // namespace Nuvor::Game

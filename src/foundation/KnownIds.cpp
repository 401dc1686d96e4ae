#include "foundation/KnownIds.h"

namespace Nuvor::Game {

// Made by the first constant, in whatever order the files of the program begin.
static std::vector<KnownId::Row>& Rows() {
  static std::vector<KnownId::Row> rows;
  return rows;
}

KnownId::KnownId(std::string_view table, uint32_t id) : id(id) { Rows().push_back({table, id}); }

const std::vector<KnownId::Row>& KnownId::All() { return Rows(); }

}  // namespace Nuvor::Game

/*
 * Decodes the package into one root object and hands the rows of each listed table to the static
 * `Table` of their type.
 */
#include "core/tables/TableRoot.h"

#include "engine/base/ProtocolBuffers.h"

namespace Nuvor::Game::Tables {
namespace {

template <class T>
void Fill(ScTable<T>& table) {
  Table<T>::Fill(std::move(table));
}

}  // namespace

void tTableRoot::Publish() && {
  // Rows are moved, not copied, so the root has none left to write afterwards.
  Engine::ForEachField<tTableRoot>([this](const auto& field) { Fill(this->*field.member); });
}

tTableRoot tTableRoot::Read(std::string_view bytes) { return Engine::ReadProtocolBuffers<tTableRoot>(bytes); }
std::string tTableRoot::Write() const { return Engine::WriteProtocolBuffers(*this); }
std::span<const Engine::Member> tTableRoot::Tables() { return Engine::MembersOf<tTableRoot>(); }

}  // namespace Nuvor::Game::Tables

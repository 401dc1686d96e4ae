#include "core/tables/TableRoot.h"

namespace Nuvor::Game::Tables {
namespace {

template <class T>
void Fill(ScTable<T>& table) {
  Table<T>::Fill(std::move(table));
}

}  // namespace

void tTableRoot::Publish() && {
  Engine::ForEachField<tTableRoot>([this](const auto& field) { Fill(this->*field.member); });
}

}  // namespace Nuvor::Game::Tables

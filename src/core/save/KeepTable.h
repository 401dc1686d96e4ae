/*
 * Describes a save table of type T as a record of functions, so that code can load, inspect or
 * replace it in a PlayerData without knowing T. They all reach the table through Member, and take
 * shares the other player's table rather than copying it.
 */
#pragma once

#include "core/save/SavedTable.h"

// For the end of the source file in which a feature's save table is written:
//
//   template SavedTable SavedTable::Of<PetData>(int);
namespace Nuvor::Game {

template <class T>
SavedTable SavedTable::Of(int number) {
  using Table = std::shared_ptr<T>;
  // T::name has to view a whole string literal, because data() passes on no length.
  return {
      .member = {.name = T::name.data(),
                 .number = number,
                 .type = &Engine::typeOf<Table>,
                 .look =
                     [](const void* data, Engine::FunctionRef<void(const void*)> see) {
                       // Hands over the address of the shared_ptr, not of the table, in keeping
                       // with the type given above.
                       see(&static_cast<const PlayerData*>(data)->Member<T>());
                     },
                 .change =
                     [](void* data, Engine::FunctionRef<bool(void*)> edit) {
                       return edit(&static_cast<PlayerData*>(data)->Member<T>());
                     }},
      .find = [](const PlayerData& data) -> DataTableBase* { return data.Member<T>().get(); },
      .load =
          [](PlayerData& data, uint32_t playerId, DBLiteMgr::Findings& findings) {
            // Leaves null when the save is damaged, and find then returns null too.
            data.Member<T>() = DBLiteMgr::GetData<T>(playerId, findings);
          },
      .read =
          [](PlayerData& data, std::string_view text) {
            // Unlike load, this sets no key, so the table isn't written until LoadAndSaveData
            // gives it to a player.
            data.Member<T>() = std::make_shared<T>(
                Framework::JsonExtensions::ToObjectProtoBufWithEncry<T>(text, NativeImpl::accountId).record);
          },
      .take = [](PlayerData& data, const PlayerData& other) { data.Member<T>() = other.Member<T>(); },
  };
}

}  // namespace Nuvor::Game

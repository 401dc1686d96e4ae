#pragma once

#include <deque>

#include "engine/base/FunctionRef.h"
#include "engine/base/TextFormat.h"
#include "engine/scene/Nodes.h"
#include "engine/scene/Template.h"

namespace Nuvor::Framework {

// A short list whose rows all stand there at once, copied from a pattern in the template. Rows that aren't
// needed wait, switched off, for the next time. For long lists there is ScrollRectEx.
template <Engine::HasNodes Row>
class RowList {
 public:
  // The pattern's place is that of the rows; it stays switched off itself.
  void SetPattern(Engine::Ref<Engine::Object> object) {
    pattern = object;
    pattern->SetActive(false);
  }

  // Shows so many rows, called like the pattern and "1", "2" ... `made` hears of each new one.
  void Resize(size_t count, Engine::FunctionRef<void(size_t index, Row& row)> made) {
    while (entries.size() < count) {
      Entry& entry = entries.emplace_back();
      entry.object = Engine::CopyObject(*pattern, pattern->Parent());
      entry.object->SetName(Engine::Format("{0}{1}", pattern->Name(), entries.size()));
      Engine::Bind(entry.row, *entry.object);
      made(entries.size() - 1, entry.row);
    }
    for (size_t i = 0; i < entries.size(); ++i) entries[i].object->SetActive(i < count);
    shown = count;
  }
  void Resize(size_t count) {
    Resize(count, [](size_t, Row&) {});
  }

  size_t Count() const { return shown; }
  Row& operator[](size_t index) { return entries[index].row; }
  Engine::Ref<Engine::Object> ObjectOf(size_t index) const { return entries[index].object; }

 private:
  struct Entry {
    Engine::Ref<Engine::Object> object;
    Row row;
  };

  Engine::Ref<Engine::Object> pattern;
  std::deque<Entry> entries;  // rows may be held while it grows
  size_t shown = 0;
};

}  // namespace Nuvor::Framework

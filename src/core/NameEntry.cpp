/*
 * Connects a name field to the platform's keyboard and hands a name on only when it isn't blank
 * and the platform's text check returns it unchanged.
 */
#include "core/NameEntry.h"

#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/native/NativeMgr.h"

namespace Nuvor::Game {
namespace {

const TextId emptyText{1611};

// Of blanks alone, also of the wide ones of Asian keyboards.
bool IsBlank(const std::string& name) { return name.find_first_not_of(" \u3000") == std::string::npos; }

void Refuse() { Tips::ShowTips("命名不规范，请重新输入"); }

}  // namespace

void NameEntry::UseKeyboard(Engine::Ref<Engine::TextInput> field) {
  if (!field) return;
  field->onSelected.Add([field] {
    NativeMgr::ShowKeyBoard([field](const std::string& text) { field->SetText(text); },
                            [field] { field->Deactivate(); });
  });
}

void NameEntry::Check(const std::string& name, NativeImpl::Answer<const std::string&> accept) {
  // An empty name counts as blank too, and neither is sent to the platform.
  if (IsBlank(name)) return Tips::ShowTips(emptyText);
  NativeMgr::CheckText(name, &Refuse, [name, accept](const std::string& allowed) {
    // A corrected text is a refusal: if "Abc" comes back as "A**", the player has to type again
    // and `accept` isn't called.
    allowed == name ? accept(name) : Refuse();
  });
}

}  // namespace Nuvor::Game

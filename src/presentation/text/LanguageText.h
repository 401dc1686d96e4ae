#pragma once

#include "engine/text/Label.h"

namespace Nuvor::Framework {

// A label with a text of the chosen language.
class LanguageText : public Engine::Label {
 public:
  // Number of the text. With 0 the label keeps what else it was given.
  uint32_t Lang() const { return lang; }
  void SetLang(uint32_t id);

  // The text of its number; empty when there is none.
  std::string GetLanguage() const;
  // Brings it back after the label has shown something else.
  void Refresh() { SetLang(lang); }

  static constexpr auto Fields() {
    return Label::Fields() +
           Engine::FieldList(Engine::Property{"lang", 30, &LanguageText::Lang, &LanguageText::SetLang});
  }

 private:
  uint32_t lang = 0;
};

}  // namespace Nuvor::Framework

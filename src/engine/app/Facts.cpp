#include "engine/app/Facts.h"

#include <SDL_locale.h>
#include <SDL_stdinc.h>

#include <memory>

namespace Engine {

std::string Facts::Language() {
  const std::unique_ptr<SDL_Locale[], void (*)(void*)> locales(SDL_GetPreferredLocales(), SDL_free);
  if (!locales || !locales[0].language) return {};
  std::string language = locales[0].language;
  if (locales[0].country) language.append("_").append(locales[0].country);
  return language;
}

}  // namespace Engine

/*
 * Loads the general font and then, whatever came of it, the one of the chosen language, and sets
 * up the default font once both have answered.
 */
#include "assets/loader/DefaultFont.h"

#include "assets/loader/LoaderMgr.h"
#include "engine/text/Font.h"
#include "foundation/settings/LanguageMatcher.h"

namespace Nuvor::Framework {
namespace {

using Engine::Asset, Engine::Font;

void Load(const std::string& path, LoaderMgr::Answer<Font> answer) {
  LoaderMgr::LoadAsync<Font>(path, Base::LoadingSetting::Instance().GetLoadUi(), LoaderMgr::Channel::UI,
                             LoaderMgr::Priority::HIGHT_PRIORITY, true, std::move(answer));
}

}  // namespace

void DefaultFont::LoadDefaultFont(std::function<void(LocalCode)> cb) {
  Load("UI/Font/font_entry.asset", [cb = std::move(cb)](LocalCode code, const Asset<Font>& font) {
    const std::string ofLanguage = "UI/Font/font_" + LanguageMatcher::SelectLan() + ".asset";
    Load(ofLanguage, [cb, code, font](LocalCode, const Asset<Font>& letters) {
      // With both fonts the language's becomes a fallback; with one, that one is the default; with
      // neither, the default is left as it was.
      if (font && letters) font->SetFallbacks({letters});
      if (font || letters) Font::SetDefault(font ? font : letters);
      cb(code);
    });
  });
}

}  // namespace Nuvor::Framework

/*
 * Holds the parts of binding that need no template parameters, and the list behind TemplateUses.
 */
#include "engine/scene/Nodes.h"

#include "engine/base/Log.h"

namespace Engine {

std::vector<TemplateUses::Use>& TemplateUses::Uses() {
  static auto& uses = *new std::vector<Use>;
  return uses;
}

namespace NodeDetail {

std::string Numbered(std::string_view path, int number) {
  std::string numbered(path);
  const size_t place = numbered.find("{i}");
  // Only the first "{i}" is replaced: "Day{i}" with 3 gives "Day3". A path without it stays as it
  // is.
  if (place != std::string::npos) numbered.replace(place, 3, std::to_string(number));
  return numbered;
}

void LogMissing(const Object& root, const std::string& path, std::string_view wanted) {
  Log::Error("{0} has no {1} at \"{2}\"", root.Path(), wanted, path);
}

}  // namespace NodeDetail
}  // namespace Engine

#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One file that answers for many paths:
//
//   <Aliases>
//     <Alias path="Model/furniture/103104_*_std" use="Model/furniture/Desk" picture="103104_{1}"/>
//   </Aliases>
//
// Each "*" stands for a piece of a name and can be used as {1}, {2} and so on. Whatever else the alias says
// is a parameter for the file.
class Aliases {
 public:
  struct Target {
    std::string path;
    std::map<std::string, std::string, std::less<>> parameters;
  };

  Aliases() = default;
  explicit Aliases(std::string_view xml);

  // From the first alias that fits; without regard to case. The path must come without its ending.
  std::optional<Target> Find(std::string_view path) const;

 private:
  struct Alias {
    std::string pattern;
    Target target;
  };
  std::vector<Alias> aliases;
};

}  // namespace Engine

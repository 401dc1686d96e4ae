#pragma once

#include <string>

#include "builder/check/Content.h"

namespace Builder {

// Makes templates out of sight, as the game does before it shows one. They go with it.
class Backstage {
 public:
  explicit Backstage(const Content& content);
  ~Backstage();
  Backstage(const Backstage&) = delete;

  // None when the package has no such template.
  Engine::Ref<Engine::Object> Make(const std::string& path) const;

 private:
  const Content& content;
  const Engine::Ref<Engine::Object> hidden;
};

}  // namespace Builder

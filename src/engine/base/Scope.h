#pragma once

#include <memory>

namespace Engine {

// Says whether the visit that it was taken from still lasts. One made without a scope always lasts.
class ScopeToken {
 public:
  ScopeToken() = default;
  bool Lasts() const { return !bound || !visit.expired(); }

 private:
  friend class Scope;
  explicit ScopeToken(const std::shared_ptr<int>& visit) : visit(visit), bound(true) {}
  std::weak_ptr<int> visit;
  bool bound = false;
};

// One visit: an opening of a screen, a loaded scene. What was asked for under it is dropped when it is
// renewed, ended or destroyed.
class Scope {
 public:
  Scope() { Renew(); }
  void Renew() { visit = std::make_shared<int>(); }
  void End() { visit = nullptr; }
  ScopeToken Token() const { return ScopeToken(visit); }
  operator ScopeToken() const { return Token(); }

 private:
  std::shared_ptr<int> visit;
};

}  // namespace Engine

#pragma once

#include <any>
#include <functional>
#include <string>

#include "engine/assets/Assets.h"

namespace Nuvor::Framework {

// A kind of asset as a value, so that one queue takes them all. What is loaded is an Engine::Asset of that
// kind in a std::any, empty when there is none.
struct AssetType {
  void (*loadLater)(const std::string& path, std::function<void(std::any)> answer);
  bool (*holds)(const std::any& asset);  // whether it is of this kind

  template <class T>
  static const AssetType& Of() {
    static constexpr AssetType type{
        [](const std::string& path, std::function<void(std::any)> answer) {
          Engine::Assets::LoadLater<T>(
              path,
              [answer = std::move(answer)](Engine::Outcome, Engine::Asset<T> asset) { answer(Pack(asset)); });
        },
        [](const std::any& asset) { return asset.type() == typeid(Engine::Asset<T>); }};
    return type;
  }

  template <class T>
  static Engine::Asset<T> Unpack(const std::any& asset) {
    const auto* const content = std::any_cast<Engine::Asset<T>>(&asset);
    return content ? *content : Engine::Asset<T>();
  }

 private:
  template <class T>
  static std::any Pack(const Engine::Asset<T>& asset) {
    return asset ? std::any(asset) : std::any();
  }
};

}  // namespace Nuvor::Framework

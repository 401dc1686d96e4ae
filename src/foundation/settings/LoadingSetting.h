#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Record.h"

namespace Nuvor::Base {

// Resource: the package itself.
enum class AssetFrom { Resource, Bundle };
constexpr auto NamesOf(AssetFrom) { return Engine::NamesInCode<AssetFrom>(); }

// For each category of assets, where it is read from.
struct LoadingSetting {
  AssetFrom _loadTable = AssetFrom::Resource;          // data tables
  AssetFrom _loadUi = AssetFrom::Resource;             // screens, atlases and their items
  AssetFrom _loadEffect = AssetFrom::Resource;         // visual effects and bubbles
  AssetFrom _loadAudio = AssetFrom::Resource;          // sounds
  AssetFrom _loadAudioMixer = AssetFrom::Resource;     // not read
  AssetFrom _loadFirmWareCode = AssetFrom::Resource;   // not read
  AssetFrom _loadFrameworkCode = AssetFrom::Resource;  // not read
  AssetFrom _loadGameCode = AssetFrom::Resource;       // not read
  AssetFrom _loadScene = AssetFrom::Resource;          // scenes and the mall's stores
  AssetFrom _loadAppearence = AssetFrom::Resource;     // people and vehicles
  AssetFrom _loadDatas = AssetFrom::Resource;          // texts and walking routes
  AssetFrom _loadSetting = AssetFrom::Resource;        // connection settings
  AssetFrom _loadShader = AssetFrom::Resource;         // shaders
  AssetFrom _loadMinigame = AssetFrom::Resource;       // mini-games

  // The one record of the run, read at its first use and open to changes.
  static LoadingSetting& Instance();

  // Where each category is read from.
  AssetFrom GetLoadTable() const { return _loadTable; }
  AssetFrom GetLoadUi() const { return _loadUi; }
  AssetFrom GetLoadEffect() const { return _loadEffect; }
  AssetFrom GetLoadAudio() const { return _loadAudio; }
  AssetFrom GetLoadAudioMixer() const { return _loadAudioMixer; }
  AssetFrom GetLoadFirmWareCode() const { return _loadFirmWareCode; }
  AssetFrom GetLoadFrameworkCode() const { return _loadFrameworkCode; }
  AssetFrom GetLoadGameCode() const { return _loadGameCode; }
  AssetFrom GetLoadScene() const { return _loadScene; }
  AssetFrom GetLoadAppearence() const { return _loadAppearence; }
  AssetFrom GetLoadDatas() const { return _loadDatas; }
  AssetFrom GetLoadSetting() const { return _loadSetting; }
  AssetFrom GetLoadShader() const { return _loadShader; }
  AssetFrom GetLoadMinigame() const { return _loadMinigame; }

  bool IsAllResources() const;
  void AllResources();
  void AllBundle();

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"_loadTable", 1, &LoadingSetting::_loadTable},
                             Engine::Field{"_loadUi", 2, &LoadingSetting::_loadUi},
                             Engine::Field{"_loadEffect", 3, &LoadingSetting::_loadEffect},
                             Engine::Field{"_loadAudio", 4, &LoadingSetting::_loadAudio},
                             Engine::Field{"_loadAudioMixer", 5, &LoadingSetting::_loadAudioMixer},
                             Engine::Field{"_loadFirmWareCode", 6, &LoadingSetting::_loadFirmWareCode},
                             Engine::Field{"_loadFrameworkCode", 7, &LoadingSetting::_loadFrameworkCode},
                             Engine::Field{"_loadGameCode", 8, &LoadingSetting::_loadGameCode},
                             Engine::Field{"_loadScene", 9, &LoadingSetting::_loadScene},
                             Engine::Field{"_loadAppearence", 10, &LoadingSetting::_loadAppearence},
                             Engine::Field{"_loadDatas", 11, &LoadingSetting::_loadDatas},
                             Engine::Field{"_loadSetting", 12, &LoadingSetting::_loadSetting},
                             Engine::Field{"_loadShader", 13, &LoadingSetting::_loadShader},
                             Engine::Field{"_loadMinigame", 14, &LoadingSetting::_loadMinigame});
  }
};

}  // namespace Nuvor::Base

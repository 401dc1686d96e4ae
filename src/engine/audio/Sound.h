#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"

namespace Engine {

// A sound in memory. Short ones lie ready to be mixed; long ones stay as small as their file and are decoded
// while they play.
class Sound {
 public:
  static constexpr int rate = 44100;  // samples a second in each of two channels

  // From the content of an Ogg Vorbis file at that rate, mono or stereo. Throws when it is anything else.
  explicit Sound(std::string content);

  double Seconds() const { return seconds; }
  bool IsLong() const { return seconds > 10; }

  const std::string& Content() const { return content; }
  // Left and right in turn. The first call for a long sound decodes all of it: about 0.1 s for each minute.
  const std::vector<int16_t>& Samples();

 private:
  std::string content;
  double seconds = 0;
  std::vector<int16_t> samples;
};

template <>
struct AssetKind<Sound> {
  static bool Accepts(std::string_view ending) { return ending == "ogg"; }
  static std::shared_ptr<Sound> Read(const AssetFile& file) { return std::make_shared<Sound>(file.bytes); }
};

}  // namespace Engine

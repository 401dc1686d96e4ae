#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct ScriptStep {
  int32_t line;  // where it stands, from 1
  std::string text;
};

// The steps of a test script, without blanks and comments. Those that it defines itself are written out:
//
//   define buy SLOT
//     tap UIRoomInfoView/Item{SLOT}
//     tap UIRoomInfoView/BtnBuy
//   end
//   buy 3
//
// "use FILE" brings in what another file defines. A step of that counts as the line that calls it.
std::vector<ScriptStep> ReadScriptSteps(std::string_view script,
                                        const std::function<std::string(const std::string& file)>& read = {});

// For arguments of steps.
std::vector<std::string_view> Words(std::string_view text);
// Fails when it is none.
double Number(std::string_view word);

}  // namespace Engine

#include "engine/app/DriverScript.h"

#include <map>
#include <utility>

#include "engine/app/Driver.h"
#include "engine/base/AttributeValue.h"

namespace Engine {
namespace {

struct Definition {
  std::vector<std::string_view> words;  // that stand for what it is called with
  std::vector<ScriptStep> steps;
};

std::string Fill(std::string text, std::string_view word, std::string_view value) {
  const std::string mark = "{" + std::string(word) + "}";
  for (size_t at = 0; (at = text.find(mark, at)) != std::string::npos; at += value.size())
    text.replace(at, mark.size(), value);
  return text;
}

}  // namespace

std::vector<ScriptStep> ReadScriptSteps(std::string_view script) {
  std::map<std::string_view, Definition> definitions;
  std::vector<ScriptStep> played;
  std::vector<ScriptStep>* target = &played;
  for (int32_t line = 1; !script.empty(); ++line) {
    const std::string_view text = Trim(TakePart(script, '\n'));
    if (text.empty() || text.starts_with('#')) continue;
    std::string_view arguments = text;
    const std::string_view name = TakePart(arguments, ' ');
    if (name == "define") {
      Definition& definition = definitions[TakePart(arguments, ' ')] = {};
      while (!arguments.empty()) definition.words.push_back(TakePart(arguments, ' '));
      target = &definition.steps;
    } else if (name == "end") {
      target = &played;
    } else if (const auto own = definitions.find(name); own != definitions.end()) {
      for (ScriptStep step : std::vector(own->second.steps)) {
        std::string_view rest = arguments;
        for (const std::string_view word : own->second.words)
          step.text = Fill(std::move(step.text), word, TakePart(rest, ' '));
        target->push_back(std::move(step));
      }
    } else {
      target->push_back({line, std::string(text)});
    }
  }
  return played;
}

std::vector<std::string_view> Words(std::string_view text) {
  std::vector<std::string_view> words;
  for (text = Trim(text); !text.empty(); text = Trim(text)) words.push_back(TakePart(text, ' '));
  return words;
}

double Number(std::string_view word) {
  double number = 0;
  if (!ReadAttribute(word, number)) throw StepFailed("\"" + std::string(word) + "\" is no number");
  return number;
}

}  // namespace Engine

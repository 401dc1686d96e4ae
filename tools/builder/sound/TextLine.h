#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Builder {

// One line of a text that people write, cut into words at the blanks. Asking for a word that is not there or
// not what it should be throws a BuildError that names file and line.
class TextLine {
 public:
  // The lines of a file that say something: no empty ones, no remarks (#).
  static std::vector<TextLine> Read(const std::string& file, std::string_view text);

  size_t Count() const { return words.size(); }
  const std::string& Word(size_t index) const;
  double Number(size_t index) const;
  double PositiveNumber(size_t index) const;
  int WholeNumber(size_t index, int lowest, int highest) const;

  [[noreturn]] void Fail(const std::string& reason) const;

 private:
  std::string place;
  std::vector<std::string> words;
};

}  // namespace Builder

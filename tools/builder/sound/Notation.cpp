/*
 * Reads the notation that effects and music share and turns it into notes. Orchestra keeps the
 * declared voices and drums, NoteWriter appends the notes of one word after another to a part, and
 * Perform finally shapes a finished part for playing. NoteWriter remembers which notes sounded
 * last, so words must be written in their order.
 */
#include "builder/sound/Notation.h"

#include <algorithm>
#include <array>
#include <sstream>
#include <utility>

namespace Builder {
namespace {

constexpr double rollStep = 0.01;      // seconds between the notes of a chord
constexpr double repeatPause = 0.005;  // seconds of silence before a sounding key is struck again

std::vector<std::string> Split(const std::string& word, char separator) {
  std::vector<std::string> pieces;
  std::istringstream input(word);
  for (std::string piece; std::getline(input, piece, separator);) pieces.push_back(piece);
  // getline drops an empty last piece. With it, "c4+" yields an empty second name, which KeyOf
  // refuses.
  if (word.ends_with(separator)) pieces.emplace_back();
  return pieces;
}

// "c4" is 60. -1: not the name of a key.
int KeyOf(std::string_view name) {
  // The place of a letter is its distance from c in semitones, with blanks for the black keys: d
  // is 2, e 4, f 5.
  constexpr std::string_view letters = "c d ef g a b";
  const size_t step = name.empty() ? std::string_view::npos : letters.find(name[0]);
  if (step == std::string_view::npos) return -1;
  name.remove_prefix(1);
  int key = static_cast<int>(step);
  if (name.starts_with('#')) ++key;
  // The letter is already gone, so this "b" is a flat: "bb3" is 11 - 1 + 12 * 4 = 58.
  if (name.starts_with('b')) --key;
  if (name.starts_with('#') || name.starts_with('b')) name.remove_prefix(1);
  if (name.size() != 1 || name[0] < '0' || name[0] > '9') return -1;
  key += 12 * (name[0] - '0' + 1);
  // "g9" is 127, the highest key; "g#9" would be 128 and is refused.
  return key <= 127 ? key : -1;
}

}  // namespace

bool Orchestra::Read(const TextLine& line) {
  if (line.Word(0) == "hit") {
    if (!drums.emplace(line.Word(1), line.WholeNumber(2, 0, 127)).second) {
      line.Fail("the letter " + line.Word(1) + " is taken");
    }
    return true;
  }
  // False leaves the line to the caller, who then tries its own kinds.
  if (line.Word(0) != "voice") return false;

  Voice voice{.name = line.Word(1)};
  if (line.Word(2) == "kit40") {
    voice.isKit = true;
    voice.program = 40;
  } else {
    voice.program = line.WholeNumber(2, 0, 127);
  }
  voice.volume = line.WholeNumber(3, 0, 127);
  voice.pan = line.WholeNumber(4, 0, 127);
  voice.room = line.WholeNumber(5, 0, 127);
  voice.hold = line.PositiveNumber(6) / 100;
  // A kit has no range, since its words are letters declared by "hit" lines.
  if (!voice.isKit) {
    voice.lowest = KeyOf(line.Word(7));
    voice.highest = KeyOf(line.Word(8));
    if (voice.lowest < 0 || voice.highest < voice.lowest) line.Fail("lowest and highest must be notes");
  }
  if (!voices.emplace(voice.name, voice).second) line.Fail("there is another voice " + voice.name);
  return true;
}

const Voice* Orchestra::Find(const std::string& name) const {
  const auto found = voices.find(name);
  return found == voices.end() ? nullptr : &found->second;
}

void NoteWriter::Write(const TextLine& line, const std::string& word, double start, double length) {
  const std::vector<std::string> sharers = Split(word, ',');
  // "c4,e4" in one second gives each half a second.
  const double share = length / static_cast<double>(sharers.size());
  for (size_t i = 0; i < sharers.size(); ++i) {
    WriteChord(line, sharers[i], start + share * static_cast<double>(i), share);
  }
}

void NoteWriter::WriteChord(const TextLine& line, const std::string& word, double start, double length) {
  if (word == "-") {
    // After a rest, too, the range is empty, so "-" cannot prolong a rest.
    if (firstSounding == afterSounding) line.Fail("\"-\" has no note before it that could go on");
    for (size_t i = firstSounding; i < afterSounding; ++i) part.notes[i].end = start + length;
    return;
  }
  // Indices rather than pointers, as the vector may move its notes when it grows.
  firstSounding = part.notes.size();
  if (word != ".") {
    for (std::string name : Split(word, '+')) {
      int stress = 0;
      if (name.ends_with('!')) stress = 14;
      if (name.ends_with('?')) stress = -18;
      if (stress != 0) name.pop_back();
      part.notes.push_back({start, start + length, Key(line, name), velocity + stress});
    }
    const auto chord = part.notes.begin() + static_cast<ptrdiff_t>(firstSounding);
    // Sorts this chord alone, from low to high, so that chordPlace counts upwards from its lowest
    // key.
    std::sort(chord, part.notes.end(), [](const Note& a, const Note& b) { return a.key < b.key; });
    for (auto note = chord; note != part.notes.end(); ++note)
      note->chordPlace = static_cast<int>(note - chord);
  }
  afterSounding = part.notes.size();
}

int NoteWriter::Key(const TextLine& line, const std::string& name) const {
  if (part.voice.isKit) {
    const auto drum = orchestra.Drums().find(name);
    if (drum == orchestra.Drums().end()) line.Fail("\"" + name + "\" is not the letter of a drum");
    return drum->second;
  }
  const int key = KeyOf(name);
  if (key < 0) line.Fail("\"" + name + "\" is not a note");
  // The lifted key has to be in the range, not the written one.
  if (key + lift < part.voice.lowest || key + lift > part.voice.highest) {
    line.Fail("\"" + name + "\" is outside the range of " + part.voice.name +
              (lift ? ", lifted by " + std::to_string(lift) : ""));
  }
  return key + lift;
}

void Perform(Part& part) {
  for (Note& note : part.notes) {
    // Comes before the roll, so that hold applies to the written length. The roll then delays just
    // the start: the third note of a chord begins 0.02 seconds later, but its end is not moved.
    note.end = note.start + (note.end - note.start) * part.voice.hold;
    if (!part.voice.isKit) note.start += rollStep * note.chordPlace;
    note.velocity = std::clamp(note.velocity, 1, 127);
  }
  // The roll has moved starts, and the loop below needs them in order.
  std::stable_sort(part.notes.begin(), part.notes.end(),
                   [](const Note& a, const Note& b) { return a.start < b.start; });
  std::array<Note*, 128> last{};
  for (Note& note : part.notes) {
    Note* before = std::exchange(last[static_cast<size_t>(note.key)], &note);
    // Cuts a note that still sounds when its key is struck again. If both start together, the
    // earlier one now ends before its start and is removed below, so one of them remains.
    if (before && before->end > note.start) before->end = note.start - repeatPause;
  }
  std::erase_if(part.notes, [](const Note& note) { return note.end <= note.start; });
}

}  // namespace Builder

#pragma once

#include <map>
#include <string>
#include <vector>

#include "builder/sound/TextLine.h"

namespace Builder {

// One instrument: a MIDI channel with its settings.
struct Voice {
  std::string name;
  bool isKit = false;  // drums: program is that of the drum channel
  int program = 0, volume = 0, pan = 0, room = 0;
  double hold = 1;  // share of a note's length that sounds
  int lowest = 0, highest = 127;
};

struct Note {
  double start = 0, end = 0;
  int key = 0;
  int velocity = 0;
  int chordPlace = 0;  // 0 for the lowest note of a chord
};

// What one voice plays.
struct Part {
  Voice voice;
  std::vector<Note> notes;
};

// The instruments and drum letters of a text, told by its "voice" and "hit" lines.
class Orchestra {
 public:
  // Takes a line of these two kinds; false: it is another one.
  bool Read(const TextLine& line);

  const Voice* Find(const std::string& name) const;
  const std::map<std::string, int>& Drums() const { return drums; }

 private:
  std::map<std::string, Voice> voices;
  std::map<std::string, int> drums;
};

// Writes the notes that a row of words stands for, in the order in which they are given.
class NoteWriter {
 public:
  // The orchestra and the part must outlive the writer. Lift: semitones added to every key.
  NoteWriter(const Orchestra& orchestra, Part& part, int velocity, int lift = 0)
      : orchestra(orchestra), part(part), velocity(velocity), lift(lift) {}

  // Start and length in any unit of time: the notes carry the same. The line is blamed for errors.
  void Write(const TextLine& line, const std::string& word, double start, double length);

 private:
  void WriteChord(const TextLine& line, const std::string& word, double start, double length);
  int Key(const TextLine& line, const std::string& name) const;

  const Orchestra& orchestra;
  Part& part;
  const int velocity, lift;
  size_t firstSounding = 0, afterSounding = 0;  // the notes that "-" makes longer
};

// Turns written notes (in seconds) into played ones: held for their share, chords rolled, a key let go before
// it is struck again.
void Perform(Part& part);

}  // namespace Builder

/*
 * Turns the text of a piece into parts with notes in seconds. Read collects voices, settings and
 * phrases, and each "play" line writes its phrases, bar by bar, behind what was played before.
 * Until Finish, times are counted in quarters; there the notes are accented, turned into seconds
 * and performed.
 */
#include "builder/sound/MusicText.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

namespace Builder {
namespace {

constexpr int quartersPerBar = 4;

// Bars are kept as text and read anew whenever they are played, since voice and lift may differ
// each time.
struct Phrase {
  int velocity = 0;
  std::vector<TextLine> bars;
};

// Reads a piece line by line; notes are written in quarters and turned into seconds at the end.
class MusicReader {
 public:
  void Read(const TextLine& line);
  Music Finish();

 private:
  void StartPhrase(const TextLine& line);
  void Play(const TextLine& line);
  void PlayPhrase(const TextLine& line, const std::string& role, int bars);
  Part& PartOf(const Voice& voice);
  void Accent(std::vector<Note>& notes) const;
  double Seconds(double quarters) const;

  Orchestra orchestra;
  std::map<std::string, Phrase> phrases;
  // Points into the map, whose entries stay where they are when others are added.
  Phrase* openPhrase = nullptr;  // takes the lines that are bars
  double tempo = 100;
  double swing = 0.5;
  // Bars played so far, which is where the next "play" line begins.
  int barCount = 0;
  Music music;
};

void MusicReader::Read(const TextLine& line) {
  const std::string& kind = line.Word(0);
  // Any line closes the phrase; a bar opens it again below. A "tempo" line between two bars thus
  // ends the phrase.
  Phrase* const phrase = std::exchange(openPhrase, nullptr);
  if (orchestra.Read(line)) return;
  if (kind == "tempo") {
    // The last tempo holds for the whole piece, because seconds are computed in Finish. The same
    // goes for swing.
    tempo = line.PositiveNumber(1);
  } else if (kind == "swing") {
    swing = line.WholeNumber(1, 1, 99) / 100.0;
  } else if (kind == "peak") {
    music.peak = line.Number(1);
  } else if (kind == "phrase") {
    StartPhrase(line);
  } else if (kind == "play") {
    Play(line);
  } else if (phrase) {
    phrase->bars.push_back(line);
    openPhrase = phrase;
  } else {
    line.Fail("\"" + kind + "\" is no kind of line, and no phrase is open here");
  }
}

void MusicReader::StartPhrase(const TextLine& line) {
  const auto [entry, isNew] = phrases.try_emplace(line.Word(1));
  if (!isNew) line.Fail("there is another phrase " + line.Word(1));
  openPhrase = &entry->second;
  openPhrase->velocity = line.WholeNumber(2, 1, 127);
}

void MusicReader::Play(const TextLine& line) {
  const int bars = line.WholeNumber(1, 1, 1000);
  for (size_t i = 2; i < line.Count(); ++i) PlayPhrase(line, line.Word(i), bars);
  // Raised after all roles, so that they sound together. A line without roles leaves silent bars.
  barCount += bars;
}

// A role is "voice=phrase" or "voice=phrase+12".
void MusicReader::PlayPhrase(const TextLine& line, const std::string& role, int bars) {
  const size_t equals = role.find('='), plus = role.find('+');
  const std::string voiceName = role.substr(0, equals);
  const Voice* voice = orchestra.Find(voiceName);
  if (equals == std::string::npos) line.Fail("\"" + role + "\" is not like voice=phrase");
  if (!voice) line.Fail("there is no voice " + voiceName);
  // In "bass=low+12" the signs are at 4 and 8, which leaves "low". Without a plus the count is
  // huge and substr stops at the end.
  const std::string phraseName = role.substr(equals + 1, plus - equals - 1);
  const auto found = phrases.find(phraseName);
  if (found == phrases.end()) line.Fail("there is no phrase " + phraseName);
  const Phrase& phrase = found->second;
  if (phrase.bars.empty()) line.Fail("the phrase " + phraseName + " has no bars");
  // Reads "+12" with its sign. As 0 also means that no number was found, "+0" is refused too.
  const int lift = plus == std::string::npos ? 0 : std::atoi(role.c_str() + plus);
  if (lift == 0 && plus != std::string::npos) line.Fail("\"" + role + "\" needs a number after the plus");

  // One writer serves the whole role, so a "-" at the start of a bar can prolong a note of the bar
  // before.
  NoteWriter writer(orchestra, PartOf(*voice), phrase.velocity, lift);
  for (int i = 0; i < bars; ++i) {
    const TextLine& bar = phrase.bars[static_cast<size_t>(i) % phrase.bars.size()];
    const double barStart = (barCount + i) * quartersPerBar;
    // All words of a bar are equally long: with 8 of them each lasts half a quarter.
    const double share = static_cast<double>(quartersPerBar) / static_cast<double>(bar.Count());
    for (size_t k = 0; k < bar.Count(); ++k) {
      writer.Write(bar, bar.Word(k), barStart + share * static_cast<double>(k), share);
    }
  }
}

Part& MusicReader::PartOf(const Voice& voice) {
  const auto found = std::find_if(music.parts.begin(), music.parts.end(),
                                  [&](const Part& part) { return part.voice.name == voice.name; });
  return found != music.parts.end() ? *found : music.parts.emplace_back(Part{voice, {}});
}

// The first beat is a little louder, what falls between the beats softer, and no two notes are quite equal.
void MusicReader::Accent(std::vector<Note>& notes) const {
  // Sorted by time and key, so that the numbering below does not depend on the order in which
  // phrases were played.
  std::stable_sort(notes.begin(), notes.end(), [](const Note& a, const Note& b) {
    return a.start != b.start ? a.start < b.start : a.key < b.key;
  });
  int number = 0;
  for (Note& note : notes) {
    if (std::fmod(note.start, quartersPerBar) == 0) note.velocity += 4;
    if (std::fmod(note.start, 1) != 0) note.velocity -= 6;
    // Goes through -3, 0, 3, -1, 2, -2, 1 and starts over, which adds up to 0. Perform later
    // brings the velocity back into its range.
    note.velocity += 3 * number++ % 7 - 3;
  }
}

// With swing the middle of each quarter comes late; all between is stretched evenly.
double MusicReader::Seconds(double quarters) const {
  const double whole = std::floor(quarters), rest = quarters - whole;
  // With a swing of 0.6 the half moves to 0.6 and three quarters to 0.8. At tempo 100, 2.5
  // quarters become 2.6 * 0.6 = 1.56 seconds.
  const double swung = rest < 0.5 ? rest * 2 * swing : swing + (rest - 0.5) * 2 * (1 - swing);
  return (whole + swung) * 60 / tempo;
}

Music MusicReader::Finish() {
  for (Part& part : music.parts) {
    // Needs quarters to find the beats, so it comes before the conversion; Perform works in
    // seconds and comes after.
    Accent(part.notes);
    for (Note& note : part.notes) {
      note.start = Seconds(note.start);
      note.end = Seconds(note.end);
    }
    Perform(part);
  }
  music.seconds = Seconds(barCount * quartersPerBar);
  // A member is not moved by itself on return. The reader has given its music away afterwards.
  return std::move(music);
}

}  // namespace

Music ReadMusic(const std::string& file, std::string_view text) {
  MusicReader reader;
  for (const TextLine& line : TextLine::Read(file, text)) reader.Read(line);
  return reader.Finish();
}

}  // namespace Builder

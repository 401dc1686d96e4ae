/*
 * Makes the rigs, skins and atlases of all figures. RigWriter turns the poses of a clip into one
 * track of keys for each bone and member. SkinWriter writes a skin at once but only collects its
 * drawings, so WriteSprites must follow the last Write to the same atlas. People supplies the rigs
 * and parts of persons, while animals and wind come from XML and show a single icon with its
 * shadow.
 */
#include "builder/pictures/Figures.h"

#include <algorithm>
#include <map>
#include <sstream>

#include "builder/pictures/Atlas.h"
#include "builder/pictures/People.h"
#include "builder/pictures/Xml.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;
using pugi::xml_attribute, pugi::xml_node;

namespace {

constexpr double unit = 100;          // of the drawings
constexpr double longestTurn = 0.3;   // seconds from one pose to the next; before that a pose is held
constexpr double mirrorTurn = 0.001;  // in between, what is mirrored would be a line

// The values of one member through a clip.
class Track {
 public:
  // The value when no pose sets the member. TracksOf fills it in before the first key is added.
  std::string rest;

  void Add(double time, const std::string& value) {
    // Between two equal values a third says nothing.
    const size_t count = keys.size();
    // Drops the middle one of three equal keys: 5 at 0, 0.2 and 0.5 seconds leaves the keys at 0
    // and 0.5. Two must stay, since a value runs evenly from key to key and would otherwise drift
    // during the hold.
    if (count > 1 && keys[count - 1].second == value && keys[count - 2].second == value) keys.pop_back();
    keys.emplace_back(time, value);
  }

  // A track that keeps to its rest is left out of the file, as a member without a track rests
  // anyway.
  bool Moves() const {
    return std::any_of(keys.begin(), keys.end(), [&](const auto& key) { return key.second != rest; });
  }

  std::string Keys() const {
    std::string text;
    for (const auto& [time, value] : keys) {
      text += (text.empty() ? "" : "; ") + Format("{0}", float(time)) + (value.empty() ? "" : " " + value);
    }
    return text;
  }

 private:
  std::vector<std::pair<double, std::string>> keys;
};

// Writes one rig. `bones` keeps the order of the file, on which SetBone relies when a pose gives
// several values at once.
class RigWriter {
 public:
  explicit RigWriter(const xml_node& rig) : rig(rig) {
    for (const xml_node bone : rig.children("Bone")) bones.push_back(bone.attribute("name").value());
  }

  std::string Write() {
    std::string xml = Format("<Rig rate=\"{0}\">\n", rig.attribute("rate").value());
    for (const xml_node bone : rig.children("Bone")) {
      double x = 0, y = 0;
      // Drawings count y downwards and the rig upwards: "5 -45" becomes "0.05 0.45". Subtracting
      // from 0 rather than negating keeps a zero from turning into "-0". Without `at` both stay 0.
      std::istringstream(bone.attribute("at").value()) >> x >> y;
      xml += Format("  <Bone name=\"{0}\" parent=\"{1}\" at=\"{2} {3}\"/>\n", bone.attribute("name").value(),
                    bone.attribute("parent").value(), float(x / unit), float((0 - y) / unit));
    }
    for (const xml_node clip : rig.children("Clip")) xml += WriteClip(clip);
    return xml + "</Rig>\n";
  }

 private:
  using Values = std::map<std::pair<std::string, std::string>, std::string>;  // by bone and member

  // What a pose sets.
  Values Pose(const std::string& name) {
    const xml_node pose = rig.find_child_by_attribute("Pose", "name", name.c_str());
    if (!pose) throw BuildError("there is no pose " + name);
    Values values;
    // Apart from the special names below, an attribute is named after a bone. They are taken in
    // the order of the file, and a later one replaces what an earlier one set for the same member.
    for (const xml_attribute& attribute : pose.attributes()) {
      const std::string bone = attribute.name();
      if (bone == "name") continue;
      if (bone == "stretch") {
        values[{"root", "scale"}] = attribute.value();
        continue;
      }
      if (bone == "mirror") {
        // Here the value is the bone's name, not the attribute's.
        values[{attribute.value(), "scale"}] = "-1 1";
        continue;
      }
      if (bone == "rise") {
        // Already counted upwards, unlike the joints, so 20 becomes "0 0.2".
        values[{"root", "at"}] = Format("0 {0}", float(attribute.as_double() / unit));
        continue;
      }
      SetBone(bone, Words(attribute.value()), "pose " + name, values);
    }
    return values;
  }

  // Another picture of a bone, or how far it is turned, and those behind it in the rig.
  void SetBone(const std::string& bone, const std::vector<std::string>& words, const std::string& place,
               Values& values) const {
    const auto found = std::find(bones.begin(), bones.end(), bone);
    if (found == bones.end()) throw BuildError(Format("{0}: no bone {1}", place, bone));
    // As many values as there are bones from this one to the end of the rig. With bones a, b and
    // c, b="30 -10" turns b by -30 and c by 10, and a third value is an error.
    const auto most = static_cast<size_t>(bones.end() - found);
    if (words.empty() || words.size() > most)
      throw BuildError(
          Format("{0}: {1} must have 1 to {2} values, not {3}", place, bone, most, words.size()));
    // A letter in front means the name of a picture, anything else must be numbers.
    if (isalpha(words[0][0])) {
      values[{bone, "picture"}] = words[0];
      return;
    }
    for (size_t i = 0; i < words.size(); ++i) {
      const auto turn = static_cast<float>(NumberIn(words[i], place));
      values[{*(found + i), "turn"}] = Format("{0}", 0 - turn);  // ours count clockwise
    }
  }

  // Moves compares texts, so a value counts as rest only if it is spelled like this: a stretch of
  // "1.0 1.0" would be written as a movement.
  static std::string Rest(const std::string& member) {
    if (member == "turn") return "0";
    if (member == "at") return "0 0";
    return member == "scale" ? "1 1" : "";
  }

  using Tracks = std::map<std::pair<std::string, std::string>, Track>;

  // One for each member that any of the poses sets.
  Tracks TracksOf(const std::vector<std::string>& poses) {
    // All poses are gone through before any key is added, so a member set by just one of them
    // still gets a key from every other.
    Tracks tracks;
    for (const std::string& pose : poses) {
      for (const auto& [member, value] : Pose(pose)) tracks[member].rest = Rest(member.second);
    }
    return tracks;
  }

  // From `time` on for so many seconds, at whose end all turns to what comes next.
  static void Hold(Tracks& tracks, Values pose, double time, double length) {
    for (auto& [member, track] : tracks) {
      const std::string& value = pose.contains(member) ? pose[member] : track.rest;
      track.Add(time, value);
      // A pose of 0.5 seconds from 1 on gets keys at 1 and 1.2, then runs to the next value until
      // 1.5. One of 0.3 or less gets just the first key and is in motion throughout. A mirrored
      // bone holds until 1.499 and flips almost at once, while the root's scale changes smoothly.
      // Pictures need no second key, as they don't blend.
      const double turn = member.second == "scale" && member.first != "root" ? mirrorTurn : longestTurn;
      if (member.second != "picture" && length > turn) track.Add(time + length - turn, value);
    }
  }

  static std::string WriteCue(const xml_node& cue, double end) {
    // A cue without a time comes at the end of the clip. Its other attributes are passed on as
    // they are.
    std::string xml = Format("    <Cue at=\"{0}\"", cue.attribute("at").as_float(float(end)));
    for (const xml_attribute& attribute : cue.attributes()) {
      if (attribute.name() != std::string_view("at"))
        xml += Format(" {0}=\"{1}\"", attribute.name(), attribute.value());
    }
    return xml + "/>\n";
  }

  std::string WriteClip(const xml_node& clip) {
    const std::vector<std::string> poses = Words(clip.attribute("poses").value());
    const std::vector<std::string> times = Words(clip.attribute("times").value());
    const std::string place = Format("clip {0}", clip.attribute("name").value());
    if (poses.empty() || times.empty()) throw BuildError(place + " needs poses and times");
    Tracks tracks = TracksOf(poses);
    const std::string next = clip.attribute("next").value();
    double time = 0;
    for (size_t i = 0; i < poses.size(); ++i) {
      // Times are milliseconds, and the last one serves for all further poses: "100 200" with four
      // poses gives 0.1, 0.2, 0.2 and 0.2, a clip of 0.7 seconds.
      const double length = NumberIn(times[std::min(i, times.size() - 1)], place) / 1000;
      Hold(tracks, Pose(poses[i]), time, length);
      time += length;
    }
    // A clip that begins anew comes back to its first pose; another one holds its last.
    auto final = Pose(next.empty() ? poses.front() : poses.back());
    const std::string end = next.empty() ? "loop=\"true\"" : Format("next=\"{0}\"", next);
    std::string xml = Format("  <Clip name=\"{0}\" length=\"{1}\" {2}>\n", clip.attribute("name").value(),
                             float(time), end);
    for (auto& [member, track] : tracks) {
      // The closing key is what the last pose runs towards. Pictures have none, since they would
      // change just as the clip ends.
      if (member.second != "picture") track.Add(time, final.contains(member) ? final[member] : track.rest);
      if (!track.Moves()) continue;
      xml += Format("    <Track bone=\"{0}\" member=\"{1}\" keys=\"{2}\"/>\n", member.first, member.second,
                    track.Keys());
    }
    for (const xml_node cue : clip.children("Cue")) xml += WriteCue(cue, time);
    return xml + "  </Clip>\n";
  }

  const xml_node rig;
  std::vector<std::string> bones;
};

// Skins, and the atlas that they show. Many people share a sleeve or a shoe: each drawing gets one
// sprite, named by the bone that showed it first and a number.
class SkinWriter {
 public:
  SkinWriter(Job& job, std::string atlas) : job(job), atlas(std::move(atlas)) {}

  void Write(const std::string& name, const std::string& rig, double scale,
             const std::vector<BodyPart>& parts, double detail = 1) {
    std::string skin =
        Format("<Skin rig=\"Model/figure/{0}\" atlas=\"{1}\" scale=\"{2}\">\n", rig, atlas, scale);
    for (const BodyPart& part : parts) {
      skin += Format("  <Part bone=\"{0}\"", part.bone);
      if (!part.picture.empty()) skin += Format(" picture=\"{0}\"", part.picture);
      skin += Format(" sprite=\"{0}\"/>\n", SpriteOf(part, detail));
    }
    job.Write("Model/figure/" + name + ".skin", skin + "</Skin>\n");
  }

  void WriteSprites() { WriteAtlas(job, atlas, pictures); }

 private:
  std::string SpriteOf(const BodyPart& part, double detail) {
    // The box isn't part of the key because Fitted works it out anew from the shapes. The detail
    // is, as it changes the number of pixels.
    const auto [sprite, isNew] = spriteOf.try_emplace({part.drawing.shapes, detail});
    if (isNew) {
      // The new entry is already counted, so numbers begin at 1 and no two sprites of an atlas
      // share one, whatever their bones.
      sprite->second = Format("{0}-{1}", part.bone, spriteOf.size());
      Picture& picture = pictures.emplace_back();
      picture.names = {sprite->second};
      picture.drawing = part.drawing.Fitted();
      // The pivot stays at the drawing's origin, which is the joint; fitting changes the box but
      // doesn't move the shapes.
      picture.isPiece = true;
      picture.detail = detail;
    }
    return sprite->second;
  }

  Job& job;
  const std::string atlas;
  std::map<std::pair<std::string, double>, std::string> spriteOf;
  std::vector<Picture> pictures;
};

// An icon that stands on its lower middle, in its shadow.
std::vector<BodyPart> IconParts(Sheets& sheets, xml_node figure) {
  const Drawing icon = sheets.Find(figure.attribute("from").value());
  // Brings the height of the icon's box to the one asked for: 50 for a box of 200 gives 0.25.
  const double scale = figure.attribute("height").as_double() / icon.box.height;
  // The visible part may be smaller than the icon's box, and it is this part that must stand on
  // the ground and set the width of the shadow.
  const Box box = icon.Placed(scale, scale).Fitted().box;
  const Drawing shadow = sheets.Find("figure/parts#shadow");
  // The shadow is stretched in width alone. The icon moves so that its lower middle lies on the
  // origin: a visible box at 10, 5 of 40 x 60 moves by -30 and -65, and then reaches from -20 to
  // 20 and from -60 to 0.
  return {{"shadow", "", shadow.Placed(box.width / shadow.box.width, 1)},
          {"root", "", icon.Placed(scale, scale, -box.x - box.width / 2, -box.y - box.height)}};
}

void MakeFigures(Job& job) {
  Sheets sheets(job);
  SkinWriter skins(job, "Atlas/figures"), runners(job, "Atlas/runners");
  People people(job, sheets);
  for (const std::string rig : {"person", "runner"}) {
    job.Write("Model/figure/" + rig + ".rig", RigWriter(people.Rig(rig)).Write());
  }
  for (const std::string& person : people.Figures()) {
    const std::string rig = people.RigOf(person);
    // Runners have an atlas of their own, so a drawing they share with other people is packed in
    // both.
    SkinWriter& writer = rig == "runner" ? runners : skins;
    writer.Write(person, rig, people.Size(person), people.Parts(person), people.Detail(person));
  }
  for (const std::string name : {"animal", "wind"}) {
    pugi::xml_document document;
    LoadXml(job, document, "pictures/figure/" + name + ".xml");
    const xml_node rig = document.document_element();
    job.Write("Model/figure/" + name + ".rig", RigWriter(rig).Write());
    for (const xml_node figure : rig.children("Figure")) {
      // Scale 1, because IconParts has already brought the icon to its height.
      skins.Write(figure.attribute("name").value(), name, 1, IconParts(sheets, figure));
    }
  }
  skins.WriteSprites();
  runners.WriteSprites();
}

}  // namespace

void PlanFigures(Plan& plan) { plan.Add("figures", MakeFigures); }

}  // namespace Builder

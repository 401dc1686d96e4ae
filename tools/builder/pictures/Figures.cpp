#include "builder/pictures/Figures.h"

#include <algorithm>
#include <map>
#include <sstream>

#include "builder/pictures/Atlas.h"
#include "builder/pictures/People.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;
using pugi::xml_node;

namespace {

constexpr double unit = 100;         // of the drawings
constexpr double longestTurn = 0.3;  // seconds from one pose to the next; before that a pose is held

std::vector<std::string> Words(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

// The values of one member through a clip.
struct Track {
  std::string keys, rest;
  bool moves = false;

  void Add(double time, const std::string& value) {
    keys += (keys.empty() ? "" : "; ") + Format("{0}", float(time)) + (value.empty() ? "" : " " + value);
    moves = moves || value != rest;
  }
};

class RigWriter {
 public:
  explicit RigWriter(const xml_node& rig) : rig(rig) {
    for (const xml_node bone : rig.children("Bone")) bones.push_back(bone.attribute("name").value());
  }

  std::string Write() {
    std::string xml = Format("<Rig rate=\"{0}\">\n", rig.attribute("rate").value());
    for (const xml_node bone : rig.children("Bone")) {
      double x = 0, y = 0;
      std::istringstream(bone.attribute("at").value()) >> x >> y;
      xml += Format("  <Bone name=\"{0}\" parent=\"{1}\" at=\"{2} {3}\"/>\n", bone.attribute("name").value(),
                    bone.attribute("parent").value(), float(x / unit), float((0 - y) / unit));
    }
    for (const xml_node clip : rig.children("Clip")) {
      for (const std::string& name : Words(clip.attribute("name").value())) xml += WriteClip(clip, name);
    }
    return xml + "</Rig>\n";
  }

 private:
  // Value of each "bone member" that a pose sets.
  std::map<std::pair<std::string, std::string>, std::string> Pose(const std::string& name) {
    const xml_node pose = rig.find_child_by_attribute("Pose", "name", name.c_str());
    if (!pose) throw BuildError("person.xml has no pose " + name);
    std::map<std::pair<std::string, std::string>, std::string> values;
    for (const pugi::xml_attribute attribute : pose.attributes()) {
      const std::string bone = attribute.name();
      if (bone == "name") continue;
      if (bone == "rise") {
        values[{"root", "at"}] = Format("0 {0}", float(attribute.as_double() / unit));
        continue;
      }
      const auto found = std::find(bones.begin(), bones.end(), bone);
      if (found == bones.end()) throw BuildError(Format("pose {0}: no bone {1}", name, bone));
      const std::vector<std::string> words = Words(attribute.value());
      if (isalpha(words.at(0)[0])) {
        values[{bone, "picture"}] = words[0];
        continue;
      }
      for (size_t i = 0; i < words.size(); ++i) {
        values[{*(found + i), "turn"}] = Format("{0}", 0 - std::stof(words[i]));  // ours count clockwise
      }
    }
    return values;
  }

  std::string WriteClip(const xml_node& clip, const std::string& name) {
    const std::vector<std::string> poses = Words(clip.attribute("poses").value());
    const std::vector<std::string> times = Words(clip.attribute("times").value());
    std::map<std::pair<std::string, std::string>, Track> tracks;
    for (const std::string& pose : poses) {
      for (const auto& [member, value] : Pose(pose)) {
        tracks[member].rest = member.second == "turn" ? "0" : member.second == "at" ? "0 0" : "";
      }
    }
    double time = 0;
    for (size_t i = 0; i < poses.size(); ++i) {
      auto values = Pose(poses[i]);
      const double length = std::stod(times[std::min(i, times.size() - 1)]) / 1000;
      for (auto& [member, track] : tracks) {
        const std::string& value = values.contains(member) ? values[member] : track.rest;
        track.Add(time, value);
        if (member.second != "picture" && length > longestTurn) track.Add(time + length - longestTurn, value);
      }
      time += length;
    }
    auto first = Pose(poses[0]);
    std::string xml = Format("  <Clip name=\"{0}\" length=\"{1}\" loop=\"true\">\n", name, float(time));
    for (auto& [member, track] : tracks) {
      if (member.second != "picture") track.Add(time, first.contains(member) ? first[member] : track.rest);
      if (!track.moves) continue;
      xml += Format("    <Track bone=\"{0}\" member=\"{1}\" keys=\"{2}\"/>\n", member.first, member.second,
                    track.keys);
    }
    return xml + "  </Clip>\n";
  }

  const xml_node rig;
  std::vector<std::string> bones;
};

void MakeFigures(Job& job) {
  Sheets sheets(job);
  People people(job, sheets);
  job.Write("Model/figure/person.rig", RigWriter(people.Rig()).Write());

  // Many people share a sleeve or a shoe: each drawing gets one sprite, named by its first bone and a number.
  std::map<std::string, std::string> spriteOf;
  std::vector<Picture> pictures;
  for (const std::string& person : people.Figures()) {
    std::string skin = Format("<Skin rig=\"Model/figure/person\" atlas=\"Atlas/figures\" scale=\"{0}\">\n",
                              people.Size(person));
    for (const BodyPart& part : people.Parts(person)) {
      const auto [sprite, isNew] = spriteOf.emplace(part.drawing.shapes, "");
      if (isNew) {
        sprite->second = Format("{0}-{1}", part.bone, spriteOf.size());
        Picture& picture = pictures.emplace_back();
        picture.names = {sprite->second};
        picture.drawing = part.drawing;
        picture.isPiece = true;
      }
      skin += Format("  <Part bone=\"{0}\"", part.bone);
      if (!part.picture.empty()) skin += Format(" picture=\"{0}\"", part.picture);
      skin += Format(" sprite=\"{0}\"/>\n", sprite->second);
    }
    job.Write("Model/figure/" + person + ".skin", skin + "</Skin>\n");
  }
  WriteAtlas(job, "Atlas/figures", 4, pictures);
}

}  // namespace

void PlanFigures(Plan& plan) { plan.Add("figures", MakeFigures); }

}  // namespace Builder

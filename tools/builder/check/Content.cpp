/*
 * Gathers what the checks look at into one Content, from the source folder and from the package
 * built of it. Tables, texts, clips, dialogues and settings come from the folder, atlases and
 * scenes from the package. The order matters in two places: the package must be opened before its
 * files are listed, and scenes are picked by the names in tRoomList, so the tables must be read
 * before them.
 */
#include "builder/check/Content.h"

#include <filesystem>
#include <pugixml.hpp>

#include "builder/Source.h"
#include "builder/dialogues/Ways.h"
#include "engine/assets/Package.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Json.h"

namespace Builder {
namespace {

void FindTexts(const pugi::xml_node& node, const std::string& file, Content& content) {
  for (const pugi::xml_attribute& attribute : node.attributes()) {
    const std::string_view name = attribute.name();
    // Takes lang itself and names that end in a part of their own, such as title.lang, but not a
    // name like slang.
    if (name != "lang" && !name.ends_with(".lang")) continue;
    // Text that isn't a number reads as 0, so it is left out together with a real 0.
    if (const int64_t id = attribute.as_llong()) {
      content.textsOfTemplates.emplace_back(file + ", " + node.attribute("name").value(), id);
    }
  }
  for (const pugi::xml_node& child : node.children()) FindTexts(child, file, content);
}

void ReadAtlases(const std::filesystem::path& package, Content& content) {
  for (const std::string& file : Engine::Package::List("")) {
    if (!file.ends_with(".spriteatlas")) continue;
    pugi::xml_document document;
    document.load_file((package / file).c_str());
    // The key has neither folder nor extension, so atlases of the same name in different folders
    // share one set of pictures.
    std::set<std::string>& pictures = content.atlases[std::filesystem::path(file).stem()];
    for (const pugi::xml_node& sprite : document.first_child().children("Sprite")) {
      pictures.insert(sprite.attribute("name").value());
    }
  }
}

// A scene is known by its bare name, whatever folder it lies in.
void ReadScenes(Content& content) {
  for (const std::string& file : Engine::Package::List("")) {
    const std::string name = std::filesystem::path(file).stem();
    if (std::ranges::count(content.tables.tRoomList.items, name,
                           &Nuvor::Game::Tables::tRoomList::scene_name) == 0)
      continue;
    // Only the name was compared so far, so a file of another kind may get here; what doesn't load
    // as a template is left out.
    if (const auto scene = Engine::Assets::Load<Engine::Template>(file)) {
      content.scenes[name] = std::make_shared<Engine::Template>(*scene);
    }
  }
}

std::vector<int64_t> AnswersIn(std::string_view story) {
  std::vector<int64_t> answers;
  for (const DialogueRow& row : ReadRows(story)) {
    if (row.word != "choose") continue;
    for (const std::string& way : row.ways) {
      const std::vector<float> numbers = Engine::ReadNumbers(way);
      // The second number is the answer's event: a way with 3 and 120 gives 120. A way with fewer
      // than two numbers gives none.
      if (numbers.size() > 1) answers.push_back(static_cast<int64_t>(numbers[1]));
    }
  }
  return answers;
}

std::vector<int64_t> CompaniesIn(std::string_view chat) {
  std::vector<int64_t> companies;
  for (const DialogueRow& row : ReadRows(chat)) {
    if (row.word != "known") continue;
    for (const std::string& way : row.ways) companies.push_back(std::atoll(way.c_str()));
  }
  return companies;
}

void ReadClips(const Source& source, Content& content, Problems& problems) {
  for (const std::string& file : source.Files("templates", ".clips")) {
    // Each file has its own try, so that a broken one is reported and the others are still read.
    try {
      content.clips[file] = Engine::ClipSet::Parse(source.Read(file));
    } catch (const std::exception& error) {
      problems.Add(file, "{0}", error.what());
    }
  }
}

// When reading fails, the exception comes before the assignment, so the setting keeps the values
// it had and the problem names the file.
template <class T>
void ReadSetting(const Reader& read, const std::string& name, T& setting, Problems& problems) {
  const std::string file = "settings/" + name + ".json";
  try {
    setting = Engine::ReadJson<T>(read(file));
  } catch (const std::exception& error) {
    problems.Add(file, "{0}", error.what());
  }
}

}  // namespace

Content ReadContent(const std::filesystem::path& folder, const std::filesystem::path& package,
                    Problems& problems) {
  const Source source(folder);
  const Reader read = [&](const std::string& file) { return source.Read(file); };
  Content content;
  content.tables = ReadTables(read, problems);
  content.texts = ReadTexts(source.Files("texts", ".csv"), read, problems);
  for (const std::string below : {"templates", "scenes"}) {
    for (const std::string& file : source.Files(below, ".xml")) {
      pugi::xml_document document;
      if (document.load_file((folder / file).c_str())) FindTexts(document, file, content);
    }
  }
  ReadClips(source, content, problems);
  for (const std::string& file : source.Files("dialogues/TreeHole", ".txt"))
    content.stories[std::filesystem::path(file).stem()] = AnswersIn(source.Read(file));
  // Stories and chats share one map by bare file name, though their numbers mean different things.
  // A chat with the name of a story would replace its answers, so names must differ between the
  // two folders.
  for (const std::string& file : source.Files("dialogues/Phone", ".txt"))
    content.stories[std::filesystem::path(file).stem()] = CompaniesIn(source.Read(file));
  ReadSetting(read, "Debugsetting", content.debugSetting, problems);
  ReadSetting(read, "LoadingSetting", content.loadingSetting, problems);
  ReadSetting(read, "PackageSetting", content.packageSetting, problems);
  if (!Engine::Package::Open(package)) {
    problems.Add(package, "there is no package to check: run tools/content build first");
  }
  content.exists = &Engine::Package::Exists;
  ReadAtlases(package, content);
  ReadScenes(content);
  return content;
}

std::string PlaceOf(std::string_view table, uint32_t row, std::string_view column) {
  std::string place = "tables/" + std::string(table) + ".csv, row " + std::to_string(row);
  if (!column.empty()) place += ", " + std::string(column);
  return place;
}

std::string PlaceOf(Nuvor::Game::Setting setting, std::string_view column) {
  // The number behind a Setting is the id of its row in tGlobal, which FindRow relies on as well.
  return PlaceOf("tGlobal", static_cast<uint32_t>(setting), column);
}

}  // namespace Builder

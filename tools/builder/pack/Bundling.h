#pragma once

#include <map>
#include <set>
#include <string>

#include "assets/loader/BundleLists.h"

namespace Builder {

// Sorts the files of a package into bundles: one for each folder, and one for each atlas with its pictures,
// so that an update brings little that is old.
class Bundling {
 public:
  // Files by path.
  explicit Bundling(const std::map<std::string, std::string>& files);

  // What lies in each bundle, lists of all bundles included.
  const std::map<std::string, std::map<std::string, std::string>>& Bundles() const { return bundles; }

  // What lies openly: settings, and what the game shows before it can look into bundles.
  const std::set<std::string>& PlainFiles() const { return plain; }

 private:
  // Files that a template or a figure names.
  std::set<std::string> NamedIn(const std::string& path, std::string_view text) const;
  void AddPlain(const std::string& path);
  std::set<std::string> NeedsOf(const std::string& bundle) const;
  void AddConnectionSetting(const std::map<std::string, std::string>& files);
  void AddLooks();
  void AddLists();

  std::map<std::string, std::map<std::string, std::string>> bundles;
  std::map<std::string, std::string> paths;  // by the name under which the game finds a file
  std::set<std::string> plain;
};

}  // namespace Builder

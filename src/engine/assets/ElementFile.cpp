/*
 * Parses the file and gives each attribute of the root element, as text, to the member of that
 * name. Members without an attribute keep the value the record came with, and a file that can't be
 * parsed throws before the record is touched.
 */
#include "engine/assets/ElementFile.h"

#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/Log.h"

namespace Engine {

void ReadElement(const AssetFile& file, std::span<const Member> members, void* record) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_buffer(file.bytes.data(), file.bytes.size());
  if (!result) throw std::runtime_error(result.description());
  for (const pugi::xml_attribute& attribute : document.document_element().attributes()) {
    const Member* const member = FindMember(members, attribute.name());
    if (!member || !member->Read(record, attribute.value())) {
      Log::Warning("{0}: can't use {1}=\"{2}\"", file.path, attribute.name(), attribute.value());
    }
  }
}

}  // namespace Engine

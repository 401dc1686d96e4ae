/*
 * A skin is loaded in two steps: Read keeps only the names from the XML, and Finish turns them
 * into things to draw. Finish needs the rig at once, since its bones and pictures give the table
 * its size; the atlas may come later, and TakeSprites then fills the table.
 */
#include "engine/render/Skin.h"

#include <pugixml.hpp>
#include <stdexcept>

#include "engine/base/Log.h"

namespace Engine {

std::shared_ptr<Skin> AssetKind<Skin>::Read(const AssetFile& file) {
  pugi::xml_document document;
  const pugi::xml_parse_result result = document.load_string(file.bytes.c_str());
  if (!result) throw std::runtime_error(result.description());
  const pugi::xml_node root = document.document_element();
  auto skin = std::make_shared<Skin>();
  skin->rigPath = root.attribute("rig").value();
  skin->atlasPath = root.attribute("atlas").value();
  skin->scale = root.attribute("scale").as_float(1);
  for (const pugi::xml_node part : root.children("Part")) {
    skin->entries.push_back({part.attribute("bone").value(), part.attribute("picture").value(),
                             part.attribute("sprite").value()});
  }
  return skin;
}

void AssetKind<Skin>::Finish(Skin& skin) {
  skin.rig = Assets::Load<Rig>(skin.rigPath);
  if (!skin.rig) return;
  // Until the atlas is there, the table holds empty sprites. It must have its size before
  // TakeSprites writes to it.
  skin.parts.resize(skin.rig->Bones().size() * static_cast<size_t>(skin.rig->PictureCount()));
  Assets::LoadLater<Atlas>(skin.atlasPath,
                           [weak = skin.weak_from_this()](Outcome, const Asset<Atlas>& atlas) {
                             // The skin may be gone when the atlas arrives; the callback doesn't
                             // keep it alive.
                             const std::shared_ptr<Skin> present = weak.lock();
                             if (!present || !atlas) return;
                             present->atlas = atlas;
                             present->TakeSprites();
                           });
}

void Skin::TakeSprites() {
  for (const Entry& entry : entries) {
    const int bone = rig->BoneIndex(entry.bone), picture = rig->PictureIndex(entry.picture);
    const Sprite sprite = atlas->Find(entry.sprite);
    if (bone < 0 || !sprite) {
      Log::Warning("There is no bone {0} or no sprite {1} for it", entry.bone, entry.sprite);
    } else if (picture >= 0) {
      // With 3 pictures, picture 1 of bone 2 lies at 2 * 3 + 1 = 7. A picture that the rig doesn't
      // know is passed over silently, and of two entries for the same place the later one stays.
      parts[static_cast<size_t>(bone) * static_cast<size_t>(rig->PictureCount()) +
            static_cast<size_t>(picture)] = sprite;
    }
  }
}

}  // namespace Engine

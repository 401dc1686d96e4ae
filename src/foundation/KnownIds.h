#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace Nuvor::Game {

// A row or text that the code itself names. It says so when the program starts, and `tools/content check`
// proves that it is there. So it stands at the top of a source file, never inside an operation:
//
//   const TextId notAvailable{1645};
class KnownId {
 public:
  struct Row {
    std::string_view table;
    uint32_t id;
  };
  static const std::vector<Row>& All();

  operator uint32_t() const { return id; }

 protected:
  KnownId(std::string_view table, uint32_t id);

 private:
  uint32_t id;
};

struct TextId : KnownId {
  static constexpr std::string_view table = "text";
  explicit TextId(uint32_t id) : KnownId(table, id) {}
};
struct SoundId : KnownId {
  explicit SoundId(uint32_t id) : KnownId("tAudioRes", id) {}
};
struct EffectId : KnownId {
  explicit EffectId(uint32_t id) : KnownId("tEffectRes", id) {}
};
struct ItemId : KnownId {
  explicit ItemId(uint32_t id) : KnownId("tItem", id) {}
};
struct ShopItemId : KnownId {
  explicit ShopItemId(uint32_t id) : KnownId("tShopItem", id) {}
};
struct RoomId : KnownId {
  explicit RoomId(uint32_t id) : KnownId("tRoomType", id) {}
};
struct EmergencyId : KnownId {
  explicit EmergencyId(uint32_t id) : KnownId("tEmergency", id) {}
};
struct VisitorId : KnownId {
  explicit VisitorId(uint32_t id) : KnownId("tAD", id) {}
};
struct LookId : KnownId {
  explicit LookId(uint32_t id) : KnownId("tEmployeePrefab", id) {}
};
struct ActivityId : KnownId {
  explicit ActivityId(uint32_t id) : KnownId("tActivity", id) {}
};
struct LessonId : KnownId {
  explicit LessonId(uint32_t id) : KnownId("tGuideGroup", id) {}
};

}  // namespace Nuvor::Game

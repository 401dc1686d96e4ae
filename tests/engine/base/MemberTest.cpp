/*
 * Reads and writes the members of a class by name, as text or as typed values. Shape and Lamp list
 * their members in Fields, from which MembersOf makes the table that FindMember searches. A Member
 * belongs to the class and not to an object, so the object is passed to each call. Text that
 * doesn't fit must leave the object as it was.
 */
#include <gtest/gtest.h>

#include "engine/base/Member.h"

namespace Engine {
namespace {

enum class Side { Left, Right };
// Found through the type of its argument, whose value isn't used.
constexpr auto NamesOf(Side) { return Names<Side>({{"left", Side::Left}, {"right", Side::Right}}); }

class Shape {
 public:
  const Color& Tint() const { return tint; }
  // Counts its calls, so that a test can tell whether a change went through the setter.
  void SetTint(const Color& value) {
    tint = value;
    ++changes;
  }

  Vector2 size{1, 1};
  int changes = 0;

  static constexpr auto Fields() {
    // size is reached directly, while color goes through its getter and setter because tint is
    // private.
    return FieldList(Field{"size", 1, &Shape::size}, Property{"color", 2, &Shape::Tint, &Shape::SetTint});
  }

 private:
  Color tint;
};

class Lamp : public Shape {
 public:
  bool lit = false;
  int32_t watts = 40;
  float glow = 0;
  std::string label;
  Side side = Side::Left;
  std::vector<Vector3> path;
  std::vector<std::string> names;

  static constexpr auto Fields() {
    // The base's fields come first, and the numbers go on from 2 so that none occurs twice in
    // Lamp.
    return Shape::Fields() + FieldList(Field{"lit", 3, &Lamp::lit}, Field{"watts", 4, &Lamp::watts},
                                       Field{"glow", 5, &Lamp::glow}, Field{"label", 6, &Lamp::label},
                                       Field{"side", 7, &Lamp::side}, Field{"path", 8, &Lamp::path},
                                       Field{"names", 9, &Lamp::names});
  }
};

TEST(Member, ReadsAndWritesAttributeText) {
  const struct {
    const char *name, *text, *written;  // written: null when the text must be refused
  } cases[] = {
      {"size", " 2.50  -3 ", "2.5 -3"},
      {"size", "2", nullptr},
      {"size", "1 2 3", nullptr},
      {"color", "#FF000080", "#ff000080"},
      {"color", "#00ff00", "#00ff00"},
      {"color", "red", nullptr},
      {"color", "#12345g", nullptr},
      {"lit", "true", "true"},
      {"lit", "1", nullptr},
      {"watts", "60", "60"},
      {"watts", "60.5", nullptr},
      {"watts", "99999999999", nullptr},
      {"glow", "0.1", "0.1"},
      {"glow", "", nullptr},
      {"label", " as it stands; ", " as it stands; "},
      {"side", "right", "right"},
      {"side", "middle", nullptr},
      {"path", "-14 -3 0; -6 -3 0.5;", "-14 -3 0;-6 -3 0.5"},
      {"path", "1 2 3; 4 5", nullptr},
      {"path", "", ""},
      {"names", "a b; c", "a b;c"},
  };
  for (const auto& [name, text, written] : cases) {
    SCOPED_TRACE(std::string(name) + "=" + text);
    Lamp lamp;
    const Member* member = FindMember(MembersOf<Lamp>(), name);
    ASSERT_TRUE(member);
    const std::string before = member->Write(&lamp);
    // Refused text gives false, and the value still reads as before.
    EXPECT_EQ(member->Read(&lamp, text), written != nullptr);
    EXPECT_EQ(member->Write(&lamp), written ? written : before);
  }
}

TEST(Member, SetsTypedValuesThroughTheSetter) {
  Lamp lamp;
  const Member* color = FindMember(MembersOf<Lamp>(), "color");
  // Holds asks for the exact type, so a Vector4 won't do for a Color.
  ASSERT_TRUE(color && color->Holds<Color>() && !color->Holds<Vector4>());
  color->Set(&lamp, Color{0, 0.5f, 1, 1});
  EXPECT_EQ(lamp.Tint(), (Color{0, 0.5f, 1, 1}));
  EXPECT_EQ(color->Get<Color>(&lamp), lamp.Tint());
  EXPECT_FALSE(color->Read(&lamp, "nonsense"));
  // One change, from Set: the nonsense never got as far as the setter.
  EXPECT_EQ(lamp.changes, 1);
}

}  // namespace
}  // namespace Engine

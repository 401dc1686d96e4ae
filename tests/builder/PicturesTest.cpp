/*
 * Builds a tiny atlas from an SVG sheet and a list of pictures, then reads the finished file back
 * to check names, sizes, pivots, solid boxes and single pixels. The fixture does this anew for
 * each test: its constructor writes the content and runs the build, Sprite reads attributes from
 * the XML at the head of the atlas, and Pixel unpacks the data behind it.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "builder/pictures/Pictures.h"
#include "builder/pictures/SolidPart.h"
#include "engine/render/PackedPicture.h"
#include "engine/storage/Files.h"

namespace Builder {
namespace {

namespace fs = std::filesystem;

// The origin of the box becomes its pivot: it spans x -20 to 20 and y -60 to 0, so the origin is
// the middle of its foot.
constexpr const char* sheet = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><defs>
  <g id="box"><path d="M-20-60H20V0H-20z" fill="#ff0000"/></g>
  <g id="wall"><path d="M0 0H40V40H0z" fill="#00ff00"/></g>
</defs></svg>)";

// The looks of the group apply to its box: body on the picture names the colour to replace, body
// on a look the new one. A look may give several names, so blue-box and 7_2 are one drawing.
constexpr const char* list = R"(<Atlas path="Atlas/test">
  <Picture from="sheet#wall" edge="cut"/>
  <Group>
    <Look as="{name}"/>
    <Look as="blue-{name} {kind}_{1,2}" body="#0000ff"/>
    <Picture from="sheet#box" kind="7" body="#ff0000"/>
  </Group>
</Atlas>)";

class PicturesTest : public testing::Test {
 protected:
  PicturesTest() {
    fs::remove_all(root);
    fs::create_directories(root / "content/pictures");
    std::ofstream(root / "content/pictures/sheet.svg") << sheet;
    std::ofstream(root / "content/pictures/test.xml") << list;
    EXPECT_EQ(Build("package").failed, 0);
    atlas.load_file((root / "package/Atlas/test.spriteatlas").c_str());
  }
  ~PicturesTest() override { fs::remove_all(root); }

  BuildResult Build(const std::string& package) {
    return BuildPackage({root / "content", root / package, root / (package + ".json")}, {PlanPictures});
  }

  std::string Sprite(const std::string& name, const char* attribute) {
    return atlas.document_element()
        .find_child_by_attribute("Sprite", "name", name.c_str())
        .attribute(attribute)
        .value();
  }

  // Red, green, blue, alpha of a pixel; also those that are repeated around the picture.
  std::vector<int> Pixel(const std::string& name, int x, int y) {
    const std::string bytes = Engine::Files::Read(root / "package/Atlas/test.spriteatlas").value();
    // The XML ends at the first zero byte; "at" counts from the byte behind it.
    const size_t start = bytes.find('\0') + 1 + std::stoul(Sprite(name, "at"));
    const std::string edgeText = Sprite(name, "edge");
    const int edge = edgeText.empty() ? 0 : std::stoi(edgeText);
    int width = 0, height = 0;
    std::istringstream(Sprite(name, "size")) >> width >> height;
    width += 2 * edge;
    const auto pixels = Engine::Unpack(std::string_view(bytes).substr(start), width, height + 2 * edge);
    // Rows are as wide as the picture with both edges, and the shift by edge lets x and y go down
    // to -edge.
    const uint32_t pixel = pixels.at(static_cast<size_t>(y + edge) * width + x + edge);
    return {static_cast<int>(pixel & 255), static_cast<int>(pixel >> 8 & 255),
            static_cast<int>(pixel >> 16 & 255), static_cast<int>(pixel >> 24)};
  }

  fs::path root = fs::path(testing::TempDir()) / ("pictures_test_" + std::to_string(getpid()));
  pugi::xml_document atlas;
};

TEST_F(PicturesTest, PiecesStandOnTheirFootInEveryLook) {
  // 40 x 60 pixels, drawn 1.5 times as large, in a clear rim of one pixel.
  EXPECT_EQ(Sprite("box", "size"), "62 92");
  double x = 0, y = 0;
  std::istringstream(Sprite("box", "pivot")) >> x >> y;
  EXPECT_NEAR(x, 0.5, 1e-6);
  EXPECT_NEAR(y, 1 / 92.0, 1e-6);

  EXPECT_EQ(Pixel("blue-box", 30, 45), (std::vector{0, 0, 255, 255}));
  EXPECT_EQ(Sprite("7_2", "at"), Sprite("blue-box", "at"));
  EXPECT_NE(Sprite("box", "at"), Sprite("blue-box", "at"));
}

// On whole pixels of the smallest level of a texture, counted with the edge.
TEST_F(PicturesTest, TellThroughWhichPartNothingShows) {
  // Sides move inwards to multiples of 8: the box is opaque from 1 to 61 across and 1 to 91 down,
  // which leaves 8 to 56 and 8 to 88.
  EXPECT_EQ(Sprite("box", "solid"), "8 8 56 88");
  EXPECT_EQ(Sprite("wall", "solid"), "0 0 72 72");
  // The larger arm of an L.
  Image image(40, 40);
  for (int y = 0; y < 40; ++y) {
    for (int x = 0; x < 40; ++x) image.At(x, y)[3] = x < 9 || y >= 23 ? 255 : 254;
  }
  // Only alpha 255 is solid. In steps of 8 the upright arm keeps 8 x 40 pixels and the lying one
  // 40 x 16, as its top moves from 23 to 24.
  const PixelBox solid = SolidPart(image, 8);
  EXPECT_EQ((std::vector{solid.left, solid.top, solid.right, solid.bottom}), (std::vector{0, 24, 40, 40}));
}

// Smoothing looks beyond the edge, the further the smaller the picture is drawn.
TEST_F(PicturesTest, CutEdgesStaySolid) {
  // 0 and 59 are the outermost pixels of the wall itself, -8 and 67 lie in the edge repeated
  // around it.
  for (const int place : {-8, 0, 59, 67}) {
    EXPECT_EQ(Pixel("wall", place, 30), (std::vector{0, 255, 0, 255})) << "x " << place;
    EXPECT_EQ(Pixel("wall", 30, place), (std::vector{0, 255, 0, 255})) << "y " << place;
  }
}

TEST_F(PicturesTest, EqualInputGivesEqualBytes) {
  Build("again");
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(root / "package")) {
    if (!entry.is_regular_file()) continue;
    const auto read = [](const fs::path& file) {
      std::ifstream stream(file, std::ios::binary);
      return std::string(std::istreambuf_iterator<char>(stream), {});
    };
    EXPECT_EQ(read(entry.path()), read(root / "again" / fs::relative(entry.path(), root / "package")));
  }
}

}  // namespace
}  // namespace Builder

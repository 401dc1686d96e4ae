#include <gtest/gtest.h>
#include <png.h>

#include <filesystem>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "builder/pictures/Pictures.h"

namespace Builder {
namespace {

namespace fs = std::filesystem;

constexpr const char* sheet = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><defs>
  <g id="box"><path d="M-20-60H20V0H-20z" fill="#ff0000"/></g>
  <g id="wall"><path d="M0 0H40V40H0z" fill="#00ff00"/></g>
</defs></svg>)";

constexpr const char* list = R"(<Atlas path="Atlas/test" levels="4">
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

  // Red, green, blue, alpha of a page at a place given for the first level.
  std::vector<int> Pixel(int level, int x, int y) {
    const std::string file = level == 0 ? "test@0.png" : "test@0." + std::to_string(level) + ".png";
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    EXPECT_TRUE(png_image_begin_read_from_file(&image, (root / "package/Atlas" / file).c_str()));
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> pixels(PNG_IMAGE_SIZE(image));
    png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    const uint8_t* pixel = &pixels[(size_t(y >> level) * image.width + (x >> level)) * 4];
    return {pixel, pixel + 4};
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

  int left = 0, top = 0;
  std::istringstream(Sprite("blue-box", "at")) >> left >> top;
  EXPECT_EQ(Pixel(0, left + 30, top + 45), (std::vector{0, 0, 255, 255}));
  EXPECT_EQ(Sprite("7_2", "at"), Sprite("blue-box", "at"));
  EXPECT_NE(Sprite("box", "at"), Sprite("blue-box", "at"));
}

TEST_F(PicturesTest, CutEdgesStaySolidOnEveryLevel) {
  int left = 0, top = 0;
  std::istringstream(Sprite("wall", "at")) >> left >> top;
  for (int level = 0; level < 4; ++level) {
    const int reach = (1 << level) / 2;  // half a pixel of this level further is what smoothing looks at
    for (const int x : {left - reach, left, left + 59, left + 59 + reach}) {
      EXPECT_EQ(Pixel(level, x, top + 30), (std::vector{0, 255, 0, 255})) << "level " << level << ", x " << x;
    }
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

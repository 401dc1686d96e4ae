/*
 * Checks that an image shows the picture that was asked for last, and that each request with a
 * callback gets one answer, even when it is overtaken or its object goes.
 */
#include "presentation/ScreenTest.h"
#include "presentation/atlas/DynamicImage.h"

namespace Nuvor::Framework {
namespace {

using DynamicImageTest = ScreenTest;

TEST_F(DynamicImageTest, ShowsWhatWasAskedForLast) {
  package.Add("Sky.png", Builder::Image(4, 2).Png());
  const auto image =
      Engine::Object::Create("Image", Engine::Scene::FindInAll("#UIRoot"))->Add<DynamicImage>();
  std::vector<LocalCode> codes;
  const auto note = [&](LocalCode code) { codes.push_back(code); };
  image->LoadTexture("both.png", note);
  image->LoadTexture("Sky.png", note);
  Frames(5);
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::CANCELED, LocalCode::SUCCESS));
  EXPECT_EQ(image->sprite.Size(), Engine::Vector2(4, 2));

  codes.clear();
  // The same name again also cancels the request before it.
  for (int i = 0; i < 2; ++i) image->LoadTexture("None.png", note);
  Frames(5);
  EXPECT_THAT(codes, testing::ElementsAre(LocalCode::CANCELED, LocalCode::INVALID_RES_NAME));
  // A failed load leaves no picture, not the earlier one.
  EXPECT_FALSE(image->sprite);

  for (int i = 0; i < 2; ++i) {  // somebody has shown another picture between
    // The name is the same as last time, yet the sprite must be set again.
    image->LoadTexture("Sky.png");
    Frames(5);
    EXPECT_TRUE(image->sprite);
    image->sprite = {};
  }

  image->LoadTexture("Sky.png", note);
  // Destroyed before a frame has run, so the request is still open and has to be answered with
  // CANCELED.
  image->Owner().Destroy();
  Frames(5);
  EXPECT_EQ(codes.back(), LocalCode::CANCELED);
}

}  // namespace
}  // namespace Nuvor::Framework

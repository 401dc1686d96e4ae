#include "engine/base/ProtocolBuffers.h"
#include "engine/storage/Preferences.h"
#include "presentation/ScreenTest.h"
#include "presentation/text/LanguageData.h"
#include "presentation/text/LanguageText.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Framework {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class LanguageTextTest : public ScreenTest {
 protected:
  void AddTexts(const std::string& language, std::vector<tLanguage> rows) {
    package.Add("Data/tLanguage_" + language + "_bson.asset",
                Engine::WriteProtocolBuffers(LanguageDataSc{std::move(rows)}));
  }

  LocalCode StartIn(const std::string& language) {
    TearDown();
    Open();
    log.clear();
    Engine::Preferences::Set("UseLanguage", language);
    LocalCode result = LocalCode::CANCELED;
    LanguageData::Init([&](LocalCode code) { result = code; });
    Frames(3);
    return result;
  }
};

TEST_F(LanguageTextTest, FollowsTheChosenLanguage) {
  AddTexts("cn", {{7, "街", 0}});
  AddTexts("en", {{7, "Street", 0}});
  for (const auto& [language, words] : {std::pair("cn", "街"), std::pair("en", "Street")}) {
    EXPECT_EQ(StartIn(language), LocalCode::SUCCESS);
    EXPECT_EQ(LanguageUtility::ToWords(7), words);
    const auto label = Engine::Object::Create("Label")->Add<LanguageText>();
    label->SetText("as written");
    label->SetLang(0);
    EXPECT_EQ(label->Text(), "as written");
    label->SetLang(7);
    EXPECT_EQ(label->Text(), words);
  }
  EXPECT_THAT(log, testing::IsEmpty());
}

TEST_F(LanguageTextTest, GivesEachMissingTextOneLine) {
  AddTexts("en", {{7, "first", 0}, {7, "second", 0}, {8, "last", 0}});
  EXPECT_EQ(StartIn("en"), LocalCode::SUCCESS);
  EXPECT_THAT(log, ElementsAre(HasSubstr("has text 7 twice")));
  EXPECT_EQ(LanguageUtility::ToWords(7), "first");
  EXPECT_EQ(LanguageUtility::ToWords(8), "last");
  EXPECT_EQ(LanguageUtility::ToWords(0), "No Id");
  EXPECT_EQ(LanguageUtility::ToWords(-1), "");
  EXPECT_THAT(log, ElementsAre(testing::_, HasSubstr("id = 4294967295 not found")));
}

TEST_F(LanguageTextTest, WritesNumbersAndTimesByTheCustomOfTheLanguage) {
  AddTexts("en", {{9, "Pays {0} in {1}", 0},
                  {8051, "{0}d", 0},
                  {8052, "{0}h", 0},
                  {8053, "{0}m", 0},
                  {8054, "{0}s", 0},
                  {8055, "{0} {1}", 0}});
  AddTexts("vn", {});
  StartIn("en");
  const std::pair<int64_t, const char*> lengths[] = {{-5, "0s"},        {59, "59s"},  {60, "1m"},
                                                     {3599, "59m 59s"}, {3601, "1h"}, {28740, "7h 59m"},
                                                     {90000, "1d 1h"}};
  for (const auto& [seconds, text] : lengths) EXPECT_EQ(LanguageUtility::Duration(seconds), text);
  EXPECT_EQ(LanguageUtility::Number(-1234567), "-1,234,567");
  EXPECT_EQ(LanguageUtility::ToWords(9, 1200, "a week"), "Pays 1,200 in a week");
  StartIn("vn");
  EXPECT_EQ(LanguageUtility::Number(1234567), "1.234.567");
}

TEST_F(LanguageTextTest, LooksForMissingTextsOnce) {
  EXPECT_NE(StartIn("vn"), LocalCode::SUCCESS);
  log.clear();
  for (int i = 0; i < 10; ++i) EXPECT_EQ(LanguageUtility::ToWords(7), "");
  Frames(3);
  EXPECT_THAT(log, testing::IsEmpty()) << "the loader has said it";
}

}  // namespace
}  // namespace Nuvor::Framework

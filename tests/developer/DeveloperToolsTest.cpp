/*
 * Types commands as a developer would and checks the answers together with their effect on the bag
 * and the log level. Items go through GMController, the other commands through DeveloperConsole,
 * and both answer with text for mistakes as well.
 */
#include "core/PlayerTest.h"
#include "developer/DeveloperConsole.h"
#include "developer/GMController.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Game {
namespace {

using FirmWare::ULogger;

TEST_F(PlayerTest, DevelopersTypeAnItemAndItsCount) {
  constexpr uint32_t stamina = 3004;
  Fill<Tables::tItem>(R"([{"id":3004}])");
  // The cases build on each other: 50 and then 2 make 52, and the count has to stay there through
  // all the mistakes. The first case uses the full-width comma, which must separate as the plain
  // one does.
  const struct {
    const char* typed;
    const char* answer;
    uint32_t owned;
  } cases[] = {{"3004，50", "Item 3004: 50 now", 50}, {"3004,2", "Item 3004: 52 now", 52},
               {"3004", "输入格式错误", 52},          {"3004,50,1", "输入格式错误", 52},
               {"3004,-1", "输入格式错误", 52},       {"0,50", "id或数量不能为0", 52},
               {"3004,0", "id或数量不能为0", 52},     {"77,1", "There is no item 77", 52}};
  for (const auto& one : cases) {
    EXPECT_EQ(GMController::AddTyped(one.typed), one.answer) << one.typed;
    EXPECT_EQ(BagController::GetItemCount(stamina), one.owned) << one.typed;
  }
}

TEST_F(PlayerTest, EachDeveloperCommandAnswers) {
  // The level is shared by the whole program, so it is put back at the end for the tests that
  // follow.
  const auto usual = ULogger::LogLv.load();
  // Leading # signs, upper case and blank lines don't matter. Several lines are run in turn and
  // their answers joined by line breaks.
  const struct {
    const char* typed;
    const char* answer;
  } cases[] = {
      {"#SetFrame 60", "设置帧率成功"},
      {"##LOGLEVEL 3\nadd 3004 5",
       "The log shows level LOG and below\n添加道具：3004数量：5 (only the developer panel grants it)"},
      {"setframe\nloglevel 1", "setframe needs more arguments"},
      {"loglevel high", "loglevel takes a number, not \"high\""},
      {"\n\nopenview shop", "A system goes by its number"},
      {"openview 99", "There is no system 99"},
      {"dance", "There is no command \"dance\""},
      {"BtnStar", "Item 3: 10 now"}};
  for (const auto& one : cases) EXPECT_EQ(DeveloperConsole::Run(one.typed), one.answer);
  EXPECT_EQ(ULogger::LogLv, ULogger::LogLevel::LOG);  // what follows a failure isn't run
  ULogger::LogLv = usual;
}

}  // namespace
}  // namespace Nuvor::Game

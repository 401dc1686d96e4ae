/*
 * Checks the order in which the album lists companies and cooks, and how many of them it counts as
 * known. Small tables replace the real ones, and the rows are compared as a string of ids.
 */
#include "building/BuildingTest.h"
#include "core/tables/MallTables.h"
#include "mall/MallModel.h"
#include "rooms/Album.h"

namespace Nuvor::Game {
namespace {

class AlbumTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    Fill<Tables::tCompany>(R"([{"id":1,"company_quality":3},{"id":2,"company_quality":1},
        {"id":3,"company_quality":2},{"id":4,"company_quality":1}])");
  }
  static std::string Ids(const auto& rows) {
    std::string ids;
    for (const auto* row : rows) ids += std::to_string(row->id) + " ";
    return ids;
  }
};

TEST_F(AlbumTest, ListsCompaniesByGradeOrThoseFirstWhoWereHere) {
  using enum Album::Order;
  // Qualities rise from 1 to 3, and 2 stands before 4 as both have quality 1.
  EXPECT_EQ(Ids(Album::Companies(Grade)), "2 4 3 1 ");
  EXPECT_EQ(Ids(Album::Companies(KnownFirst)), "1 2 3 4 ");
  Companies().SetCompanyUnLock(1);
  Companies().SetCompanyUnLock(3);
  // Companies 3 and 1 move to the front, and the others keep the order of their ids.
  EXPECT_EQ(Ids(Album::Companies(KnownFirst)), "3 1 2 4 ");
  EXPECT_EQ(Album::Count(Album::Companies(Grade)), 2);
}

TEST_F(AlbumTest, CountsOnlyCooksThatItShows) {
  Fill<Tables::tShopworker>(R"([{"id":11,"book":1,"order":2},{"id":12,"book":1,"order":1},
      {"id":13,"book":2,"order":3},{"id":14,"book":0,"order":0}])");
  for (const uint32_t cook : {11, 13, 14}) The<MallModel>().AddWorker(cook);
  // Cook 14 was added too, but has book 0 and isn't listed. Cook 12 has the lowest order, yet
  // comes last because it wasn't added.
  EXPECT_EQ(Ids(Album::Cooks()), "11 13 12 ");
  EXPECT_EQ(Album::Count(Album::Cooks()), 1);
}

}  // namespace
}  // namespace Nuvor::Game

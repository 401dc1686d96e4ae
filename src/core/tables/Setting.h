#pragma once

#include <cstdint>

#include "engine/base/ValueNames.h"

namespace Nuvor::Game {

// The rows of tGlobal by name: numbers that the whole game is balanced by. [a, b] is a list.
enum class Setting : uint32_t {
  Clock = 1,            // [day's first and last hour, hours at which day and night begin, speed by both]
  UnsatisfiedRent = 4,  // thousandths that a tenant pays who misses something
  OfficeDesk = 5,       // tFurnitureType
  MeetingPauses = 7,    // [least, most] minutes between offers of a meeting
  MeetingsADay = 8,
  DiamondItem = 9,  // tItem; so are the next two
  CashItem = 10,
  StarItem = 11,
  FirstCandidates = 12,   // companies that a lesson offers
  SecondCandidates = 13,  // and those of another
  CandidatesPause = 14,   // seconds until others come for free
  CancelPrice = 15,       // diamonds for sending a tenant away
  ManagersHours = 16,     // [first, last] on duty
  WalkingSpeed = 17,      // thousandths; only whole thousands count
  RunningSpeed = 20,
  OfflineHours = 21,        // for which the house earns without the player
  MoodRise = 22,            // a second
  MoodFall = 23,            // thousandths a second
  MoodLimits = 24,          // where each mood ends
  MoodRates = 25,           // thousandths of experience in each mood
  EmployeeExperience = 26,  // a second
  HighSpiritsBelow = 27,    // mood less this is the chance of high spirits, percent
  HighSpiritsMood = 28,     // from which on they come
  HighSpiritsSeconds = 29,
  HighSpiritsPause = 30,  // seconds
  FirstMeetingHour = 31,
  PhoneApps = 32,      // {position: [text, sprite, SystemEntry]}
  BusStop = 33,        // seconds that the bus waits
  BusPassengers = 34,  // milliseconds between them; only whole seconds count
  AlbumOrders = 40,    // texts
  FreeDiamonds = 41,   // [count, hours between]
  BossDesk = 42,       // tFurnitureType; so are the next three
  SecretaryDesk = 43,
  OfflineManagerDesk = 44,
  OnlineManagerDesk = 45,
  RenamingPrice = 46,  // diamonds
  Languages = 47,      // {position: [text, number]}
  FirstWallet = 48,    // {item: count} of a new player
  WorkClips = 49,      // [clip with {0} for the side]
  NightVisitor = 51,   // figure
  NetWorthItem = 55,   // tItem
  WheelLamps = 56,
  WheelPrice = 57,        // diamonds
  WheelAdvertPause = 58,  // hours
  PiggyNeeds = 59,        // upgrades until it is full, by rank
  PiggyPacks = 60,        // tShopItem, by rank
  FreeSnack = 61,         // [item, count, seconds between]
  MonthCardDays = 63,
  MonthCardAtOnce = 64,  // diamonds
  MonthCardPerDay = 65,  // diamonds
  PetAppetite = 66,      // fullness lost at a time
  StoriesADay = 67,
  StoryPause = 68,        // seconds
  MeetingBuildings = 69,  // where meetings are offered
  MovingBuildings = 70,   // with a pack for those who move in
  MovingPacks = 71,       // theirs
  StarSteps = 73,         // stars that bring a pack
  StarPacks = 74,         // theirs
  BeginnersLessons = 75,  // learnt by whoever has so many stars, as the number says
  Bundles = 76,           // tShopItem
  CashLadder = 77,        // tShopItem
  TrialCard = 78,         // seconds without adverts; also those of play on a day that bring the CashLadder
  MovingSprite = 80,      // and a number; so are the next two
  StarSprite = 81,
  LadderSprite = 82,
  StaminaLimit = 84,
  StaminaPause = 85,         // seconds until one comes back
  UniversalNeed = 89,        // of that ingredient for a dish
  FoodMood = 91,             // seconds that it lasts
  FastCooking = 94,          // percent
  FastCookingTime = 96,      // seconds
  CellPrice = 97,            // [item, count]
  StandardIngredients = 98,  // last of each chain
  SpecialIngredients = 99,   // last of each chain, in the order on the screen
  OrderTaking = 101,        // [seconds for which orders are taken by themselves, seconds until the next time]
  OrderStars = 106,         // steps from which on orders come faster
  OrderSeconds = 107,       // by which they do
  OrderKnowers = 108,       // percent of a company who order what the store cooks
  FirstCells = 109,         // of the merge board
  MallVisitingHours = 110,  // [from, to]
  MonthCard = 111,          // tShopItem
  Fund = 112,               // tShopItem
  FoodHereTexts = 120,
  FoodMissingTexts = 121,
  ChestChance = 122,      // percent, where a chain ends
  StoreLevelExtra = 123,  // [item, percent]
  ChestUses = 125,
  ChestItems = 126,
  ChestWeights = 127,  // of each of them
  UniversalIngredient = 128,
  MallOpening = 131,      // [hour, minute]
  MallClosing = 132,      // [hour, minute]
  FrogPause = 133,        // minutes
  FrogStay = 134,         // minutes
  Chest = 135,            // tIngredient
  ChainRows = 146,        // rows of this table that list the ingredients of a chain
  Chains = 147,           // by number
  PetTip = 149,           // text
  WorkerTip = 150,        // text
  FreeOrderTaking = 152,  // [minutes, minutes between]
  BeginnersMerges = 153,
  FlyingIngredients = 154,  // in the first scene of the merge board
  PetSpeed = 155,           // thousandths; so are the next two
  CookSpeed = 156,
  CourierSpeed = 157,
  GiftBags = 158,           // in the order on the screen
  WellFed = 159,            // percent
  ExtraGift = 160,          // tDropGroup
  ExtraGiftChances = 161,   // percent, by step
  CourierTexts = 162,       // of one who waits
  CookTexts = 163,          // of one who has nothing to do
  IngredientsPeriod = 164,  // seconds until the shop has new ones
  IngredientsPrice = 165,   // diamonds for having them at once
  IngredientsPriceStep = 166,
  TalkPause = 167,          // seconds between lines
  HighSpiritsShown = 168,   // percent, from the fifth building on
  MeetingShare = 169,       // percent of a company
  Absentees = 170,          // most who are away from their desks, in the fourth and the fifth building
  LadderTime = 171,         // seconds until it starts over; whole days
  FirstVisitorsRoom = 172,  // tRoomType: he comes when it is being built
  SecondOffice = 173,       // tRoomType: new players are led to its desks
  RoomWithGift = 174,       // [tRoomType, cash that comes back]
};
constexpr auto NamesOf(Setting) { return Engine::NamesInCode<Setting, static_cast<Setting>(200)>(); }

}  // namespace Nuvor::Game

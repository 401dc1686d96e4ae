#!/usr/bin/env python3
"""Works out the numbers of the data tables that follow a formula: prices, rents, stars, experience.

To change the balance, change a list or a formula here and run the script; the tables beside it follow. It
fills columns of rows that exist and never adds or removes one. What belongs together (names, pictures, the
devices that a company wishes for) is edited in the tables, and the formulas read it from there.

Money is cash, rent is cash per 30 seconds, a level counts from 1.
"""

import csv
import json
import math
import sys
from functools import cache
from pathlib import Path

# ---- Furniture ----

BOSS_DESK, SECRETARY_DESK, NIGHT_DESK, OFFICE_DESK, DAY_DESK, SAFE, PAINTING = range(103101, 103108)
PRINTER, WATER, GREENERY, AIR_CONDITIONER, CABINET, COFFEE = range(103111, 103117)
GENERATOR = 103121
BENCH, TOOL_WALL, MONITORS = range(103131, 103134)
CUBICLE, WASHBASIN, FAN = range(103141, 103144)
TABLE, PROJECTOR, WHITEBOARD = range(103151, 103154)
LOUNGER, FISH_TANK, ARCADE, TREADMILL = 103161, 103162, 103171, 103181
HANDYMAN, BOSS, SECRETARY, NIGHT_MANAGER, DAY_MANAGER = 106001, 106011, 106012, 106013, 106014

# Of one piece at level 1, 2, 3 ...; each category has a factor of its own.
PRICE = [300, 1_200, 8_000, 57_000, 300_000, 950_000, 2_200_000, 4_800_000, 12_000_000, 28_000_000,
         63_000_000, 400_000_000]
# Stars the player must have to buy level 1, 2, 3 ...
STARS = [0, 3, 9, 20, 35, 58, 88, 120, 160, 205, 300, 390]
GENERATOR_POWER = [40, 60, 80, 105, 130, 160, 190, 220, 250, 285, 320, 360]
# Rent of a piece at level 1, 2, 3 ... in rents of level 1.
RENT = [1, 1.4, 2.15, 3.15, 5.06, 7.6, 11.4, 17.1, 25.6, 38.4, 57.7, 86.5]
POINTS_PER_LEVEL = 10
HANDYMAN_PRICE = 0.6

# The price factor, the rent at level 1, the mood, and pairs: the value at level 1 and the step to the next.
FURNITURE = {
  BOSS_DESK: dict(price=1.5, rent=30, uses=(2, 1)),
  SECRETARY_DESK: dict(price=1.0, rent=20, uses=(2, 1)),
  NIGHT_DESK: dict(price=1.0, rent=20, uses=(2, 1)),
  OFFICE_DESK: dict(price=1.0, rent=20, uses=(2, 1), mood=40),
  DAY_DESK: dict(price=1.0, rent=20, uses=(2, 1)),
  SAFE: dict(price=1.2, rent=25),
  PAINTING: dict(price=1.2, rent=25),
  PRINTER: dict(price=1.4, rent=30, uses=(3, 1), mood=10),
  WATER: dict(price=0.8, rent=15, uses=(1, 1), mood=10),
  GREENERY: dict(price=0.5, rent=10, mood=10),
  AIR_CONDITIONER: dict(price=1.2, rent=25, uses=(4, 2), mood=10),
  CABINET: dict(price=1.0, rent=20, mood=10),
  COFFEE: dict(price=1.0, rent=20, uses=(2, 1), mood=10),
  GENERATOR: dict(price=1.0),
  BENCH: dict(price=0.6, uses=(1, 1)),
  TOOL_WALL: dict(price=0.5, time=(-0.5, -0.5)),
  MONITORS: dict(price=0.6, uses=(2, 1), time=(-0.5, -0.5)),
  CUBICLE: dict(price=0.5, uses=(1, 0), time=(12, -0.5)),
  WASHBASIN: dict(price=0.4, uses=(1, 0), time=(-0.3, -0.3)),
  FAN: dict(price=0.4, uses=(2, 1), time=(-0.2, -0.2), pleasure=(1, 1)),
  TABLE: dict(price=0.8, uses=(1, 0), time=(30, 0), addexp=(3000, 3000)),
  PROJECTOR: dict(price=0.6, uses=(2, 1), time=(-1, -1)),
  WHITEBOARD: dict(price=0.4, time=(-0.5, -0.5)),
  LOUNGER: dict(price=0.6, uses=(1, 0), time=(25, 0), pleasure=(5, 1)),
  FISH_TANK: dict(price=0.5, uses=(1, 1), time=(-0.2, -0.2), pleasure=(1, 1)),
  ARCADE: dict(price=0.6, uses=(3, 1), time=(25, 0), pleasure=(6, 1)),
  TREADMILL: dict(price=0.6, uses=(3, 1), time=(25, 0), pleasure=(6, 1)),
}


def fill_furniture():
  for row in table("tFurniture"):
    category, level = number(row["furniture_id"]), number(row["level"])
    piece = FURNITURE[category]
    power = GENERATOR_POWER[level - 1] if category == GENERATOR else -at_level(piece.get("uses"), level)
    fill(row,
         cost=[CASH, two_digits(PRICE[level - 1] * piece["price"])],
         rent_addition=half_up(piece.get("rent", 0) * RENT[level - 1]),
         mood_bonus=piece.get("mood", 0),
         power_consume=power,
         addexp=at_level(piece.get("addexp"), level),
         time=at_level(piece.get("time"), level),
         pleasure=at_level(piece.get("pleasure"), level),
         progressValue=POINTS_PER_LEVEL * level)


def fill_property_staff():
  for row in table("tPropertyStaff"):
    level = number(row["level"])
    if number(row["furniture_id"]) == HANDYMAN:
      fill(row,
           cost=[CASH, two_digits(PRICE[level - 1] * HANDYMAN_PRICE)],
           time=32 - 2 * level,  # seconds of a repair
           progressValue=POINTS_PER_LEVEL * level)


# ---- Rooms ----

# Stars, price and building time in seconds, the same in every building that has the room. Rooms that are not
# named stand there from the start.
ROOMS = {
  "PropertyCenter_100": (1, 1_000, 15),
  "Office_2": (2, 2_000, 20),
  "Toilet_102": (4, 3_500, 60),
  "MeetingRoom_101": (8, 10_000, 120),
  "Office_3": (12, 4_000, 120),
  "Office_4": (30, 36_000, 720),
  "Office_5": (52, 180_000, 1200),
  "RestRoom_106": (60, 220_000, 1800),
  "Toilet_109": (68, 250_000, 1800),
  "Office_6": (78, 400_000, 2400),
  "Office_7": (105, 900_000, 3600),
  "MeetingRoom_108": (124, 900_000, 3600),
  "EntertainmentRoom_107": (136, 1_100_000, 3600),
  "Office_8": (150, 1_600_000, 5400),
  "Office_9": (180, 4_000_000, 7200),
  "Toilet_112": (210, 3_500_000, 7200),
  "Gym_110": (222, 4_500_000, 7200),
  "Office_10": (236, 7_000_000, 9000),
  "Office_11": (290, 16_000_000, 10800),
  "MeetingRoom_111": (305, 14_000_000, 10800),
  "Office_12": (322, 28_000_000, 14400),
}

# For one star of a room, and for one of those that the last levels of its furniture bring.
MOST_UPGRADES = 15
LATE_UPGRADES = 8
LATE_SHARE = 1 / 6  # of all levels

FACILITIES = ["MeetingRoom", "Toilet", "RestRoom", "GameRoom", "Gym"]


def furniture_places(kind, building, name):
  """What a room holds in a building (0 to 4): [category], or [category, level] if it is there at the start.

  Saves count the places of each category, so never take one away.
  """
  if kind == "Office":
    start = 2 if name == "Office_1" else 0
    desks = [6, 6, 8, 8, 10][building]
    return ([[OFFICE_DESK, 1]] * start + [[OFFICE_DESK]] * (desks - start) +
            [[PRINTER], [WATER], [GREENERY], [AIR_CONDITIONER], [CABINET], [COFFEE]])
  if kind == "PropertyCenter":
    return [[BENCH]] * (2 + building) + [[TOOL_WALL], [MONITORS]]
  return {
    "MeetingRoom": [[TABLE]] * 2 + [[PROJECTOR], [WHITEBOARD], [FAN]],
    "Toilet": [[CUBICLE]] * 3 + [[WASHBASIN], [FAN]],
    "PowerRoom": [[GENERATOR, 1]] + [[GENERATOR]] * [2, 3, 4, 5, 7][building],
    "ManagerRoom": [[BOSS_DESK, 1], [SECRETARY_DESK, 1], [NIGHT_DESK], [DAY_DESK], [SAFE]] + [[PAINTING]] * 2,
    "RestRoom": [[LOUNGER]] * 3 + [[FISH_TANK], [FAN]],
    "GameRoom": [[ARCADE]] * 3 + [[LOUNGER], [FAN]],
    "Gym": [[TREADMILL]] * 3 + [[WASHBASIN], [FAN]],
  }[kind]


def staff_places(kind, building):
  """Staff of a room, each with the number of the seat within its category."""
  if kind == "PropertyCenter":
    return [(HANDYMAN, seat) for seat in range(2 + building)]
  if kind == "ManagerRoom":
    return [(BOSS, 0), (SECRETARY, 0), (NIGHT_MANAGER, 0), (DAY_MANAGER, 0)]
  return []


def star_levels(first_building, start_points, top_points):
  """Points at which a room earns its stars. Each star takes two more upgrades than the one before it, up to 15. The
  last ones come faster, and the very last with the last upgrade."""
  levels, points = [], start_points
  upgrades = 3 + 2 * first_building
  while points + POINTS_PER_LEVEL * upgrades <= top_points * (1 - LATE_SHARE):
    points += POINTS_PER_LEVEL * upgrades
    levels.append([points])
    upgrades = min(upgrades + 2, MOST_UPGRADES)
  left = (top_points - points) // POINTS_PER_LEVEL
  late = max(half_up(left / LATE_UPGRADES), 1)
  return levels + [[points + POINTS_PER_LEVEL * (left * star // late)] for star in range(1, late + 1)]


def uses_before_wear(kind, building):
  if kind == "Office":
    return 6000
  return [100, 120, 160, 220, 300][building] if kind in FACILITIES else 0


def fill_rooms():
  top_level = {}
  for name in ("tFurniture", "tPropertyStaff"):
    for row in table(name):
      category = number(row["furniture_id"])
      top_level[category] = max(top_level.get(category, 0), number(row["level"]))

  first_building = {}
  for row in table("tRoomType"):
    building = number(row["id"]) // 100 % 10 - 1
    name, kind = row["object_name"], row["room_category"]
    stars, price, seconds = ROOMS.get(name, (0, 0, 0))
    furniture, staff = furniture_places(kind, building, name), staff_places(kind, building)
    start = sum(place[1] for place in furniture if len(place) > 1)
    top = sum(top_level[place[0]] for place in furniture)
    if kind == "PropertyCenter":  # its handymen count as well
      top += sum(top_level[person] for person, seat in staff)
    levels = star_levels(first_building.setdefault(name, building), start * POINTS_PER_LEVEL,
                         top * POINTS_PER_LEVEL)
    fill(row,
         star=stars, unlock_require=price, unlock_times=seconds,
         times_threshold=uses_before_wear(kind, building),
         tFloor_list=json_text(furniture),
         tPropertystaff_list=json_text([[person] for person, seat in staff]) if staff else "",
         propertystaff_seat=[seat for person, seat in staff],
         tRoomProgress=json_text(levels),
         tStarDemond=[] if kind == "PowerRoom" else STARS)  # power may stop a purchase, never a player


# ---- Tenants ----

# By grade: rent and desks; levels of the desk and of the other devices that a company wishes for; hours of a
# contract and its price in payments of rent; minutes on duty until each level.
GRADES = {
  1: dict(rent=100, desks=2, desk=1, device=1, hours=8, payments=5, minutes=[1, 6, 16]),
  2: dict(rent=200, desks=4, desk=2, device=2, hours=12, payments=10, minutes=[6, 20, 46, 90]),
  3: dict(rent=380, desks=5, desk=3, device=4, hours=24, payments=15, minutes=[8, 24, 120, 180, 270]),
  4: dict(rent=880, desks=6, desk=4, device=5, hours=24, payments=20, minutes=[13, 42, 155, 290, 440]),
  5: dict(rent=1780, desks=7, desk=5, device=6, hours=36, payments=25, minutes=[26, 80, 170, 300, 490, 760]),
  6: dict(rent=3000, desks=8, desk=6, device=7, hours=48, payments=30, minutes=[34, 100, 215, 385, 620, 960]),
  7: dict(rent=4650, desks=9, desk=7, device=8, hours=72, payments=35,
          minutes=[42, 125, 265, 470, 760, 1150, 1700]),
}
# Companies of one grade differ a little, in the order of the table.
RENT_SHARE = [0.92, 1, 1.08, 0.96, 1.04, 0.94, 1.02, 1.06, 0.98]


def fill_companies():
  seen = {}
  for row in table("tCompany"):
    grade = number(row["company_quality"])
    g, place = GRADES[grade], seen.get(grade, 0)
    seen[grade] = place + 1
    rent = g["rent"] * RENT_SHARE[place]
    wishes = [wish // 100 for wish in numbers(row["facility_requirement"])]
    fill(row,
         deskNeed=g["desks"],
         movein_cost=g["rent"] * g["payments"],
         stayTime=g["hours"] * 3600,
         base_rent=[half_up(rent * (1 + level / 4)) for level in range(len(g["minutes"]))],
         expBasic=5 * g["desks"],
         expMax=[900 * g["desks"] * minutes for minutes in g["minutes"]],
         facility_requirement=[wish * 100 + (g["desk"] if wish == OFFICE_DESK else g["device"])
                               for wish in wishes])


# ---- City ----

def fill_city():
  for row in table("tProperty"):
    if row["improve_type"] == "Cash":  # pays cash every two minutes, for two hours at most
      income = numbers(row["power_improve"])
      fill(row, earn_max=[60 * cash for cash in income], earn_rate=[30] * len(income))


# ---- Mall ----

# By the store level that unlocks a dish. An order is for two or three of all that the store cooks, and brings about
# what the house earns in half a minute: the last dishes make up for the first ones.
DISH_PRICE = {
  105101: [800, 950, 1_100, 1_400, 1_800, 3_000, 6_000, 12_000, 20_000, 35_000],
  105102: [2_800, 2_900, 3_100, 3_400, 3_800, 6_000, 10_000, 20_000, 40_000, 90_000],
  105103: [6_200, 6_700, 7_500, 8_800, 14_000, 25_000, 50_000, 300_000, 650_000, 1_200_000],
}
NET_WORTH = {105101: 5, 105102: 20, 105103: 60}
# What a store's first step up costs, and how much more than the one before it each further one. The first store is
# built for little.
LEVEL_PRICE = {105101: 20_000, 105102: 600_000, 105103: 2_500_000}
LEVEL_PRICE_GROWTH = {105101: 1.84, 105102: 1.6, 105103: 1.6}
# To leave level 1, 2, 3 ... of a store, beyond the stars that it takes to build it.
STORE_STARS = {
  105101: [4, 10, 18, 30, 46, 66, 90, 118, 150],
  105102: [4, 10, 18, 30, 46, 66, 90, 130, 180],
  105103: [4, 10, 20, 40, 70, 110, 160, 220, 290],
}


def fill_mall():
  dishes = {}  # (store, level) that unlocks them
  for row in table("tMenu"):
    store, level = numbers(row["unlockLevel"])
    rare = number(row["rareRank"])
    dishes.setdefault((store, level), []).append(number(row["id"]))
    fill(row,
         sellPrice=DISH_PRICE[store][level - 1],
         cookTime=12 + 2 * level,
         moodUp=2 + 2 * rare,
         mixtureRate=10,  # all alike: nobody waits for the first ones for ever
         learnPrice=[60, 150, 300][rare] if row["mixtureWay"] == "2" else 0,
         recurringReward=[CASH, 210 + 30 * rare])

  stores = {}
  for row in table("tStoretype"):
    stars = number(row["unlockStar"])
    stores[number(row["id"])] = stars
    fill(row, shopworkerUnlockstar=[stars, stars + 45, stars + 120])

  for row in table("tStorelevel"):
    store, level = number(row["storeID"]), number(row["level"])
    stars = stores[store]
    top = level > len(STORE_STARS[store])
    fill(row,
         levelupStarneed=0 if top else stars + STORE_STARS[store][level - 1],
         levelupCost=[CASH, 0 if top else two_digits(LEVEL_PRICE[store] * LEVEL_PRICE_GROWTH[store] ** (level - 1))],
         unlockMenu=dishes.get((store, level), []),
         incomeRate=5 * (level - 1),
         speedRate=4 * (level - 1),
         starBonus=0 if top else 1,
         netWorthBonus=0 if top else NET_WORTH[store] * (level + 1))


# ---- Rewards ----

def fill_tasks():
  rooms = {number(row["id"]): number(row["unlock_require"]) for row in table("tRoomType")}
  steps = {}  # of a level of furniture
  for row in table("tTask"):
    kind, target = row["taskType"], numbers(row["taskRequire"])
    if kind == "unlockRoom":
      fill(row, reward=max(500, two_digits(rooms[target[0]] / 4)))
    elif kind == "buyFur":  # so many pieces of one level; each of the first five steps of it brings a little more
      level = target[1]
      steps[level] = min(steps.get(level, 0) + 1, 5)
      fill(row, reward=two_digits((1.5 if level == 1 else 0.5 + 0.2 * steps[level]) * PRICE[level - 1]))


def fill_items():
  """Who or what is sold once and granted again pays half its price in diamonds instead."""
  contents = {row["id"]: row["itemIdGroups"] for row in table("tDropGroup")}
  prices = {contents[row["dropId"]]: number(row["payNum"])
            for row in table("tShopItem") if row["payType"] == "Diamond" and row["numLimit"] == "1"}
  for row in table("tItem"):
    if row["id"] in prices:
      fill(row, diamondValue=prices[row["id"]] // 2)


# ---- Tables ----

FOLDER = Path(__file__).resolve().parent
CASH = 2


@cache
def read(name):
  """The columns and rows of a table, as its file has them."""
  with (FOLDER / f"{name}.csv").open(newline="", encoding="utf-8") as file:
    reader = csv.DictReader(file)
    return reader.fieldnames, list(reader)


@cache
def table(name):
  """The rows of a table, to be filled."""
  return [dict(row) for row in read(name)[1]]


def write(name):
  with (FOLDER / f"{name}.csv").open("w", newline="", encoding="utf-8") as file:
    writer = csv.DictWriter(file, read(name)[0], lineterminator="\n")
    writer.writeheader()
    writer.writerows(table(name))


def differences(name):
  for row, filled in zip(read(name)[1], table(name)):
    for column, value in filled.items():
      if row[column] != value:
        yield f"{name}.csv, row {row['id']}, {column}: \"{row[column]}\", but the formulas give \"{value}\""


def fill(row, **values):
  for column, value in values.items():
    assert column in row, column
    row[column] = ";".join(map(str, value)) if isinstance(value, list) else str(value)


def number(cell):
  return int(cell or 0)


def numbers(cell):
  return [int(part) for part in cell.split(";")] if cell else []


def json_text(value):
  return json.dumps(value, separators=(",", ":"))


def at_level(pair, level):
  if not pair:
    return 0
  value = round(pair[0] + pair[1] * (level - 1), 1)
  return int(value) if value == int(value) else value


def half_up(value):
  return math.floor(value + 0.5 + 1e-9)  # 0.6 * 1.1 is a little less than 0.66


def two_digits(value):
  """Rounded to two significant digits: 1650 gives 1700."""
  if value < 10:
    return half_up(value)
  step = 10 ** (math.floor(math.log10(value) + 1e-12) - 1)
  return half_up(value / step) * step


def fill_all():
  fill_furniture()
  fill_property_staff()
  fill_rooms()
  fill_companies()
  fill_city()
  fill_mall()
  fill_tasks()
  fill_items()


if __name__ == "__main__":
  fill_all()
  changed = {path.stem: found for path in sorted(FOLDER.glob("*.csv")) if (found := list(differences(path.stem)))}
  if sys.argv[1:] != ["--check"]:
    for name in changed:
      write(name)
  elif changed:
    print(*sum(changed.values(), []), sep="\n")
    sys.exit("The next run of content/tables/balance.py overwrites these. Change what it works them out from, then run it.")

/*
 * Carries out the steps of a test script on the running game. PlaySteps ties each word of a script
 * to a function that gets the rest of the line as text, splits it, then posts input, lets time
 * pass or checks objects. Posted input only waits in a queue until a frame starts, so steps that
 * post it run frames afterwards. A step fails by throwing StepFailed. Paths are resolved by
 * FindTarget, and pixels count from the bottom inside the engine, but from the top in scripts.
 */
#include "engine/app/DriverSteps.h"

#include <algorithm>
#include <filesystem>

#include "engine/app/DriverScript.h"
#include "engine/app/DriverTarget.h"
#include "engine/app/Input.h"
#include "engine/app/SpoiltData.h"
#include "engine/assets/LoadedAssets.h"
#include "engine/assets/Package.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Clock.h"
#include "engine/base/Encoding.h"
#include "engine/base/Request.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/storage/Files.h"
#include "engine/text/Label.h"
#include "engine/ui/TextInput.h"

namespace Engine {
namespace {

// Seconds that until and gone wait when the script names none. The text for "until" in PlaySteps
// says 60 too, so change both together.
constexpr double usualLimit = 60;

// --- Arguments

std::vector<double> Numbers(std::string_view text, size_t count) {
  // The count must fit exactly: too many numbers fail just like too few.
  std::vector<double> numbers;
  for (const std::string_view word : Words(text)) numbers.push_back(Number(word));
  if (numbers.size() != count) throw StepFailed("needs " + std::to_string(count) + " numbers");
  return numbers;
}

// A number at the end belongs to the step, the rest is a path, which may hold blanks.
double TakeSeconds(std::string_view& path, double usual) {
  // Shortens the caller's path in place. "Panel/Buy 5" gives 5 and leaves "Panel/Buy", while "Big
  // Button" stays whole and gives the usual time. An object called "Slot 3" therefore needs the
  // seconds written out: "Slot 3 1".
  const size_t blank = path.rfind(' ');
  double seconds = 0;
  if (blank == std::string_view::npos || !ReadAttribute(path.substr(blank + 1), seconds)) return usual;
  path = Trim(path.substr(0, blank));
  return seconds;
}

// FindTarget prefers active objects, so "switched off" means that no active one fits the path
// either.
Ref<Object> Wanted(std::string_view path) {
  const Ref<Object> object = FindTarget(path);
  if (!object) throw StepFailed("there is no " + std::string(path));
  if (!object->IsActive()) throw StepFailed(object->Path() + " is switched off");
  return object;
}

// Scripts count as on the pictures: from the upper left corner.
Vector2 PixelAt(double x, double y) {
  // The engine's y grows upwards: on a screen 720 high, a script's y of 20 becomes 700.
  return {static_cast<float>(x), static_cast<float>(Device::Size().y - y)};
}

// --- What a player does

void Frames(int count) {
  for (int i = 0; i < count; ++i) Application::Frame();
}

// A finger is down for a moment only, however long the frames are.
void Press(Vector2 pixel) {
  // The move goes first, so that the pointer already stands at the pixel when the button goes
  // down. At 60 frames a second a frame is shorter than the moment, so two are run; at 10 a second
  // one is enough. The button stays down until Release, which lets Hold and Drag do something in
  // between.
  constexpr double moment = 0.05;
  Input::Post({.kind = InputEvent::Kind::MouseMove, .position = pixel});
  Input::Post({.kind = InputEvent::Kind::MouseDown, .position = pixel});
  Frames(Clock::frameTime < moment ? 2 : 1);
}

// The first frame delivers the release, the second lets the game go on from it before the next
// step looks.
void Release(Vector2 pixel) {
  Input::Post({.kind = InputEvent::Kind::MouseUp, .position = pixel});
  Frames(2);
}

// Two words that are both numbers are a point, anything else is a path. Only a path goes through
// the checks of TapPixel; a point is taken as it is, whatever lies there.
Vector2 PixelOf(std::string_view target) {
  const std::vector<std::string_view> words = Words(target);
  double x = 0, y = 0;
  if (words.size() == 2 && ReadAttribute(words[0], x) && ReadAttribute(words[1], y)) return PixelAt(x, y);
  return TapPixel(*Wanted(target));
}

void Tap(std::string_view target) { TapAt(PixelOf(target)); }

void Hold(std::string_view target) {
  // The seconds have to come off before PixelOf sees the target: "100 200 2" leaves the point "100
  // 200". With a point they can't be left out, or its y would be taken for them. The frames of
  // Press come on top of this time.
  const double seconds = TakeSeconds(target, 1);
  const Vector2 pixel = PixelOf(target);
  Press(pixel);
  Driver::Pass(seconds);
  Release(pixel);
}

void Drag(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 5);
  const Vector2 from = PixelAt(n[0], n[1]), to = PixelAt(n[2], n[3]);
  Press(from);
  const double start = Clock::runTime;
  // The way follows the clock, not a count of frames, so slow frames make bigger jumps. The 1/60
  // makes the first move leave the start: over 0.5 seconds it covers about 0.03 of the way. The
  // lower limit of 0.01 keeps a drag of 0 seconds from dividing by zero, and the cap at 1 puts the
  // last move exactly on the end.
  for (float part = 0; part < 1;) {
    part = std::min(1.0f, static_cast<float>((Clock::runTime - start + 1.0 / 60) / std::max(n[4], 0.01)));
    Input::Post({.kind = InputEvent::Kind::MouseMove, .position = from + (to - from) * part});
    Frames(1);
  }
  Release(to);
}

void Wheel(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 3);
  // Input turns the notches round and scales them: 3 notches read as -0.3 from Input::Wheel() in
  // that frame.
  Input::Post({.kind = InputEvent::Kind::Wheel,
               .position = PixelAt(n[0], n[1]),
               .notches = static_cast<float>(n[2])});
  Frames(1);
}

void Pinch(std::string_view arguments) {
  const std::vector<double> n = Numbers(arguments, 5);
  const Vector2 middle = PixelAt(n[0], n[1]);
  // The distance is that between the fingers, which lie side by side: 200 about x 400 puts them at
  // 300 and 500. Both are posted before the frame, so the game sees them move together. Finger 1
  // comes first and so becomes the primary press if nothing else is down.
  const auto post = [&](InputEvent::Kind kind, double distance) {
    const Vector2 half(static_cast<float>(distance / 2), 0);
    Input::Post({.kind = kind, .position = middle - half, .finger = 1});
    Input::Post({.kind = kind, .position = middle + half, .finger = 2});
    Frames(1);
  };
  post(InputEvent::Kind::FingerDown, n[2]);
  // Unlike Drag this counts frames, 60 for a second. Half a second gives 30 steps, so going from
  // 100 to 400 starts with 110. At least one step is made, so the final distance is reached even
  // with 0 seconds.
  const int steps = std::max(1, static_cast<int>(n[4] * 60));
  for (int i = 1; i <= steps; ++i) post(InputEvent::Kind::FingerMove, n[2] + (n[3] - n[2]) * i / steps);
  post(InputEvent::Kind::FingerUp, n[3]);
}

void PressKey(std::string_view name) {
  const std::pair<std::string_view, Key> keys[]{
      {"back", Key::Escape}, {"enter", Key::Enter}, {"backspace", Key::Backspace}};
  const auto key = std::ranges::find(keys, name, &std::pair<std::string_view, Key>::first);
  if (key == std::end(keys)) throw StepFailed("the keys are back, enter, backspace");
  // The key counts for one frame and needs no release. With a text field in focus, Input gives it
  // to the field first: backspace erases there, and back only leaves the field.
  Input::Post({.kind = InputEvent::Kind::KeyDown, .key = key->second});
  Frames(1);
}

// Letter by letter.
void Type(std::string_view text) {
  while (!text.empty()) {
    // Asked again before each letter, since the frame in between may take the focus away.
    if (!TextInput::Focused()) throw StepFailed("no text field has the focus: tap one first");
    const std::string_view before = text;
    TakeCharacter(text);
    // TakeCharacter has cut one character off the front, and the difference in length tells its
    // bytes. Of 3 bytes with 1 left, the first 2 are sent together, so a character of several
    // bytes isn't torn apart.
    Input::Post(
        {.kind = InputEvent::Kind::Text, .text = std::string(before.substr(0, before.size() - text.size()))});
    Frames(1);
  }
}

// --- Checks

void At(std::string_view seconds) {
  // Counts from the start of the run, so it evens out steps of varying length: "at 30" after 12
  // seconds waits for 18 more.
  const double left = Number(seconds) - Clock::runTime;
  if (left < 0) throw StepFailed(Format("it has run for {0:0} seconds", Clock::runTime));
  Driver::Pass(left);
}

void Until(std::string_view path) {
  // This must come first: it takes the limit off path, which the condition and the message then
  // use.
  const double limit = TakeSeconds(path, usualLimit);
  Driver::PassUntil([&] { return IsThere(path); }, limit, std::string(path) + " to be there");
}

void Gone(std::string_view path) {
  const double limit = TakeSeconds(path, usualLimit);
  Driver::PassUntil([&] { return !IsThere(path); }, limit, std::string(path) + " to be gone");
}

void Expect(std::string_view arguments) {
  // The blanks belong to the separator, so a path may hold a bare "=". The first separator counts,
  // and later ones are part of the text. Without one, only the object's presence is checked.
  const size_t equals = arguments.find(" = ");
  const Ref<Object> object = Wanted(Trim(arguments.substr(0, equals)));
  if (equals == std::string_view::npos) return;
  const std::string shown = ShownText(*object);
  if (shown != Trim(arguments.substr(equals + 3))) throw StepFailed("it shows \"" + shown + "\"");
}

void Absent(std::string_view path) {
  // An inactive object passes as absent. After IsThere has said yes, FindTarget has an object to
  // give for the message.
  if (IsThere(path)) throw StepFailed(FindTarget(path)->Path() + " is there");
}

// How far a text reaches beyond its place, after all shrinking. Labels without room, like those of round
// buttons, are meant to reach out.
std::string WhyUnreadable(const Label& label) {
  // The label's owner must have a box; CheckReadable skips those without.
  const Vector2 room = label.Owner().GetBox()->Local().Size(), excess = label.SizeWithin(room) - room;
  // Up to 2 pixels of width are let pass, and a third of the height: a room 30 high bears 10 more.
  // A room of 1 or less in either direction counts as none, and only the letters are checked.
  if (room.x > 1 && room.y > 1 && (excess.x > 2 || excess.y > room.y / 3)) {
    return Format("needs {0:0} x {1:0} more", std::max(excess.x, 0.0f), std::max(excess.y, 0.0f));
  }
  for (std::string_view rest = label.Text(); !rest.empty();) {
    const char32_t letter = TakeCharacter(rest);
    // Blanks, control characters and the zero-width space need no glyph, so no font has to have
    // them.
    if (letter > ' ' && letter != 0x200b && !Font::Default()->FaceFor(letter)) return "lacks letters";
  }
  return "";
}

void CheckReadable(std::string_view path) {
  // Problems are gathered and thrown together at the end, so one run names all the labels that
  // need work.
  std::string problems;
  const auto check = [&](const Object& object) {
    for (const Ref<Label>& label : object.GetAllBelow<Label>(false)) {
      if (!label->Owner().GetBox() || label->Text().empty()) continue;
      const std::string why = WhyUnreadable(*label);
      if (!why.empty()) problems += Format("\n  {0} \"{1}\" {2}", label->Owner().Path(), label->Text(), why);
    }
  };
  if (!path.empty()) {
    check(*Wanted(path));
  } else {
    for (const auto& scene : Scene::All()) check(scene->Top());
  }
  if (!problems.empty()) throw StepFailed("can't all be read:" + problems);
}

// --- Time and the rest

void SetClock(std::string_view by) {
  if (by.size() < 2) throw StepFailed("looks like +8h, -30m, +2d or +10s");
  // The last character is taken off as the unit, so it has to be written. "-30m" gives -30 * 60 *
  // 1000, which is 1,800,000 milliseconds back. The plus is cut off before Number, a minus stays.
  const double unit = by.back() == 'd' ? 86400 : by.back() == 'h' ? 3600 : by.back() == 'm' ? 60 : 1;
  if (by.front() == '+') by.remove_prefix(1);
  ClockControl::ShiftWall(static_cast<int64_t>(Number(by.substr(0, by.size() - 1)) * unit * 1000));
  Frames(1);
}

void FillDisk(std::string_view state) {
  if (state != "full" && state != "free") throw StepFailed("is full or free");
  // Holds for the steps that follow, until the script says "disk free".
  SpoiltData::SetDiskFull(state == "full");
}

void Pause(std::string_view seconds) {
  // The clock jumps between the two calls, so the game finds the time gone when it comes back. The
  // step itself doesn't wait: "pause 60" only shifts the clock by 60,000 milliseconds.
  Application::SetPaused(true);
  ClockControl::ShiftWall(static_cast<int64_t>(Number(seconds) * 1000));
  Application::SetPaused(false);
  Frames(1);
}

// The whole game makes room, with what outlives scenes.
void ShowFile(std::string_view file) {
  // Read before anything is destroyed, so a wrong name leaves the game as it was.
  const std::optional<std::string> xml = Files::Read(std::string(file));
  if (!xml) throw StepFailed("there is no such file");
  for (const auto& scene : Scene::All()) {
    for (const Ref<Object>& root : scene->Roots()) root->Destroy();
  }
  Template::Parse(*xml, std::string(file))->MakeAll();
  Frames(1);
}

void Switch(std::string_view arguments) {
  const size_t blank = arguments.rfind(' ');
  const std::string_view path = arguments.substr(0, blank);
  const std::string_view state = blank == std::string_view::npos ? "" : arguments.substr(blank + 1);
  if (state != "on" && state != "off") throw StepFailed("ends with on or off");
  // Not Wanted, since that refuses inactive objects, and those are the ones to switch on.
  const Ref<Object> object = FindTarget(path);
  if (!object) throw StepFailed("there is no " + std::string(path));
  object->SetActive(state == "on");
  Frames(1);
}

void ShowTree(std::string_view path) {
  if (!path.empty()) {
    std::printf("%s", DescribeTree(*Wanted(path)).c_str());
    return;
  }
  for (const auto& scene : Scene::All()) std::printf("%s", DescribeTree(scene->Top()).c_str());
}

void Unloaded(std::string_view path) {
  // Package::Key brings the path into the form that loaded assets are listed in. Only beginnings
  // are compared, so "ui/shop" also catches "ui/shop2".
  const std::string start = Package::Key(path);
  for (const std::string& loaded : LoadedAssets()) {
    if (loaded.starts_with(start)) throw StepFailed(loaded + " is still loaded");
  }
}

void ShowPending(std::string_view expected) {
  // Printed before the check, so that a failure comes with the names of what waits.
  for (const std::string& name : Pending()) std::printf("waits: %s\n", name.c_str());
  if (expected == "none" && !Pending().empty()) throw StepFailed("something still waits for an answer");
}

}  // namespace

// Sprites and glyphs are fetched when they are first drawn, so that takes some frames.
void TakePicture(std::string_view file) {
  if (!Device::IsOpen()) throw StepFailed("the game was started blind");
  // The name may hold folders, which are made when needed: "shop/open.png" goes into
  // build/pictures/shop.
  const std::filesystem::path path = std::filesystem::path("build/pictures") / std::filesystem::path(file);
  Files::MakeFolders(path.parent_path().string());
  Application::SetDrawing(true);
  Frames(1);
  // The first frame asks for what is to be drawn, these wait for it, and the next draws it. After
  // 30 the picture is taken anyway, so a request without an answer can't hold up the script.
  for (int i = 0; i < 30 && !Pending().empty(); ++i) Frames(1);
  Frames(1);
  const bool isDiskFull = SpoiltData::IsDiskFull();
  // A script may be playing a full disk, yet the picture has to be written. The frame after
  // Screenshot belongs to this stretch, so the old state is put back only after it.
  SpoiltData::SetDiskFull(false);
  DrawList::Screenshot(path.string());
  Frames(1);
  SpoiltData::SetDiskFull(isDiskFull);
  Application::SetDrawing(false);
}

void TapAt(Vector2 pixel) {
  // Doesn't look at what lies there. With short frames a tap takes four: two pressed, two after
  // the release.
  Press(pixel);
  Release(pixel);
}

// A new step needs a row here: its word, the form of its arguments, what it does, and the
// function.
std::vector<Driver::Step> PlaySteps() {
  return {
      {"wait", "SECONDS", "time passes", [](std::string_view seconds) { Driver::Pass(Number(seconds)); }},
      {"at", "SECONDS", "time passes until the game has run for so long; fails when it has run for longer",
       At},
      {"until", "PATH [SECONDS]", "time passes until the object is there and active, 60 s at most", Until},
      {"gone", "PATH [SECONDS]", "time passes until the object is no longer there or active", Gone},
      {"tap", "PATH or X Y", "a tap; fails when something else than the object would get it", Tap},
      {"hold", "PATH SECONDS", "a long press", Hold},
      {"drag", "X Y X Y SECONDS", "from one point to another; points count from the upper left corner", Drag},
      {"wheel", "X Y N", "so many notches of the wheel", Wheel},
      {"pinch", "X Y FROM TO SECONDS", "two fingers about a point change their distance", Pinch},
      {"type", "TEXT", "into the field that was tapped; fails when there is none", Type},
      {"key", "back|enter|backspace", "one of these keys", PressKey},
      {"expect", "PATH [= TEXT]", "the object is there and active, and shows the text", Expect},
      {"absent", "PATH", "the object is not there, or inactive", Absent},
      {"readable", "[PATH]", "every text there has room, and fonts with its letters", CheckReadable},
      {"clock", "+8h", "the device's clock is set: +2d, -30m, +10s", SetClock},
      {"disk", "full|free", "no more room for what the game writes", FillDisk},
      {"pause", "SECONDS", "the game is in the background for a while", Pause},
      {"picture", "FILE.png", "the screen, as a file in build/pictures/", TakePicture},
      {"show", "FILE.xml", "a template, in place of the game", ShowFile},
      {"switch", "PATH on|off", "shows a part of a screen that the game hides, or hides it", Switch},
      {"tree", "[PATH]", "prints the objects with their components", ShowTree},
      {"unloaded", "PATH", "no asset is loaded whose path begins so", Unloaded},
      {"pending", "[none]", "prints what still waits for an answer; none: fails when there is any",
       ShowPending}};
}

}  // namespace Engine

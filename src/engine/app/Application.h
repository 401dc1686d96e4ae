#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace Engine {

struct StartOptions {
  std::string title = "Game";
  std::string folderName = "game";  // of the folders that hold the player's files
  std::string icon;                 // of the window: a picture in the package
  int width = 720, height = 1280;   // a window is as large as the monitor allows, in this shape
  bool window = true;               // else everything happens in memory, on the virtual clock
  bool draws = true;
  double frameLength = 1.0 / 60;          // of the virtual clock, in seconds
  std::optional<int64_t> wall;            // milliseconds since 1970; the system's when empty
  std::string zone;                       // like "Asia/Shanghai"; the system's when empty
  uint64_t seed = 0;                      // 0: another one each time
  std::string packageFolder, dataFolder;  // usual places when empty
};

// The running program: its window, its frames, its end.
class Application {
 public:
  // Opens everything. False, with a line in the log, when the program can't run here.
  static bool Open(const StartOptions& options);

  // Frames until somebody quits.
  static void Run();

  // One frame, in the fixed order that everything leans on.
  static void Frame();
  // One that lasts so many seconds. Tests that open no application run the same frame without window, picture
  // and saves.
  static void Frame(double length);

  // Ends the program after this frame.
  static void Quit();
  // The same, but then it begins anew.
  static void Restart();

  // Tells all objects, saves, and closes everything.
  static void Close();

  // 60 or 30; the window may be slower.
  static void SetFrameRate(int framesPerSecond);
  // Off: everything happens but for the picture. For scripts that play fast.
  static void SetDrawing(bool draws);
  // Else the program pauses when it loses the focus.
  static void SetRunInBackground(bool run);

  // For the window and for tests. Paused, nothing happens at all.
  static void SetPaused(bool paused);
  // Nobody can see the window: everything goes on, but for pictures and sounds.
  static void SetHidden(bool hidden);
  static void SetFocused(bool focused);
};

}  // namespace Engine

#pragma once
#include "engine/base/Event.h"

namespace Engine {

/// The program as its system sees it: what it is, where its files lie, whether the player looks at it.
class Application {
public:
  struct Facts {
    std::string Version;
    int VersionCode = 0;  // counts the published versions
    std::filesystem::path UserFolder;
  };

  /// Said once, at the start. Makes the user folder, below which everything lies that the program writes. Where that
  /// can't be, the program goes on, and whoever wants to store something hears of it.
  static void Start(Facts facts);
  static const Facts& About();

  /// Where a program of this name keeps its files when nobody says otherwise.
  static std::filesystem::path DefaultUserFolder(const std::string& name);

  /// Raised once when the player turns to something else, and once when he comes back.
  static Event<bool>& FocusChanged();
  /// For the window.
  static void SetFocus(bool hasFocus);

  /// Frames a second that the program should draw; 0 leaves it to the screen.
  static int TargetFrameRate();
  static void SetTargetFrameRate(int framesPerSecond);

  /// Ends the program after this frame.
  static void Quit();
  /// Lets the system's wish to end the program, such as Ctrl+C in its terminal, do the same. The second one ends it at
  /// once.
  static void QuitOnSignals();
  static bool IsQuitting();

  /// Shows a page in the browser or store of the device. Anything but a web address is refused.
  static void OpenAddress(const std::string& address);
  /// Lets the player write letters: shows the keyboard of a device that has it on its screen.
  static void SetKeyboard(bool isShown);
  /// Puts a text where the player can paste it from.
  static void CopyText(const std::string& text);
};

}  // namespace Engine

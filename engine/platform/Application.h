#pragma once
#include "engine/base/Event.h"

namespace Engine {

/// The program as the operating system sees it: its version, its folders and its focus.
class Application {
public:
  struct Facts {
    std::string Version;
    int VersionCode = 0;  // counts the published versions
    std::filesystem::path UserFolder;
  };

  /// Call once, at the start. Creates the user folder, which holds everything that the program writes. If that is
  /// impossible, the program goes on, and later writes report the error.
  static void Start(Facts facts);
  static const Facts& About();

  /// Where a program of this name keeps its files by default.
  static std::filesystem::path DefaultUserFolder(const std::string& name);

  /// Raised once when the application loses the focus, and once when it regains it.
  static Event<bool>& FocusChanged();
  /// For the window.
  static void SetFocus(bool hasFocus);

  /// Frames a second that the program should draw; 0 leaves it to the screen.
  static int TargetFrameRate();
  static void SetTargetFrameRate(int framesPerSecond);

  /// Ends the program after this frame.
  static void Quit();
  /// Makes a termination signal, such as Ctrl+C in the terminal, call Quit. A second signal ends the program at once.
  static void QuitOnSignals();
  static bool IsQuitting();

  /// Shows a page in the browser or store of the device. Throws unless the address is an http or https URL.
  static void OpenAddress(const std::string& address);
  /// Starts or stops text input, which shows the on-screen keyboard if the device has one.
  static void SetKeyboard(bool isShown);
  /// Copies a text to the clipboard.
  static void CopyText(const std::string& text);
};

}  // namespace Engine

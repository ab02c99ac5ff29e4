/*
 * Turns the command line into options, then prints the help, lists the picture names or runs the
 * program. Exceptions that reach this level are logged and give exit code 1.
 */
#include "engine/base/Log.h"
#include "wiring/Program.h"
#include "wiring/Views.h"

int main(int count, char** words) {
  try {
    // Skips words[0], the program's own name.
    std::vector<std::string_view> arguments(words + 1, words + count);
    Wiring::Options options = Wiring::Options::Parse(arguments);
    if (options.List || options.Picture) Wiring::AddViews();
    if (options.Help) {
      fmt::print("{}", Wiring::Options::HelpText);
    } else if (options.List) {
      for (const std::string& name : Core::Pictures::Names()) fmt::print("{}\n", name);
    } else {
      Wiring::Program(options).Run();
    }
    return 0;
  } catch (const std::exception& failure) {
    Engine::Log::Error("{}", failure.what());
    return 1;
  }
}

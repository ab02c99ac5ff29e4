#include "PracticeContext.h"
#include "wiring/Program.h"

/// The game with the practice field in place of the town, see scripts/practice.
int main(int count, char** words) {
  std::vector<std::string_view> arguments(words + 1, words + count);
  auto options = Wiring::Options::Parse(arguments);
  options.Data.insert(options.Data.begin(), "tests/content");
  Wiring::Program(options, &Wiring::PracticeContext::Make).Run();
}

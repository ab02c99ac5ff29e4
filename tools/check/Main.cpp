#include <iostream>

#include "Check.h"
#include "Player.h"
#include "References.h"

using namespace ContentCheck;

namespace {

constexpr std::string_view Usage = R"(Looks after the content of the game.

  check            finds what is wrong with the configuration
  check balance    plays the game by its numbers and prints how it went
  check assets     lists the models, templates, icons and sounds that are still to be made
)";

const std::filesystem::path Configs = "assets/Configs";

int Report(const Problems& problems) {
  for (const std::string& problem : problems) std::cout << problem << "\n";
  return problems.empty() ? 0 : 1;
}

int PrintBalance() {
  Problems problems;
  Content content(Configs, problems);
  if (!problems.empty()) return Report(problems);  // the rules need every document
  Player player(content, problems);
  std::cout << "| dungeon | level | enemies | seconds for each | hardest fight | potions | earned | spent |\n"
               "|---|---|---|---|---|---|---|---|\n";
  for (const Visit& visit : player.PlayThrough())
    std::cout << fmt::format("| {} | {} | {} | {:.1f} | {:.0f}% | {} | {} | {} |\n", visit.Dungeon, visit.Level,
                             visit.Enemies, visit.Seconds / visit.Enemies, visit.WorstFight * 100, visit.Potions,
                             visit.Earned, visit.Spent);
  return Report(problems);
}

int PrintMissingAssets() {
  Problems problems;
  Content content(Configs, problems);
  for (const auto& [path, place] : FindMissingAssets(content)) std::cout << fmt::format("{:40} {}\n", path, place);
  return Report(problems);
}

}  // namespace

int main(int count, char** arguments) try {
  std::string_view command = count > 1 ? arguments[1] : "";
  if (command.empty()) return Report(CheckAll(Configs));
  if (command == "balance") return PrintBalance();
  if (command == "assets") return PrintMissingAssets();
  std::cout << Usage;
  return 2;
} catch (const std::exception& failure) {
  std::cerr << failure.what() << "\n";
  return 1;
}

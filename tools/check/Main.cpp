/*
 * The command line of the content check. Without an argument it runs all rules on the
 * configuration; "balance" and "diary" first load the content and stop if that already brings
 * problems, then let simulated players go through the game and print a table. Each path ends in
 * Report, which prints the problems and turns them into the exit code.
 */
#include <iostream>

#include "Check.h"
#include "Player.h"

using namespace ContentCheck;

namespace {

constexpr std::string_view Usage = R"(Looks after the content of the game.

  check            finds what is wrong with the configuration
  check balance    plays the game by its numbers, twenty times, and prints how it went
  check diary [N]  plays it once, with the luck of player N, and prints which dungeon brings which step of the story
)";

// A relative path, so the program has to start in the folder that contains assets.
const std::filesystem::path Configs = "assets/Configs";

// The result becomes the exit code: 0 without problems, 1 with at least one.
int Report(const Problems& problems) {
  for (const std::string& problem : problems) std::cout << problem << "\n";
  return problems.empty() ? 0 : 1;
}

/// Twenty simulated players, each with a different seed.
std::vector<std::vector<Visit>> PlayOften(const Content& content, Problems& problems) {
  std::vector<std::vector<Visit>> games;
  // The seeds are fixed from 1 to 20, so every run plays with the same twenty.
  for (uint32_t seed = 1; seed <= 20; seed++) games.push_back(Player(content, problems, {.Seed = seed}).PlayThrough());
  return games;
}

int PrintBalance() {
  Problems problems;
  Content content(Configs, problems);
  if (!problems.empty()) return Report(problems);  // the rules need every document
  auto games = PlayOften(content, problems);
  std::cout << "| dungeon | level | enemies | seconds for each | hardest fight | potions | earned | spent |\n"
               "|---|---|---|---|---|---|---|---|\n";
  // Row i takes visit i of each game, which requires that every game has at least as many visits
  // as the first.
  for (size_t i = 0; i < games.front().size(); i++) {
    auto mean = [&](auto value) {
      double sum = 0;
      for (const auto& game : games) sum += double(std::invoke(value, game[i]));
      return sum / double(games.size());
    };
    auto most = [&](auto value) {
      auto of = [&](const auto& game) { return std::invoke(value, game[i]); };
      return of(*std::ranges::max_element(games, {}, of));
    };
    // The seconds for each enemy are a quotient of two means. Games of 100 seconds with 10 enemies
    // and 300 with 20 give 200 / 15 = 13.3, so longer games weigh more. WorstFight is a fraction
    // and is printed as a percentage.
    std::cout << fmt::format("| {} | {:.0f} | {:.0f} | {:.1f} | {:.0f}% | {} | {:.0f} | {:.0f} |\n",
                             games.front()[i].Dungeon, mean(&Visit::Level), mean(&Visit::Enemies),
                             mean(&Visit::Seconds) / mean(&Visit::Enemies), most(&Visit::WorstFight) * 100,
                             most(&Visit::Potions), mean(&Visit::Earned), mean(&Visit::Spent));
  }
  return Report(problems);
}

int PrintDiary(uint32_t seed) {
  Problems problems;
  Content content(Configs, problems);
  if (!problems.empty()) return Report(problems);
  std::cout << "| dungeon | places for mercenaries | steps of the story |\n|---|---|---|\n";
  for (const Visit& visit : Player(content, problems, {.Seed = seed}).PlayThrough()) {
    std::string steps;
    for (const Text& step : visit.Steps) steps += (steps.empty() ? "" : ", ") + step.Value();
    std::cout << fmt::format("| {} | {} | {} |\n", visit.Dungeon, visit.Places, steps);
  }
  return Report(problems);
}

}  // namespace

// The try block spans the whole function, so a diary number that stoul can't read also ends in the
// handler, with its message on the error stream and exit code 1. An unknown command prints the
// usage and returns 2.
int main(int count, char** arguments) try {
  std::string_view command = count > 1 ? arguments[1] : "";
  if (command.empty()) return Report(CheckAll(Configs));
  if (command == "balance") return PrintBalance();
  if (command == "diary") return PrintDiary(count > 2 ? uint32_t(std::stoul(arguments[2])) : 1);
  std::cout << Usage;
  return 2;
} catch (const std::exception& failure) {
  std::cerr << failure.what() << "\n";
  return 1;
}

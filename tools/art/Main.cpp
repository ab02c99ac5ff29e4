/*
 * Runs the Workshop from the command line: two arguments make everything, further ones paint
 * sheets, and the exit status is 2 for wrong usage and 1 for failure.
 */
#include "Workshop.h"

#include <iostream>

int main(int count, char** words) {
  std::vector<std::string> arguments(words + 1, words + count);
  if (arguments.size() < 2) {
    std::cerr << "art SOURCES OUTPUT\n"
                 "  makes all models, icons and sounds that are out of date\n"
                 "art SOURCES FOLDER --sheet TEXT [MOVEMENTS]\n"
                 "  paints the models whose path contains the text, and those of their movements\n";
    return 2;
  }
  try {
    Art::Workshop workshop(arguments[0], arguments[1]);
    if (arguments.size() < 3) return workshop.MakeAll() ? 1 : 0;
    // Fills in missing words as empty strings, so that index 4 exists.
    arguments.resize(5);
    workshop.PaintSheets(arguments[3], arguments[4].empty() ? "none" : arguments[4]);
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}

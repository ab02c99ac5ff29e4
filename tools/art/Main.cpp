#include "Workshop.h"

#include <iostream>

int main(int count, char** words) {
  if (count < 3) {
    std::cerr << "art SOURCES OUTPUT              makes all models, icons and sounds that are out of date\n"
                 "art SOURCES FOLDER --sheet TEXT  paints the models whose path contains the text\n";
    return 2;
  }
  try {
    Art::Workshop workshop(words[1], words[2]);
    if (count > 3) {
      workshop.PaintSheets(count > 4 ? words[4] : "", words[2]);
      return 0;
    }
    return workshop.MakeAll() ? 1 : 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}

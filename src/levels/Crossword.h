#pragma once

#include <string>
#include <vector>

// Words laid out so that each crosses another one, at random within a greatest size.
class Crossword {
 public:
  enum Direction { Across, Down };
  struct Word {
    std::string text;
    int x, y;  // its first letter's column and row
    Direction direction;
  };

  Crossword(int maxWidth, int maxHeight);

  // Words that find no place are left out.
  void Lay(std::vector<std::string> texts);

  const std::vector<Word>& Words() const { return words; }
  int Width() const { return window.width; }  // never less than the height
  int Height() const { return window.height; }
  int Letters() const;  // crossings count once

 private:
  struct Cell {
    char letter = 0;
    bool isFree = true;  // a word may still pass or end before it
  };
  struct Crossing {
    int x, y;
    char letter;
    Direction direction;  // of a word that would cross here
  };

  Cell& At(int x, int y) { return cells[static_cast<size_t>(y * width + x)]; }
  const Cell& At(int x, int y) const { return cells[static_cast<size_t>(y * width + x)]; }
  bool HasLetter(int x, int y) const { return At(x, y).letter != 0; }
  bool IsWithinReach(int x, int y) const;
  bool Fits(const Word& word) const;
  bool Add(const std::string& text);
  void Place(const Word& word);
  void CloseAround(int x, int y);
  void Close(int x, int y);
  void Extend(int x, int y);
  void Trim();

  int maxWidth, maxHeight, width, height;  // the cells have room around the greatest size
  std::vector<Cell> cells;
  struct {
    int x, y, width = 1, height = 1;
  } window;  // what is in use
  std::vector<Crossing> crossings;
  std::vector<Word> words;
};

#pragma once

#include <string>
#include <vector>

// A word to be spelled from a tray of letters: what lies where, what may be taken back, and what a hint shows. Works
// without a scene. A game whose tray or hints differ derives from it:
//   class Riddle : public SpelledWord {
//     int HintPlace() const override { return FirstOf(EmptyPlaces()); }
//   };
class SpelledWord {
 public:
  static constexpr int none = -1;
  using Letters = char (*)();
  static char AnyLetter();

  // The tray has the word's letters, others up to that size, and no order. The word is in capitals and has no blanks.
  SpelledWord(std::string word, int traySize, Letters others = AnyLetter);
  virtual ~SpelledWord() = default;

  // So many letters are offered at a level, in so many columns.
  static int TraySize(int level);
  static int TrayColumns(int traySize);

  struct Place {
    int key = none;  // which of the tray's letters lies there
    bool hinted = false;
  };
  const std::string& Word() const { return word; }
  const std::string& Tray() const { return tray; }
  int Columns() const { return columns; }  // of the tray
  const std::vector<Place>& Row() const { return row; }
  char LetterAt(int place) const { return row[place].key == none ? ' ' : tray[row[place].key]; }

  bool IsUsed(int key) const;
  int NextPlace() const;     // the first empty one; none when the row is full
  bool Take(int key);        // puts it there
  void TakeBack(int place);  // with every letter after it; what a hint has shown stays
  int Hint();                // shows a letter for good, and tells where
  int NextKey() const;       // the one to take next; none when the row is full, or that letter lies elsewhere
  int WrongPlace() const;    // the first letter that doesn't belong where it lies; none without such
  bool IsFull() const { return NextPlace() == none; }
  bool IsRight() const;

 protected:
  // What the next hint shows: one of the places without a hint. The letters placed by the player go back first.
  virtual int HintPlace();
  std::vector<int> PlacesWithoutHint() const;
  int FindKey(char letter) const;  // an unused one

  std::string word, tray;
  int columns;
  std::vector<Place> row;
};

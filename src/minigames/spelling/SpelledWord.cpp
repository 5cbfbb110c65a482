/*
 * Spells a word from a shuffled tray of letters. The row keeps the tray key chosen for each place
 * instead of the letter, so equal letters stay apart and Take uses a key just once. Taking fills
 * the first empty place, taking back empties places but spares hinted ones, and a hint first
 * clears the player's own letters.
 */
#include "minigames/spelling/SpelledWord.h"

#include "engine/values/Random.h"

char SpelledWord::AnyLetter() { return static_cast<char>('A' + Random::Shared().Range(0, 26)); }

// The tray starts with the word's own letters, so it can be spelled, and is then filled up; a word
// longer than traySize keeps all its letters. Tray and row read this->word, as the parameter has
// been moved from, so word must be declared before them.
SpelledWord::SpelledWord(std::string word, int traySize, Letters others)
    : word(std::move(word)), tray(this->word), columns(TrayColumns(traySize)), row(this->word.size()) {
  while (static_cast<int>(tray.size()) < traySize) tray += others();
  Random::Shared().Shuffle(tray);
}

int SpelledWord::TraySize(int level) {
  constexpr std::pair<int, int> sizes[] = {{25, 8}, {75, 10}, {125, 12}, {200, 14}, {300, 16}, {400, 18}};
  // The sizes rise, and the first limit that fits counts: level 25 gets 8 letters, level 26 gets
  // 10, and from 401 on it is 21.
  for (auto& [last, size] : sizes)
    if (level <= last) return size;
  return 21;
}

int SpelledWord::TrayColumns(int traySize) {
  constexpr std::pair<int, int> columns[] = {{8, 8}, {10, 5}, {12, 6}, {14, 7}, {16, 8}, {18, 6}};
  for (auto& [size, count] : columns)
    if (traySize == size) return count;
  return 7;
}

bool SpelledWord::IsUsed(int key) const {
  return std::ranges::any_of(row, [=](const Place& place) { return place.key == key; });
}

int SpelledWord::NextPlace() const {
  auto empty = std::ranges::find(row, none, &Place::key);
  return empty == row.end() ? none : static_cast<int>(empty - row.begin());
}

bool SpelledWord::Take(int key) {
  int place = NextPlace();
  if (place == none || IsUsed(key)) return false;
  row[place].key = key;
  return true;
}

void SpelledWord::TakeBack(int place) {
  for (auto each = row.begin() + place; each != row.end(); ++each)
    if (!each->hinted) each->key = none;
}

int SpelledWord::Hint() {
  int place = HintPlace();
  // With the places not hinted just emptied, the letter's key is free again, even when the word
  // has that letter twice and the other one is hinted.
  if (place != none) row[place] = {FindKey(word[place]), true};
  return place;
}

int SpelledWord::HintPlace() {
  // Choosing a place already empties the row, even if no hint follows.
  TakeBack(0);
  std::vector<int> places = PlacesWithoutHint();
  return places.empty() ? none : places[Random::Shared().Range(0, static_cast<int>(places.size()))];
}

std::vector<int> SpelledWord::PlacesWithoutHint() const {
  std::vector<int> places;
  for (int i = 0; i < static_cast<int>(row.size()); i++)
    if (!row[i].hinted) places.push_back(i);
  return places;
}

int SpelledWord::FindKey(char letter) const {
  for (int key = 0; key < static_cast<int>(tray.size()); key++)
    if (tray[key] == letter && !IsUsed(key)) return key;
  return none;
}

// A full row has no next place, and none must not be used as an index into the word.
int SpelledWord::NextKey() const { return IsFull() ? none : FindKey(word[NextPlace()]); }

int SpelledWord::WrongPlace() const {
  // Empty places are skipped, so a half-filled row without a mistake gives none too; IsRight is
  // the test for a finished word.
  for (int i = 0; i < static_cast<int>(row.size()); i++)
    if (row[i].key != none && LetterAt(i) != word[i]) return i;
  return none;
}

bool SpelledWord::IsRight() const {
  for (int i = 0; i < static_cast<int>(row.size()); i++)
    if (LetterAt(i) != word[i]) return false;
  return true;
}

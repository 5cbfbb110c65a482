#pragma once

#include "titles/critterly/levels/CRVLevelData.h"

namespace Critterly {
// Developers change a level's columns here and see them on the board at once. What they save goes into their own copy
// of the file that the level came from. For players it doesn't exist.
class CritterLevelEditor {
 public:
  static constexpr int mostRows = 11;
  static inline bool levelEditEnabled = false;

  static void Open();  // with the player's level
  static void ChangeLevel(int level);
  static void ResetLevelData() { ChangeLevel(curData.level); }
  static void TestLevel();  // shows it on the board, with the letters that are to be drawn
  static bool SaveLevel();
  static std::string GetDiff();  // a line for each difference from what is saved; empty without any

  static const CRVLevelData& Level() { return curData; }
  // Both answer false, and change nothing, for what no column can have.
  static bool SetLetters(int column, const std::string& letters);  // a '-' is drawn
  static bool SetHeight(int column, int height);
  static void SetPet(int column, bool has);
  static void DeleteColumn(int column);
  static void AddColumn();  // like the last one

 private:
  static CRVLevelData Saved();
  static ColData& Column(int index) { return curData.colData.at(static_cast<size_t>(index)); }
  static inline CRVLevelData curData;
};
}  // namespace Critterly

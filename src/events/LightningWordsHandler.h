#pragma once

// The event in which one word of a level pays more while its time runs.
class LightningWordsHandler {
 public:
  static LightningWordsHandler* Instance() { return nullptr; }
  bool IsCoinSpentDuringLightningWord() { return false; }
};

#pragma once

#include "play/board/WordRegionBase.h"

// The words of the present collection on a small board, with the letters that are there.
class AlphabetWordRegion : public WordRegionBase {
 public:
  void Setup();  // anew
  Cell* FindCell(const std::string& word, int index) const;

 private:
  void LateUpdate() override { ScaleToFit(); }
};

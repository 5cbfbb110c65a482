#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

enum class LetterRarity { COMMON, UNCOMMON, RARE, SUPER };

// What letter tiles are collected for in a language, and how frequent each letter is.
struct AlphabetData {
  std::vector<std::vector<std::string>> collections;   // each one's words
  std::vector<std::pair<std::string, float>> letters;  // with their share in percent

  static AlphabetData Read(const std::string& language);  // of this title; empty where there is none

  static LetterRarity RarityOf(float frequency);
  LetterRarity RarityOf(const std::string& letter) const;
};

inline auto Names(LetterRarity) {
  using R = LetterRarity;
  return std::to_array<std::pair<std::string_view, R>>(
      {{"COMMON", R::COMMON}, {"UNCOMMON", R::UNCOMMON}, {"RARE", R::RARE}, {"SUPER", R::SUPER}});
}

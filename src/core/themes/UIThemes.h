#pragma once

#include "core/themes/Themes.h"
#include "engine/objects/ClassInfo.h"

// One look of the title. Pictures, colours and templates are in folders of that name; these are the values that code
// needs.
struct UITheme {
  Themes themeType = Themes::None;
  Color lineDragColor;       // of the line that a swipe draws
  Color tileHighlightColor;  // behind the letters of a swipe

  std::string_view Name() const;  // empty for None

  // Templates of the theme that is chosen now, or else of the default one.
  static SceneObject* CellTile() { return Load("Board", "CellTile"); }
  static SceneObject* LetterTile() { return Load("Board", "LetterTile"); }
  static SceneObject* CategoryLetterCell() { return Load("Board", "CategoryLetterCell"); }
  static SceneObject* StatViewPrefab() { return Load("StatViews", "StatView_Coins"); }
  static SceneObject* GridCoinCollectAnimation() { return Load("StatViews", "GridCoinCollectAnimation"); }
  static SceneObject* AnimatedCoin() { return Load("StatViews", "AnimatedCoin"); }
  static SceneObject* CoinsGainedAnimContents() { return Load("StatViews", "Anim_Coins"); }
  static SceneObject* GoldenCurrencyStatViewPrefab() { return Load("StatViews", "StatView_GoldCurrency"); }
  static SceneObject* GoldCurrencyParticleSystem() { return Load("StatViews", "Anim_GoldCurrency_Particles"); }
  static SceneObject* GemCurrencyStatViewPrefab() { return Load("StatViews", "StatView_Gems"); }
  static SceneObject* GemCurrencyParticleSystem() { return Load("StatViews", "Anim_Gems_Particles"); }
  static SceneObject* CoinCurrencyStatViewPrefab() { return Load("StatViews", "StatView_Coins_Particles"); }
  static SceneObject* CoinCurrencyParticleSystem() { return Load("StatViews", "Anim_Coins_Particles"); }
  static SceneObject* PetsFoodStatViewPrefab() { return Load("StatViews", "StatView_PetFood"); }
  static SceneObject* PetsFoodCurrencyParticleSystem() { return Load("StatViews", "Anim_PetFood_Particles"); }
  static SceneObject* PetsPotionsStatViewPrefab() { return Load("StatViews", "StatView_PetPotions"); }
  static SceneObject* PetsPotionsCurrencyParticleSystem() { return Load("StatViews", "Anim_PetPotions_Particles"); }
  static SceneObject* WordIQNewWordAnswered() { return Load("WordIQ", "WordIQLineAnim"); }

  static void Describe(Members<UITheme>& m);

 private:
  static SceneObject* Load(const std::string& feature, const std::string& name);
};

// The looks that the title comes in, the default one first.
struct UIThemes {
  std::vector<UITheme> themes;

  const UITheme* Find(Themes type) const;
  static void Describe(Members<UIThemes>& m);
};

/*
 * Sets up Pipkettle as a crossword title by overriding a few answers of Quillora's meta and
 * gameplay behaviours and leaving the rest inherited. The static title object below binds these
 * two classes and Quillora's own debug behaviour to one game id while the program starts. A second
 * static object gives the same id its chapter names, with one level scenery throughout.
 */
#include "core/titles/GameBehavior.h"
#include "engine/values/Format.h"
#include "levels/ChapterScenery.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRHackBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"
#include "ui/Localization.h"

// Words that cross each other, over a cup of tea. All around the board is as in the main title, but for packs, letters,
// Spanish and harder levels.
class VKDMetaGameBehavior : public QLRMetaGameBehavior {
  // The base answers true to this and the next three questions, so dropping one of these overrides
  // would switch that feature back on. They are private here but public in the base, and are meant
  // to be called through the base type.
  bool SupportsCategoryLevelPacks() const override { return false; }
  bool SupportsDifficultySetting() const override { return false; }
  bool SupportsSpanish() const override { return false; }
  bool SupportsAlphabet() const override { return false; }
  std::string GetGoldenPearNameForGame() const override { return Localization::Localize("acorns", "Acorns"); }
  std::string GetGoldenPearNameForGameUpper() const override {
    return Localization::Localize("acorns_upper", "ACORNS");
  }
};

class VKDGameplayBehavior : public QLRGameplayBehavior {
  bool IsCrossword() const override { return true; }
  float LineWordCellGap() const override { return 0.04f; }
  int GetWordPanRadius(int tileCount) const override {
    // The radius grows with the number of tiles and then stays level: up to 3 tiles give 250, 4
    // give 257 (257.5 cut off), 5 give 265, and 7 or more give 280.
    return tileCount < 4 ? 250 : static_cast<int>(250 + 30 * std::min(1.f, static_cast<float>(tileCount - 3) * 0.25f));
  }
  std::string InfinityText() const override {
    return FormatText(Localization::Localize("level_#", "Level {0}"), "<b><size=37>∞</size></b>");
  }
  // This and the next key name stored values, so a changed string would no longer find what was
  // saved under the old one.
  std::string GetCurrentLevelPlayerPrefKey() const override { return "PP_currPL_vkd"; }
  std::string GetExtraRequiredWordsPrefKey_NormalGameplay() const override { return "xtra_req_words_vkd"; }
};

static const Title<VKDMetaGameBehavior, VKDGameplayBehavior, QLRHackBehavior> pipkettle(WordGames::Pipkettle);

// The chapters are called like newspapers.
static const ChapterPlaces newspapers(WordGames::Pipkettle,
                                      {
                                          {"pipkettle/level", Phrase{"morning_post", "Morning Post"}},
                                          {"pipkettle/level", Phrase{"village_gazette", "Village Gazette"}},
                                          {"pipkettle/level", Phrase{"harbour_herald", "Harbor Herald"}},
                                          {"pipkettle/level", Phrase{"sunday_standard", "Sunday Standard"}},
                                          {"pipkettle/level", Phrase{"garden_courier", "Garden Courier"}},
                                          {"pipkettle/level", Phrase{"teatime_times", "Teatime Times"}},
                                          {"pipkettle/level", Phrase{"valley_chronicle", "Valley Chronicle"}},
                                          {"pipkettle/level", Phrase{"market_mirror", "Market Mirror"}},
                                          {"pipkettle/level", Phrase{"evening_echo", "Evening Echo"}},
                                          {"pipkettle/level", Phrase{"the_night_owl", "The Night Owl"}},
                                      });

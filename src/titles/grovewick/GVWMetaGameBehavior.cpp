#include "core/titles/GameBehavior.h"
#include "levels/ChapterScenery.h"
#include "menus/complete/LevelCompletePopup.h"
#include "titles/grovewick/forest/GVWForestManager.h"
#include "titles/quillora/QLRGameplayBehavior.h"
#include "titles/quillora/QLRHackBehavior.h"
#include "titles/quillora/QLRMetaGameBehavior.h"
#include "ui/Localization.h"

namespace Grovewick {
// A forest that grows by words. The levels are the main title's, and so is most of what surrounds them.
class GVWMetaGameBehavior : public QLRMetaGameBehavior {
  bool SupportsEvents() const override { return false; }
  bool SupportsPets() const override { return false; }
  bool SupportsAlphabet() const override { return false; }
  bool SupportsCategoryLevelPacks() const override { return false; }
  bool SupportsLibrary() const override { return false; }
  bool StoryModeSupported() const override { return false; }
  bool SupportsWordIQ() const override { return false; }
  bool SupportsDifficultySetting() const override { return false; }
  bool SupportsRestoreProgression() const override { return false; }
  bool GemsUnlocked() const override { return false; }
  bool ShareLinkTellsLevel() const override { return false; }

  std::string GetGoldenPearNameForGame() const override { return Localization::Localize("acorns", "Acorns"); }
  std::string GetGoldenPearNameForGameUpper() const override {
    return Localization::Localize("acorns_upper", "ACORNS");
  }

  std::vector<Phrase> LeagueHints() const override {
    std::vector<Phrase> hints = QLRMetaGameBehavior::LeagueHints();
    hints[0] = Phrase{"GVWleague_loading_hint_1", "Earn Acorns by making word streaks"};
    return hints;
  }

  // The forest is a scene of its own, and the way out of a level.
  std::string GetSceneNameFromSceneType(SceneType type) const override {
    return type == SceneType::Special ? "ForestScene" : QLRMetaGameBehavior::GetSceneNameFromSceneType(type);
  }
  SceneType GetSceneTypeFromSceneName(std::string_view name) const override {
    return name.find("ForestScene") != name.npos ? SceneType::Special
                                                 : QLRMetaGameBehavior::GetSceneTypeFromSceneName(name);
  }
  bool ArePopupsAllowedForSceneType(SceneType type) const override {
    return type == SceneType::Special || QLRMetaGameBehavior::ArePopupsAllowedForSceneType(type);
  }
  SceneObject* OpenPauseMenu() override {
    if (GetActiveSceneType() != SceneType::Game) return QLRMetaGameBehavior::OpenPauseMenu();
    LoadScene(SceneType::Special, false);
    return nullptr;
  }

  // A daily level pays its acorns first.
  void ShowDailyChallengeComplete() override { LevelCompletePopup::Open(); }

  void AppendUserProperties(Json& properties) const override {
    properties.Set("Current Forest Lvl", std::to_string(GVWForestManager::CurrentForest().level) + "-" +
                                             std::to_string(GVWForestManager::CurrentForestGrowth()));
  }
};

class GVWGameplayBehavior : public QLRGameplayBehavior {
  bool RewardsWithPears() const override { return false; }  // every letter brings acorns instead
};

static const Title<GVWMetaGameBehavior, GVWGameplayBehavior, QLRHackBehavior> title(WordGames::Grovewick);

// One wood, in the light of ten hours and seasons.
static const ChapterPlaces woods(WordGames::Grovewick,
                                 {
                                     {"grovewick/wood", Phrase{"fern_hollow", "Fern Hollow"}},
                                     {"grovewick/wood", Phrase{"mossy_stones", "Mossy Stones"}, "#B8E0F4"},
                                     {"grovewick/wood", Phrase{"fox_hill", "Fox Hill"}, "#FFC89C"},
                                     {"grovewick/wood", Phrase{"owl_glade", "Owl Glade"}, "#8C9CE0"},
                                     {"grovewick/wood", Phrase{"hazel_path", "Hazel Path"}, "#F4E4A0"},
                                     {"grovewick/wood", Phrase{"badger_bank", "Badger Bank"}, "#D8B8F0"},
                                     {"grovewick/wood", Phrase{"birch_rise", "Birch Rise"}, "#D0F4E8"},
                                     {"grovewick/wood", Phrase{"deer_meadow", "Deer Meadow"}, "#FFB4B4"},
                                     {"grovewick/wood", Phrase{"willow_bend", "Willow Bend"}, "#A8D4A8"},
                                     {"grovewick/wood", Phrase{"moonlit_oaks", "Moonlit Oaks"}, "#7C88C4"},
                                 });
}  // namespace Grovewick

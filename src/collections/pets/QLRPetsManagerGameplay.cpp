#include "collections/pets/QLRPetsManagerGameplay.h"

#include "collections/letters/Alphabet2Manager.h"
#include "collections/pets/QLRPetsEcon.h"
#include "collections/pets/QLRPetsUIController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/extrawords/ExtraWord.h"
#include "play/pears/GoldenPearsManager.h"
#include "play/pears/WordStreak.h"
#include "player/Player.h"
#include "player/Prefs.h"

using enum QLRPetsTriggeredAbility;

void QLRPetsManagerGameplay::Start() {
  WordRegion* board = WordRegion::Instance();
  if (!board || !QLRPetsManager::Instance()) return;
  board->onLevelLoaded.Add(this, &QLRPetsManagerGameplay::OnLevelLoaded);
  board->onValidWordSubmitted.Add(this, &QLRPetsManagerGameplay::OnValidWordSubmitted);
  board->onHintedUsed.Add(this, &QLRPetsManagerGameplay::OnHintUsed);
  board->onCheckHintRefund.Add(this, &QLRPetsManagerGameplay::OnHintCharged);
  board->onLevelComplete.Add(this, &QLRPetsManagerGameplay::OnLevelComplete);
  if (auto* manager = Alphabet2Manager::Instance())
    manager->onAlphabetTileCollected.Add(this, &QLRPetsManagerGameplay::OnAlphabetTileCollected);
  if (auto* words = ExtraWord::Instance()) words->onExtraWordAdded.Add(this, &QLRPetsManagerGameplay::OnExtraWordFound);
  if (auto* streak = WordStreak::Instance()) {
    streak->onStreakEnds.Add(this, &QLRPetsManagerGameplay::OnStreakEnds);
    streak->onStreakSaved.Add(this, &QLRPetsManagerGameplay::OnStreakSaved);
    streak->onTrackPears.Add(QLRPetsManager::Instance(), &QLRPetsManager::AppendStreakPearsProperties);
  }
  MainController::Instance()->onTrackEnd.Add(QLRPetsManager::Instance(),
                                             &QLRPetsManager::AppendLevelCompleteProperties);
}

void QLRPetsManagerGameplay::OnDailyChallengeStarsEarned() {
  OnLevelLoaded();
  QLRPetsManager::Instance()->CheckAndProgressTowardsUnlock(QLRPetsUnlockCondition::EARN_X_STARS_FROM_DAILY_CHALLENGES);
}
void QLRPetsManagerGameplay::OnDailyChallengeTileEarned() {
  QLRPetsManager::Instance()->CheckAndProgressTowardsUnlock(
      QLRPetsUnlockCondition::EARN_MONTHLY_DAILY_CHALLENGE_REWARD);
}

// A saved sun counts even when the level ends first.
void QLRPetsManagerGameplay::OnMissedPointDailyChallenge(std::function<void()> save) {
  if (Helps(COLLECT_MISSED_SUNS_MOONS_DAILY_CHALLENGE))
    Celebrate(COLLECT_MISSED_SUNS_MOONS_DAILY_CHALLENGE, Lasts::ForEver, std::move(save));
}

void QLRPetsManagerGameplay::OnLevelLoaded() {
  QLRPetsManager::Instance()->CheckAndProgressTowardsUnlock(QLRPetsUnlockCondition::REACH_LEVEL_X);
}

void QLRPetsManagerGameplay::OnValidWordSubmitted(std::string, bool isExtra) {
  if (isExtra || !QLRPetsManager::IsFeatureUnlocked()) return;
  App::Player().AddPetsPotions(QLRPetsEcon::potionsEarnedPerRequiredWord, "");
  QLRPetsManager::Instance()->TrackPotionsEarned();
}

bool QLRPetsManagerGameplay::Helps(QLRPetsTriggeredAbility ability, int extraWords) {
  return QLRPetsManager::Instance()->IsPetTriggeredAbilityConditionMet(ability, extraWords);
}

void QLRPetsManagerGameplay::OnHintUsed(std::string, int, bool free, bool picker) {
  if (!free) QLRPetsManager::Instance()->CheckAndProgressTowardsUnlock(QLRPetsUnlockCondition::USED_X_HINTS);
  if (!picker && Helps(USE_HINT_GIVES_ADDITIONAL_FREE_TILE))
    Celebrate(USE_HINT_GIVES_ADDITIONAL_FREE_TILE, Lasts::Level,
              [] { WordRegion::Instance()->DoRandomFreeHint(QLRPetsUIController::GetPetsGameButtonTransform()); });
}

void QLRPetsManagerGameplay::OnExtraWordFound(int total) {
  if (Helps(COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT, total))
    Celebrate(COMPLETE_X_EXTRA_WORDS_GIVES_FREE_HINT, Lasts::Level, [] {
      if (WordRegion::Instance()->DoRandomFreeHint(QLRPetsUIController::GetPetsGameButtonTransform()))
        Prefs::UsedHint(true);
    });
}

// The coins are back at once, whatever becomes of the show.
void QLRPetsManagerGameplay::OnHintCharged(Decimal cost) {
  if (!Helps(CHANCE_FREE_HINT)) return;
  App::Player().AddCredits(cost, "pets free hint refund");
  Celebrate(
      CHANCE_FREE_HINT, Lasts::ForEver, [] { Prefs::UsedHint(true); }, cost);
}

void QLRPetsManagerGameplay::OnStreakSaved() { Celebrate(SAVES_PLAYER_STREAK, Lasts::Level, {}); }

void QLRPetsManagerGameplay::OnAlphabetTileCollected() {
  LevelTracking& tracking = QLRPetsManager::Instance()->levelTracking;
  tracking.gainedBonusAlphabetTile = tracking.hasBonusAlphabetTile;
  tracking.Save();
}

bool QLRPetsManagerGameplay::CatchesMovingObject(Callback<SceneObject*> throwBack) {
  if (!Helps(ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY)) return false;
  LevelTracking& tracking = QLRPetsManager::Instance()->levelTracking;
  tracking.triggeredMovingObjectSecondChance = true;
  tracking.Save();
  Celebrate(ADDITIONAL_CHANCE_AT_MOVING_OBJECTS_NORMAL_GAMEPLAY, Lasts::Level,
            [throwBack] { throwBack(QLRPetsUIController::GetPetsGameButtonTransform()); });
  return true;
}

void QLRPetsManagerGameplay::Celebrate(QLRPetsTriggeredAbility ability, Lasts lasts, std::function<void()> effect,
                                       Decimal refund) {
  if (effect) pending.push_back({lasts, std::move(effect)});
  const QLRPet* pet = QLRPetsManager::GetPetWithTriggeredAbility(ability);
  NotificationCenter::PostNotification(this, "OnTriggeredAbilityTriggered", {{"pet", pet}, {"refund", refund}});
}

void QLRPetsManagerGameplay::OnPetCelebrationAnimFinished() {
  for (Effect& effect : std::exchange(pending, {})) effect.apply();
}

void QLRPetsManagerGameplay::FinishLevel() {
  std::erase_if(pending, [](const Effect& effect) { return effect.lasts == Lasts::Level; });
  OnPetCelebrationAnimFinished();
}

void QLRPetsManagerGameplay::OnLevelComplete(GameLevel& level) {
  FinishLevel();
  auto& pets = *QLRPetsManager::Instance();
  if (int pears = pets.StreakPearsBonus(level.goldenPearsStreaks); pears > 0) {
    GoldenPearsManager::AwardPear(pears, "");
    NotificationCenter::PostNotification(nullptr, "OnStarsUpdated");
    NotificationCenter::PostNotification(this, "Notification_OnExtraGoldenCurrency", {{"extraAmount", pears}});
  }
  pets.ResetPetStats();
  pets.TrackPotionsOnLevelComplete();
}

REGISTER(QLRPetsManagerGameplay, Component);

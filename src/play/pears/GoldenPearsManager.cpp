/*
 * Grants golden pears: it adds the title's extra ones where due, raises the balance, reports the
 * grant and tells the listeners. Before that it may ask for a popup that explains the currency.
 */
#include "play/pears/GoldenPearsManager.h"

#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/storage/Stored.h"
#include "levels/LevelScene.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "player/Player.h"
#include "ui/windows/DuePopup.h"
#include "ui/windows/WGWindowManager.h"

namespace {
constexpr Stored<bool, EncryptedStore> introduced{"gaFtuxShown"};

// The first pears of a player who has come far enough are explained, but never at a level's end.
void Introduce() {
  if (!App::Gameplay().RewardsWithPears() || introduced) return;
  LevelScene* level = LevelScene::Instance();
  // Without a level scene the popup may come as well; only a completed level holds it back.
  if (level && level->IsComplete()) return;
  if (App::Player().level < App::GetGameEcon().goldenPearFtuxLevel) return;
  DuePopup::Greet(PopupKind::Help, [] {
    if (auto* windows = WGWindowManager::Instance()) windows->ShowPaneMonolith("WGGoldenPearsInfoPopup", false);
    // Set when the greeting runs, not when it is requested.
    introduced = true;
  });
}
}  // namespace

void GoldenPearsManager::AwardPear(int amount, const std::string& source, const PearGrant& grant) {
  if (!grant.ignoreSubscriptionBonus && !GoldenMultiplierManager::IsAvailable())
    amount += App::Title().ExtraPears(amount);
  Introduce();
  App::Player().AddStars(amount);
  if (!source.empty() && !grant.skipTrack)
    Player::TrackNonCoinReward(source, grant.subSource, "Golden Currency", std::to_string(amount), grant.properties);
  // Runs after AddStars, so listeners already find the new balance.
  onPearAwarded.Run(amount);
}

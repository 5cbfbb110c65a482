/*
 * Fills the animal area of the daily challenge: the month's goal, the lifetime goal and a gallery
 * of the animals already won. SetupZooTiles reads the manager's present state and rebuilds
 * everything, with Goal::Show doing each goal. Tiles report clicks to OnTileClicked, which starts
 * a timed routine that shows the animal's fact and hides it again.
 */
#include "daily/challenge/DailyChallengeZooTileAreaUI.h"

#include "core/app/App.h"
#include "daily/WGDailyChallengeManager.h"
#include "engine/controls/Button.h"
#include "engine/drawing/Colors.h"
#include "engine/values/Format.h"
#include "player/Player.h"

void WGDailyChallengeZooTile::Created() {
  // A click before Setup has given the tile an animal does nothing.
  object->Get<Button>()->clicked.Add(Action(this, [this] {
    if (tile) onClicked(*tile);
  }));
}

// Needs an animal, not null. A locked one cannot be clicked and has no name, so its picture in the
// "hidden" colour is all that shows; that colour has to exist, as the result of Find is
// dereferenced.
void WGDailyChallengeZooTile::Setup(const ZooTile* newTile, bool unlocked) {
  tile = newTile;
  object->Get<Button>()->interactable = unlocked;
  animal->picture = tile->Picture();
  animal->color = unlocked ? Color{1, 1, 1, 1} : *Colors::Find("hidden");
  animalName->text = unlocked ? tile->title.Localized() : "";
}

void WGDailyChallengeZooTile::Describe(Members<WGDailyChallengeZooTile>& m) {
  m.field("animalName", &WGDailyChallengeZooTile::animalName).field("animal", &WGDailyChallengeZooTile::animal);
}
REGISTER(WGDailyChallengeZooTile, Component);

void DailyChallengeZooTileAreaUI::Goal::Show(const ZooTile* next, int won, int required) const {
  // Without a next animal the whole group disappears, and the tile keeps what it showed before.
  group->SetActive(next);
  if (!next) return;
  tile->Setup(next, won >= required);
  stars->text = FormatText("{0}/{1}", won, required);
  bar->target = static_cast<float>(required);
  // The text may go past the goal but the bar may not: 12 of 10 reads 12/10 and fills the bar to
  // 10.
  bar->SetCurrent(static_cast<float>(std::min(won, required)));
}

void DailyChallengeZooTileAreaUI::SetupZooTiles() {
  const WGDailyChallengeManager& manager = *WGDailyChallengeManager::Instance();
  month.Show(ZooTilePool::FindMonthly(manager.MonthHistory().tile), manager.MonthHistory().Stars(),
             manager.Econ().requiredMonthlyStars);
  const ZooTile* next = manager.GetNextLifetimeTile();
  // The next lifetime animal needs more stars than the player has, so it is always shown locked.
  // The 0 is never seen, since Show hides the group then.
  lifetime.Show(next, App::Player().dcStars, next ? next->requiredStars : 0);
  month.tile->onClicked = lifetime.tile->onClicked = {this, &DailyChallengeZooTileAreaUI::OnTileClicked};

  // Goes through a copy of the list, since destroying a child can change the original during the
  // loop.
  for (SceneObject* shown : std::vector(tilesGallery->Children())) shown->Destroy();
  for (const ZooTile* each : manager.ZooTileCollection()) {
    auto* tile = zooTile->Instantiate(tilesGallery.get(), true)->Get<WGDailyChallengeZooTile>();
    tile->Setup(each, true);
    tile->onClicked = {this, &DailyChallengeZooTileAreaUI::OnTileClicked};
  }
  tilesGallery->SetActive(!manager.ZooTileCollection().empty());
  HideFunFact();
}

void DailyChallengeZooTileAreaUI::OnTileClicked(const ZooTile& tile) {
  // Stops the routine of the previous fact first; otherwise its end would hide the new one too
  // early.
  HideFunFact();
  ShowFunFact(tile);
}

Routine DailyChallengeZooTileAreaUI::ShowFunFact(const ZooTile& tile) {
  constexpr float shortest = 3, lettersPerSecond = 14;
  std::string fact = tile.funFact;
  animalIcon->picture = tile.Picture();
  funFactText->text = fact;
  funFact->SetActive(true);
  // A fact of 70 characters stays for 70 / 14 = 5 seconds; one of 28 would get 2 and is raised to
  // 3.
  co_await Seconds{std::max(shortest, static_cast<float>(fact.size()) / lettersPerSecond)};
  funFact->SetActive(false);
}

void DailyChallengeZooTileAreaUI::HideFunFact() {
  StopRoutines();
  funFact->SetActive(false);
}

void DailyChallengeZooTileAreaUI::Goal::Describe(Members<Goal>& m) {
  m.field("group", &Goal::group).field("tile", &Goal::tile).field("stars", &Goal::stars).field("bar", &Goal::bar);
}

void DailyChallengeZooTileAreaUI::Describe(Members<DailyChallengeZooTileAreaUI>& m) {
  using A = DailyChallengeZooTileAreaUI;
  m.field("month", &A::month)
      .field("lifetime", &A::lifetime)
      .field("tilesGallery", &A::tilesGallery)
      .field("zooTile", &A::zooTile)
      .field("funFact", &A::funFact)
      .field("animalIcon", &A::animalIcon)
      .field("funFactText", &A::funFactText)
      .handler("HideFunFact", &A::HideFunFact);
}
REGISTER(DailyChallengeZooTileAreaUI, Component);

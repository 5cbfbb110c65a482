/*
 * Sells a mega hint, reveals several random letters and then plays their arrival.
 * OnMegaHintPressed chooses the letters, takes the payment, counts the use and marks the cells on
 * the board, and only then starts Present. Present lets the letters fly in one after another and
 * keeps the board's canHint off meanwhile. For a lesson it also darkens the screen and lifts the
 * chosen cells out of the dark.
 */
#include "play/hints/WGMegaHintController.h"

#include <cmath>
#include <numbers>

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/interface/Canvas.h"
#include "engine/motion/Moves.h"
#include "engine/values/Random.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/hints/HintPrice.h"
#include "play/tutorial/WGFTUXManager.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "tracking/TrackerManager.h"
#include "ui/covers/ScreenOverlay.h"

void WGMegaHintController::OnMegaHintPressed(bool freeHint) {
  WordRegion* board = WordRegion::Instance();
  // canHint is also off while the letters of an earlier mega hint are flying in, so a second press
  // during that time does nothing.
  if (!board || !board->canHint || WGFTUXManager::IsShowing()) return;
  auto letters = ChooseLetters();
  // Comes before the payment, so that a board with nothing left to reveal costs nothing.
  if (letters.empty()) return;
  Decimal price = HintPrice::Mega();
  // A free hint skips the debit altogether. If the debit fails, the player is offered coins, and
  // neither the board nor the counters have changed.
  if (!freeHint && !CurrencyController::DebitBalance(price, "Mega Hint"))
    return WGStoreProxy::OfferCoins(TrackerPurchasePoints::Game_HMG_OOC);

  Count(freeHint);
  for (auto& [row, cell] : letters) {
    row->ShowHint(cell.get());
    cell->GetLetter()->SetActive(false);  // until it comes flying
    board->MegalHint(*row);
  }
  WGSoundController::Play(ButtonClip::Default);
  Present(std::move(letters), freeHint);
}

// Chosen at random, with no more than one letter per word as long as there are enough words.
std::vector<WGMegaHintController::Letter> WGMegaHintController::ChooseLetters() const {
  std::vector<std::vector<Letter>> rows;
  for (auto& row : WordRegion::Instance()->GetLines()) {
    std::vector<Letter> hidden;
    for (Cell* cell : row->HiddenCells()) hidden.push_back({row, cell});
    if (!hidden.empty()) rows.push_back(std::move(hidden));
  }
  std::vector<Letter> chosen;
  for (size_t left = size_t(numMegaHints); left > 0 && !rows.empty(); left--) {
    auto row = rows.begin() + Random::Shared().Range(0, int(rows.size()));
    auto letter = row->begin() + Random::Shared().Range(0, int(row->size()));
    chosen.push_back(*letter);
    row->erase(letter);
    // A row leaves the draw when it is empty, or when there are at least as many rows as letters
    // still to choose. With 7 rows and 5 letters each pick drops its row, which gives five
    // different words. With 2 rows of 4 hidden letters, the first three picks keep both rows, and
    // the last two come from one row each.
    if (row->empty() || rows.size() >= left) rows.erase(row);
  }
  return chosen;
}

void WGMegaHintController::Count(bool free) {
  PlayerProperties& properties = App::Player().Properties();
  Prefs::AddToNumHint(Prefs::currentWorld, Prefs::CurrentChapter(), Prefs::CurrentLevel());
  Prefs::hasUsedHintMega = true;
  MainController* level = MainController::Instance();
  level->Count(&LevelCounters::megaHintsUsed);
  // A lesson is only noted for the level: it does not add to the hints of the chapter, and the
  // observers of OnHintUsed do not hear of it.
  if (free) {
    level->Note(&LevelCounters::freeHintUsed);
  } else {
    properties.hintsUsedOnCurrentChapter++;
    App::Tracker().Track("Mega Hint", {});
    NotificationCenter::PostNotification(this, "OnHintUsed");
  }
  properties.Save();
}

Routine WGMegaHintController::Present(std::vector<Letter> letters, bool lesson) {
  constexpr float pause = 0.6f;
  WordRegion* board = WordRegion::Instance();
  board->canHint = false;
  std::vector<Ref<Component>> lifts;
  std::vector<Ref<SceneObject>> rays;
  if (lesson) {
    ScreenOverlay::Instance()->ToggleDarkener(true, true, 0.2f);
    for (auto& letter : letters) {
      // A canvas of its own lets the cell be drawn above the darkener. It is kept in lifts, so
      // that the end of the lesson can remove exactly what was added here.
      auto* lift = letter.cell->object->Add<Canvas>();
      lift->layer = "Immediate";
      lift->order = 1;
      lifts.push_back(lift);
      rays.push_back(ray->Instantiate(letter.cell->object, true));
      // As the first sibling, the ray is drawn behind the letter.
      rays.back()->SetSiblingIndex(0);
    }
    co_await Seconds{pause};
  }
  // One letter at a time: with five letters and the default times of 0.1 seconds for flight and
  // landing, this takes about one second.
  for (auto& letter : letters) co_await FlyIn(*letter.cell);
  if (lesson) {
    co_await Seconds{pause};
    ScreenOverlay::Instance()->ToggleDarkener(false, true, 0.2f);
    for (auto& one : rays) one->Destroy();
    for (auto& lift : lifts) SceneObject::Destroy(lift.get());
  }
  board->canHint = true;
}

// From anywhere around; the cell trembles under the landing.
Routine WGMegaHintController::FlyIn(Cell& cell) {
  constexpr float distance = 5, tremor = 0.05f;
  SceneObject* letter = cell.GetLetter();
  Vec3 home = cell.transform().Position();
  // Any point on a circle of radius 5 around the cell: an angle of 0 starts the letter to the
  // right of it, a quarter turn above it.
  float angle = Random::Shared().Range(0.f, 2 * std::numbers::pi_v<float>);
  letter->transform.SetPosition(home + Vec3{std::cos(angle), std::sin(angle), 0} * distance);
  letter->SetActive(true);
  co_await MoveTo(letter, home, timePerAnim).Ease(Ease::Linear);

  WordRegion::Instance()->ShowHintAt(cell);
  // The cell jumps to double size and shrinks back to 1 while it shakes. Both take
  // timePerSecondary, so waiting for the shrinking covers the shaking too.
  cell.transform().SetLocalScale(2);
  ShakePosition(&cell, timePerSecondary, {.strength = {tremor, tremor, 0}, .vibrato = 60});
  co_await ScaleTo(&cell, 1, timePerSecondary).Ease(Ease::Linear);
}

void WGMegaHintController::Describe(Members<WGMegaHintController>& m) {
  m.field("numMegaHints", &WGMegaHintController::numMegaHints)
      .field("timePerAnim", &WGMegaHintController::timePerAnim)
      .field("timePerSecondary", &WGMegaHintController::timePerSecondary)
      .field("ray", &WGMegaHintController::ray);
}
REGISTER(WGMegaHintController, Component);

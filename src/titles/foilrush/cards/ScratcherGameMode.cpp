/*
 * Runs one card from fresh foil to its end. Init gets a layout that adds up to the prize and deals
 * it out to the cells by position. Each cell reports its opening through TileScratched, and when
 * none is left covered, the winners are shown and the controller is told. ScratchAll opens the
 * rest by a routine, which holds that end back until it is through.
 */
#include "titles/foilrush/cards/ScratcherGameMode.h"

#include "titles/foilrush/play/ScratcherGameController.h"

namespace {
void ShowCoin(Text& number, const std::string& picture, float light) {
  SceneObject& coin = *number.object->Parent();
  coin.Get<Image>()->picture = "foilrush/play/" + picture;
  coin.Get<CanvasGroup>()->alpha = light;
}
}  // namespace

void ScratcherGameMode::FindCells() {
  for (ScratchCellDisplay* cell : cellParent->GetAllBelow<ScratchCellDisplay>()) {
    cell->CutCover(cover, cellParent->transform.Size());
    cells.emplace_back(cell);
  }
  // Init and ScratchOneByOne both count on this place at the end.
  if (bonusPrizeCell) cells.push_back(bonusPrizeCell);
  for (auto& cell : cells) cell->SetInk(ink, tint);
}

void ScratcherGameMode::Init(int result) {
  // A ScratchOneByOne left from the last round would go on to open the new cells. Stopped halfway,
  // it does not clear scratchingAll, so that is done here.
  StopRoutines();
  scratchingAll = false;
  if (cells.empty()) FindCells();
  CardLayout card = CardLayout::Make(type, result, Random::Shared());
  // Contents go to cells by index, so the bonus is put last here as in FindCells. A layout with
  // too few cells makes at() throw.
  card.cells.insert(card.cells.end(), card.bonus.begin(), card.bonus.end());
  for (size_t i = 0; i < cells.size(); i++) cells[i]->Init(card.cells.at(i), *this);
  for (size_t i = 0; i < coins.size(); i++) {
    coins[i]->text = std::to_string(card.coins.at(i));
    ShowCoin(*coins[i], "coin", 1);
  }
}

bool ScratcherGameMode::TilesRemain() const {
  return std::ranges::any_of(cells, [](auto& cell) { return !cell->Collected(); });
}

// Of three equal amounts only the last one tells.
bool ScratcherGameMode::ShowsThatItWins(const ScratchCellDisplay& cell) const {
  const CardCell& content = cell.Content();
  // A number, a symbol or the bonus tells by itself whether it wins; only a bare amount has to
  // wait for its equals.
  if (!content.wins || content.number >= 0 || content.symbol != CardSymbol::None || bonusPrizeCell.get() == &cell)
    return content.wins;
  return std::ranges::all_of(cells, [&](auto& other) {
    return other->Collected() || !other->Content().wins || other->Content().cents != content.cents;
  });
}

void ScratcherGameMode::TileScratched(ScratchCellDisplay& cell) {
  if (ShowsThatItWins(cell)) cell.Ring();
  FinishIfDone();
}

void ScratcherGameMode::FinishIfDone() {
  // While the routine runs, reports end here; it calls again itself once it has cleared the flag.
  if (scratchingAll || TilesRemain()) return;
  // On a blank the cells and coins stay as they are, and nothing is dimmed.
  if (std::ranges::any_of(cells, [](auto& cell) { return cell->Content().wins; })) ShowWinners();
  ScratcherGameController::Instance()->FinishScratching();
}

void ScratcherGameMode::ShowWinners() {
  for (auto& cell : cells) cell->Content().wins ? cell->StandOut() : cell->StepBack();
  for (auto& coin : coins) {
    bool wins =
        std::ranges::any_of(cells, [&](auto& cell) { return std::to_string(cell->Content().number) == *coin->text; });
    ShowCoin(*coin, wins ? "coin_won" : "coin", wins ? 1 : 0.5f);
  }
}

void ScratcherGameMode::ScratchAll() {
  // A second call while the routine is running starts no other.
  if (!std::exchange(scratchingAll, true)) ScratchOneByOne();
}

Routine ScratcherGameMode::ScratchOneByOne() {
  auto order = cells;
  // The bonus is kept out of the shuffle to be opened last. Only the copy is shuffled, for the
  // index into cells has to hold.
  if (bonusPrizeCell) order.pop_back();
  Random::Shared().Shuffle(order);
  for (auto& cell : order) {
    // The player can open cells between two steps of the routine.
    if (cell->Collected()) continue;
    cell->OnCollect();
    co_await Seconds{0.2f};
  }
  if (bonusPrizeCell) bonusPrizeCell->OnCollect();
  scratchingAll = false;
  FinishIfDone();
}

void ScratcherGameMode::Describe(Members<ScratcherGameMode>& m) {
  using M = ScratcherGameMode;
  m.field("type", &M::type)
      .field("cover", &M::cover)
      .field("ink", &M::ink)
      .field("tint", &M::tint)
      .field("cellParent", &M::cellParent)
      .field("bonusPrizeCell", &M::bonusPrizeCell)
      .field("coins", &M::coins);
}
REGISTER(ScratcherGameMode, Component);

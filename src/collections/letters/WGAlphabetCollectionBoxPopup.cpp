/*
 * Plays the opening of a box of letters and books the result. Open fills the rows through FillBox,
 * then DropAll sends the letters one by one onto the word board. Up to then the board is only a
 * preview: Continue removes the letters from the box or the purchase, collects the tiles and
 * saves. Redraw swaps the letters for coins and starts Open again. The drops and the waiting items
 * share one order, which FillBox sets up and DropOne relies on.
 */
#include "collections/letters/WGAlphabetCollectionBoxPopup.h"

#include "audio/WGSoundController.h"
#include "core/app/App.h"
#include "economy/CurrencyController.h"
#include "economy/GameEcon.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Moves.h"
#include "engine/objects/Templates.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/windows/WGWindowManager.h"

Routine WGAlphabetCollectionBoxPopup::Open() {
  skip = false;
  FillBox();
  bool isPet = Alphabet2Manager::IsRewardingPet();
  coinRewardGroup->SetActive(!isPet);
  petRewardGroup->SetActive(isPet);
  currentCollectionRewardAmount = Alphabet2Manager::GetCurrentRewardAmount();
  rewardAmount->Set(currentCollectionRewardAmount);
  redrawCost->text = FormatNumber(App::GetGameEcon().abRedrawCoinCost, App::GetGameEcon().numberFormatInt);
  for (auto& button : {continueButton, redrawButton}) button->SetActive(false);
  skipButton->SetActive(true);
  wordRegion->Setup();

  // The tooltip shows only while the collection has no progress, and not again after a redraw.
  bool isFirst = !hasDrawn && Alphabet2Manager::GetCurrentCollectionProgress().empty();
  ftuxTooltip->SetActive(isFirst);
  if (isFirst) {
    // Waits up to about 3 seconds in short steps, so that a skip ends it soon. The skip flag stays
    // set and also takes the pauses out of the drops that follow.
    for (float waited = 0; waited < 3 && !skip; waited += 0.1f) co_await Seconds{0.1f};
    ftuxTooltip->SetActive(false);
  }
  DropAll();
}

void WGAlphabetCollectionBoxPopup::FillBox() {
  auto* manager = Alphabet2Manager::Instance();
  letters = Alphabet2Manager::GetPurchasedLetters();
  isPurchase = !letters.empty();
  if (isPurchase) {
    // They may have been bought for the collection before.
    letters = manager->RollAgain(letters, false);
    // Stored at once, so that the purchase on record matches the letters on show.
    Alphabet2Manager::KeepPurchasedLetters(letters);
  } else {
    letters = Alphabet2Manager::GetCurrentCollectionBox();
  }
  drops = manager->GetRandomSeededPositionsForCollection(letters);

  alphabetBoxItems.clear();
  int all = static_cast<int>(drops.size()), rows = static_cast<int>(boxItemsParentRows.size());
  for (int row = 0; row < rows; row++) {
    SceneObject* parent = boxItemsParentRows[static_cast<size_t>(row)].get();
    parent->DestroyChildren();
    int first = row * boxItemsPerRow;
    // With 12 letters, 5 to a row and 2 rows, the rows get 5 and 7. A count of zero or less leaves
    // the row empty.
    int count = row == rows - 1 ? all - first : std::min(boxItemsPerRow, all - first);  // the last one takes the rest
    for (int i = 0; i < count; i++) {
      auto* item = Templates::Load(boxItem)->Instantiate(parent)->Get<AlphabetBoxItem>();
      // Spreads the row evenly around 0. With 5 to a row, a full row runs from -1 to 1 and a row
      // of 3 gets -0.5, 0 and 0.5. The divisor needs boxItemsPerRow above 1.
      item->Setup(drops[static_cast<size_t>(first + i)].letter,
                  (2.f * float(i) - float(count - 1)) / float(boxItemsPerRow - 1));
      alphabetBoxItems.push_back(item);
    }
  }
}

Routine WGAlphabetCollectionBoxPopup::DropAll() {
  co_await Seconds{0.25f};
  for (const Drop& drop : drops) co_await DropOne(drop);
  skipButton->SetActive(false);
  continueButton->SetActive(true);
  auto isOpen = [](const Ref<LineWord>& row) { return row->HiddenCellsCount() > 0; };
  // Another draw is offered only while some word on the previewed board still has a gap.
  redrawButton->SetActive(std::ranges::any_of(wordRegion->GetLines(), isOpen));
  hasDrawn = true;
}

Routine WGAlphabetCollectionBoxPopup::DropOne(Drop drop) {
  // The front item belongs to this drop, because FillBox queued the items in the order of the
  // drops and each drop takes one off.
  AlphabetBoxItem& item = *alphabetBoxItems.front();
  Cell& cell = *wordRegion->FindCell(drop.word, drop.index);
  if (!skip) {
    ShakePosition(item.tile, 0.5f, {.strength = {8, 8, 0}, .vibrato = 30, .fadeOut = false});
    WGSoundController::Play(GeneralClip::ExtraWordFound);
  }
  // Wait gives 0 seconds after a skip, so the steps still run in order, without their pauses.
  co_await Wait(0.5f);
  item.letterObject->SetActive(true);
  co_await Wait(0.25f);

  // Has to be read before isShown is set below. A cell that an earlier drop of this opening filled
  // counts as a duplicate too.
  bool isDuplicate = cell.isShown;
  LetterRarity rarity = Alphabet2Manager::Instance()->GetRarity(drop.letter);
  // The letter that is there stays while the new one comes. After a skip it may be on its way itself.
  if (isDuplicate && cell.GetLetter()->Parent() == cell.object)
    cell.GetLetter()->Instantiate(cell.object)->SetSiblingIndex(0);
  cell.isShown = true;
  cell.Animate(*item.tile, object);
  // The item is made invisible, not removed, so it stays in its row.
  item.object->Get<CanvasGroup>()->alpha = 0;
  alphabetBoxItems.pop_front();
  co_await Wait(0.2f);
  WGSoundController::Play(GeneralClip::UseHint);
  if (isDuplicate) {
    int coins = Alphabet2Manager::GetRewardByRarity(rarity);
    // Raises the amount on display only; paying is left to Continue.
    currentCollectionRewardAmount += coins;
    coinExplosion->transform().SetPosition(cell.transform().Position());
    coinExplosion->Emit(coins);
    WGSoundController::Play(GeneralClip::CoinCollect);
    rewardAmount->CountUp(currentCollectionRewardAmount, 0.25f);
    co_await Wait(0.2f);
  }
  SceneObject* light = glow->Instantiate(cell.object, true);
  light->SetSiblingIndex(0);
  light->Get<Image>()->color = isDuplicate ? Color{0.92f, 1, 0, 1} : AlphabetBoxItem::ColorOf(rarity);
  co_await Wait(0.25f);
}

void WGAlphabetCollectionBoxPopup::Replace(const Alphabet2Manager::Letters& others) {
  // A purchase is overwritten as a whole, and an empty list clears it.
  if (isPurchase) return Alphabet2Manager::KeepPurchasedLetters(others);
  auto& box = Alphabet2Manager::GetCurrentCollectionBox();
  // Each letter takes out one copy only. If the box has become A, B, A, C since it was opened with
  // A, B, A, then C stays and the new letters go behind it.
  for (const std::string& letter : letters)
    if (auto there = std::ranges::find(box, letter); there != box.end()) box.erase(there);
  box.insert(box.end(), others.begin(), others.end());
}

// The new letters are there before anything is paid.
void WGAlphabetCollectionBoxPopup::Redraw() {
  auto* manager = Alphabet2Manager::Instance();
  const Decimal& cost = App::GetGameEcon().abRedrawCoinCost;
  if (CurrencyController::GetBalance() < cost) {
    WGStoreProxy::OfferCoins(TrackerPurchasePoints::Alphabet_Redraw_OOC);
    dontDestroyOnDisable = true;  // it comes back as it was left
    return GiveWayTo(WGWindowManager::Instance()->GetWindow<WGStoreProxy>());
  }
  auto others = isPurchase ? manager->RollAgain(letters, true) : manager->DrawLetters(static_cast<int>(drops.size()));
  // With no new letters nothing is debited, and with a failed debit the old letters stay.
  if (others.empty() || !CurrencyController::DebitBalance(cost, "Alphabet Tile Redraw")) return;
  Replace(others);
  App::Player().Properties().abLifetimeRedraws++;
  App::Player().SaveState();
  coinsAnimControl->Set(CurrencyController::GetBalance());
  // Plays the whole opening again, which also sets the board back to the letters really collected.
  Open();
}

void WGAlphabetCollectionBoxPopup::Continue() {
  // A second tap while the window closes must not collect the tiles twice.
  if (IsLeaving()) return;
  auto* manager = Alphabet2Manager::Instance();
  // The letters leave the box or the purchase before their tiles count, and the save below covers
  // both changes.
  Replace({});
  for (const Drop& drop : drops) manager->CollectTileFromBox(drop.word, drop.index);
  Alphabet2Manager::CollectFTUXBox();
  App::Player().SaveState();
  if (!manager->IsCurrentCollectionComplete()) return Close(*object, false);

  Decimal before = CurrencyController::GetBalance();
  manager->PayForCollection();
  if (CurrencyController::GetBalance() == before) return Close(*object, false);  // a pet moves in instead
  continueButton->SetActive(false);
  coinsAnimControl->SetCoinStartPosition(rewardAmount->transform().Position());
  // The window has to stay until the coins have arrived, so closing hangs on the end of the
  // animation.
  coinsAnimControl->onComplete = {this, [this] { Close(*object, false); }};
  coinsAnimControl->Play(before, CurrencyController::GetBalance());
}

void WGAlphabetCollectionBoxPopup::Describe(Members<WGAlphabetCollectionBoxPopup>& m) {
  using W = WGAlphabetCollectionBoxPopup;
  m.field("boxItemsParentRows", &W::boxItemsParentRows)
      .field("boxItemsPerRow", &W::boxItemsPerRow)
      .field("boxItem", &W::boxItem)
      .field("wordRegion", &W::wordRegion)
      .field("coinRewardGroup", &W::coinRewardGroup)
      .field("petRewardGroup", &W::petRewardGroup)
      .field("rewardAmount", &W::rewardAmount)
      .field("redrawCost", &W::redrawCost)
      .field("continueButton", &W::continueButton)
      .field("redrawButton", &W::redrawButton)
      .field("skipButton", &W::skipButton)
      .field("ftuxTooltip", &W::ftuxTooltip)
      .field("glow", &W::glow)
      .field("coinExplosion", &W::coinExplosion)
      .field("coinsAnimControl", &W::coinsAnimControl)
      .handler("Skip", &W::Skip)
      .handler("Redraw", &W::Redraw)
      .handler("Continue", &W::Continue);
}
REGISTER(WGAlphabetCollectionBoxPopup, WGWindow);

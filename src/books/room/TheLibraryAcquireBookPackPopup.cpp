/*
 * Shows the books of a pack wrapped up, then unwraps them one by one and counts up what they add
 * to the library score. Open fills the parcels, the first tap on the button starts Reveal, and the
 * next one leads back to the books on sale. The sum is for display; no book is granted here.
 */
#include "books/room/TheLibraryAcquireBookPackPopup.h"

#include "audio/WGSoundController.h"
#include "books/library/TheLibraryLogic.h"
#include "books/room/TheLibraryAcquireBooksPopup.h"
#include "engine/motion/Moves.h"
#include "ui/Localization.h"

void TheLibraryAcquireBookPackPopup::Open(const Books& pack) {
  // The list is copied because Reveal still reads it long after Open has returned. Parcels beyond
  // it are switched off: of 6 parcels, a pack of 5 leaves the last inactive.
  books = pack;
  for (size_t i = 0; i < parcels.size(); i++) {
    parcels[i].book->object->SetActive(i < books.size());
    if (i < books.size()) parcels[i].book->Setup(*books[i]);
    parcels[i].hidden->SetActive(true);
    parcels[i].contents->SetActive(false);
  }
  revealCollectButton->clicked.Replace({this, &TheLibraryAcquireBookPackPopup::OnClick_Reveal});
}

void TheLibraryAcquireBookPackPopup::OnClick_Reveal() {
  // The button stays dead until Reveal ends, so the collect action set below cannot run while
  // books are still wrapped.
  revealCollectButton->interactable = false;
  buttonText->text = Localization::Localize("collect_upper", "COLLECT");
  revealCollectButton->clicked.Replace({this, &TheLibraryAcquireBookPackPopup::OnClick_Collect});
  libraryScoreStatView->SetActive(true);
  Reveal();
}

Routine TheLibraryAcquireBookPackPopup::Reveal() {
  int added = 0;
  for (size_t i = 0; i < std::min(books.size(), parcels.size()); i++) {
    SceneObject* book = parcels[i].book->object;
    ShakePosition(book, 0.75f, {.strength = {10, 10}, .vibrato = 100, .fadeOut = false});
    co_await Seconds{0.75f};
    parcels[i].hidden->SetActive(false);
    parcels[i].contents->SetActive(true);
    WGSoundController::Play(GeneralClip::ExtraWordFound);
    PunchScale(book, 0.5f, {.strength = {0.1f, 0.1f, 0.1f}, .vibrato = 0});
    co_await Seconds{0.5f};
    // A running sum: with the default values, a common book and then a rare one show +25 and +125.
    added += TheLibraryLogic::bookEcon.at(books[i]->rarity).libraryValue;
    addedScoreText->text = "+" + std::to_string(added);
    co_await Seconds{0.2f};
  }
  // A second pass, so that the sparks start only when all the parcels are open.
  for (size_t i = 0; i < std::min(books.size(), parcels.size()); i++) {
    if (books[i]->rarity != BookRarity::SuperRare) continue;
    for (auto& star : parcels[i].book->GetStarObjects()) {
      auto* sparks = starsParticles->object->Instantiate(star.get(), true)->Get<Particles>();
      sparks->Play();
    }
  }
  revealCollectButton->interactable = true;
}

void TheLibraryAcquireBookPackPopup::OnClick_Collect() {
  if (IsLeaving()) return;
  LibraryWindowManager::Instance()->ShowPaneMonolith<TheLibraryAcquireBooksPopup>();
  CloseWindow();
}

void TheLibraryAcquireBookPackPopup::Describe(Members<TheLibraryAcquireBookPackPopup>& m) {
  using P = TheLibraryAcquireBookPackPopup;
  m.field("parcels", &P::parcels)
      .field("revealCollectButton", &P::revealCollectButton)
      .field("buttonText", &P::buttonText)
      .field("addedScoreText", &P::addedScoreText)
      .field("libraryScoreStatView", &P::libraryScoreStatView)
      .field("starsParticles", &P::starsParticles);
}
REGISTER(TheLibraryAcquireBookPackPopup, LibraryWindow);

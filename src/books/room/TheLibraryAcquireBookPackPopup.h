#pragma once

#include "books/library/LibraryBookDisplay.h"
#include "books/room/TheLibraryUI.h"
#include "engine/controls/Button.h"
#include "engine/motion/Particles.h"

// The books of a pack come out of their paper one by one, and each adds to the score.
class TheLibraryAcquireBookPackPopup : public LibraryWindow {
 public:
  void Open(const Books& pack);

  static void Describe(Members<TheLibraryAcquireBookPackPopup>& m);

 private:
  struct Parcel {
    Ref<LibraryBookDisplay> book;
    Ref<SceneObject> hidden, contents;
    static void Describe(Members<Parcel>& m) {
      m.field("book", &Parcel::book).field("hidden", &Parcel::hidden).field("contents", &Parcel::contents);
    }
  };

  void OnClick_Reveal();
  Routine Reveal();
  void OnClick_Collect();

  std::vector<Parcel> parcels;  // as many as the largest pack has
  Ref<Button> revealCollectButton;
  Ref<Text> buttonText, addedScoreText;
  Ref<SceneObject> libraryScoreStatView;
  Ref<Particles> starsParticles;
  Books books;
};

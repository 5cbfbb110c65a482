#pragma once

#include "books/library/LibraryBookDisplay.h"
#include "engine/controls/ScrollView.h"
#include "ui/lists/Repeated.h"
#include "ui/widgets/ExtraProgress.h"

// A book on the shelf, with how many of it there are.
class LibraryBookDisplay_Collection : public LibraryBookDisplay {
 public:
  void Setup(const BookInfo& book, int count);

  static void Describe(Members<LibraryBookDisplay_Collection>& m);

 private:
  Ref<SceneObject> countBadge;
  Ref<Text> count, score;
};

// Three books in the light of a lantern.
class LibraryShelf : public Component {
 public:
  std::vector<Ref<LibraryBookDisplay_Collection>> books;
  std::vector<Ref<SceneObject>> missing;  // an outline in the place of each
  Ref<SceneObject> lantern;

  static void Describe(Members<LibraryShelf>& m) {
    m.field("books", &LibraryShelf::books)
        .field("missing", &LibraryShelf::missing)
        .field("lantern", &LibraryShelf::lantern);
  }
};

// The books that the player has of a collection, and what is missing.
class TheLibraryCollectionScreen : public Component {
 public:
  void Setup(const std::string& collection);

  static void Describe(Members<TheLibraryCollectionScreen>& m);

 private:
  void OpenInfo();

  Ref<ScrollView> view;
  Ref<Text> title, totalScore, progress, completeAmount;
  Ref<ExtraProgress> progressBar;
  Ref<SceneObject> completeDisplay;
  Repeated<LibraryShelf> shelves;
};

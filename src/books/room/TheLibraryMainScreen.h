#pragma once

#include "books/library/LibraryBookDisplay.h"
#include "engine/controls/Button.h"
#include "ui/lists/Repeated.h"

// One of the player's collections, with its rarest book.
class LibraryCollectionDisplay : public Component {
 public:
  void Setup(const std::string& collection, int score, const Books& books);

  static void Describe(Members<LibraryCollectionDisplay>& m);

 private:
  Ref<Button> button;
  Ref<LibraryBookDisplay> book;
  Ref<Text> name, score, books;
  std::string currentCollection;
};

// The player's collections, and the ways to more books.
class TheLibraryMainScreen : public Component {
 public:
  void Refresh();

  static void Describe(Members<TheLibraryMainScreen>& m);

 private:
  void Created() override;
  void Enabled() override { Refresh(); }
  void OpenWindow(const std::string& windowClass);

  Ref<SceneObject> newBooksBadge;
  Ref<Text> newBooksCount, totalScore;
  Repeated<LibraryCollectionDisplay> collections;
};

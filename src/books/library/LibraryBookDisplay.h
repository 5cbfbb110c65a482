#pragma once

#include "books/library/BookList.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A book from its front. Its collection shows in colour and stamp, its rarity in ornament and stars.
class LibraryBookDisplay : public Component {
 public:
  void Setup(const BookInfo& book);
  const BookInfo* GetBookInfo() const { return bookInfo; }
  const std::vector<Ref<SceneObject>>& GetStarObjects() const { return stars; }

  static void Describe(Members<LibraryBookDisplay>& m);

 private:
  Ref<Text> title, author;
  Ref<Text> collection;  // may be missing
  Ref<Image> cover, trim, stamp;
  std::vector<Ref<SceneObject>> stars;
  const BookInfo* bookInfo = nullptr;
};

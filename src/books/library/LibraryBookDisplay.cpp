/*
 * Dresses the front of a book from two sources: the book itself gives the texts, trim and stars,
 * and the binding of its collection gives colours and stamp. Bindings are read from a resource at
 * first use and shared by all displays. Setup may be called again with another book, as it sets
 * the same parts anew.
 */
#include "books/library/LibraryBookDisplay.h"

#include "core/resources/WGResources.h"

namespace {
// How the books of a collection look.
struct Binding {
  std::string stamp = "feather";
  Color light{0.42f, 0.66f, 0.47f}, deep{0.11f, 0.29f, 0.25f};
  static void Describe(Members<Binding>& m) {
    m.field("stamp", &Binding::stamp).field("light", &Binding::light).field("deep", &Binding::deep);
  }
};

const Binding& BindingOf(const std::string& collection) {
  static const auto bindings = [] {
    std::map<std::string, Binding> read;
    Field<decltype(read)>::Read(WGResources::Json("LibraryBooks/Bindings"), read, {});
    return read;
  }();
  static const Binding plain;
  // A collection without a binding gets the defaults of the struct, so a new one can be shown
  // before it has a look of its own.
  auto found = bindings.find(collection);
  return found == bindings.end() ? plain : found->second;
}
}  // namespace

void LibraryBookDisplay::Setup(const BookInfo& book) {
  // Only the address is kept, so the book must outlive this display, as those of the catalogue do.
  bookInfo = &book;
  title->text = book.Title();
  author->text = book.Author();
  if (collection) collection->text = BookInfo::CollectionTitle(book.collection);

  const Binding& binding = BindingOf(book.collection);
  int rarity = static_cast<int>(book.rarity);
  cover->color = binding.light;
  cover->second = binding.deep;
  // The rarity's number is part of the picture's name, trim0 to trim3, so the order of the enum
  // can't change without the pictures.
  trim->picture = "books/trim" + std::to_string(rarity);
  stamp->picture = "books/" + binding.stamp;
  // Common is 0 and lights one star, SuperRare is 3 and lights four.
  for (size_t i = 0; i < stars.size(); i++) stars[i]->SetActive(static_cast<int>(i) <= rarity);
}

void LibraryBookDisplay::Describe(Members<LibraryBookDisplay>& m) {
  using D = LibraryBookDisplay;
  m.field("title", &D::title)
      .field("author", &D::author)
      .field("collection", &D::collection)
      .field("cover", &D::cover)
      .field("trim", &D::trim)
      .field("stamp", &D::stamp)
      .field("stars", &D::stars);
}
REGISTER(LibraryBookDisplay, Component);

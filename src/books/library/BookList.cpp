/*
 * Reads the catalogue once, at first use, and answers each question about books from it. The
 * groupings by rarity and by collection hold pointers into that one map, so two pointers to the
 * same book are equal and stay valid for the whole run. Stored and sent forms name books by SKU
 * and come back through the catalogue, which is where unknown ones drop out.
 */
#include "books/library/BookList.h"

#include <set>

#include "core/resources/WGResources.h"
#include "engine/log/Log.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "ui/Localization.h"

// The outer index counts books of levels from 0: the first offers a single book, the next five
// offer three each.
std::vector<std::vector<std::string>> BookList::bookOptionsSkus = {
    {"6BC460A2C24A2E1FE7B56092B7208446"},
    {"7E46BE65620D0C1CB6C91C992308070B", "47755AE67981C7ADFD8FF224A5D83C47", "6F7E745DAD0787EF7DDA0997A578A52B"},
    {"C55215698B92BB80396AA30221BDFD31", "1FE43F3F347A67378DCE8B83E77C09A8", "71A3F905D1E16D988F95153ACBEFE65A"},
    {"A0306D3E7FF0AD822EE5030957BA2FA5", "DC76AF05354D1033B73A9BB7E767E9D4", "19B3D0337AAF6B912BA05D9F2A420415"},
    {"9242E7B21E6BFD8D115D7D8D949462AC", "E6B7C23C609AAB4755F660FEC0F8229D", "B2D1D2348DCC240995A64CCB668997CD"},
    {"57AD2DFD5C2D84407B0E003798898161", "BD73D7DFC1BE32A7977E21A741EE6C03", "7B41E30047BF7A94261F3BDE66CA78A1"}};

namespace {
// None, with one error a run, for what another version of the game may have known.
const BookInfo* FindStored(const std::string& sku, const char* form) {
  static std::set<std::string> told;
  const BookInfo* book = BookList::Find(sku);
  // The insert succeeds only for a SKU not met before, and the set is shared by both forms, so a
  // SKU that turns up in both is told of once.
  if (!book && told.insert(sku).second)
    Log::Error(std::string("TheLibraryLogic.DeserializeBooksFrom") + form + ": No known SKU matches SKU:`" + sku +
               "`. This book will be lost, like... tears... in rain.");
  return book;
}
}  // namespace

// The English texts are their own keys, so that a translation reads like a list of books.
std::string BookInfo::Title() const { return Localization::Localize(title); }
std::string BookInfo::Author() const { return Localization::Localize(author); }
std::string BookInfo::CollectionTitle(const std::string& collection) { return Localization::Localize(collection); }

OrderedMap<std::string, BookInfo> BookList::Read(std::string_view table) {
  static const std::map<std::string, BookRarity> rarities = {
      {"C", BookRarity::Common}, {"U", BookRarity::Uncommon}, {"R", BookRarity::Rare}, {"SR", BookRarity::SuperRare}};
  OrderedMap<std::string, BookInfo> books;
  // Carriage returns go first, as one would otherwise cling to the collection, the last field of a
  // line, and make a collection of its own.
  std::vector<std::string> lines = Strings::Split(Strings::Replace(table, "\r", ""), "\n");
  for (size_t i = 1; i < lines.size(); i++) {
    std::vector<std::string> fields = Strings::Split(lines[i], "\t");
    // A line with too few fields gets the same end mark as an unknown rarity, so that fields[3] is
    // not read from it and one test turns both away. When a key appears twice, its first line
    // counts.
    auto rarity = fields.size() < 5 ? rarities.end() : rarities.find(fields[3]);
    if (rarity == rarities.end() || fields[0].empty() || books.Has(fields[0]))
      Log::Error("The catalogue of books has a line that makes no sense: " + lines[i]);
    else
      books[fields[0]] = {fields[0], fields[1], fields[2], rarity->second, fields[4]};
  }
  return books;
}

const OrderedMap<std::string, BookInfo>& BookList::BookInfos() {
  // When the text can't be had, the catalogue is empty and lookups find nothing.
  static const auto books = Read(WGResources::Text("LibraryBooks/Library Economy - Book List").value_or(""));
  return books;
}

const BookInfo* BookList::Find(const std::string& sku) { return BookInfos().Find(sku); }

const std::map<BookRarity, Books>& BookList::BooksByRarity() {
  static const auto all = [] {
    std::map<BookRarity, Books> rarities;
    // A rarity without books gets no entry here, so look it up with find, or be sure that it has
    // some.
    for (auto& [sku, book] : BookInfos()) rarities[book.rarity].push_back(&book);
    return rarities;
  }();
  return all;
}

const BookList::ByCollection& BookList::BooksByCollection() {
  static const auto all = [] {
    Books books;
    for (auto& [sku, book] : BookInfos()) books.push_back(&book);
    return GroupBookInfosByCollection(books);
  }();
  return all;
}

BookList::ByCollection BookList::GroupBookInfosByCollection(const Books& books) {
  ByCollection collections;
  for (const BookInfo* book : books) collections[book->collection].push_back(book);
  return collections;
}

Books BookList::FromSkuCounts(const Json& counts) {
  constexpr int most = 10'000;  // more of one book than anybody could buy
  Books books;
  // A count is brought into range before it becomes copies: -3 gives none, 25000 gives 10000.
  // Copies of one book stand next to each other in the result.
  for (auto& [sku, count] : counts.Members())
    if (const BookInfo* book = FindStored(sku, "SkuCount"))
      books.insert(books.end(), static_cast<size_t>(std::clamp(count.AsInt(), 0, most)), book);
  return books;
}

Books BookList::FromSkus(const Json& skus) {
  Books books;
  for (const Json& sku : skus.Items())
    if (const BookInfo* book = FindStored(sku.AsText(), "SkuList")) books.push_back(book);
  return books;
}

Json BookList::SkuCounts(const Books& books) {
  Json counts = Json::Object();
  // A SKU not met yet counts as 0, so the books A, B, A become A: 2 and B: 1.
  for (const BookInfo* book : books) counts.Set(book->sku, counts[book->sku].AsInt() + 1);
  return counts;
}

const BookInfo& BookList::Any(const Books& books) {
  // Needs at least one book, since an empty list has no index to draw. The upper bound is the
  // count itself and is not drawn.
  return *books.at(static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(books.size()))));
}

#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Json.h"
#include "engine/values/OrderedMap.h"

enum class BookRarity { Common, Uncommon, Rare, SuperRare };
inline constexpr std::pair<std::string_view, BookRarity> bookRarityNames[] = {{"Common", BookRarity::Common},
                                                                              {"Uncommon", BookRarity::Uncommon},
                                                                              {"Rare", BookRarity::Rare},
                                                                              {"SuperRare", BookRarity::SuperRare}};
constexpr auto& Names(BookRarity) { return bookRarityNames; }

// One book of the library.
struct BookInfo {
  std::string sku;  // its key wherever it is kept, sent or tuned
  std::string title, author;
  BookRarity rarity = BookRarity::Common;
  std::string collection;

  // As the player reads them.
  std::string Title() const;
  std::string Author() const;
  static std::string CollectionTitle(const std::string& collection);
};
using Books = std::vector<const BookInfo*>;

// All books that there are, in the order of the title's catalogue.
class BookList {
 public:
  using ByCollection = OrderedMap<std::string, Books>;

  static const OrderedMap<std::string, BookInfo>& BookInfos();  // by SKU
  static const BookInfo* Find(const std::string& sku);          // none when there is no such book
  static const std::map<BookRarity, Books>& BooksByRarity();
  static const ByCollection& BooksByCollection();
  static ByCollection GroupBookInfosByCollection(const Books& books);

  // The forms in which books are stored and sent: how many there are of each SKU, or one SKU for each. What is not in
  // the catalogue is left out, with a line in the log.
  static Books FromSkuCounts(const Json& counts);
  static Books FromSkus(const Json& skus);
  static Json SkuCounts(const Books& books);

  static const BookInfo& Any(const Books& books);  // by chance

  // The catalogue's form: a heading, then a line for each book with tabs between key, title, author, rarity and
  // collection. Lines that make no sense are skipped, with a line in the log.
  static OrderedMap<std::string, BookInfo> Read(std::string_view table);

  // Among which a player chooses for each finished book of levels. Where there are none, chance chooses.
  static std::vector<std::vector<std::string>> bookOptionsSkus;
};

#pragma once

#include "engine/values/Decimal.h"
#include "ui/Localization.h"

// A kind of goods: something of which players own so much. This entry, in the file of the feature or title that brings
// it, is all it takes to be sold, won, given by the game server and shown by the store; the catalogue, the title's
// config/Store, calls it by its key.
//   static const Goods lives{"lives", Phrase{…}, "lives/heart", [] { return … }, [](…) { … }};
struct Goods {
  using Balance = Decimal (*)();
  using Grant = void (*)(const Decimal& amount, const std::string& source);  // the source is for analytics

  Goods(std::string kind, Phrase name, std::string picture, Balance balance, Grant grant);

  std::string kind;
  Phrase name;  // also the heading of its block in the store
  std::string picture;
  Balance balance;
  Grant grant;

  static const std::vector<Goods>& All();  // coins first, then by their keys
  static const Goods* Find(std::string_view kind);
};

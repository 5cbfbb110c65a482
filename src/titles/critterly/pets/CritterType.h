/*
 * Numbers the pets and ties each number to a name. The numbers run without gaps from 0, so that
 * they serve as indexes into the catalogue, with None and COUNT as the bounds that IsPet checks
 * against. Changing the order would change what stored numbers mean.
 */
#pragma once

#include <string_view>
#include <utility>

namespace Critterly {
// The 36 pets. Their numbers and names stand in what players have stored.
enum class CritterType {
  None = -1,
  Golden,
  Frenchie,
  Yorkie,
  Persian,
  Coon,
  Siamese,
  Goldfish,
  Parakeet,
  Bunny,
  Hamster,
  Mouse,
  Turtle,
  Husky,
  Corgie,
  Ragdoll,
  Bengal,
  Cockatiel,
  Koi,
  GuineaPig,
  Chinchilla,
  Iguana,
  Gecko,
  ShibaInu,
  Komondor,
  Sphynx,
  Ferret,
  MiniPig,
  AfricanGrey,
  Squirrel,
  Hedgehog,
  Frog,
  Boa,
  RedFox,
  Macaw,
  Pony,
  GlassTreeFrog,
  // Stays last, as it gives the number of pets, 36. A new pet goes right before it, so that the
  // others keep their numbers.
  COUNT
};
// The size comes from the list itself, so it still compiles when a pet is left out. Spellings stay
// as they are even where the catalogue shows another, as with Corgie and Corgi.
constexpr std::pair<std::string_view, CritterType> critterNames[] = {
    {"Golden", CritterType::Golden},       {"Frenchie", CritterType::Frenchie},
    {"Yorkie", CritterType::Yorkie},       {"Persian", CritterType::Persian},
    {"Coon", CritterType::Coon},           {"Siamese", CritterType::Siamese},
    {"Goldfish", CritterType::Goldfish},   {"Parakeet", CritterType::Parakeet},
    {"Bunny", CritterType::Bunny},         {"Hamster", CritterType::Hamster},
    {"Mouse", CritterType::Mouse},         {"Turtle", CritterType::Turtle},
    {"Husky", CritterType::Husky},         {"Corgie", CritterType::Corgie},
    {"Ragdoll", CritterType::Ragdoll},     {"Bengal", CritterType::Bengal},
    {"Cockatiel", CritterType::Cockatiel}, {"Koi", CritterType::Koi},
    {"GuineaPig", CritterType::GuineaPig}, {"Chinchilla", CritterType::Chinchilla},
    {"Iguana", CritterType::Iguana},       {"Gecko", CritterType::Gecko},
    {"ShibaInu", CritterType::ShibaInu},   {"Komondor", CritterType::Komondor},
    {"Sphynx", CritterType::Sphynx},       {"Ferret", CritterType::Ferret},
    {"MiniPig", CritterType::MiniPig},     {"AfricanGrey", CritterType::AfricanGrey},
    {"Squirrel", CritterType::Squirrel},   {"Hedgehog", CritterType::Hedgehog},
    {"Frog", CritterType::Frog},           {"Boa", CritterType::Boa},
    {"RedFox", CritterType::RedFox},       {"Macaw", CritterType::Macaw},
    {"Pony", CritterType::Pony},           {"GlassTreeFrog", CritterType::GlassTreeFrog}};
// The argument only selects the enum by its type; its value is ignored.
constexpr auto& Names(CritterType) { return critterNames; }
// 0 to 35 pass; -1 and 36 don't, nor does any other number cast to the type.
constexpr bool IsPet(CritterType type) { return type > CritterType::None && type < CritterType::COUNT; }

enum class CritterRarity { Common, Uncommon, Rare, UltraRare };
}  // namespace Critterly

/*
 * Holds the fixed table of pets and looks them up by type or by rarity. Of uses the type's number
 * as an index into the table, while OfRarity groups the same rows once and hands out those lists
 * from then on. Callers get references to data that stays until the program ends, so they needn't
 * copy it.
 */
#include "titles/critterly/pets/PetCatalogue.h"

#include "engine/log/Log.h"

namespace Critterly {
namespace {
using enum CritterType;
using enum CritterRarity;

// Rows have to follow the order of CritterType, since Of doesn't compare types: Husky is 12 and so
// the thirteenth row. One row too many doesn't compile, but one too few does, and leaves an empty
// row at the end with type 0, which is Golden.
constexpr std::array<PetKind, static_cast<size_t>(COUNT)> pets{{
    {Golden, Common, {"crv_golden", "Golden"}, "golden"},
    {Frenchie, Common, {"crv_frenchie", "Frenchie"}, "frenchie"},
    {Yorkie, Common, {"crv_yorkie", "Yorkie"}, "yorkie"},
    {Persian, Common, {"crv_persian", "Persian"}, "persian"},
    {Coon, Common, {"crv_maine_coon", "Maine Coon"}, "maine_coon"},
    {Siamese, Common, {"crv_siamese", "Siamese"}, "siamese"},
    {Goldfish, Common, {"crv_goldfish", "Goldfish"}, "goldfish"},
    {Parakeet, Common, {"crv_parakeet", "Parakeet"}, "parakeet"},
    {Bunny, Common, {"crv_bunny", "Bunny"}, "bunny"},
    {Hamster, Common, {"crv_hamster", "Hamster"}, "hamster"},
    {Mouse, Common, {"crv_mouse", "Mouse"}, "mouse"},
    {Turtle, Common, {"crv_turtle", "Turtle"}, "turtle"},
    {Husky, Uncommon, {"crv_husky", "Husky"}, "husky"},
    {Corgie, Uncommon, {"crv_corgi", "Corgi"}, "corgi"},
    {Ragdoll, Uncommon, {"crv_ragdoll", "Ragdoll"}, "ragdoll"},
    {Bengal, Uncommon, {"crv_bengal", "Bengal"}, "bengal"},
    {Cockatiel, Uncommon, {"crv_cockatiel", "Cockatiel"}, "cockatiel"},
    {Koi, Uncommon, {"crv_koi", "Koi"}, "koi"},
    {GuineaPig, Uncommon, {"crv_guinea_pig", "Guinea pig"}, "guinea_pig"},
    {Chinchilla, Uncommon, {"crv_chinchilla", "Chinchilla"}, "chinchilla"},
    {Iguana, Uncommon, {"crv_iguana", "Iguana"}, "iguana"},
    {Gecko, Rare, {"crv_gecko", "Gecko"}, "gecko"},
    {ShibaInu, Rare, {"crv_shiba_inu", "Shiba Inu"}, "shiba_inu"},
    {Komondor, Rare, {"crv_komondor", "Komondor"}, "komondor"},
    {Sphynx, Rare, {"crv_sphynx", "Sphynx"}, "sphynx"},
    {Ferret, Rare, {"crv_ferret", "Ferret"}, "ferret"},
    {MiniPig, Rare, {"crv_mini_pig", "Mini pig"}, "mini_pig"},
    {AfricanGrey, Rare, {"crv_grey_parrot", "Grey parrot"}, "grey_parrot"},
    {Squirrel, Rare, {"crv_squirrel", "Squirrel"}, "squirrel"},
    {Hedgehog, Rare, {"crv_hedgehog", "Hedgehog"}, "hedgehog"},
    {Frog, Rare, {"crv_frog", "Frog"}, "frog"},
    {Boa, Rare, {"crv_boa", "Boa"}, "boa"},
    {RedFox, UltraRare, {"crv_red_fox", "Red fox"}, "red_fox"},
    {Macaw, UltraRare, {"crv_macaw", "Macaw"}, "macaw"},
    {Pony, UltraRare, {"crv_pony", "Pony"}, "pony"},
    {GlassTreeFrog, UltraRare, {"crv_glass_frog", "Glass frog"}, "glass_frog"},
}};
}  // namespace

const std::array<PetKind, static_cast<size_t>(CritterType::COUNT)>& PetCatalogue::All() { return pets; }

const PetKind& PetCatalogue::Of(CritterType type) {
  if (IsPet(type)) return pets[static_cast<size_t>(type)];
  // None, COUNT and other numbers beyond the table end here, and the caller still gets a kind it
  // can show.
  Log::Info("Pet type " + std::to_string(static_cast<int>(type)) + " not found, returning default pet");
  return pets.front();
}

const std::vector<CritterType>& PetCatalogue::OfRarity(CritterRarity rarity) {
  static const std::map<CritterRarity, std::vector<CritterType>> byRarity = [] {
    std::map<CritterRarity, std::vector<CritterType>> types;
    // Each list keeps the table's order. Common gets 12 pets, Uncommon 9, Rare 11 and UltraRare 4.
    for (const PetKind& pet : pets) types[pet.rarity].push_back(pet.type);
    return types;
  }();
  // This throws for a rarity without pets, so each one needs at least one row in the table.
  return byRarity.at(rarity);
}
}  // namespace Critterly

#include "social/accounts/SocialManager.h"

#include <array>

#include "core/app/App.h"
#include "engine/values/Random.h"
#include "engine/values/Strings.h"
#include "player/Player.h"
#include "social/accounts/FacebookPlugin.h"
#include "social/leagues/LeaguesManager.h"
#include "social/leagues/Objectionable.h"

namespace {
const char* const neverChosen = "Player";

constexpr std::array adjectives = {
    "Clever",   "Charming", "Lucky",   "Blessed",  "Upscale",   "Opulent",  "Likable", "Sweet",  "Alluring",
    "Magnetic", "Golden",   "Elite",   "Brainy",   "Brilliant", "Handsome", "Pretty",  "Foxy",   "Savvy",
    "Pro",      "Wise",     "Witty",   "Smart",    "Sprightly", "Slick",    "Cunning", "Subtle", "Bright",
    "Crazy",    "Cuddly",   "Spicy",   "Slinky",   "Warm",      "Cool",     "Smooth",  "Smarmy", "Wintry",
    "Tranquil", "Dreamy",   "Liberal", "Carefree", "Sparkly",   "Exotic",   "Tender",  "Wild",   "Daring",
    "Loving",   "Poetic",   "Gentle",  "Romantic", "Ardent",    "Sultry",   "Fervent", "Devout", "Pious",
    "Hearty",   "Eager",    "Fiery",   "Wishful",  "Heated",    "Zealous",  "Fierce",  "Strong", "Powerful",
    "Earnest",  "Keen",     "Bold",    "Stormy",   "Untamed",   "Mighty",   "Neon",    "Flying", "Tricky",
    "Sturdy",   "Zen",      "Rosy",    "Flowery",  "Major",     "Cosmic",   "Blazing", "Mega",   "Delicate",
    "Elegant",  "Fragile",  "Rare",    "Soft",     "Profound",  "Flawless", "Fine",    "Great",  "Grand",
    "Superior", "Lovely",   "Ornate",  "Dapper",   "Stylish",   "Noble",    "Chic",    "Classy", "Jazzy",
    "Nifty",    "Trendy",   "Dashing", "Ritzy",    "Sassy",     "Showy"};
constexpr std::array nouns = {
    "Gambler", "Cowgirl", "Cowboy",  "Mistress",  "Master",     "Captain", "Momma",    "Papa",     "Alien",
    "Artist",  "Guru",    "Maestro", "Savant",    "Maven",      "Mermaid", "Merman",   "Angel",    "Wrangler",
    "Officer", "King",    "Queen",   "Soldier",   "Winner",     "Coach",   "Viking",   "Elf",      "Lioness",
    "Puma",    "Warrior", "Ruler",   "Chief",     "Highroller", "Biker",   "Gangster", "Princess", "Prince",
    "Jester",  "Joker",   "Pioneer", "Goddess",   "Mayor",      "Player",  "Aardvark", "Alpaca",   "Llama",
    "Badger",  "Dolphin", "Unicorn", "Koala",     "Coyote",     "Falcon",  "Goose",    "Jackal",   "Jaguar",
    "Magpie",  "Panther", "Wizard",  "Raven",     "Seahorse",   "Swan",    "Bandit",   "Heiress",  "Prodigy",
    "Egghead", "Celeb",   "Hotshot", "Superstar", "Aviator",    "Magnate", "Bigwig",   "Hero",     "Daredevil",
    "Heroine", "Pirate",  "Outlaw",  "Pilgrim",   "Settler",    "Jewel",   "Duke",     "Baron",    "Dame",
    "Lady",    "Knight",  "Admiral", "Deacon",    "Diva",       "Mystic",  "Saint",    "Sister",   "Prophet",
    "Lotus",   "Pharaoh", "Turtle",  "Bunny",     "Mogul",      "Tycoon",  "Empress",  "Czar",     "Butterfly",
    "Ladybug"};

template <typename Words>
std::string Any(const Words& words) {
  return words[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(words.size())))];
}

// Name and picture always come from the same side.
const Profile* OfClub() {
  const Profile& profile = LeaguesManager::MyProfile();
  return profile.name != neverChosen ? &profile : nullptr;
}
}  // namespace

std::string SocialManager::ProfileName() {
  if (const Profile* profile = OfClub()) return profile->name;
  if (App::Player().Properties().profileName == neverChosen) ResetProfileName();
  return App::Player().Properties().profileName;
}

int SocialManager::AvatarID() {
  if (const Profile* profile = OfClub()) return profile->avatarId;
  if (App::Player().Properties().profileAvatarId == -1) ResetProfileAvatar();
  return App::Player().Properties().profileAvatarId;
}

std::string SocialManager::SocialPicture() {
  return FacebookPlugin::IsLoggedIn() ? App::Player().Properties().offlineFbId : "";
}

// A whole club reads it.
std::string SocialManager::GetRandomProfileName() {
  while (true) {
    std::string name = Any(adjectives) + " " + Any(nouns);
    if (Objectionable::Valid(Strings::Lower(name))) return name;
  }
}
int SocialManager::GetRandomAvatarID() { return Random::Shared().Range(0, MAX_AVATARS); }

void SocialManager::ResetProfileName() {
  App::Player().Properties().profileName = GetRandomProfileName();
  App::Player().Properties().Save();
}

void SocialManager::ResetProfileAvatar() {
  Random chance = Random::Shared();  // a copy: a face must not change the game
  App::Player().Properties().profileAvatarId = chance.Range(0, MAX_AVATARS);
  App::Player().Properties().Save();
}

#include "daily/challenge/ZooTilePool.h"

#include "engine/values/Strings.h"

namespace {
// By all stars that the player has ever won.
const std::vector<ZooTile> lifetime = {
    {"Sheep", Phrase{"sheep_upper", "SHEEP"}, 1, "A sheep's wool never stops growing."},
    {"Sloth", Phrase{"sloth_upper", "SLOTH"}, 5, "Sloths can take a week to digest their food."},
    {"Chinchilla", Phrase{"chinchilla_upper", "CHINCHILLA"}, 10,
     "Chinchillas bathe in volcanic ash to keep their fur clean."},
    {"Penguin", Phrase{"penguin_upper", "PENGUIN"}, 15, "Penguins give their mates a rock or pebble as a gift."},
    {"Wolf", Phrase{"wolf_upper", "WOLF"}, 25, "Wolves live in packs of up to 20."},
    {"Ostrich", Phrase{"ostrich_upper", "OSTRICH"}, 50, "Ostriches can run faster than most horses."},
    {"Crocodile", Phrase{"crocodile_upper", "CROCODILE"}, 75,
     "Crocodiles do not have sweat glands and release heat through their mouths. They often sleep with their mouths "
     "open and may pant like a dog."},
    {"Zebra", Phrase{"zebra_upper", "ZEBRA"}, 100, "Every zebra has a unique pattern of black and white stripes."},
    {"Kangaroo", Phrase{"kangaroo_upper", "KANGAROO"}, 125, "Kangaroos cannot walk backwards."},
    {"Gorilla", Phrase{"gorilla_upper", "GORILLA"}, 150,
     "Gorillas have unique noseprints, much like human fingerprints, which can be used to identify individuals."},
    {"Giraffe", Phrase{"giraffe_upper", "GIRAFFE"}, 175,
     "Baby giraffes can stand up and even run within an hour of being born."},
    {"Koala", Phrase{"koala_upper", "KOALA"}, 200, "Koalas can sleep up to 20 hours a day."},
    {"Owl", Phrase{"owl_upper", "OWL"}, 250, "Owls can rotate their necks 270 degrees."},
    {"Hippo", Phrase{"hippo_upper", "HIPPO"}, 300, "Hippos can't swim."},
    {"Tiger", Phrase{"tiger_upper", "TIGER"}, 350, "The tiger is the biggest species of the cat family."},
    {"Rhino", Phrase{"rhino_upper", "RHINO"}, 400,
     "Rhino horns are made of keratin, the same substance that makes up human nails and hair."},
    {"Elephant", Phrase{"elephant_upper", "ELEPHANT"}, 450, "Elephants can't jump."},
    {"Lion", Phrase{"lion_upper", "LION"}, 500, "A lion’s roar can be heard from as far as 5 miles away."},
    {"Skunk", Phrase{"skunk_upper", "SKUNK"}, 600, "The smell of a skunk can be detected by a human a mile away."},
    {"Hummingbird", Phrase{"hummingbird_upper", "HUMMINGBIRD"}, 750,
     "Hummingbirds beat their wings 60 to 80 times per second."},
    {"Dolphin", Phrase{"dolphin_upper", "DOLPHIN"}, 1000, "Dolphins have names for one other."},
    {"Sea Otter", Phrase{"sea_otter_upper", "SEA OTTER"}, 1500,
     "Sea otters hold each other's paws when they sleep so they don't drift apart."},
    {"Bear", Phrase{"bear_upper", "BEAR"}, 2000,
     "Bears can be found in almost all areas within the temperate zones of the earth."},
};

// One of them can be won each month.
const std::vector<ZooTile> monthly = {
    {"Monkey", Phrase{"monkey_upper", "MONKEY"}, 100, "Groups of monkeys are known as a ‘tribe’."},
    {"Rabbit", Phrase{"rabbit_upper", "RABBIT"}, 100, "Rabbits purr when they’re content."},
    {"Ant", Phrase{"ant_upper", "ANT"}, 100, "For every human in the world there are one million ants."},
    {"Snake", Phrase{"snake_upper", "SNAKE"}, 100, "Snakes can open their mouths up to 150 degrees."},
    {"Beaver", Phrase{"beaver_upper", "BEAVER"}, 100, "The large front teeth of the beaver never stop growing."},
    {"Snail", Phrase{"snail_upper", "SNAIL"}, 100, "A snail can sleep for three years."},
    {"Flamingo", Phrase{"flamingo_upper", "FLAMINGO"}, 100, "A group of flamingos is called a \"flamboyance.\""},
    {"Woodpecker", Phrase{"woodpecker_upper", "WOODPECKER"}, 100, "A woodpecker can peck 20 times per second."},
    {"Horse", Phrase{"horse_upper", "HORSE"}, 100, "Horses were domesticated by humans more than 3000 years ago."},
    {"Lizard", Phrase{"lizard_upper", "LIZARD"}, 100, "Lizards can detach their tails if caught by predators."},
    {"Fox", Phrase{"fox_upper", "FOX"}, 100, "Arctic Foxes don't shiver until -70° celsius."},
    {"Moose", Phrase{"moose_upper", "MOOSE"}, 100, "Moose lose their antlers once a year."},
    {"Pig", Phrase{"pig_upper", "PIG"}, 100, "Pigs don't sweat."},
    {"Goat", Phrase{"goat_upper", "GOAT"}, 100, "Goats were the first animals domesticated by man in 10,000 B.C."},
    {"Rooster", Phrase{"rooster_upper", "ROOSTER"}, 100, "Roosters love to crow at any time of day, not just sunrise."},
    {"Bat", Phrase{"bat_upper", "BAT"}, 100, "Bats are the only mammals that can fly."},
    {"Squirrel", Phrase{"squirrel_upper", "SQUIRREL"}, 100,
     "Millions of trees grow every year thanks to squirrel's forgetting where they put their nuts."},
    {"Rat", Phrase{"rat_upper", "RAT"}, 100, "Rats can laugh."},
};
}  // namespace

const std::vector<ZooTile>& ZooTilePool::LifetimeZooTiles() { return lifetime; }
const std::vector<ZooTile>& ZooTilePool::MonthlyZooTiles() { return monthly; }

const ZooTile* ZooTilePool::FindMonthly(std::string_view name) {
  auto found = std::ranges::find(monthly, name, &ZooTile::name);
  return found == monthly.end() ? nullptr : &*found;
}

std::string ZooTile::Picture() const {
  std::string file = Strings::Lower(std::string(name));
  std::ranges::replace(file, ' ', '_');
  return "daily/animals/" + file;
}

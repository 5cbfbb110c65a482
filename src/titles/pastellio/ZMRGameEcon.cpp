/*
 * Fills the constant tables for this title's levels while the program starts. Shapes and letter
 * fields are typed in short form, and Fields brings them to one size, so that a reader can index
 * five rows of five cells without asking for lengths. Definitions unfolds six ranges into a longer
 * list of pairs.
 */
#include "titles/pastellio/ZMRGameEcon.h"

#include "core/config/WordGames.h"

namespace {
const GameEcon::ForTitle<ZMRGameEcon> econ(WordGames::Pastellio);

// Fields of five by five cells, written as the cells of their rows up to the last one that has a tile.
std::vector<ZMRGameEcon::Field> Fields(std::initializer_list<std::initializer_list<const char*>> rows) {
  std::vector<ZMRGameEcon::Field> fields;
  for (auto& field : rows) {
    fields.emplace_back(field.begin(), field.end());
    // Holes on the right and whole rows below may be left out, those on the left may not. {"_*",
    // "***", "_*"} becomes "_*___", "***__", "_*___" and two rows of "_____".
    for (std::string& row : fields.back()) row.resize(5, '_');
    fields.back().resize(5, "_____");
  }
  return fields;
}

// Each triple is a first number and the range, both ends included, that the second runs through.
// Every pair goes in twice: 5, 6, 9 gives {5, 6}, {5, 6}, {5, 7}, {5, 7} and so on to {5, 9}. Five
// ranges of four and one of three make 46 rows, so a changed range shifts the index of the rows
// after it.
std::vector<std::array<int, 2>> Definitions() {
  std::vector<std::array<int, 2>> rows;
  for (auto [first, from, to] : {std::array{5, 6, 9}, {6, 8, 11}, {7, 9, 12}, {8, 10, 13}, {9, 11, 14}, {10, 12, 14}})
    for (int second = from; second <= to; second++) rows.insert(rows.end(), 2, {first, second});
  return rows;
}
}  // namespace

// The shares add up to 99999, not 100000, so a draw by weight should take its upper end from the
// sum.
const std::array<ZMRGameEcon::Letter, 26> ZMRGameEcon::lettersDist{
    {{'A', 8167}, {'B', 1492}, {'C', 2782}, {'D', 4253}, {'E', 12702}, {'F', 2228}, {'G', 2015},
     {'H', 6094}, {'I', 6966}, {'J', 153},  {'K', 772},  {'L', 4025},  {'M', 2406}, {'N', 6749},
     {'O', 7507}, {'P', 1929}, {'Q', 95},   {'R', 5987}, {'S', 6327},  {'T', 9056}, {'U', 2758},
     {'V', 978},  {'W', 2360}, {'X', 150},  {'Y', 1974}, {'Z', 74}}};

// In two by two cells each touches the other three, corners included, so four letters can be
// joined in whatever order a word needs. Fields pads these as well: "BU" is stored as "BU___".
const std::vector<ZMRGameEcon::Field> ZMRGameEcon::ftux = Fields({{"BU", "ZZ"},
                                                                  {"WO", "RD"},
                                                                  {"EE", "NT"},
                                                                  {"AM", "TH"},
                                                                  {"TT", "AR"},
                                                                  {"DC", "AR"},
                                                                  {"OT", "DN"},
                                                                  {"WA", "NT"},
                                                                  {"BN", "DE"},
                                                                  {"RT", "IP"},
                                                                  {"DO", "OG"},
                                                                  {"OG", "LN"},
                                                                  {"IB", "RD"},
                                                                  {"TA", "HN"},
                                                                  {"CP", "EA"}});

// The stars only mark where a tile belongs. A new shape must fit into five by five, since the
// resizing in Fields would cut off what is longer without a word.
const std::vector<ZMRGameEcon::Field> ZMRGameEcon::layouts = Fields({
    {"**", "**"},
    {"_*", "***", "_*"},
    {"**", "**", "_*"},
    {"***", "_*", "_*"},
    {"***", "***"},
    {"**", "**", "**"},
    {"**", "***", "_*"},
    {"_*", "***", "***"},
    {"**", "***", "_**"},
    {"*_*", "***", "*_*"},
    {"***", "_*", "***"},
    {"***", "*_*", "***"},
    {"****", "****"},
    {"_**", "****", "_**"},
    {"***", "***", "***"},
    {"__*", "_***", "*****"},
    {"*****", "*****"},
    {"_***", "*****", "_*_*"},
    {"****", "****", "_**"},
    {"_**", "****", "****"},
    {"_***", "*****", "_***"},
    {"***", "****", "****"},
    {"****", "****", "****"},
    {"_**", "****", "****", "_**"},
    {"****", "*__*", "*__*", "****"},
    {"", "*****", "_***", "*****"},
    {"__*", "_***", "*****", "_***", "__*"},
    {"_***", "*****", "*****"},
    {"****", "****", "****", "_**"},
    {"_***", "*****", "*****", "__*"},
    {"****", "*_**", "**_*", "****"},
    {"*__*", "****", "****", "****"},
    {"*****", "*****", "*****"},
    {"_***", "*****", "*****", "_*_*"},
    {"****", "****", "****", "****"},
    {"_***", "*****", "*****", "_***"},
    {"**_**", "*****", "*****", "_*_*"},
    {"__*", "_***", "*****", "*****", "_***"},
    {"_***", "*****", "*****", "****"},
    {"**_**", "*****", "_***", "*****"},
    {"_***", "*****", "*****", "*****"},
    {"*****", "**_**", "**_**", "*****"},
    {"*****", "*****", "*****", "****"},
    {"__*", "_***", "*****", "*****", "*****"},
    {"_***", "*****", "*****", "_***", "_*_*"},
    {"****", "*****", "*****", "_****"},
    {"*****", "*****", "**_**", "*****"},
    {"_***", "*****", "*****", "*****", "__*"},
    {"_***", "*****", "*****", "*****", "_*_*"},
    {"**_**", "*****", "_***", "*****", "_***"},
    {"*****", "*****", "*****", "*****"},
});

const std::vector<std::array<int, 2>> ZMRGameEcon::levelDefinitions = Definitions();
// Lengths below 3 or above 7 have no entry. The map is const, so a look-up needs find or at, and
// at throws for a missing length.
const std::map<int, int> ZMRGameEcon::WordPoints{{3, 3}, {4, 5}, {5, 8}, {6, 12}, {7, 18}};

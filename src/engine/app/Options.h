#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

// What the command line asked for.
struct Options {
  std::string title;               // empty: the one that the resources name
  std::string language;            // empty: the device's
  std::filesystem::path data;      // the player's folder
  std::filesystem::path phone;     // where that is one title's alone: the folder of the whole phone
  std::filesystem::path pictures;  // where saved pictures go
  std::filesystem::path script;
  std::string link;     // by which the game is started
  std::string levels;   // to be printed instead of played: "1-20"
  int autoplay = 0;     // so many levels play themselves
  bool window = false;  // where somebody may watch that
  int width = 540, height = 960;
  bool sized = false;  // the player has asked for that size
  std::optional<uint64_t> seed;
  bool greetings = true;  // windows that come by themselves; scripts can do without
  bool adverts = true;    // the same for pages of advertising
  std::string greeting;   // the one that comes even then, by the name of its turn
  std::string server;     // the game server's address; empty: none, the game is offline
  int commands = -1;      // a script's player talks to this file descriptor
  int64_t clock = 0;      // where that script's clock stands, as DateTime::ToCode gives it

  static constexpr const char* ownServer = "own";  // in place of an address: one beside the game

  static Options current;

  // Ends the program with one clear line where the arguments make no sense.
  static Options Parse(int count, char** arguments);
  static std::filesystem::path HomeFolder();  // what the game keeps for this person
};

#include <filesystem>

#include "Effects.h"
#include "Music.h"

// make_sounds FOLDER: plays the game's sounds and music into files there.
int main(int count, char** arguments) {
  if (count != 2) return 1;
  std::string folder = arguments[1];
  std::filesystem::create_directories(folder + "/music");
  MakeEffects(folder);
  MakeMusic(folder + "/music");
}

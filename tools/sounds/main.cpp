#include "Effects.h"
#include "Music.h"

// Plays a score's sounds and music into files below the folder given.
int main(int count, char** arguments) {
  if (count != 2) return 1;
  std::string folder = arguments[1];
  Effects::Play(folder);
  Music::Play(folder + "/music");
}

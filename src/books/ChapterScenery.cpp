#include "books/ChapterScenery.h"

#include "books/ChapterBookLogic.h"
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"

// Neighbours differ in hour and colour, so that a new chapter is seen at once.
std::string ChapterScenery::Picture(int chapter) {
  static const std::string places[] = {"lantern_hill", "still_lake",  "windmill_fields", "pine_forest", "city_roofs",
                                       "snow_village", "desert_moon", "mountain_pass",   "moon_garden", "old_harbour"};
  return places[size_t(std::max(chapter, 1) - 1) % std::size(places)];
}

// Shows the place of the chapter in play. A copy, as the cover between scenes makes one, keeps the place it came from.
class ChapterBackground : public Component {
  void Created() override {
    Image* image = object->Get<Image>();
    if (image && image->picture->empty())
      image->picture = ChapterScenery::Picture(ChapterBookLogic::GetCurrentCumulativeChapter());
  }
};
REGISTER(ChapterBackground, Component);

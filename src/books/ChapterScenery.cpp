#include "books/ChapterScenery.h"

#include "books/ChapterBookLogic.h"
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "ui/Localization.h"

namespace {
struct Place {
  const char* picture;
  Phrase name;
};

// Neighbours differ in hour and colour, so that a new chapter is seen at once.
const Place& Find(int chapter) {
  static constexpr Place places[] = {
      {"lantern_hill", Phrase{"lantern_hill", "Lantern Hill"}},
      {"still_lake", Phrase{"still_lake", "Still Lake"}},
      {"windmill_fields", Phrase{"windmill_fields", "Windmill Fields"}},
      {"pine_forest", Phrase{"pine_forest", "Pine Forest"}},
      {"city_roofs", Phrase{"city_roofs", "City Roofs"}},
      {"snow_village", Phrase{"snow_village", "Snow Village"}},
      {"desert_moon", Phrase{"desert_moon", "Desert Moon"}},
      {"mountain_pass", Phrase{"mountain_pass", "Mountain Pass"}},
      {"moon_garden", Phrase{"moon_garden", "Moon Garden"}},
      {"old_harbour", Phrase{"old_harbour", "Old Harbor"}},
  };
  return places[size_t(std::max(chapter, 1) - 1) % std::size(places)];
}
}  // namespace

std::string ChapterScenery::Picture(int chapter) { return Find(chapter).picture; }
std::string ChapterScenery::Name(int chapter) { return Find(chapter).name.Localized(); }

// Shows the place of the chapter in play. A copy, as the cover between scenes makes one, keeps the place it came from.
class ChapterBackground : public Component {
  void Created() override {
    Image* image = object->Get<Image>();
    if (image && image->picture->empty())
      image->picture = ChapterScenery::Picture(ChapterBookLogic::GetCurrentCumulativeChapter());
  }
};
REGISTER(ChapterBackground, Component);

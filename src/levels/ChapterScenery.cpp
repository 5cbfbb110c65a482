#include "levels/ChapterScenery.h"

#include "core/app/App.h"
#include "core/resources/PrefabLoader.h"
#include "engine/drawing/Colors.h"
#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"
#include "levels/ChapterBookLogic.h"

namespace {
std::map<WordGames::GameNames, std::vector<ChapterPlace>>& Places() {
  static std::map<WordGames::GameNames, std::vector<ChapterPlace>> places;
  return places;
}

// Neighbours differ in hour and colour, so that a new chapter is seen at once.
const ChapterPlaces quillora(WordGames::Quillora, {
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
                                                  });

const ChapterPlace& PlaceOf(int chapter) {
  auto own = Places().find(App::Game());
  const auto& places = own != Places().end() ? own->second : Places().at(WordGames::Quillora);
  return places[static_cast<size_t>(std::max(chapter, 1) - 1) % places.size()];
}
}  // namespace

ChapterPlaces::ChapterPlaces(WordGames::GameNames title, std::vector<ChapterPlace> places) {
  Places()[title] = std::move(places);
}

std::string ChapterScenery::Picture(int chapter) { return PlaceOf(chapter).picture; }
std::string ChapterScenery::Name(int chapter) { return PlaceOf(chapter).name.Localized(); }

// Shows the place of the chapter in play, and what moves in it. A copy, as the cover between scenes makes one, keeps
// the place it came from.
class ChapterBackground : public Component {
 public:
  static void Describe(Members<ChapterBackground>& m) { m.field("moonAside", &ChapterBackground::moonAside); }

 private:
  void Created() override {
    Image* image = object->Get<Image>();
    if (!image || !image->picture->empty()) return;
    const ChapterPlace& place = PlaceOf(ChapterBookLogic::GetCurrentCumulativeChapter());
    image->picture = place.picture;
    image->color = Colors::Find(place.light).value_or(Color());
    if (image->picture->find('/') != std::string::npos) return;  // what moves there stands in the title's own templates
    if (SceneObject* moving = PrefabLoader::LoadPrefab("Scenery", image->picture)) life = moving->Instantiate(object);
    if (SceneObject* moon = life ? life->Find("Moon") : nullptr) {
      Vec2 at = moon->transform.AnchoredPosition();
      moon->transform.SetAnchoredPosition({at.x + std::copysign(moonAside, at.x), at.y});
    }
  }

  // The picture covers the whole screen; what moves keeps its place in it.
  void SizeChanged() override {
    constexpr Vec2 drawn{1080, 2400};
    Vec2 size = transform().Size();
    if (life) life->transform.SetLocalScale(std::max(size.x / drawn.x, size.y / drawn.y));
  }

  float moonAside = 0;  // so much further from the middle, where something would stand before it
  Ref<SceneObject> life;
};
REGISTER(ChapterBackground, Component);

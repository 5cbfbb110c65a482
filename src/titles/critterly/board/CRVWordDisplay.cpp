#include "titles/critterly/board/CRVWordDisplay.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"

namespace Critterly {
namespace {
constexpr size_t minWordLength = 3;
constexpr float gap = 10;
}  // namespace

void CRVWordDisplay::AddingTile(CRVLetterTile* letter) {
  SceneObject* shown = tile->Instantiate(object, true);
  shown->GetBelow<Text>()->text = Strings::Upper(std::string(1, letter->Letter()));
  shown->Get<Button>()->clicked.Add(Action(this, [this, letter = Ref(letter)] {
    if (letter) onTapped(letter.get());
  }));
  currentDisplayTiles.push_back({letter, shown});
  Arrange();
  shown->transform.SetLocalScale(0.6f * shown->transform.LocalScale().x);
  FadeTo(shown->GetOrAdd<CanvasGroup>(), 1, 0.1f);
}

void CRVWordDisplay::RemovingTile(CRVLetterTile* letter) {
  for (size_t i = 0; i < currentDisplayTiles.size(); i++)
    if (currentDisplayTiles[i].letter == letter) return Return(i);
}

void CRVWordDisplay::DeselectAllTiles() {
  while (!currentDisplayTiles.empty()) Return(currentDisplayTiles.size() - 1);
}

void CRVWordDisplay::Return(size_t index) {
  SceneObject* shown = currentDisplayTiles[index].shown.get();
  currentDisplayTiles.erase(currentDisplayTiles.begin() + static_cast<std::ptrdiff_t>(index));
  CanvasGroup* group = shown->GetOrAdd<CanvasGroup>();
  group->blocksTaps = false;
  FadeTo(group, 0, 0.25f).Ease(Ease::Linear).OnComplete(shown, [shown] { shown->Destroy(); });
  Arrange();
}

// From the left, as large as they can be together. Boxes show how many letters a word needs at least.
void CRVWordDisplay::Arrange() {
  const size_t count = currentDisplayTiles.size(), places = std::max(count, minWordLength);
  const Vec2 room = transform().Size();
  const float width = tile->transform.Size().x + gap;
  const float scale = std::min(1.0f, room.x / (width * static_cast<float>(places)));
  auto at = [&](size_t place) { return Vec3{-room.x / 2 + scale * width * (static_cast<float>(place) + 0.5f), 0, 0}; };
  for (size_t i = 0; i < count; i++) {
    SceneObject* shown = currentDisplayTiles[i].shown.get();
    const bool isNew = i + 1 == count && shown->transform.LocalPosition().x == 0;
    if (isNew)
      shown->transform.SetLocalPosition(at(i));
    else
      LocalMoveTo(shown, at(i), 0.12f);
    ScaleTo(shown, scale, 0.12f);
  }
  for (size_t i = 0; i < fillerTiles.size(); i++) {
    const size_t place = count + i;
    fillerTiles[i]->SetActive(count > 0 && place < minWordLength);
    fillerTiles[i]->transform.SetLocalPosition(at(place));
  }
  minWordText->SetActive(count > 0 && count < minWordLength);
}

void CRVWordDisplay::Describe(Members<CRVWordDisplay>& m) {
  m.field("tile", &CRVWordDisplay::tile)
      .field("minWordText", &CRVWordDisplay::minWordText)
      .field("fillerTiles", &CRVWordDisplay::fillerTiles);
}
REGISTER(CRVWordDisplay, Component);
}  // namespace Critterly

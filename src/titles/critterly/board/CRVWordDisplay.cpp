/*
 * Shows the selected letters as a row of copies, in the order in which they were added. A tap on a
 * copy only reports its letter through onTapped; the row itself changes when RemovingTile or
 * DeselectAllTiles is called. After each change Arrange moves and scales the whole row anew,
 * because the size of one letter depends on how many there are.
 */
#include "titles/critterly/board/CRVWordDisplay.h"

#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"

namespace Critterly {
namespace {
constexpr size_t minWordLength = 3;
constexpr float gap = 10;
}  // namespace

float CRVWordDisplay::Width() const { return tile->transform.Size().x + gap; }

void CRVWordDisplay::AddingTile(CRVLetterTile* letter) {
  SceneObject* shown = tile->Instantiate(object, true);
  shown->GetBelow<Text>()->text = Strings::Upper(std::string(1, letter->Letter()));
  // The letter's tile may be gone by the time of the tap, so the handler keeps a Ref and asks it
  // first.
  shown->Get<Button>()->clicked.Add(Action(this, [this, letter = Ref(letter)] {
    if (letter) onTapped(letter.get());
  }));
  currentDisplayTiles.push_back({letter, shown});
  // This comes after the push, since PlaceOf scales by the number of letters and has to count the
  // new one.
  shown->transform.SetLocalPosition(PlaceOf(currentDisplayTiles.size() - 1));
  shown->transform.SetLocalScale(0.6f);
  FadeTo(shown->GetOrAdd<CanvasGroup>(), 1, 0.1f);
  Arrange();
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
  // The copy leaves the list before it fades, so the others close up at once and it can't be
  // returned twice.
  currentDisplayTiles.erase(currentDisplayTiles.begin() + static_cast<std::ptrdiff_t>(index));
  CanvasGroup* group = shown->GetOrAdd<CanvasGroup>();
  group->blocksTaps = false;
  FadeTo(group, 0, 0.25f).Ease(Ease::Linear).OnComplete(shown, [shown] { shown->Destroy(); });
  Arrange();
}

// As large as they can be together.
float CRVWordDisplay::Scale() const {
  // Short words are scaled as if they had three letters, which leaves room for the boxes. In a
  // width of 600, with 110 for a letter, 5 letters stay at full size, but 8 would need 880 and
  // shrink to 600 / 880, about 0.68.
  const size_t places = std::max(currentDisplayTiles.size(), minWordLength);
  return std::min(1.0f, transform().Size().x / (static_cast<float>(places) * Width()));
}

Vec3 CRVWordDisplay::PlaceOf(size_t index) const {
  return {-transform().Size().x / 2 + Scale() * Width() * (static_cast<float>(index) + 0.5f), 0, 0};
}

// Boxes show how many letters a word needs at least.
void CRVWordDisplay::Arrange() {
  const size_t count = currentDisplayTiles.size();
  for (size_t i = 0; i < count; i++) {
    SceneObject* shown = currentDisplayTiles[i].shown.get();
    LocalMoveTo(shown, PlaceOf(i), 0.12f);
    ScaleTo(shown, Scale(), 0.12f);
  }
  for (size_t i = 0; i < fillerTiles.size(); i++) {
    // One letter shows the first two boxes, two letters only the first; an empty word shows none.
    fillerTiles[i]->SetActive(count > 0 && count + i < minWordLength);
    fillerTiles[i]->transform.SetLocalPosition(PlaceOf(count + i));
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

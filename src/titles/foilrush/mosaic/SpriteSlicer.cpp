/*
 * Cuts a picture into square pieces, lays a cell with a share of the prize beneath each, and waits
 * until all are taken. Init measures the picture, builds the cover and deals the cells; side and
 * rows from there serve all later steps. Cells report to ProcessDraggedCell, whether a finger or
 * ScratchAll took them, and the last one brings up the sum and the way back.
 */
#include "titles/foilrush/mosaic/SpriteSlicer.h"

#include <cstring>

#include "core/Command.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/drawing/Pictures.h"
#include "engine/values/Format.h"
#include "titles/foilrush/money/SweepstakesController.h"
#include "ui/CUtils.h"

// For a prize of 0 or more and at least one part, the values add up to cents exactly. 500 cents in
// 20 parts begin with a share between 50 and 100, and the last part takes whatever is left. 50
// cents in 100 parts become fifty ones and fifty zeros. Shuffling hides that the large shares are
// drawn first.
std::vector<int> SpriteSlicer::Spread(int cents, size_t parts, Random& chance) {
  std::vector<int> values(parts);
  int left = cents;
  for (size_t i = 0; i < parts && left > 0; i++) {
    bool isMuch = static_cast<size_t>(left) > parts;
    values[i] = i + 1 == parts ? left : isMuch ? chance.Range(left / 10, left / 5) : 1;
    left -= values[i];
  }
  chance.Shuffle(values);
  return values;
}

void SpriteSlicer::Init(int cents) {
  Picture picture = Pictures::Find(overlayImage);
  // Whole pixels only: a picture of 805 by 650 with 10 across gives a side of 80 and 8 rows, and
  // the odd pixels at the right and bottom are dropped. The picture must be at least
  // desiredRowCount pixels wide, as side is a divisor next.
  side = picture.width / desiredRowCount;
  rows = picture.height / side;
  reward = Decimal(cents) / 100;
  returnButton->object->SetActive(false);
  LayCover(picture);
  LayCells(Spread(cents, static_cast<size_t>(desiredRowCount * rows), Random::Shared()));
}

// The pieces with clear gaps between them, as one picture that can be scratched away.
void SpriteSlicer::LayCover(const Picture& picture) {
  int step = side + slicedImageSpacing;
  Bitmap pieces(desiredRowCount * step, rows * step, 0);
  for (int y = 0; y < rows * side; y++)
    for (int column = 0; column < desiredRowCount; column++)
      std::memcpy(pieces.Row(y / side * step + y % side) + column * step,
                  picture.bitmap->Row(picture.y + y) + picture.x + column * side, static_cast<size_t>(side) * 4);
  // One unit to a pixel, so that the cells, laid with the same side and step, lie exactly under
  // their pieces. The size has to be read before the bitmap is moved away.
  overlayParent->transform.SetSize({static_cast<float>(pieces.width), static_cast<float>(pieces.height)});
  cover->transform().SetSize(overlayParent->transform.Size());
  cover->Cover(std::move(pieces));
}

void SpriteSlicer::LayCells(const std::vector<int>& values) {
  float size = static_cast<float>(side), step = size + static_cast<float>(slicedImageSpacing);
  for (size_t i = 0; i < values.size(); i++) {
    SceneObject* cell = cellTemplate->Instantiate(overlayParent.get(), true);
    auto column = static_cast<float>(i % static_cast<size_t>(desiredRowCount));
    auto row = static_cast<float>(i / static_cast<size_t>(desiredRowCount));
    // Rows go downwards, hence the minus: with 10 across and a step of 90, cell 23 lies at 270,
    // -180.
    cell->transform.SetAnchoredPosition({column * step, -row * step});
    cell->transform.SetSize({size, size});
    auto* value = cell->GetBelow<CellDraggedOver>();
    value->Init(values[i]);
    value->taken = {this, &SpriteSlicer::ProcessDraggedCell};
    myCells.emplace_back(value);
  }
}

void SpriteSlicer::ProcessDraggedCell(CellDraggedOver& cell) {
  std::erase_if(myCells, [&](auto& each) { return each.get() == &cell; });
  if (!myCells.empty()) return;
  rewardText->text = FormatNumber(reward, "C2");
  returnButton->object->SetActive(true);
  SweepstakesController::Instance()->Perform();
}

void SpriteSlicer::ScratchAll() {
  if (!myCells.empty() && !std::exchange(scratchingAll, true)) ScratchOneByOne();
}

Routine SpriteSlicer::ScratchOneByOne() {
  // A copy, because each cell that is taken drops out of myCells while this loop runs. Cells a
  // finger takes in the meantime stay in it, and OnDraggedOver ignores them.
  auto order = myCells;
  Random::Shared().Shuffle(order);
  for (auto& cell : order) {
    // Half a side just reaches the edges of a piece; from about 0.71 on its corners go too.
    float size = static_cast<float>(side) * Random::Shared().Range(0.5f, 0.8f);
    cell->OnDraggedOver();
    for (int i = 0; i < 2; i++) {
      co_await Seconds{0.05f};
      cover->EraseAt(cell->transform().Position().xy(), size);
    }
  }
}

void SpriteSlicer::Return() { App::Title().LoadScene(SceneType::Lobby, false); }

void SpriteSlicer::Describe(Members<SpriteSlicer>& m) {
  using S = SpriteSlicer;
  m.field("overlayImage", &S::overlayImage)
      .field("desiredRowCount", &S::desiredRowCount)
      .field("slicedImageSpacing", &S::slicedImageSpacing)
      .field("overlayParent", &S::overlayParent)
      .field("cellTemplate", &S::cellTemplate)
      .field("cover", &S::cover)
      .field("returnButton", &S::returnButton)
      .field("rewardText", &S::rewardText)
      .handler("ScratchAll", &S::ScratchAll)
      .handler("Return", &S::Return);
}
REGISTER(SpriteSlicer, Component);

static const Script::Command mosaic("mosaic", [](const Script::Words& words) -> Script::Work {
  int cents = static_cast<int>(Script::Number(words, 1, "the prize in cents"));
  CUtils::LoadSceneImmediate("Mosaic");
  // False until the scene has its SpriteSlicer, and nothing is dealt before that.
  auto begin = [=] {
    if (SpriteSlicer::Instance()) SpriteSlicer::Instance()->Init(cents);
    return SpriteSlicer::Instance() != nullptr;
  };
  return Script::Patiently(begin, [] { return std::string("the mosaic has no scene"); });
});

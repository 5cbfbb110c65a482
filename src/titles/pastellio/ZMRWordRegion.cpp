#include "titles/pastellio/ZMRWordRegion.h"

#include "core/app/App.h"
#include "core/themes/UIThemes.h"
#include "engine/values/Format.h"
#include "player/Player.h"
#include "ui/Localization.h"

namespace {
Ref<ZMRWordRegion> latestRegion;
}

void WordRegionPage::Load(const std::vector<ZMRGame::Row>& rows) {
  std::vector<std::string> words;
  for (const ZMRGame::Row& row : rows) words.push_back(row.answer);
  ShowWords(
      words,
      [&](LineWord& line) { line.SetProgress(std::ranges::find(rows, line.answer, &ZMRGame::Row::answer)->shown); },
      UITheme::CellTile());
}

void WordRegionPage::Enabled() {
  WordRegionBase::Enabled();
  RestoreAnswers();
}

void WordRegionPage::SizeChanged() { ScaleToFit(); }

// Letters on their way to a page that is turned away have arrived when it comes back.
void WordRegionPage::RestoreAnswers() {
  for (auto& line : lines) {
    for (auto& cell : line->cells) {
      if (cell->isShown) cell->SetAndShowText();
      if (line->isShown) cell->ShowFound();
    }
  }
}

REGISTER(WordRegionPage, WordRegionBase);

ZMRWordRegion* ZMRWordRegion::Instance() { return latestRegion.get(); }
void ZMRWordRegion::Created() { latestRegion = this; }

void ZMRWordRegion::Load(const std::vector<ZMRGame::Row>& rows) {
  levelText->text =
      FormatText(Localization::Localize("level_#_upper", "LEVEL {0}"), std::to_string(App::Player().level));
  std::vector<Ref<SceneObject>> shown;
  for (size_t first = 0; first < rows.size(); first += ZMRGame::MaxWordsPerPage) {
    const size_t last = std::min(rows.size(), first + ZMRGame::MaxWordsPerPage);
    auto* page = pageType->Instantiate(pageType->Parent())->Get<WordRegionPage>();
    page->object->SetActive(true);
    page->Load({rows.begin() + static_cast<ptrdiff_t>(first), rows.begin() + static_cast<ptrdiff_t>(last)});
    pages.push_back(page);
    shown.push_back(page->object);
  }
  pageDisplay->Load(shown);
}

LineWord* ZMRWordRegion::GetLineWord(size_t row) {
  const size_t page = row / ZMRGame::MaxWordsPerPage;
  if (page >= pages.size()) return nullptr;
  pageDisplay->SetToPage(static_cast<int>(page));
  return pages[page]->GetLines()[row % ZMRGame::MaxWordsPerPage].get();
}

void ZMRWordRegion::ShowAnswer(size_t row) {
  if (LineWord* line = GetLineWord(row)) line->ShowAnswer(0);
}

Cell* ZMRWordRegion::TurnTo(ZMRGame::Letter letter) {
  LineWord* line = GetLineWord(letter.row);
  return line ? line->cells[letter.cell].get() : nullptr;
}

void ZMRWordRegion::ShowLetter(ZMRGame::Letter letter, SceneObject* from) {
  Cell* cell = TurnTo(letter);
  if (!cell || cell->isShown) return;  // its word was found meanwhile
  cell->isShown = true;
  if (from)
    cell->AnimateHint(*from, flyLayer.get());
  else
    cell->ShowHint();
}

void ZMRWordRegion::OnEndDrag(const PointerEvent& event) {
  const Vec2 way = event.position - event.pressedAt;
  if (std::abs(way.x) <= std::abs(way.y)) return;
  way.x > 0 ? pageDisplay->PageLeft() : pageDisplay->PageRight();
}

void ZMRWordRegion::Describe(Members<ZMRWordRegion>& m) {
  m.field("levelText", &ZMRWordRegion::levelText)
      .field("pageType", &ZMRWordRegion::pageType)
      .field("pageDisplay", &ZMRWordRegion::pageDisplay)
      .field("flyLayer", &ZMRWordRegion::flyLayer);
}
REGISTER(ZMRWordRegion, Component);

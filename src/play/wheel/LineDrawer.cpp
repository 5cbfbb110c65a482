#include "play/wheel/LineDrawer.h"

#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/themes/ThemesHandler.h"
#include "engine/interface/Camera.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/wheel/Pan.h"

namespace {
Ref<LineDrawer> latestDrawer;

bool LevelIsOver() {
  MainController* controller = MainController::Instance();
  return controller && controller->IsLevelComplete();
}
}  // namespace

LineDrawer* LineDrawer::Instance() { return latestDrawer.get(); }

void LineDrawer::Created() {
  latestDrawer = this;
  NotificationCenter::AddObserver(this, "OnEnableAllLetters");
}

void LineDrawer::Start() {
  if (!lineRenderer) lineRenderer = object->Get<Lines>();
  lineRenderer->layer = "MyLineRenderer";
  if (ThemesHandler* themes = App::ThemesHandler())
    lineRenderer->start = lineRenderer->end = themes->CurrentTheme().lineDragColor;
  if (WordRegion* board = WordRegion::Instance()) board->onWordFound.Add(this, &LineDrawer::OnWordFound);
}

bool LineDrawer::MayUse(int slot) const {
  return slot >= 0 && static_cast<size_t>(slot) < allowedPositions.size() &&
         allowedPositions[static_cast<size_t>(slot)];
}

int LineDrawer::TouchedSlot() {
  int slot = Pan::Instance() ? Pan::Instance()->IsInRectofAnyTile(mousePoint) : -1;
  return MayUse(slot) ? slot : -1;
}

void LineDrawer::Append(int slot) {
  if (currentIndexes.empty()) NotificationCenter::PostNotification(this, "OnWordBegin");
  Pan::Instance()->HighlightLetter(slot, true);
  currentIndexes.push_back(slot);
  WGSoundController::Play("LetterSelect", static_cast<int>(currentIndexes.size()) - 1);  // a step higher each time
}

void LineDrawer::RemoveLast() {
  Pan::Instance()->HighlightLetter(currentIndexes.back(), false);
  currentIndexes.pop_back();
}

void LineDrawer::ShowWord() {
  textPreview->SetIndexes(currentIndexes);
  textPreview->SetActive(!currentIndexes.empty());
  if (!currentIndexes.empty()) textPreview->FadeIn();
}

void LineDrawer::BeginDrag() {
  if (LevelIsOver()) return;
  NotificationCenter::PostNotification(this, "OnDragBegin");
  isDragging = true;
}

void LineDrawer::DoDrag(Vec2 mousePos) {
  if (LevelIsOver()) return;
  mousePoint = mousePos;
  if (int slot = TouchedSlot(); slot != -1) {
    size_t count = currentIndexes.size();
    if (count > 1 && currentIndexes[count - 2] == slot)
      RemoveLast();
    else if (std::ranges::find(currentIndexes, slot) == currentIndexes.end())
      Append(slot);
    ShowWord();
  }
  if (isDragging) DrawLine(true);
}

void LineDrawer::DoPointerDown(Vec2 mousePos) {
  if (isDragging || LevelIsOver()) return;
  mousePoint = mousePos;
  if (int slot = TouchedSlot(); slot != -1) {
    if (currentIndexes.empty()) Append(slot);
    ShowWord();
  }
  DrawLine(false);
}

void LineDrawer::EndDrag(bool checkAnswer) {
  // A release and the end of its drag both arrive here; the first of them takes the letters along.
  isDragging = false;
  if (currentIndexes.empty()) return;
  if (WordRegion* board = checkAnswer ? WordRegion::Instance() : nullptr) board->CheckAnswer(textPreview->GetText());
  if (!textPreview->IsInvisibleOrFading()) textPreview->FadeOut();
  currentIndexes.clear();
  ClearLine();
  Pan::Instance()->UnhighlightAllLetters();
}

std::vector<Vec3> LineDrawer::LetterPositions() const {
  std::vector<Vec3> positions;
  for (int slot : currentIndexes) positions.push_back(Pan::Instance()->SlotPosition(slot));
  return positions;
}

void LineDrawer::DrawLine(bool toFinger) {
  std::vector<Vec3> points = LetterPositions();
  // Over a letter the line rests on that letter; the first one alone always holds on to the finger.
  if (toFinger && !points.empty() && (points.size() == 1 || Pan::Instance()->IsInRectofAnyTile(mousePoint) == -1))
    points.push_back(Vec3(Camera::Main()->ScreenToWorld(Vec3(mousePoint)).xy(), 90));
  lineRenderer->points = SmoothLine(points);
}

void LineDrawer::ClearLine() { lineRenderer->points = std::vector<Vec3>(); }

void LineDrawer::OnEnableAllLetters() { allowedPositions.assign(allowedPositions.size(), true); }

void LineDrawer::OnWordFound() {
  if (currentIndexes.empty()) return;
  MakeParticles();
  OnEnableAllLetters();
}

void LineDrawer::MakeParticles() {
  if (lineDrawerParticles) lineDrawerParticles->Play(LetterPositions());
}

void LineDrawer::Describe(Members<LineDrawer>& m) {
  m.field("textPreview", &LineDrawer::textPreview)
      .field("lineRenderer", &LineDrawer::lineRenderer)
      .field("lineDrawerParticles", &LineDrawer::lineDrawerParticles)
      .handler("OnEnableAllLetters", &LineDrawer::OnEnableAllLetters);
}
REGISTER(LineDrawer, Component);

Routine LineDrawerParticles::PlayInSequence(std::vector<Vec3> positions) {
  Particles* sparks = object->Get<Particles>();
  for (Vec3 position : positions) {
    transform().SetPosition(position);
    sparks->Play();
    co_await NextFrame();
  }
}
REGISTER(LineDrawerParticles, Component);

#include "play/tutorial/QuilloraFTUXDemoWindow.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/titles/GameBehavior.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/storage/Stored.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/wheel/Pan.h"
#include "play/wheel/WheelOrder.h"
#include "ui/tutorial/GameMaskOverlay.h"
#include "ui/windows/WGWindowManager.h"

namespace {
// How many lessons the player has had, and in which language: another one is taught from the start.
constexpr Stored<int> lessonsHad{"t_step"};
constexpr const char* languageKey = "current_language_tutorial";

Vec3 Middle(const std::vector<SceneObject*>& objects) {
  Vec3 sum;
  for (SceneObject* object : objects) sum = sum + object->transform.Position();
  return sum * (1 / static_cast<float>(objects.size()));
}

// Both stay where they are on the screen; the frame comes to lie behind the middle of the others.
void Lift(Component& lesson, SceneObject* frame, std::vector<SceneObject*> objects) {
  std::vector<SceneObject*> all{frame};
  all.insert(all.end(), objects.begin(), objects.end());
  frame->SetActive(true);
  GameMaskOverlay::Instance()->ShowOverlay(lesson, all);
  frame->transform.SetPosition(Middle(objects));
}
}  // namespace

void QuilloraFTUXDemoWindow::Enabled() {
  FTUXDemoWindow::Enabled();
  if (!WordRegion::Instance()) {
    Log::Warning("the first lesson needs a level");
    return Close();
  }
  WordRegion::Instance()->onWordFound.Add(this, &QuilloraFTUXDemoWindow::OnWordFound);
  WordRegion::Instance()->onWordHinted.Add(this, &QuilloraFTUXDemoWindow::OnWordFound);  // reminders bring letters
  MainController::Instance()->onLevelComplete.Add(this, &QuilloraFTUXDemoWindow::OnLevelComplete);
  GameMaskOverlay::Instance()->SetOptions(Color{0, 0, 0, 0.45f}, 0.5f, 0.15f);
  std::string language = App::Title().GetCurrentLanguage();
  if (Store::GetText(languageKey, "en") != language) lessonsHad = 0;
  Store::SetText(languageKey, language);
  lesson = static_cast<size_t>(std::max<int>(lessonsHad, 0));
  Progress();
}

void QuilloraFTUXDemoWindow::Disabled() {
  FTUXDemoWindow::Disabled();
  WordRegion* board = WordRegion::Instance();
  if (!board) return;
  board->onWordFound.Remove(this, &QuilloraFTUXDemoWindow::OnWordFound);
  board->onWordHinted.Remove(this, &QuilloraFTUXDemoWindow::OnWordFound);
}

void QuilloraFTUXDemoWindow::Progress() {
  auto& rows = WordRegion::Instance()->GetLines();
  size_t lessons = std::min<size_t>(2, rows.size());
  // The player may have found the next word before its lesson.
  while (lesson < lessons && rows[lesson]->isShown) lesson++;
  if (lesson < lessons) return Teach(*rows[lesson]);
  lessonsHad = 0;
  Close();
}

void QuilloraFTUXDemoWindow::Teach(const LineWord& row) {
  if (lesson > 0) NotificationCenter::PostNotification(this, "OnEnableAllLetters");
  taughtAt = transform().Size();

  std::vector<SceneObject*> cells;
  for (auto& cell : row.cells) cells.push_back(cell->object);
  Lift(*this, boardFrame.get(), cells);

  Pan& wheel = *Pan::Instance();
  letters.clear();
  for (int tile : WheelOrder::Spell(wheel.GetTileStrings(), row.answer))
    letters.push_back(wheel.LetterTexts()[static_cast<size_t>(tile)]->object);
  Lift(*this, wheelFrame.get(), letters);

  instruction->SetActive(true);
  GameMaskOverlay::Instance()->ShowOverlay(*this, {instruction.get(), handCursor->object});
  GameMaskOverlay::Instance()->SetBlockRaycasts(false);  // the swipe goes to the wheel
  if (lesson == 0 && WGFTUXManager::Instance()->DisplaySkipTutorial()) ShowSkipButton();
  Demonstrate();
}

void QuilloraFTUXDemoWindow::ShowSkipButton() {
  skipButton->SetActive(true);
  litSkipButton = skipButton->Instantiate(skipButton->Parent());
  GameMaskOverlay::Instance()->ShowOverlay(*this, {litSkipButton.get()});
}

void QuilloraFTUXDemoWindow::OnDarknessGone() {
  for (auto& one : {boardFrame, wheelFrame, skipButton, instruction}) one->SetActive(false);
  if (litSkipButton) litSkipButton->Destroy();
}

void QuilloraFTUXDemoWindow::Demonstrate() {
  std::vector<Vec3> way;
  for (SceneObject* letter : letters) way.push_back(letter->transform.Position());
  handCursor->object->SetActive(true);
  trail->points = std::vector<Vec3>();
  trail->color = trail->color->WithAlpha(1);
  handCursor->color = handCursor->color->WithAlpha(1);
  handCursor->transform().SetPosition(way.front());
  way.erase(way.begin());
  float seconds = static_cast<float>(way.size());
  cursor = Sequence(this)
               .Interval(0.25f)
               .Append(PathTo(handCursor, seconds, {.points = way, .kind = PathWay::Kind::Straight}).Ease(Ease::Linear))
               .Append(FadeTo(Ref<Graphic>(handCursor), 0, 0.75f))
               .Join(FadeTo(Ref<Graphic>(trail), 0, 0.75f))
               .OnComplete(this, &QuilloraFTUXDemoWindow::Demonstrate);
}

void QuilloraFTUXDemoWindow::LateUpdate() {
  Vec3 tip = handCursor->transform().Position();
  if (!cursor.IsActive() || (!trail->points->empty() && trail->points->back() == tip)) return;
  std::vector<Vec3> way = trail->points;
  way.push_back(tip);
  trail->points = way;
}

// The level has moved below what is lifted, which is taken from its new place a moment later.
void QuilloraFTUXDemoWindow::SizeChanged() {
  if (!cursor.IsActive() || transform().Size() == taughtAt) return;
  PutBack();
  cursor = Sequence(this).Interval(0.1f).OnComplete(this, &QuilloraFTUXDemoWindow::Progress);
}

void QuilloraFTUXDemoWindow::HideHand() {
  cursor.Kill();
  trail->points = std::vector<Vec3>();
  handCursor->object->SetActive(false);
}

void QuilloraFTUXDemoWindow::OnWordFound() {
  lessonsHad = static_cast<int>(lesson) + 1;
  GameMaskOverlay::Instance()->CloseOverlay(false, Action(this, &QuilloraFTUXDemoWindow::OnDarknessGone));
  HideHand();
  StopRoutines();
  ProgressSoon();
}

// A developer's button has ended it. After a word the lesson ends by itself.
void QuilloraFTUXDemoWindow::OnLevelComplete() {
  if (!cursor.IsActive()) return;
  lessonsHad = 0;
  Close();
}

// The found letters need the time to fly to their places. A window that the player opens meanwhile comes first, and the
// next level goes on with the lessons.
Routine QuilloraFTUXDemoWindow::ProgressSoon() {
  auto windows = [] { return WGWindowManager::Instance()->GetActiveAndQueuedWindowCount(); };
  int before = windows();
  co_await Seconds(1.1f);
  windows() > before ? Close() : Progress();
}

void QuilloraFTUXDemoWindow::OnSkipTutorialClick() {
  WGFTUXManager::Instance()->SkipTutorial();
  Close();
}

void QuilloraFTUXDemoWindow::Close() {
  NotificationCenter::PostNotification(this, "OnEnableAllLetters");  // nothing says any more which ones to swipe
  PutBack();
  MRFWindow::Close(*object);
}

void QuilloraFTUXDemoWindow::PutBack() {
  HideHand();
  GameMaskOverlay::Instance()->CloseOverlay(true, Action(this, &QuilloraFTUXDemoWindow::OnDarknessGone));
}

void QuilloraFTUXDemoWindow::Describe(Members<QuilloraFTUXDemoWindow>& m) {
  m.field("handCursor", &QuilloraFTUXDemoWindow::handCursor)
      .field("trail", &QuilloraFTUXDemoWindow::trail)
      .field("boardFrame", &QuilloraFTUXDemoWindow::boardFrame)
      .field("wheelFrame", &QuilloraFTUXDemoWindow::wheelFrame)
      .field("skipButton", &QuilloraFTUXDemoWindow::skipButton)
      .field("instruction", &QuilloraFTUXDemoWindow::instruction)
      .handler("OnSkipTutorialClick", &QuilloraFTUXDemoWindow::OnSkipTutorialClick);
}
REGISTER(QuilloraFTUXDemoWindow, FTUXDemoWindow);

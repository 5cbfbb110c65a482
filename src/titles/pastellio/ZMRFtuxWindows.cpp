#include "titles/pastellio/ZMRFtuxWindows.h"

#include "engine/input/Pointer.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/time/Time.h"
#include "titles/pastellio/ZMRMainController.h"
#include "titles/pastellio/ZMRUIGrid.h"
#include "ui/Localization.h"
#include "ui/windows/MRFWindow.h"
#include "ui/windows/ScreenCast.h"

namespace {
Vec3 OnWindow(const SceneObject* object) {
  return ScreenCast::GetObjectPosition(ScreenCast::ScreenCastMode::GameToPopup, object->transform.Position());
}

const std::map<FTUX_TYPE, Phrase> messages = {
    {FTUX_TYPE::SWIPE_TO_MAKE_WORDS, {"zmr_ftux_message_1", "Swipe to make words!"}},
    {FTUX_TYPE::EACH_WORD_GIVES_RANDOM_FREE_LETTER,
     {"zmr_ftux_message_2", "Each word made gives a free random letter!"}},
    {FTUX_TYPE::TILE_REMOVED, {"zmr_ftux_message_3", "Tiles go away when you don’t need them"}},
    {FTUX_TYPE::SIX_SEVEN_WORDS_GIVES_TWO_RANDOM_FREE_LETTERS,
     {"zmr_ftux_message_4", "6-7 letter words give 2 free random letters!"}},
};
}  // namespace

void ZMRFtuxDemoWindow::Setup(FTUX_TYPE type) {
  tutorialMessage->text = messages.at(type).Localized();
  ZMRMainController* controller = ZMRMainController::Instance();
  ZMRUIGrid* grid = ZMRUIGrid::Instance();
  if (!controller || !grid) return CloseWindow();
  tutorialMessage->object->Parent()->transform.SetPosition(OnWindow(TextPreview::Instance()->object));
  checkTouch = type != FTUX_TYPE::SWIPE_TO_MAKE_WORDS;
  grid->onPathChanged.Add(this, &ZMRFtuxDemoWindow::CloseWindow);
  controller->onWordSubmitted.Add(this, [this](const std::string&) { CloseWindow(); });
  if (checkTouch) return;
  const ZMRLevel::Word& word = controller->Game()->Level().words.front();
  for (int tile : grid->Find(word.paths.front()))
    way.push_back(OnWindow(grid->Tiles()[static_cast<size_t>(tile)]->object));
  AnimateCursor();
}

void ZMRFtuxDemoWindow::AnimateCursor() {
  handCursor->object->SetActive(true);
  handCursor->color = Color();
  handCursor->transform().SetPosition(way.front());
  Sequence(this)
      .Interval(0.25f)
      .Append(PathTo(handCursor, static_cast<float>(way.size()), {.points = way, .kind = PathWay::Kind::Straight})
                  .Ease(Ease::Linear))
      .Append(FadeTo(handCursor, 0, 0.75f))
      .OnComplete(this, &ZMRFtuxDemoWindow::AnimateCursor);
}

// The touch that found the word may still be under way.
void ZMRFtuxDemoWindow::Update() {
  shown += Time::delta;
  if (checkTouch && shown > 0.5f && Pointer::WasPressed()) CloseWindow();
}

void ZMRFtuxDemoWindow::CloseWindow() {
  Tweens::Kill(this);
  Tweens::Kill(handCursor.get());
  MRFWindow::Close(*object);
}

void ZMRFtuxDemoWindow::Describe(Members<ZMRFtuxDemoWindow>& m) {
  m.field("handCursor", &ZMRFtuxDemoWindow::handCursor).field("tutorialMessage", &ZMRFtuxDemoWindow::tutorialMessage);
}
REGISTER(ZMRFtuxDemoWindow, FTUXDemoWindow);

// The letter comes a second after the word. Until then there is nothing to go on to.
void ZMRExtraWordFtuxWindow::Update() {
  ZMRFtuxController* lessons = ZMRFtuxController::Instance();
  if (!lessons) return MRFWindow::Close(*object);
  continueButton->SetActive(outro->IsActive() || (!flying && lessons->HasRewardLetter()));
}

void ZMRExtraWordFtuxWindow::Continue() {
  ZMRFtuxController* lessons = ZMRFtuxController::Instance();
  if (outro->IsActive()) {
    lessons->CompleteExtraWordFtux();
    return MRFWindow::Close(*object);
  }
  if (flying) return;
  if (auto letter = lessons->TakeRewardLetter()) ShowLetter(*letter);
}

Routine ZMRExtraWordFtuxWindow::ShowLetter(ZMRGame::Letter letter) {
  flying = true;
  ZMRWordRegion* region = ZMRWordRegion::Instance();
  region->ShowLetter(letter, TextPreview::Instance()->object);
  intro->SetActive(false);
  co_await Seconds{0.7f};
  TextPreview::Instance()->FadeOut();  // it stayed for as long as the lesson spoke of it
  if (Cell* cell = region->TurnTo(letter)) arrow->transform.SetPosition(OnWindow(cell->object));
  arrow->SetActive(true);
  outro->SetActive(true);
}

void ZMRExtraWordFtuxWindow::Describe(Members<ZMRExtraWordFtuxWindow>& m) {
  m.field("intro", &ZMRExtraWordFtuxWindow::intro)
      .field("outro", &ZMRExtraWordFtuxWindow::outro)
      .field("continueButton", &ZMRExtraWordFtuxWindow::continueButton)
      .field("arrow", &ZMRExtraWordFtuxWindow::arrow)
      .handler("Continue", &ZMRExtraWordFtuxWindow::Continue);
}
REGISTER(ZMRExtraWordFtuxWindow, FTUXDemoWindow);

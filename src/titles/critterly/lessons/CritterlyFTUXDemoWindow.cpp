#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"

#include "engine/interface/Canvas.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "titles/critterly/board/CRVGameUIController.h"
#include "ui/Localization.h"
#include "ui/tutorial/GameMaskOverlay.h"
#include "ui/windows/MRFWindow.h"

namespace Critterly {
namespace {
CRVGameUIController& Board() { return *CRVGameUIController::Instance(); }
bool Learned(FtuxId step) { return CRVPlayer::Instance().WasTutorialShown(step); }

struct Obstacle {
  FtuxId step;
  bool (CRVLetterTile::*has)() const;
  Phrase message;
};
const Obstacle obstacles[] = {
    {FtuxId::TileCrate, &CRVLetterTile::HasCrate, {"crv_teach_crate", "Remove Crates by using adjacent letters!"}},
    {FtuxId::TileBalloon,
     &CRVLetterTile::HasBalloon,
     {"crv_teach_balloon", "When Balloons have nothing on top, they float away, taking any pets with them!"}},
    {FtuxId::TileSpiderweb,
     &CRVLetterTile::HasSpiderWeb,
     {"crv_teach_web", "Clear Spider Webs by using adjacent letters!"}}};
}  // namespace

bool CritterlyFTUXDemoWindow::HasLesson() { return App::Player().level == 1 && !Learned(FtuxId::GameplayLevel1); }

bool CritterlyFTUXDemoWindow::CanShow() {
  if (!CRVGameUIController::Instance()) return false;
  for (const Obstacle& obstacle : obstacles)
    if (!Learned(obstacle.step) && !Board().GetTiles(obstacle.has).empty()) return true;
  return false;
}

bool CritterlyFTUXDemoWindow::Proceed(const SceneObject* target) {
  auto* window = Objects::First<CritterlyFTUXDemoWindow>();
  if (!window) return true;
  if (target && window->currentTargetTile && window->currentTargetTile.get() != target) return false;
  return window->proceed = true;
}

const SceneObject* CritterlyFTUXDemoWindow::Wanted() {
  auto* window = Objects::First<CritterlyFTUXDemoWindow>();
  return window && window->handCursor->IsActive() ? window->cursorTarget.get() : nullptr;
}

void CritterlyFTUXDemoWindow::Enabled() {
  FTUXDemoWindow::Enabled();
  if (currentFtux == FtuxId::None) ToggleFtux();
}

void CritterlyFTUXDemoWindow::Disabled() {
  FTUXDemoWindow::Disabled();
  if (GameMaskOverlay* overlay = GameMaskOverlay::Instance()) overlay->CloseOverlay(true);
}

void CritterlyFTUXDemoWindow::ToggleFtux() {
  if (HasLesson()) {
    currentFtux = FtuxId::GameplayLevel1;
    LevelOneSequence();
    return;
  }
  if (App::Player().level == 2 && !Learned(FtuxId::GameplayLevel2)) {
    currentFtux = FtuxId::GameplayLevel2;  // there is nothing to show, only to be remembered
    return Finish();
  }
  for (const Obstacle& obstacle : obstacles) {
    auto tiles = Board().GetTiles(obstacle.has);
    if (Learned(obstacle.step) || tiles.empty()) continue;
    currentFtux = obstacle.step;
    Explain(obstacle.message.Localized(), std::move(tiles));
    return;
  }
  Finish();
}

Until CritterlyFTUXDemoWindow::Done() {
  proceed = false;
  return {[this] { return proceed; }};
}

// The letters lie where the first level has them, and where its first refill brings O and G.
Routine CritterlyFTUXDemoWindow::LevelOneSequence() {
  CRVPlayer::Instance().SetTutorialShown(FtuxId::ColumnRefill);
  Board().ToggleAllUI(false);
  skipButton->SetActive(true);
  co_await Seconds{0.65f};

  auto letter = [](int column, int row) -> SceneObject& { return *Board().TileAtPlace({column, row})->object; };
  const std::string tapC = Localization::Localize("crv_tap_c", "Tap \"C\""),
                    spellCat = Localization::Localize("crv_spell_cat", "Spell \"CAT\""),
                    spellDog = Localization::Localize("crv_spell_dog", "Spell \"DOG\""),
                    submit = Localization::Localize("crv_tap_submit", "Tap the green button to submit!"),
                    makeWords = Localization::Localize("crv_make_words", "Tap letters to make words"),
                    threeLetters = Localization::Localize("crv_three_letters", "Words must be 3 or more letters long"),
                    toTheGround =
                        Localization::Localize("crv_to_the_ground", "Bring Pets to the ground to complete the level");
  Ask(tapC, makeWords, letter(0, 1), true);
  co_await Done();
  Ask(spellCat, threeLetters, letter(2, 1), true);
  co_await Done();
  Ask(spellCat, threeLetters, letter(2, 0), true);
  co_await Done();
  Ask(submit, {}, *Board().SubmitButton()->object, false);
  co_await Done();
  words->SetActive(false);
  handCursor->SetActive(false);
  co_await Seconds{0.9f};
  co_await Until{[] { return !Board().IsBusy() && Board().Columns()[2]->LongestFall() == 0; }};

  std::vector<SceneObject*> column;
  for (const auto& tile : Board().Columns()[2]->GetLetterTiles()) column.push_back(tile->object);
  GameMaskOverlay::Instance()->SetOptions(Color{0, 0, 0, 0.75f}, 0.25f, 0.15f);
  GameMaskOverlay::Instance()->SetBlockRaycasts(true);
  GameMaskOverlay::Instance()->ShowOverlay(column);
  ShowSpeechBubble(Localization::Localize("crv_teach_refill", "Empty columns refill!"), letter(2, 1));
  co_await Done();
  GameMaskOverlay::Instance()->CloseOverlay();
  co_await Seconds{0.2f};
  bubbleObject->SetActive(false);
  anywhere->SetActive(false);

  Ask(spellDog, toTheGround, letter(0, 0), true);
  co_await Done();
  Ask(spellDog, toTheGround, letter(2, 0), true);
  co_await Done();
  Ask(spellDog, toTheGround, letter(2, 1), true);
  co_await Done();
  Ask(submit, {}, *Board().SubmitButton()->object, false);
  co_await Done();
  Finish();
}

void CritterlyFTUXDemoWindow::Ask(const std::string& instruction, const std::string& description, SceneObject& target,
                                  bool isTile) {
  tutorialText->text = instruction;
  descriptionText->text = description;
  words->SetActive(true);
  if (isTile) currentTargetTile = &target;
  PointCursor(target);
}

Routine CritterlyFTUXDemoWindow::Explain(const std::string& message, std::vector<CRVLetterTile*> tiles) {
  std::vector<SceneObject*> lit;
  for (CRVLetterTile* tile : tiles) lit.push_back(tile->object);
  GameMaskOverlay::Instance()->SetOptions(Color{0, 0, 0, 0.75f}, 0.25f, 0.15f);
  GameMaskOverlay::Instance()->SetBlockRaycasts(true);
  GameMaskOverlay::Instance()->ShowOverlay(lit);
  ShowSpeechBubble(message, *lit.front());
  co_await Done();
  Finish();
}

// Above its target, as far as the screen allows, with its tail towards the target. A tap anywhere goes on.
void CritterlyFTUXDemoWindow::ShowSpeechBubble(const std::string& message, const SceneObject& target) {
  constexpr float margin = 30, gap = 40;
  bubbleLabel->text = message;
  bubbleObject->SetActive(true);
  anywhere->SetActive(true);
  GameMaskOverlay::Instance()->ShowOverlay({bubbleObject.get(), anywhere.get()});

  const Transform& stage = bubbleObject->Parent()->transform;
  const Rect view = stage.Rectangle(), box = target.transform.WorldBounds();
  const Vec2 size = bubbleObject->transform.Size(), top = stage.ToLocal({box.Center().x, box.y + box.height});
  const float reach = std::max(0.0f, view.width / 2 - size.x / 2 - margin), middle = view.Center().x;
  const Vec2 place{std::clamp(top.x, middle - reach, middle + reach),
                   std::min(top.y + gap + size.y / 2, view.y + view.height - margin - size.y / 2)};
  bubbleObject->transform.SetLocalPosition(Vec3(place, 0));
  const Vec2 tail = bubbleTailBottom->transform.AnchoredPosition();
  bubbleTailBottom->transform.SetAnchoredPosition({std::clamp(top.x - place.x, -0.4f * size.x, 0.4f * size.x), tail.y});
}

// The hand fades in at its first target and glides to the others, where it taps until the player does.
void CritterlyFTUXDemoWindow::PointCursor(const SceneObject& target) {
  cursorSeq.Kill();
  cursorIdleSeq.Kill();
  cursorTarget = &target;
  const Camera* from = Canvas::CameraOf(&target);
  const Camera* to = Canvas::CameraOf(object);
  const Vec3 place = to->ScreenToWorld(from->WorldToScreen(target.transform.Position()));
  auto hand = Ref(handCursor->Get<Image>());
  if (!handCursor->IsActive()) {
    handCursor->SetActive(true);
    handCursor->transform.SetPosition(place);
    hand->color = hand->color->WithAlpha(0);
    cursorSeq = FadeTo(Ref<Graphic>(hand), 1, 0.2f).Ease(Ease::Linear);
  } else {
    cursorSeq = MoveTo(handCursor.get(), place, 0.3f);
  }
  cursorSeq.OnComplete(this, [this] {
    const Vec2 rest = handCursor->transform.AnchoredPosition();
    cursorIdleSeq = Sequence(this)
                        .Append(AnchoredMoveTo(handCursor.get(), rest + Vec2{0, 20}, 0.35f).Ease(Ease::QuadInOut))
                        .Append(AnchoredMoveTo(handCursor.get(), rest, 0.35f).Ease(Ease::QuadInOut))
                        .Endless();
  });
}

void CritterlyFTUXDemoWindow::OnSkipButtonClicked() {
  StopRoutines();
  Finish();
  Board().SkipFTUX();
}

void CritterlyFTUXDemoWindow::Finish() {
  CRVPlayer& player = CRVPlayer::Instance();
  if (currentFtux == FtuxId::GameplayLevel1) player.SetTutorialShown(FtuxId::ColumnRefill, false);
  if (currentFtux != FtuxId::None) player.SetTutorialShown(std::exchange(currentFtux, FtuxId::None));
  player.SaveState();
  for (auto& part : {words, handCursor, skipButton}) part->SetActive(false);
  GameMaskOverlay::Instance()->CloseOverlay(Action(this, [this] { MRFWindow::Close(*object); }));
}

void CritterlyFTUXDemoWindow::Describe(Members<CritterlyFTUXDemoWindow>& m) {
  using W = CritterlyFTUXDemoWindow;
  m.field("words", &W::words).field("handCursor", &W::handCursor).field("bubbleObject", &W::bubbleObject);
  m.field("bubbleTailBottom", &W::bubbleTailBottom).field("anywhere", &W::anywhere);
  m.field("skipButton", &W::skipButton).field("tutorialText", &W::tutorialText);
  m.field("descriptionText", &W::descriptionText).field("bubbleLabel", &W::bubbleLabel);
  m.handler("OnContinueButtonClicked", &W::OnContinueButtonClicked);
  m.handler("OnSkipButtonClicked", &W::OnSkipButtonClicked);
}
REGISTER(CritterlyFTUXDemoWindow, FTUXDemoWindow);
}  // namespace Critterly

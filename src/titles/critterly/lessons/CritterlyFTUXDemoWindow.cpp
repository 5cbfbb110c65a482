/*
 * Teaches the player by pointing and explaining: two words, letter by letter, on level 1, and
 * later one bubble for each kind of obstacle. Enabled starts ToggleFtux, which picks one lesson
 * and notes it in currentFtux. The lessons are routines that wait on the flag proceed, which
 * Proceed or the continue handler sets when the player acts. Both the end of a lesson and the skip
 * button lead to Finish, which marks it as shown, saves and closes the window.
 */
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
// Stands outside the unnamed namespace because the header declares it there for TeachWord.
struct TaughtTap {
  Phrase instruction, description;
  TileAt tile;
};

namespace {
// Dereferences without a test, so a board must exist; CanShow asks for the instance before it gets
// here.
CRVGameUIController& Board() { return *CRVGameUIController::Instance(); }
bool Learned(FtuxId step) { return CRVPlayer::Instance().WasTutorialShown(step); }

struct Obstacle {
  FtuxId step;
  bool (CRVLetterTile::*has)() const;
  Phrase message;
};
// The order is the order of teaching: with crates and webs both unknown on one board, the crate is
// explained and the web has to wait for another run of ToggleFtux.
const Obstacle obstacles[] = {
    {FtuxId::TileCrate, &CRVLetterTile::HasCrate, {"crv_teach_crate", "Remove Crates by using adjacent letters!"}},
    {FtuxId::TileBalloon,
     &CRVLetterTile::HasBalloon,
     {"crv_teach_balloon", "When Balloons have nothing on top, they float away, taking any pets with them!"}},
    {FtuxId::TileSpiderweb,
     &CRVLetterTile::HasSpiderWeb,
     {"crv_teach_web", "Clear Spider Webs by using adjacent letters!"}}};

// Letters lie where the first level has them, and where its first refill brings O and G.
const std::vector<TaughtTap> cat = {
    {{"crv_tap_c", "Tap \"C\""}, {"crv_make_words", "Tap letters to make words"}, {0, 1}},
    {{"crv_spell_cat", "Spell \"CAT\""}, {"crv_three_letters", "Words must be 3 or more letters long"}, {2, 1}},
    {{"crv_spell_cat", "Spell \"CAT\""}, {"crv_three_letters", "Words must be 3 or more letters long"}, {2, 0}}};
constexpr Phrase spellDog{"crv_spell_dog", "Spell \"DOG\""},
    toTheGround{"crv_to_the_ground", "Bring Pets to the ground to complete the level"};
const std::vector<TaughtTap> dog = {
    {spellDog, toTheGround, {0, 0}}, {spellDog, toTheGround, {2, 0}}, {spellDog, toTheGround, {2, 1}}};
}  // namespace

bool CritterlyFTUXDemoWindow::HasLesson() { return App::Player().level == 1 && !Learned(FtuxId::GameplayLevel1); }

// Looks at the obstacles alone; the lesson of the first level is asked for through HasLesson.
bool CritterlyFTUXDemoWindow::CanShow() {
  if (!CRVGameUIController::Instance()) return false;
  for (const Obstacle& obstacle : obstacles)
    if (!Learned(obstacle.step) && !Board().GetTiles(obstacle.has).empty()) return true;
  return false;
}

// Without a window nothing is being taught, so the tap may pass. A null target counts as a step
// done whatever the current tile is, while a given one must be that very tile.
bool CritterlyFTUXDemoWindow::Proceed(const SceneObject* target) {
  auto* window = Objects::First<CritterlyFTUXDemoWindow>();
  if (!window) return true;
  if (target && window->currentTargetTile.get() != target) return false;
  return window->proceed = true;
}

const SceneObject* CritterlyFTUXDemoWindow::Wanted() {
  auto* window = Objects::First<CritterlyFTUXDemoWindow>();
  return window && window->handCursor->IsActive() ? window->cursorTarget.get() : nullptr;
}

void CritterlyFTUXDemoWindow::Enabled() {
  FTUXDemoWindow::Enabled();
  // A lesson that is already running must not start a second time when the window is enabled
  // again.
  if (currentFtux == FtuxId::None) ToggleFtux();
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
    return void(ExplainObstacle(obstacle.message, std::move(tiles)));
  }
  Finish();
}

// Takes its arguments by value because the routine goes on after the call in ToggleFtux has
// returned.
Routine CritterlyFTUXDemoWindow::ExplainObstacle(Phrase message, std::vector<CRVLetterTile*> tiles) {
  co_await Explain(message, std::move(tiles));
  Finish();
}

Until CritterlyFTUXDemoWindow::Done() {
  // A tap from before the question must not answer it, so the flag is cleared before the waiting
  // starts.
  proceed = false;
  return {[this] { return proceed; }};
}

Routine CritterlyFTUXDemoWindow::LevelOneSequence() {
  // Counts as shown while this lesson runs, since it explains the refill itself; Finish takes the
  // mark back.
  CRVPlayer::Instance().SetTutorialShown(FtuxId::ColumnRefill);
  Board().ToggleAllUI(false);
  skipButton->SetActive(true);
  co_await Seconds{0.65f};

  co_await TeachWord(cat);
  // With the hand hidden, Wanted gives null while the board moves, and the next PointCursor fades
  // the hand in afresh instead of letting it glide over.
  words->SetActive(false);
  handCursor->SetActive(false);
  co_await Seconds{0.9f};
  // CAT takes its last two letters out of column 2. The tiles to be explained there can be looked
  // up only when the new ones have landed.
  co_await Until{[] { return !Board().IsBusy() && Board().Columns()[2]->LongestFall() == 0; }};

  co_await Explain({"crv_teach_refill", "Empty columns refill!"},
                   {Board().TileAtPlace({2, 1}), Board().TileAtPlace({2, 0})});
  GameMaskOverlay::Instance()->CloseOverlay();
  co_await Seconds{0.2f};
  bubble->object->SetActive(false);
  anywhere->SetActive(false);

  co_await TeachWord(dog);
  Finish();
}

// Keeps only a reference to the taps while it waits, so they must outlive the routine; cat and dog
// do, as constants of this file.
Routine CritterlyFTUXDemoWindow::TeachWord(const std::vector<TaughtTap>& taps) {
  for (const TaughtTap& tap : taps) {
    // Looked up at each step, as tiles change with the refill, and set before the question, since
    // Proceed compares taps with it.
    currentTargetTile = Board().TileAtPlace(tap.tile)->object;
    Ask(tap.instruction.Localized(), tap.description.Localized(), *currentTargetTile);
    co_await Done();
  }
  Ask(Localization::Localize("crv_tap_submit", "Tap the check mark to send the word!"), {},
      *Board().SubmitButton()->object);
  co_await Done();
}

void CritterlyFTUXDemoWindow::Ask(const std::string& instruction, const std::string& description,
                                  const SceneObject& target) {
  tutorialText->text = instruction;
  descriptionText->text = description;
  words->SetActive(true);
  PointCursor(target);
}

// All but these tiles is dark, and the bubble speaks of the first one. A tap anywhere goes on.
Routine CritterlyFTUXDemoWindow::Explain(Phrase message, std::vector<CRVLetterTile*> tiles) {
  std::vector<SceneObject*> lit{bubble->object, anywhere.get()};
  // Each tile goes in before the last two entries, so tiles A and B give the order A, B, bubble,
  // anywhere.
  for (CRVLetterTile* tile : tiles) lit.insert(lit.end() - 2, tile->object);
  anywhere->SetActive(true);
  GameMaskOverlay& overlay = *GameMaskOverlay::Instance();
  overlay.SetOptions(Color{0, 0, 0, 0.75f}, 0.25f, 0.15f);
  overlay.SetBlockRaycasts(true);
  overlay.ShowOverlay(*this, lit);
  // Needs at least one tile: ToggleFtux skips empty lists, and the lesson about the refill passes
  // two.
  bubble->Say(message.Localized(), *tiles.front()->object);
  co_await Done();
}

// The hand fades in at its first target and glides to the others, where it taps until the player does.
void CritterlyFTUXDemoWindow::PointCursor(const SceneObject& target) {
  // The idle loop has no end of its own and would pull the hand away from its new place.
  cursorSeq.Kill();
  cursorIdleSeq.Kill();
  cursorTarget = &target;
  // Target and hand can belong to canvases with different cameras, so the place is taken to the
  // screen with one and back into the world with the other.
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
    // Read on arrival, because the loop swings around this point: 20 units up and back again, 0.7
    // seconds a round.
    const Vec2 rest = handCursor->transform.AnchoredPosition();
    cursorIdleSeq = Sequence(this)
                        .Append(AnchoredMoveTo(handCursor.get(), rest + Vec2{0, 20}, 0.35f).Ease(Ease::QuadInOut))
                        .Append(AnchoredMoveTo(handCursor.get(), rest, 0.35f).Ease(Ease::QuadInOut))
                        .Endless();
  });
}

void CritterlyFTUXDemoWindow::OnSkipButtonClicked() {
  // Comes first, or a waiting lesson could go on asking after Finish has put everything away.
  StopRoutines();
  Finish();
  Board().SkipFTUX();
}

void CritterlyFTUXDemoWindow::Finish() {
  CRVPlayer& player = CRVPlayer::Instance();
  if (currentFtux == FtuxId::GameplayLevel1) player.SetTutorialShown(FtuxId::ColumnRefill, false);
  // The exchange empties currentFtux while its old value is marked, so a second call marks no
  // lesson again.
  if (currentFtux != FtuxId::None) player.SetTutorialShown(std::exchange(currentFtux, FtuxId::None));
  player.SaveState();
  for (auto& part : {words, handCursor, skipButton}) part->SetActive(false);
  // The window closes from the callback of the overlay, not before.
  GameMaskOverlay::Instance()->CloseOverlay(Action(this, [this] { MRFWindow::Close(*object); }));
}

void CritterlyFTUXDemoWindow::Describe(Members<CritterlyFTUXDemoWindow>& m) {
  using W = CritterlyFTUXDemoWindow;
  m.field("words", &W::words).field("handCursor", &W::handCursor).field("bubble", &W::bubble);
  m.field("anywhere", &W::anywhere).field("skipButton", &W::skipButton);
  m.field("tutorialText", &W::tutorialText).field("descriptionText", &W::descriptionText);
  m.handler("OnContinueButtonClicked", &W::OnContinueButtonClicked);
  m.handler("OnSkipButtonClicked", &W::OnSkipButtonClicked);
}
REGISTER(CritterlyFTUXDemoWindow, FTUXDemoWindow);
}  // namespace Critterly

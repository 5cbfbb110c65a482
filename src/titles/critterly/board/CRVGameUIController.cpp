#include "titles/critterly/board/CRVGameUIController.h"

#include "audio/WGMusicController.h"
#include "audio/WGSoundController.h"
#include "core/NotificationCenter.h"
#include "core/titles/GameBehavior.h"
#include "economy/CurrencyController.h"
#include "economy/store/WGStoreProxy.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Format.h"
#include "play/tutorial/WGFTUXManager.h"
#include "services/adverts/AdsManager.h"
#include "services/adverts/AdsUIController.h"
#include "services/reminders/WGGenericNotificationsManager.h"
#include "titles/critterly/CRVGameEcon.h"
#include "titles/critterly/autopilot/LetterFinger.h"
#include "titles/critterly/debug/CritterLevelEditor.h"
#include "titles/critterly/lessons/CritterlyFTUXDemoWindow.h"
#include "titles/critterly/levels/CRVWordList.h"
#include "titles/critterly/windows/CRVChapterRewardPopup.h"
#include "titles/critterly/windows/CRVGameOverPopup.h"
#include "titles/critterly/windows/CRVHintPickerPopup.h"
#include "ui/Localization.h"
#include "ui/windows/WGWindowManager.h"

namespace Critterly {
namespace {
constexpr float letterInterval = 0.05f;

void Switch(CanvasGroup& group, bool on) {
  group.alpha = on ? 1 : 0;
  group.interactable = group.blocksTaps = on;
}
}  // namespace

void CRVGameUIController::Start() {
  WGWindowManager::Instance()->onWindowClosed.Add(this, &CRVGameUIController::OnWindowClosed);
  buttonRetry->clicked.Add(this, &CRVGameUIController::OnVoluntaryRetryClicked);
  buttonRefresh->button->clicked.Add(this, &CRVGameUIController::OnRefreshHintClicked);
  buttonAddColumn->button->clicked.Add(this, &CRVGameUIController::OnAddColumnClicked);
  buttonWordHint->button->clicked.Add(this, &CRVGameUIController::OnHintClicked);
  levelProgressButton->clicked.Add(this, &CRVGameUIController::OnLevelProgressClicked);
  submitButton->clicked.Add(this, &CRVGameUIController::OnSubmitButtonClicked);
  myDisplay->onTapped = {this, &CRVGameUIController::DeselectTile};
  WGMusicController::Play(MusicType::Gameplay);
  Run().StartLevel();
  Init();
}

void CRVGameUIController::Init() {
  StopRoutines();
  initilizing = true;
  processingPetAnimation = isPlaying = inFTUX = false;
  currentSelectedTiles.clear();
  myDisplay->DeselectAllTiles();
  submitButton->object->SetActive(false);

  const int level = Run().currentLeveldata.level;
  levelLabel->text = FormatText(Localization::Localize("level_number", "Level {0}"), level);
  tutorialLevelTwoDescription->SetActive(level == 2);
  const bool video = AdsManager::VideoEnabledAndUnlocked();
  freeCoinsButton->SetActive(video);
  howToPlayButton->SetActive(App::Player().level < CRVGameEcon::howToPlayButtonLevelLimit);
  isTileRefillActive = Run().IsTileRefillActive();
  petsShown = Run().PetsCaptured();
  UpdateProgressUI(true);
  CoolInit();
}

Routine CRVGameUIController::CoolInit() {
  ToggleAllUI(true);
  columnParent->DestroyChildren();
  currentColumns.clear();
  const auto& records = Run().currentLeveldata.colData;
  for (size_t i = 0; i < records.size(); i++) AddNewCol(static_cast<int>(i));
  Recalculate();
  co_await EndOfFrame{};
  // All columns grow together, so that nobody waits for the last one.
  std::vector<Routine> growing;
  for (size_t i = 0; i < records.size(); i++) growing.push_back(AddLettersToColumn(static_cast<int>(i)));
  for (const Routine& column : growing) co_await column;
  for (size_t i = 0; i < records.size(); i++)
    if (records[i].initialPet) currentColumns[i]->AddPet(*CRVPet, records[i].petType, resizer->CurrentTileSize());
  UpdateTileRefillStatus();
  co_await Seconds{0.4f};

  isPlaying = true;
  onLevelCreated.Run();
  const bool isEdited = CritterLevelEditor::levelEditEnabled;
  inFTUX = !isEdited && WGFTUXManager::CanShow() && CritterlyFTUXDemoWindow::HasLesson();
  initilizing = false;
  DoPlayerTurnComplete();
  if (inFTUX) App::Title().ShowFTUXWindow();
  if (inFTUX || isEdited) co_return;
  CRVChapterRewardPopup::ShowIfDue();
  App::Title().ShowPaneMonolith("CRVLevelIntroPopup", false);
  if (!Run().HasWords()) OnGameEnded(LoseCondition::NoMoreWords);
}

CRVGameColumn* CRVGameUIController::AddNewCol(int place) {
  SceneObject* column = CRVColumn->Instantiate(columnParent.get(), true);
  currentColumns.insert(currentColumns.begin() + place, Ref(column->Get<CRVGameColumn>()));
  return currentColumns[static_cast<size_t>(place)].get();
}

void CRVGameUIController::Recalculate() {
  int tallest = 0;
  for (const ColData& column : Run().currentLeveldata.colData)
    tallest = std::max({tallest, column.maxHeight, column.Height()});
  resizer->Recalculate(currentColumns, tallest);
}

Routine CRVGameUIController::AddLettersToColumn(int column) {
  const ColData record = Run().currentLeveldata.colData[static_cast<size_t>(column)];
  for (int row = 0; row < record.Height(); row++) {
    co_await Seconds{letterInterval};
    CRVLetterTile* tile =
        currentColumns[static_cast<size_t>(column)]->AddLetter(*CRVTile, record, row, resizer->CurrentTileSize());
    tile->clicked = {this, &CRVGameUIController::ClickTile};
  }
}

CRVLetterTile* CRVGameUIController::TileAtPlace(TileAt tile) const {
  return currentColumns[static_cast<size_t>(tile.column)]->Tile(tile.row);
}

std::vector<CRVLetterTile*> CRVGameUIController::GetTiles(bool (CRVLetterTile::*have)() const) const {
  std::vector<CRVLetterTile*> found;
  for (const auto& column : currentColumns)
    for (const auto& tile : column->GetLetterTiles())
      if ((tile.get()->*have)()) found.push_back(tile.get());
  return found;
}

void CRVGameUIController::ToggleAllUI(bool active) {
  for (auto& group : {topUICG, hintCG, progressCG}) Switch(*group, active);
}

// Spelling.

void CRVGameUIController::ClickTile(CRVLetterTile* tile) {
  if (IsBusy()) return;
  if (CRVHintPickerPopup* picker = CRVHintPickerPopup::Showing()) return picker->DoPowerupPreview(tile);
  if (!tile->IsSelectable()) return;
  if (tile->Selected()) {
    WGSoundController::Play(ButtonClip::Default, 0.3f, 0.2f);
    return DeselectTile(tile);
  }
  WGSoundController::Play(ButtonClip::Default, Random::Shared().Range(0.8f, 0.9f), 0.4f);
  SelectTile(tile);
}

void CRVGameUIController::SelectTile(CRVLetterTile* tile) {
  if (std::ssize(currentSelectedTiles) >= CRVGameMode::MAX_LETTERS) return;
  if (inFTUX && !CritterlyFTUXDemoWindow::Proceed(tile->object)) return tile->Shake();
  currentSelectedTiles.emplace_back(tile);
  Show(*tile, true);
  CheckWord();
}

void CRVGameUIController::Show(CRVLetterTile& tile, bool selected) {
  tile.ToggleSelection(selected);
  if (selected)
    myDisplay->AddingTile(&tile);
  else
    myDisplay->RemovingTile(&tile);
}

void CRVGameUIController::DeselectTile(CRVLetterTile* tile) {
  if (IsBusy()) return;
  if (inFTUX) return tile->Shake();
  auto found = std::ranges::find(currentSelectedTiles, tile, &Ref<CRVLetterTile>::get);
  if (found == currentSelectedTiles.end()) return;
  DeselectFrom(static_cast<size_t>(found - currentSelectedTiles.begin()));
}

// The last one first.
Routine CRVGameUIController::DeselectFrom(size_t index) {
  processingPetAnimation = true;
  submitButton->object->SetActive(false);
  while (currentSelectedTiles.size() > index) {
    Ref<CRVLetterTile> tile = currentSelectedTiles.back();
    currentSelectedTiles.pop_back();
    Show(*tile, false);
    if (currentSelectedTiles.size() > index) co_await Seconds{0.035f};
  }
  processingPetAnimation = false;
  CheckWord();
}

void CRVGameUIController::DeselectAllTiles() {
  for (const auto& tile : currentSelectedTiles)
    if (tile) Show(*tile, false);
  currentSelectedTiles.clear();
  CheckWord();
}

std::vector<TileAt> CRVGameUIController::Places() const {
  std::vector<TileAt> places;
  for (const auto& tile : currentSelectedTiles)
    for (int i = 0; i < std::ssize(currentColumns); i++)
      if (int row = currentColumns[static_cast<size_t>(i)]->RowOf(tile.get()); row >= 0) places.push_back({i, row});
  return places;
}

// The button comes with a little hop, so that the eye finds it.
void CRVGameUIController::CheckWord() {
  const bool isWord = Run().CanPlay(Places());
  if (isWord && !submitButton->object->IsActive()) {
    submitButton->transform().SetLocalScale(0.7f);
    ScaleTo(submitButton, 1, 0.2f).Ease(Ease::BackOut);
  }
  submitButton->object->SetActive(isWord);
}

void CRVGameUIController::OnSubmitButtonClicked() {
  if (IsBusy()) return;
  std::vector<TurnStep> steps = Run().Submit(Places(), inFTUX);
  if (steps.empty()) return;
  if (steps.back().kind == TurnStep::Won) Complete();
  submitButton->object->SetActive(false);
  PlayOut(std::move(steps));
  if (inFTUX) CritterlyFTUXDemoWindow::Proceed(nullptr);
}

// Turns.

Routine CRVGameUIController::PlayOut(std::vector<TurnStep> steps) {
  processingPetAnimation = true;
  const auto count = [&](TurnStep::Kind kind) { return std::ranges::count(steps, kind, &TurnStep::kind); };
  if (count(TurnStep::Cleared) > 0 && count(TurnStep::Captured) == 0) WGSoundController::Play(GeneralClip::WordFound);
  int rescued = 0;
  bool fly = false, landed = false;
  for (size_t i = 0; i < steps.size(); i++) {
    const TurnStep& step = steps[i];
    switch (step.kind) {
      case TurnStep::Cleared:
        Clear(step);
        co_await Seconds{0.2f};
        for (auto& column : currentColumns) column->RefreshTiles();
        break;
      case TurnStep::Captured:
        co_await Capture(step, rescued);
        rescued++;
        break;
      case TurnStep::CarriedOff:
        if (!std::exchange(fly, true)) co_await Seconds{0.25f};
        co_await CarryOff(step);
        break;
      case TurnStep::Refilled:
        co_await AddLettersToColumn(step.column);
        landed = true;
        break;
      case TurnStep::Arrived:
        co_await Seconds{0.02f};
        currentColumns[static_cast<size_t>(step.column)]->AddPet(*CRVPet, step.pet, resizer->CurrentTileSize());
        landed = true;
        break;
      case TurnStep::Won:
        Win();
        co_return;
      case TurnStep::Lost:
        OnGameEnded(step.reason);
        if (step.reason == LoseCondition::PetEscaped) co_return;  // the turn waits for them
        break;
    }
  }
  // New ones are on their places before the next word.
  if (landed && !inFTUX) {
    float longest = 0;
    for (auto& column : currentColumns) longest = std::max(longest, column->LongestFall());
    co_await Seconds{longest};
  }
  UpdateTileRefillStatus();
  processingPetAnimation = false;
  DoPlayerTurnComplete();
}

void CRVGameUIController::Clear(const TurnStep& step) {
  for (TileAt freed : step.freed) TileAtPlace(freed)->LoseWeb();
  myDisplay->DeselectAllTiles();
  currentSelectedTiles.clear();
  std::vector<TileAt> fromTop = step.tiles;
  std::ranges::sort(fromTop, std::greater(), &TileAt::row);
  for (TileAt gone : fromTop) currentColumns[static_cast<size_t>(gone.column)]->TakeLetter(gone.row)->HideTile();
}

// Each one sounds a little higher than those `before`.
Routine CRVGameUIController::Capture(const TurnStep& step, int before) {
  Ref<CRVPetTile> pet = currentColumns[static_cast<size_t>(step.column)]->TakePet();
  if (!pet) co_return;
  pet->object->Get<CRVGameTile>()->Stop();
  pet->object->SetParent(petAnimationTransform.get());
  FadeTo(progressCG, 1, 0.3f);  // the first lesson hides the house until somebody comes home
  co_await pet->AnimateCapture(petEscapeTransform, levelProgressObject->transform.Position().xy(), before);
  petsShown++;
  UpdateProgressUI(false);
  if (pet) pet->object->Destroy();
}

Routine CRVGameUIController::CarryOff(const TurnStep& step) {
  CRVGameColumn& column = *currentColumns[static_cast<size_t>(step.column)];
  Ref<CRVLetterTile> balloon = column.TakeLetter(step.tiles.front().row);
  const float above = petEscapeTransform->transform.LocalPosition().y + 1600;
  if (step.pet == CritterType::None) {
    balloon->object->SetParent(petAnimationTransform.get());
    co_await balloon->FlyAway(above);
    co_return;
  }
  Ref<CRVPetTile> pet = column.TakePet();
  pet->object->Get<CRVGameTile>()->Stop();
  pet->object->SetParent(petAnimationTransform.get());
  balloon->object->SetParent(pet->object);
  balloon->object->SetSiblingIndex(0);
  co_await pet->FlyAway(petEscapeTransform);
  if (pet) pet->object->Destroy();
}

Routine CRVGameUIController::Win() {
  isPlaying = false;
  for (auto& column : currentColumns) {
    if (CRVPetTile* pet = column->GetPetTile()) FadeTo(pet->object->GetOrAdd<CanvasGroup>(), 0, 0.3f);
  }
  co_await Seconds{0.4f};
  App::Title().ShowPaneMonolith("CRVLevelClear", false);
}

void CRVGameUIController::OnGameEnded(LoseCondition reason) {
  isPlaying = false;
  CRVGameOverPopup::Open(reason);
}

void CRVGameUIController::ResumePlay() { isPlaying = true; }

bool CRVGameUIController::BringBackPets() {
  std::vector<TurnStep> steps = Run().PayForPets();
  if (!Run().petsEscapedList.empty()) return false;
  isPlaying = true;
  PlayOut(std::move(steps));
  return true;
}

void CRVGameUIController::RestartLevel() {
  Run().RestartLevel();
  CRVLevelRun::LoadGame(CRVLevelRun::currentMode);
}

void CRVGameUIController::SkipFTUX() {
  Run().SkipLevel();
  WinAfter(true);
}

void CRVGameUIController::WinAfter(bool won) {
  petsShown = Run().PetsCaptured();
  UpdateProgressUI(false);
  if (!won) return;
  Complete();
  StopRoutines();
  processingPetAnimation = true;
  Win();
}

void CRVGameUIController::GoOn(bool) {
  AdsUIController::ShowInterstitial(InterstitialContext::OnLevelComplete);
  CRVLevelRun::LoadGame(CRVLevelRun::currentMode);
}

bool CRVGameUIController::Swipe(const std::string& word) { return LetterFinger::Spell(LetterFinger::Find(word)); }

void CRVGameUIController::DoPlayerTurnComplete() {
  const bool hasLetters = Run().FreeTiles().size() > 2;
  buttonRefresh->Refresh(hasLetters);
  buttonWordHint->Refresh(hasLetters);
  buttonAddColumn->Refresh(Run().HasRoomForColumn());
  onPlayerTurnComplete.Run();
  DoLevelAnswerNotification();
}

// Tells whoever goes away a word for the pet that is nearest to the ground.
void CRVGameUIController::DoLevelAnswerNotification() const {
  WGGenericNotificationsManager::CancelLevelAnswerNotification();
  const ColData* nearest = nullptr;
  for (const ColData& column : Run().currentLeveldata.colData)
    if (column.initialPet && (!nearest || column.Height() < nearest->Height())) nearest = &column;
  if (!nearest) return;
  std::string letters;
  for (int row = 0; row < nearest->Height(); row++)
    if (nearest->IsSelectable(row)) letters += nearest->letterData[static_cast<size_t>(row)];
  auto word = CRVWordList::TryWordHint(letters, Run().FreeLetters());
  if (word && word->find_first_of(Strings::Upper(nearest->letterData)) != word->npos)
    WGGenericNotificationsManager::SendLevelAnwserNotification(*word, false);
}

void CRVGameUIController::UpdateProgressUI(bool skipAnimation) {
  const int required = Run().currentLeveldata.PetsRequired();
  const float share = required > 0 ? static_cast<float>(petsShown) / static_cast<float>(required) : 0;
  levelProgressText->text = FormatText("{0}/{1}", petsShown, required);
  levelProgressRefillIcon->SetActive(isTileRefillActive);
  levelProgressBar->target = 1;
  if (skipAnimation || petsShown < 1) return levelProgressBar->SetCurrent(share);
  Tween::To(
      levelProgressBar.get(), levelProgressBar->Current(), [this](float now) { levelProgressBar->SetCurrent(now); },
      share, 1);
  Tweens::Complete(levelProgressObject.get());
  JumpTo(levelProgressObject, 0.5f, {.to = levelProgressObject->transform.LocalPosition(), .power = 15});
  CanvasGroup* rays = levelProgressRays->Get<CanvasGroup>();
  rays->alpha = 0;
  levelProgressRays->transform.SetLocalScale(0);
  Sequence(this)
      .Append(ScaleTo(rays, 1, 0.3f))
      .Join(FadeTo(rays, 1, 0.3f))
      .Append(ScaleTo(rays, 0, 0.8f))
      .Join(FadeTo(rays, 0, 0.8f));
}

void CRVGameUIController::UpdateTileRefillStatus() {
  if (!isTileRefillActive || Run().IsTileRefillActive()) return;
  isTileRefillActive = false;
  levelProgressRefillIcon->SetActive(false);
  onTileRefillStateChanged.Run(false);
}

void CRVGameUIController::OnLevelProgressClicked() {
  const int required = Run().currentLeveldata.PetsRequired();
  messageBanner->ShowMessage(
      FormatText(required == 1 ? Localization::Localize("crv_rescued_one", "You've rescued {0} out of {1} Pet!")
                               : Localization::Localize("crv_rescued_some", "You've rescued {0} out of {1} Pets!"),
                 petsShown, required));
}

void CRVGameUIController::OnVoluntaryRetryClicked() {
  if (!IsBusy() && !inFTUX) OnGameEnded(LoseCondition::VoluntaryFail);
}

// Helpers. What they cost and what they change is stored before anything moves.

bool CRVGameUIController::StartPowerup(Powerup type) {
  if (IsBusy() || inFTUX) return false;
  if (CurrencyController::GetBalance() < CRVLevelRun::CostOf(type)) {
    WGStoreProxy::OfferCoins(type == Powerup::NewColumn ? TrackerPurchasePoints::New_Columns_OOC
                                                        : TrackerPurchasePoints::Shuffle_OOC);
    return false;
  }
  DeselectAllTiles();
  return true;
}

void CRVGameUIController::EndPowerup() {
  NotificationCenter::PostNotification(this, "OnHintUsed");
  WGSoundController::Play(GeneralClip::UseHint);
}

void CRVGameUIController::OnRefreshHintClicked() {
  if (!StartPowerup(Powerup::Shuffle) || !Run().Use(Powerup::Shuffle)) return;
  std::vector<TileAt> changed = Run().Shuffle();
  Run().SaveGame();
  EndPowerup();
  RefreshHint(std::move(changed));
}

Routine CRVGameUIController::RefreshHint(std::vector<TileAt> changed) {
  processingPetAnimation = true;
  for (TileAt tile : changed)
    TileAtPlace(tile)->SwapChar(
        Run().currentLeveldata.colData[static_cast<size_t>(tile.column)].letterData[static_cast<size_t>(tile.row)]);
  co_await Seconds{0.5f};
  processingPetAnimation = false;
  if (!Run().HasWords()) OnGameEnded(LoseCondition::NoMoreWords);
  DoPlayerTurnComplete();
}

void CRVGameUIController::OnAddColumnClicked() {
  if (!Run().HasRoomForColumn() || !StartPowerup(Powerup::NewColumn) || !Run().Use(Powerup::NewColumn)) return;
  const size_t before = Run().currentLeveldata.colData.size();
  const int place = Run().AddColumn();
  Run().SaveGame();
  EndPowerup();
  AddColumnHint(place, Run().currentLeveldata.colData.size() == before);
}

Routine CRVGameUIController::AddColumnHint(int place, bool replaces) {
  processingPetAnimation = true;
  if (replaces) {
    currentColumns[static_cast<size_t>(place)]->object->Destroy();
    currentColumns.erase(currentColumns.begin() + place);
  }
  AddNewCol(place);
  Recalculate();
  co_await AddLettersToColumn(place);
  co_await Seconds{currentColumns[static_cast<size_t>(place)]->LongestFall()};
  processingPetAnimation = false;
  if (!Run().HasWords()) OnGameEnded(LoseCondition::NoMoreWords);
  DoPlayerTurnComplete();
}

// The word is left selected, for the player to send. Letters that were chosen already are used first.
void CRVGameUIController::OnHintClicked() {
  if (submitButton->object->IsActive()) return;
  const std::vector<TileAt> chosen = Places();
  if (!StartPowerup(Powerup::Hint)) return;
  auto word = Run().FindHint(chosen);
  if (!word || !Run().Use(Powerup::Hint)) return;
  Run().SaveGame();
  EndPowerup();
  std::vector<TileAt> free = chosen;
  for (TileAt tile : Run().FreeTiles()) free.push_back(tile);
  for (char letter : *word)
    for (TileAt tile : free)
      if (CRVLetterTile* found = TileAtPlace(tile); !found->Selected() && Run().Word({tile})[0] == letter) {
        SelectTile(found);
        break;
      }
  DoPlayerTurnComplete();
}

// What lies in the way is explained once, when nothing else is to be read.
void CRVGameUIController::OnWindowClosed() {
  if (!isPlaying || WGWindowManager::Instance()->GetActiveAndQueuedWindowCount() > 0) return;
  if (!CritterlyFTUXDemoWindow::CanShow()) return;
  Sequence(this)
      .Interval(0.1f)
      .Call([this] {
        if (isPlaying && WGWindowManager::Instance()->GetActiveAndQueuedWindowCount() == 0 &&
            CritterlyFTUXDemoWindow::CanShow())
          App::Title().ShowFTUXWindow();
      })
      .Unscaled();
}

void CRVGameUIController::Describe(Members<CRVGameUIController>& m) {
  using C = CRVGameUIController;
  m.field("CRVColumn", &C::CRVColumn).field("CRVTile", &C::CRVTile).field("CRVPet", &C::CRVPet);
  m.field("columnParent", &C::columnParent).field("resizer", &C::resizer);
  m.field("topUICG", &C::topUICG).field("hintCG", &C::hintCG).field("progressCG", &C::progressCG);
  m.field("freeCoinsButton", &C::freeCoinsButton).field("howToPlayButton", &C::howToPlayButton);
  m.field("tutorialLevelTwoDescription", &C::tutorialLevelTwoDescription);
  m.field("levelLabel", &C::levelLabel).field("levelProgressText", &C::levelProgressText);
  m.field("levelProgressBar", &C::levelProgressBar).field("levelProgressRefillIcon", &C::levelProgressRefillIcon);
  m.field("levelProgressObject", &C::levelProgressObject).field("levelProgressRays", &C::levelProgressRays);
  m.field("levelProgressButton", &C::levelProgressButton).field("submitButton", &C::submitButton);
  m.field("buttonRetry", &C::buttonRetry).field("buttonRefresh", &C::buttonRefresh);
  m.field("buttonAddColumn", &C::buttonAddColumn).field("buttonWordHint", &C::buttonWordHint);
  m.field("petEscapeTransform", &C::petEscapeTransform).field("petAnimationTransform", &C::petAnimationTransform);
  m.field("messageBanner", &C::messageBanner).field("myDisplay", &C::myDisplay);
}
REGISTER(CRVGameUIController, Component);
}  // namespace Critterly

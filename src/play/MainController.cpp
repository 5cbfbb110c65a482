/*
 * Takes the player through one level and on to the next. Start chooses the level, restores its
 * counters and loads the board, which answers through OnWordRegionLoaded; there the wheel is
 * filled and the start is tracked. During play each change of the counters is saved. OnComplete
 * then tracks the level, advances the player, pays for a finished chapter and schedules the
 * closing window, and GoOn picks the scene that follows. The order matters throughout, as many
 * calls read the current player level or pack progress.
 */
#include "play/MainController.h"

#include "audio/WGMusicController.h"
#include "core/NotificationCenter.h"
#include "core/RandomSet.h"
#include "core/app/App.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/Timer.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"
#include "levels/ChapterBookLogic.h"
#include "levels/ChapterScenery.h"
#include "levels/LevelScene.h"
#include "levels/QLDataParser.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/PlayingLevel.h"
#include "play/QLRChapterManager.h"
#include "play/board/WordRegion.h"
#include "play/difficulty/DifficultySettingManager.h"
#include "play/extrawords/ExtraWord.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/tutorial/WGFTUXManager.h"
#include "play/wheel/Pan.h"
#include "play/wheel/WheelFinger.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "tracking/TrackerManager.h"
#include "ui/Localization.h"
#include "ui/pages/PageScene.h"

namespace {
constexpr const char* extraWordLevelsKey = "xtra_word_levels";

// A reference that is not set is passed over, so a scene may lack some of these objects.
void Switch(const Ref<SceneObject>& object, bool on) {
  if (object) object->SetActive(on);
}

void SetPlayerLevel(int level) {
  App::Title().SetPlayerLevel(level);
  App::Player().SoftSave();
}
}  // namespace

MainController* MainController::Instance() {
  static Ref<MainController> normal, dailyChallenge;
  bool challenge = LevelScene::isDaily;
  // Each kind of controller has its own cached reference, and the objects are searched only while
  // that one is empty. If several match, the last one found is kept.
  auto& controller = challenge ? dailyChallenge : normal;
  if (!controller)
    for (MainController* found : Objects::All<MainController>(true))
      if (found->IsForDailyChallenge() == challenge) controller = found;
  return controller.get();
}

void MainController::Created() {
  currentLanguage = App::Title().GetCurrentLanguage();
  NotificationCenter::AddObserver(this, "OnLocalize");
  QLDataParser::Instance();  // reads the levels
}

void MainController::Start() {
  // Hidden before the daily challenge returns below, since ShowLabels, which decides by IsHard, is
  // not reached then.
  Switch(levelLabelHard, false);
  if (WGMusicController::CurrentType() != MusicType::Gameplay)
    WGMusicController::PlayRandomMusicTrack(MusicType::Gameplay);  // a link may lead here from anywhere
  if (LevelScene::isDaily) return;

  // ChooseLevel has to come first: it may leave pack mode, on which the key of the counters
  // depends, and it sets the gameLevel that LoadBoard hands over.
  ChooseLevel();
  ShowLabels();
  counters.Load();
  LoadBoard();
}

void MainController::ChooseLevel() {
  if (CategoryPacksManager::IsPackCompleted()) CategoryPacksManager::ExitMode();  // there is no level left in it
  if (PlayingLevel::InCategoryPack()) {
    gameLevel = PlayingLevel::GetCategoryLevel();
    return;
  }
  // Skipping is considered only in titles with a difficulty setting, and not while the player has
  // the challenging levels.
  bool checkLevelSkip =
      App::Title().SupportsDifficultySetting() && !DifficultySettingManager::IsPlayingChallengingLevels();
  gameLevel = PlayingLevel::GetLevelForPlayerLevel(checkLevelSkip);
  SetLevelName(FormatText(Localization::Localize("level_#", "Level {0}"), std::to_string(App::Title().PlayerLevel())),
               true);
}

void MainController::SetLevelName(const std::string& text, bool visible) {
  // An empty text keeps the present name, so a caller can change the visibility alone.
  if (!text.empty() && levelNameText) levelNameText->text = text;
  Switch(levelNameGroup, visible);
}

void MainController::ShowLabels() {
  if (chapterNameText) chapterNameText->text = ChapterScenery::Name(Prefs::CurrentChapter());
  Switch(levelLabelHard, IsHard());
  Switch(topRightInfoGroup, false);
  ShowPearCounter();
}

void MainController::ShowPearCounter() {
  Switch(goldenPearsGroup, !GoldenMultiplierManager::IsAvailable());
  Switch(goldenMultiplierGroup, GoldenMultiplierManager::IsAvailable());
}

bool MainController::IsHard() const {
  auto& levels = App::GetGameEcon().qlrHardLevels;
  // The list holds player levels, so a level is hard by its number and not by its content.
  return std::find(levels.begin(), levels.end(), App::Title().PlayerLevel()) != levels.end();
}

void MainController::LoadBoard() {
  WordRegion& board = *WordRegion::Instance();
  // Added before Load, so that the end of loading cannot pass unheard.
  board.onLevelLoadComplete.Add(Pan::Instance(), &Pan::EnablePan);
  board.Load(gameLevel, Action(this, &MainController::OnWordRegionLoaded));
}

void MainController::OnWordRegionLoaded() {
  // The wheel is loaded before the tutorial and the listeners of onBegun are told, as they may
  // count on both board and wheel. Tracking comes before onBegun, so what its listeners do is not
  // yet in the start event.
  Pan::Instance()->Load(*gameLevel);
  if (WGFTUXManager* tutorial = WGFTUXManager::Instance()) tutorial->OnMainControllerLoaded();
  TrackLevelStart();
  QLRChapterManager::TrackLevelSkipLevelStart();
  onBegun.Run();
  Switch(hintButton, WGFTUXManager::FirstWord().empty());  // who is shown the word needs no help
}

void MainController::Count(int LevelCounters::*counter, int more) {
  // The caller names the field by a pointer to member: Count(&LevelCounters::shufflesUsed) adds 1
  // to the shuffles, and a second argument of 3 would add 3.
  counters.*counter += more;
  SaveCounters();
}

void MainController::Note(bool LevelCounters::*fact, bool value) {
  counters.*fact = value;
  SaveCounters();
}

void MainController::AddCompletedWord(const std::string& word) {
  // The text starts as a single bar, so CAT and then DOG give |CAT|DOG|, with a bar on both sides
  // of each word.
  counters.wordsCompleted += word + "|";
  SaveCounters();
}

// Saved after the end of the level, as by a late shuffle, they would count in the next one.
void MainController::SaveCounters() const {
  if (!LevelScene::isDaily && !isGameComplete) counters.Save();
}

bool MainController::IsChapterComplete() {
  if (!PlayingLevel::InCategoryPack()) return QLRChapterManager::ChapterComplete();
  return CategoryPacksManager::IsCurrentLevelLastWithinChapter() || CategoryPacksManager::IsChapterCompleted();
}

bool MainController::CompletedAllKnownLevels() {
  return QLRChapterManager::FinishedContent(App::Title().PlayerLevel());
}

bool MainController::SpanishInfinityMode() {
  return App::Title().SupportsSpanish() && App::Title().GetCurrentLanguage() == "es" &&
         App::Title().PlayerLevel() > QLDataParser::MaxPredefinedLevels();
}

std::string MainController::GetLevelWord() const {
  if (PlayingLevel::InCategoryPack()) return CategoryPacksManager::GetWordFromPack();
  // The level word is the last of the answers: CAT|ACT|CART gives CART. Without a bar rfind
  // returns npos, and adding 1 wraps it to 0, so the whole text is returned.
  return gameLevel->answers.substr(gameLevel->answers.rfind('|') + 1);
}

void MainController::OnComplete() {
  // The level ends once, however often this is called. The flag is set before anything else, which
  // also stops SaveCounters, so a listener below cannot write back what Clear removes at the end.
  if (isGameComplete) return;
  isGameComplete = true;
  QLRChapterManager::TrackLevelSkipLevelComplete(gameLevel->avgCompletionTime);
  // Tracked before the player moves on, because the event reads the player level or the pack
  // progress, which must still be those of this level.
  TrackLevelComplete();
  onWon.Run();

  bool payForChapter;
  if (PlayingLevel::InCategoryPack()) {
    CategoryPacksManager::OnLevelComplete();
    // A chapter that also finishes the pack is not paid for here.
    payForChapter = CategoryPacksManager::IsChapterCompleted() && !CategoryPacksManager::IsPackNewlyCompleted();
  } else {
    AdvanceLevel();
    QLRChapterManager::LevelWasCompleted();
    // AdvanceLevel has already raised the level, so the question is asked for the level that comes
    // next.
    payForChapter = !ChapterBookLogic::PaysWithBook(App::Title().PlayerLevel());
  }
  onLevelComplete.Run();
  completed.Run();
  // Runs after the listeners of onLevelComplete, and before the window is opened, so
  // paidForChapter is set by the time it shows.
  if (payForChapter && IsChapterComplete()) PayForChapter();

  // Only the window waits for 1.75 seconds; the counters are cleared at once.
  Timer::Schedule(this, 1.75f, [] { App::Title().ShowLevelComplete(); });
  LevelCounters::Clear();
}

void MainController::AdvanceLevel() {
  PlayerProperties& properties = App::Player().Properties();
  // A negative count is left alone, so counting goes on only from 0 upwards.
  if (properties.levelsPlayedPostPurchase >= 0) properties.levelsPlayedPostPurchase++;
  // The stored level is marked before the number goes up. GetLevelForPlayerLevel then refuses it
  // on both grounds, as completed and as belonging to another player level.
  PlayingLevel::CompleteLevel(GameplayMode::NormalProgression);
  SetPlayerLevel(App::Title().PlayerLevel() + 1);
  if (IsChapterComplete()) FinishChapter();
  // Saved after FinishChapter, so that one call covers its changes and the count above.
  properties.Save();

  int level = App::Title().PlayerLevel();
  // Tracks each level below 10 and then every tenth: 9, 10 and 20 are reported, 11 is not.
  if (level < 10 || level % 10 == 0) App::Tracker().Track("level_" + std::to_string(level), {});
}

void MainController::FinishChapter() {
  PlayerProperties& properties = App::Player().Properties();
  // Strictly fewer hints than the threshold are needed: with a threshold of 3, a chapter with 2
  // hints counts as played without, and one with 3 does not. The hints start again from 0 in
  // either case.
  if (Prefs::CurrentChapter() >= App::GetGameEcon().extraReqBeginningChapter &&
      properties.hintsUsedOnCurrentChapter < GetHintsPerChapterThreshold())
    properties.chaptersPlayedWithoutHints++;
  properties.hintsUsedOnCurrentChapter = 0;
  EncryptedStore::Delete(extraWordLevelsKey);  // the next chapter chooses anew
}

int MainController::GetHintsPerChapterThreshold() {
  const GameEcon& econ = App::GetGameEcon();
  int purchases = App::Player().numPurchase;
  return purchases == 0   ? econ.extraReqHintsPerChBuyNone
         : purchases == 1 ? econ.extraReqHintsPerChBuyFirst
                          : econ.extraReqHintsPerChBuyRepeat;
}

void MainController::PayForChapter() {
  Decimal total = App::GetGameEcon().ChapterClearedReward(CategoryPacksManager::IsPlaying());
  Json properties = Json::Object({{"Base Reward", total}});
  // Listeners get the sum and its breakdown by reference and may change both, so they have to run
  // before the credits are added. With a base of 10 and a listener that adds 5, the player
  // receives 15 and paidForChapter holds 15.
  onPayForChapter.Run(total, properties);
  paidForChapter = total;
  const bool inPack = PlayingLevel::InCategoryPack();
  App::Player().AddCredits(total, inPack ? "Category Chapter Complete" : "Chapter Complete", {}, properties);
  NoteChapterPaid(total, inPack ? FormatText("{0} of pack {1}", CategoryPacksManager::GetPackProgress(),
                                             CategoryPacksManager::CurrentPackId())
                                : "");
}

// Returns the places drawn for this chapter, and draws and stores them if there are none yet.
// Later calls therefore give the same places until FinishChapter deletes them.
std::vector<int> MainController::GetExtraWordLevels() {
  const GameEcon& econ = App::GetGameEcon();
  if (Prefs::CurrentChapter() < econ.extraReqBeginningChapter) return {};
  std::vector<int> levels;
  for (const std::string& text : EncryptedStore::GetTexts(extraWordLevelsKey)) {
    int level = 0;
    if (Strings::Parse(text, level)) levels.push_back(level);
  }
  // Entries that are not numbers were dropped above; if nothing is left, the places are drawn
  // again.
  if (!levels.empty()) return levels;

  int inChapter = QLRChapterManager::GetNumLevelsInCurrentChapter();
  // Each chapter counted as played without hints raises the number. With a default of 2, an
  // increment of 1 and 3 such chapters, 5 are wanted; a maximum of 4 cuts that to 4, and a chapter
  // of 3 levels to 3.
  int wanted = econ.extraReqDefaultLevelsPerChapter +
               App::Player().Properties().chaptersPlayedWithoutHints * econ.extraReqIncrement;
  RandomSet places;
  places.AddIntRange(1, inChapter);
  levels = places.Stream(std::min({wanted, econ.extraReqMaxLevelsPerChapter, inChapter}));
  std::sort(levels.begin(), levels.end());
  std::vector<std::string> texts;
  for (int level : levels) texts.push_back(std::to_string(level));
  EncryptedStore::SetTexts(extraWordLevelsKey, texts);
  return levels;
}

void MainController::UpdateExtraWordProgress() {
  const GameEcon& econ = App::GetGameEcon();
  // The old target has to be taken off before it is raised. With 12 words towards 10 and an
  // increment of 5, 2 words are carried over and the new target is 15, or extraWordsMaxReq if that
  // is lower.
  Prefs::extraProgress = Prefs::extraProgress - Prefs::extraTarget;
  Prefs::extraTarget = std::min(econ.extraWordsMaxReq, Prefs::extraTarget + econ.extraWordsIncrement);
  if (ExtraWord* extraWords = ExtraWord::Instance()) extraWords->OnClaimed();
}

// Another language needs another level, and has none for the daily challenge and for packs. The present one is not
// complete, so onLevelComplete must not run.
void MainController::OnLocalize() {
  std::string language = App::Title().GetCurrentLanguage();
  // A notice that does not change the language must not interrupt the level.
  if (language == currentLanguage) return;
  currentLanguage = language;
  bool levelEverywhere = PlayingLevel::CurrentGameplayMode() == GameplayMode::NormalProgression;
  App::Title().LoadScene(levelEverywhere ? SceneType::Game : SceneType::Lobby, false);
}

int MainController::PlayedLevel() const {
  // 0 stands for no level of the normal progression in play, which includes one that is already
  // complete.
  bool plays = gameLevel && !isGameComplete && PlayingLevel::CurrentGameplayMode() == GameplayMode::NormalProgression;
  return plays ? gameLevel->playerLevel : 0;
}

void MainController::SkipToLevel(int level) {
  // The present level or an earlier one is ignored, so progress is never lost here.
  if (level <= App::Title().PlayerLevel()) return;
  SetPlayerLevel(level);
  App::Title().LoadScene(SceneType::Game, false);
}

void MainController::GoOn(bool chapterClear) {
  // A finished pack comes before chapterClear, since it has no next level to load and leads to the
  // lobby.
  if (CategoryPacksManager::IsPlaying() && CategoryPacksManager::IsPackCompleted())
    OnCategoryPackCompletedClosed();
  else if (chapterClear)
    OnChapterClearClosed();
  else
    OnLevelClearClosed();
}

bool MainController::IsComplete() const {
  WordRegion* board = WordRegion::Instance();
  // A board without lines has not been filled yet. It has no hidden words either and would
  // otherwise pass for complete.
  return board && !board->GetLines().empty() && board->GetHiddenWords().empty();
}

std::vector<std::string> MainController::HiddenWords() const {
  WordRegion* board = WordRegion::Instance();
  // An empty list may also mean that the board is not ready, so it does not prove that all words
  // are found; IsComplete checks for that.
  return board && board->IsReady() ? board->GetHiddenWords() : std::vector<std::string>();
}

bool MainController::Swipe(const std::string& word) { return WheelFinger::Swipe(word); }

void MainController::OnLevelClearClosed() {
  App::Title().LoadScene(SceneType::Game, false);
  LevelLeft::Run(false);
}

void MainController::OnChapterClearClosed() {
  App::Title().LoadScene(SceneType::Game, false);
  LevelLeft::Run(true);
  WGMusicController::PlayRandomMusicTrack(MusicType::Gameplay);
}

void MainController::OnCategoryPackCompletedClosed() {
  App::Title().LoadScene(SceneType::Lobby, false);
  auto& loaded = SceneDictator::Instance()->onSceneLoaded;
  // Static, because it has to last until the lobby is loaded, when this controller may be gone
  // with its scene. For the same reason the lambda captures the callback list and not the
  // controller. It removes itself when it runs, so later scene loads do not open the packs again.
  static Callback<SceneType> openPacks;
  openPacks = Callback<SceneType>([&loaded](SceneType) {
    PageScene::Open(SceneType::CategoryPacks);
    loaded.Remove(openPacks);
  });
  loaded.Add(openPacks);
}

void MainController::HackSetLevelToLastLevelOfChapter() {
  if (PlayingLevel::InCategoryPack()) return CategoryPacksManager::HackSetPackLastLevelOfChapterProgress();
  SetPlayerLevel(QLRChapterManager::GetCurrentChapterLastLevel());
}

// The name of the handler has to match the one given to AddObserver in Created.
void MainController::Describe(Members<MainController>& m) {
  m.field("levelNameText", &MainController::levelNameText)
      .field("levelNameGroup", &MainController::levelNameGroup)
      .field("chapterNameText", &MainController::chapterNameText)
      .field("topRightInfoGroup", &MainController::topRightInfoGroup)
      .field("goldenPearsGroup", &MainController::goldenPearsGroup)
      .field("goldenMultiplierGroup", &MainController::goldenMultiplierGroup)
      .field("levelLabelHard", &MainController::levelLabelHard)
      .field("hintButton", &MainController::hintButton)
      .field("onLevelComplete", &MainController::onLevelComplete)
      .handler("OnLocalize", &MainController::OnLocalize);
}

REGISTER(MainController, Component);

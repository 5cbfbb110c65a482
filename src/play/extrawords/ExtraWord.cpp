/*
 * Collects the extra words of a level, stores them as they are found and pays golden pears for
 * them at the end. Start chooses the stored list by game mode and restores it, and the board's
 * load event then supplies the level that carries the pear counts. An accepted word passes from
 * ProcessWord into the list, the counts, the store and the listeners, while a copy of it flies to
 * the button. Completion pays for the list in memory and clears the stored one of a pack.
 */
#include "play/extrawords/ExtraWord.h"

#include "audio/WGAudioController.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "core/scenes/MonoUtils.h"
#include "core/titles/GameBehavior.h"
#include "economy/GameEcon.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Sequence.h"
#include "engine/values/Strings.h"
#include "levels/packs/CategoryPacksManager.h"
#include "play/MainController.h"
#include "play/board/WordRegion.h"
#include "play/meanings/WGDefinitionManager.h"
#include "play/pears/GoldenMultiplierManager.h"
#include "play/pears/GoldenPearsManager.h"
#include "play/wheel/TextPreview.h"
#include "player/Player.h"
#include "player/PlayerHooks.h"
#include "player/Prefs.h"
#include "ui/CUtils.h"
#include "ui/Localization.h"
#include "ui/buttons/WGConnectionlessPopupButton.h"

namespace {
// The component created last. The static questions go through it and answer 0 or false while there
// is none.
Ref<ExtraWord> latest;

// The level at which the player was last told of definitions.
constexpr Stored<int, Store> lastDisplay{"LastExtraWordDisplay"};
constexpr int levelsBetweenDisplays = 20, lastLevelToDisplay = 199;

// Empty in the normal progression. Each pack has its own list, or one would pay for the words of another.
std::string GameType(GameplayMode mode, int pack) {
  if (mode == GameplayMode::NormalProgression) return {};
  // Modes other than the normal progression and the packs share this one list.
  if (mode != GameplayMode::CategoryPacks) return std::string(ExtraWord::dailyChallenge);
  // Pack 12 gives "categorylevels_12". OnLevelComplete recognises packs by the part before the
  // underscore.
  return std::string(ExtraWord::categoryLevels) + "_" + std::to_string(pack);
}
}  // namespace

ExtraWord* ExtraWord::Instance() { return latest.get(); }

void ExtraWord::Created() { latest = this; }

void ExtraWord::Start() {
  gameType = GameType(PlayingLevel::CurrentGameplayMode(), CategoryPacksManager::CurrentPackId());
  chapter = Prefs::CurrentChapter();
  number = Prefs::CurrentLevel();
  // Words found on an earlier visit to the same level come back here, so they are neither accepted
  // twice nor lost for the payment.
  extraWordsFound = gameType.empty() ? Prefs::GetExtraWords(Prefs::currentWorld, chapter, number)
                                     : Prefs::GetExtraWordsEvents(gameType);
  if (WordRegion* board = WordRegion::Instance()) {
    board->onLevelLoaded.Add(this, &ExtraWord::OnLevelLoaded);
    board->onValidWordSubmitted.Add(WGDefinitionManager::Instance(), &WGDefinitionManager::OnValidWordSubmitted);
  }
  if (MainController* controller = MainController::Instance())
    controller->onLevelComplete.Add(this, &ExtraWord::OnLevelComplete);
  UpdateUI();
}

void ExtraWord::OnLevelLoaded() {
  level = WordRegion::Instance()->GetLevel();
  // The restored words could not be counted in Start, as there was no level yet to hold the
  // result.
  CountPears();
}

void ExtraWord::CountPears() {
  if (!level) return Log::Error("An extra word was found in no level");
  // Computed from the size of the list instead of added up, so a repeated call changes nothing.
  // Three words give 3 pears, or 0 in a mode that pays none.
  level->goldenPearsExtraWords = App::Gameplay().RewardsWithPears() ? static_cast<int>(extraWordsFound.size()) : 0;
  level->goldenPearsExtraWordsSubBonus = App::Title().ExtraPears(level->goldenPearsExtraWords);
}

int ExtraWord::PearsFromExtra() {
  return Instance() && Instance()->level ? Instance()->level->goldenPearsExtraWords : 0;
}

int ExtraWord::PearsFromExtraBonus() {
  return Instance() && Instance()->level ? Instance()->level->goldenPearsExtraWordsSubBonus : 0;
}

bool ExtraWord::ProcessWord(const std::string& word, bool isWord) {
  // Comes first, so a repeated word gets its message whatever `isWord` says, and never reaches the
  // counters.
  if (std::ranges::find(extraWordsFound, word) != extraWordsFound.end()) {
    WGSoundController::Play(GeneralClip::ExtraWordExist);
    gameplayMessage->ShowMessage(
        Localization::Localize("already_found_extra_word", "You already found this extra word!"));
    return false;
  }
  // Words of fewer than three letters do not count, even when the level knows them.
  if (!isWord || Strings::Length(word) < 3) return false;
  Fly(word);
  AddNewExtraWord(word);
  // Runs after the word has been added, so what hooks in here finds it in the list.
  ExtraWordCounted::Run();
  WGSoundController::Play(GeneralClip::ExtraWordFound);
  return true;
}

void ExtraWord::Keep() {
  // Has to choose by the same test as Start, or the words would be written to a place from which
  // they are not read back.
  if (gameType.empty())
    Prefs::SetExtraWords(Prefs::currentWorld, chapter, number, extraWordsFound);
  else
    Prefs::SetExtraWordsEvents(gameType, extraWordsFound);
}

void ExtraWord::AddNewExtraWord(const std::string& word) {
  // The list must grow first, since the pear count, the stored copy and the number told to the
  // listeners are all taken from it.
  extraWordsFound.push_back(word);
  CountPears();
  // Written for each word and not at the end, so leaving the level halfway loses none.
  Keep();
  Prefs::extraProgress = Prefs::extraProgress + 1;
  Prefs::totalExtraAdded = Prefs::totalExtraAdded + 1;
  onExtraWordAdded.Run(static_cast<int>(extraWordsFound.size()));
}

// A small tile, from the wheel to the button that keeps the words.
void ExtraWord::Fly(const std::string& word) {
  MonoUtils* scene = MonoUtils::Instance();
  // Without the scene's helper or its letter nothing flies, but ProcessWord still counts the word.
  if (!scene || !scene->letter) return;
  SceneObject* flying = scene->letter->object->Instantiate(scene->textFlyTransform.get(), true);
  Text* letters = flying->Get<Text>();
  letters->text = word;
  // Fits the tile to its word, with 60 units to spare across, and keeps its height.
  flying->transform.SetSize({letters->PreferredWidth() + 60, flying->transform.Size().y});
  Vec3 from = beginPoint->transform.Position(), to = endPoint->transform.Position();
  flying->transform.SetPosition(from);
  // Starts at the scale of the letters in the preview, so the word seems to leave from there.
  if (TextPreview* preview = TextPreview::Instance())
    flying->transform.SetLocalScale(preview->text->transform().LocalScale());
  // It ends no wider than the button.
  ScaleTo(flying, 0.5f, 0.3f).Ease(Ease::QuadIn);
  // All flights last 0.3 seconds, so tiles arrive in the order in which they left.
  // OnTextMoveToComplete relies on this when it takes the front one.
  flyTexts.push_back(flying);
  PathTo(flying, 0.3f, {.points = {CUtils::GetMiddlePoint(from, to, 0.4f), to}, .kind = PathWay::Kind::Straight})
      .OnComplete(this, &ExtraWord::OnTextMoveToComplete);
}

void ExtraWord::OnTextMoveToComplete() {
  UpdateUI();
  // The short flash is left out while the light of a ready reward is on.
  if (lightEffect && !(lightOpenEffect && lightOpenEffect->IsActive())) {
    lightEffect->SetActive(true);
    RotateTo(lightEffect, -60, 0.4f).OnComplete(this, [this] { lightEffect->SetActive(false); });
  }
  if (extraWordAnimator) extraWordAnimator->Trigger("Word Added");
  if (extraWordParticles) extraWordParticles->Play();
  Ref<SceneObject> arrived = flyTexts.front();
  flyTexts.pop_front();
  // The tile is held by reference and may be gone by now. Otherwise it fades out and is destroyed
  // after that.
  if (arrived)
    FadeTo(Ref<CanvasGroup>(arrived->Get<CanvasGroup>()), 0, 0.3f).OnComplete(arrived.get(), [arrived] {
      arrived->Destroy();
    });
}

// Only titles that keep no list pay a reward for a number of words.
void ExtraWord::UpdateUI() {
  if (!lightOpenEffect || App::Title().SupportsExtraWordsList()) return;
  // A target of 0 means that no reward is lit. With a target of 10 the light is on at 10 words and
  // stays on beyond.
  lightOpenEffect->SetActive(Prefs::extraTarget > 0 && Prefs::extraProgress >= Prefs::extraTarget);
}

void ExtraWord::OnLevelComplete() {
  if (lightOpenEffect) lightOpenEffect->SetActive(false);
  // The list in memory is not touched by the clearing below, so the payment and the flying pears
  // work from the full number of words.
  if (App::Title().SupportsExtraWordsList()) AwardGoldenPears();
  // A pack's list is named by the pack and not by the level, so its words would otherwise turn up
  // as already found in the next level.
  if (gameType.starts_with(categoryLevels)) ClearEventExtraWordProgress(gameType);
}

void ExtraWord::AwardGoldenPears() {
  // The daily challenge pays nothing here, whatever the mode says about pears.
  bool paid = gameType != dailyChallenge && App::Gameplay().RewardsWithPears();
  if (!paid || extraWordsFound.empty()) return;
  PlayerProperties& properties = App::Player().Properties();
  // Counts words, without the bonus that may be paid on top.
  properties.lifetimePearsEarnedFromExtraWords += static_cast<int>(extraWordsFound.size());
  properties.Save();

  // With 4 words and a bonus of 2, 6 pears are paid and the details list 4 and 2. While the golden
  // multiplier is available the bonus is 0.
  int pears = PearsFromExtra(), bonus = GoldenMultiplierManager::IsAvailable() ? 0 : PearsFromExtraBonus();
  Json details = Json::Object({{"Base Reward", pears}});
  if (bonus > 0) details.Set("Golden Ticket Bonus", bonus);
  // The bonus is already part of the sum, hence the option to ignore it in the award.
  GoldenPearsManager::AwardPear(pears + bonus, "extra_word", {.ignoreSubscriptionBonus = true, .properties = details});
  if (!GoldenMultiplierManager::IsAvailable()) FlyPears();
}

// One for each word, out of the button that kept them.
void ExtraWord::FlyPears() {
  if (!flyingPear || !flyToGoldenPearEndPoint) return;
  constexpr float firstStart = 0.5f, lastStart = 0.75f, flight = 1.125f;
  int count = static_cast<int>(extraWordsFound.size());
  Vec3 from = endPoint->transform.Position(), to = flyToGoldenPearEndPoint->transform.Position();
  PathWay way{.points = {CUtils::GetMiddlePoint(from, to, -0.5f), to}};
  Sequence flights(this);
  // The starts are spread over a fixed time, however many words there are. Three pears leave at
  // 0.5, 0.75 and 1 second, and the last one lands at 2.125.
  for (int i = 0; i < count; i++)
    flights.Insert(firstStart + lastStart * float(i) / float(count), Action(this, [=, this] {
                     // Looked up when the pear leaves. If the helper is missing then, the pear is
                     // placed under this component's own object.
                     MonoUtils* scene = MonoUtils::Instance();
                     SceneObject* pear = flyingPear->Instantiate(scene ? scene->textFlyTransform.get() : object, true);
                     pear->transform.SetPosition(from);
                     pear->transform.SetLocalScale(0);
                     PunchScale(pear, flight, {.strength = {1.2f, 1.2f}, .vibrato = 0, .elasticity = 0});
                     PathTo(pear, flight, way).OnComplete(pear, [pear] { pear->Destroy(); });
                     // With three words the label shows 2, then 1, and is empty once the last pear
                     // has left.
                     if (wordCountLabel) wordCountLabel->text = i + 1 < count ? std::to_string(count - 1 - i) : "";
                     NotificationCenter::PostNotification(nullptr, "OnStarsUpdated");
                   }));
}

void ExtraWord::CheckRequiredExtraWord() {
  int playerLevel = App::Title().PlayerLevel();
  // After a display at level 45 the next is possible at 65. From level 200 on there are none.
  if (playerLevel - lastDisplay < levelsBetweenDisplays || playerLevel > lastLevelToDisplay) return;
  // Remembered only when the message did appear, so a failed attempt is repeated at the next
  // occasion and not 20 levels later.
  if (DisplayDefinitionFlyout()) lastDisplay = playerLevel;
}

bool ExtraWord::DisplayDefinitionFlyout() {
  return WGDefinitionManager::KnowsLanguage() &&
         gameplayMessage->ShowMessage(
             Localization::Localize("tap_any_word_definition", "Tap any word to view\nits definition!"));
}

void ExtraWord::OnLevelReplaced(GameplayMode mode, int pack) {
  if (mode == GameplayMode::NormalProgression)
    Prefs::SetExtraWords(Prefs::currentWorld, Prefs::CurrentChapter(), Prefs::CurrentLevel(), {});
  else
    ClearEventExtraWordProgress(GameType(mode, pack));
}

void ExtraWord::ClearEventExtraWordProgress(std::string_view gameType) {
  // An empty type stands for the normal progression, whose words are stored by chapter and level,
  // so there is no such list to clear.
  if (!gameType.empty()) Prefs::SetExtraWordsEvents(gameType, {});
}

static void OpenWords() {
  // Titles with a list show the words themselves, the others the progress towards the reward.
  App::Title().ShowPaneMonolith(App::Title().SupportsExtraWordsList() ? "WGExtraWordsFoundPopup" : "WGExtraWordsPopup",
                                false);
}
static const PopupAction opensWords(WGConnectionlessType::EXTRA, OpenWords);

void ExtraWord::OpenList() { OpenWords(); }

void ExtraWord::Describe(Members<ExtraWord>& m) {
  m.field("beginPoint", &ExtraWord::beginPoint)
      .field("endPoint", &ExtraWord::endPoint)
      .field("lightEffect", &ExtraWord::lightEffect)
      .field("lightOpenEffect", &ExtraWord::lightOpenEffect)
      .field("extraWordAnimator", &ExtraWord::extraWordAnimator)
      .field("extraWordParticles", &ExtraWord::extraWordParticles)
      .field("gameplayMessage", &ExtraWord::gameplayMessage)
      .field("wordCountLabel", &ExtraWord::wordCountLabel)
      .field("flyingPear", &ExtraWord::flyingPear)
      .field("flyToGoldenPearEndPoint", &ExtraWord::flyToGoldenPearEndPoint)
      .handler("OpenList", &ExtraWord::OpenList);
}
REGISTER(ExtraWord, Component);

/*
 * Takes a word that fills no row, turns it away if it is known or invalid, and otherwise saves it,
 * counts it and lets it fly to the button. ProcessWord leads through these steps; the words and
 * counts are stored at once, while the lights and particles wait until the word lands. GameType
 * chooses the list in the store, both when Start reads it and when AddNewExtraWord writes it.
 */
#include "play/ExtraWord.h"

#include "core/CUtils.h"
#include "core/app/App.h"
#include "core/scenes/MonoUtils.h"
#include "core/titles/GameBehavior.h"
#include "daily/WGChallengeController.h"
#include "daily/WGDailyChallengeManager.h"
#include "economy/GameEcon.h"
#include "engine/motion/Fades.h"
#include "engine/motion/Moves.h"
#include "engine/values/Strings.h"
#include "levels/CategoryPacksManager.h"
#include "menus/WGAudioController.h"
#include "play/MainController.h"
#include "play/wheel/TextPreview.h"
#include "player/Player.h"
#include "player/Prefs.h"
#include "ui/Localization.h"

namespace {
// Each new ExtraWord takes this place when it is created, so Instance gives the newest.
Ref<ExtraWord> latest;

// The level at which the player was last told of definitions.
constexpr Stored<int, Store> lastDisplay{"LastExtraWordDisplay"};
constexpr int levelsBetweenDisplays = 20, lastLevelToDisplay = 199;

// What the present level's words are kept under; empty in the normal progression, where each level has its own list.
std::string_view GameType() {
  // The daily challenge is asked about first, so it wins should both be playing.
  if (WGDailyChallengeManager::PlayingChallenge()) return ExtraWord::dailyChallenge;
  return CategoryPacksManager::IsPlaying() ? ExtraWord::categoryLevels : "";
}

MetaGameBehavior& Title() { return *App::GetBehavior().metaGameBehavior; }
}  // namespace

ExtraWord* ExtraWord::Instance() { return latest.get(); }

void ExtraWord::Created() { latest = this; }

void ExtraWord::Start() {
  chapter = Prefs::CurrentChapter();
  level = Prefs::CurrentLevel();
  extraWordsFound = GameType().empty() ? Prefs::GetExtraWords(Prefs::currentWorld, chapter, level)
                                       : Prefs::GetExtraWordsEvents(GameType());
  if (MainController* controller = MainController::Instance())
    controller->onLevelComplete.Add(this, &ExtraWord::OnLevelComplete);
  UpdateUI();
  // Words restored from the store are announced too, but only to listeners that have been added by
  // now.
  if (!extraWordsFound.empty()) onExtraWordAdded.Run(static_cast<int>(extraWordsFound.size()));
}

bool ExtraWord::ProcessWord(const std::string& word, bool isWord) {
  // This comes before the look at isWord, so a word already on the list gets its message whatever
  // the caller says of it.
  if (std::ranges::find(extraWordsFound, word) != extraWordsFound.end()) {
    WGSoundController::Play(GeneralClip::ExtraWordExist);
    gameplayMessage->ShowMessage(
        Localization::Localize("already_found_extra_word", "You already found this extra word!"));
    return false;
  }
  // Words of one or two letters do not count, even if the level knows them.
  if (!isWord || Strings::Length(word) < 3) return false;
  Fly(word);
  // Saved now and not on landing, so leaving the level during the flight loses nothing.
  AddNewExtraWord(word);
  if (WGChallengeController* goals = WGChallengeController::Instance()) goals->OnExtraWordFound();
  WGSoundController::Play(GeneralClip::ExtraWordFound);
  return true;
}

void ExtraWord::AddNewExtraWord(const std::string& word) {
  extraWordsFound.push_back(word);
  if (GameType().empty())
    Prefs::SetExtraWords(Prefs::currentWorld, chapter, level, extraWordsFound);
  else
    Prefs::SetExtraWordsEvents(GameType(), extraWordsFound);
  // The list belongs to a level or a kind of level, but these two counts are not reset with it.
  // UpdateUI compares extraProgress with the target for the reward.
  Prefs::extraProgress = Prefs::extraProgress + 1;
  Prefs::totalExtraAdded = Prefs::totalExtraAdded + 1;
  onExtraWordAdded.Run(static_cast<int>(extraWordsFound.size()));
}

// From the wheel to the button that keeps the words.
void ExtraWord::Fly(const std::string& word) {
  MonoUtils* scene = MonoUtils::Instance();
  // Without a letter to copy, the word does not fly but still counts, as ProcessWord saves it in
  // any case.
  if (!scene || !scene->letter) return;
  SceneObject* flying = scene->letter->object->Instantiate(scene->textFlyTransform.get(), true);
  flying->Get<Text>()->text = word;
  Vec3 from = beginPoint->transform.Position(), to = endPoint->transform.Position();
  flying->transform.SetPosition(from);
  // The copy takes the scale of the preview, so it leaves the wheel at that size.
  if (TextPreview* preview = TextPreview::Instance())
    flying->transform.SetLocalScale(preview->text->transform().LocalScale());
  flyTexts.push_back(flying);
  PathTo(flying, 0.3f, {.points = {CUtils::GetMiddlePoint(from, to, 0.4f), to}, .kind = PathWay::Kind::Straight})
      .OnComplete(this, &ExtraWord::OnTextMoveToComplete);
}

void ExtraWord::OnTextMoveToComplete() {
  UpdateUI();
  // The short flash is left out while the light for a ready reward is on.
  if (lightEffect && !(lightOpenEffect && lightOpenEffect->IsActive())) {
    lightEffect->SetActive(true);
    RotateTo(lightEffect, -60, 0.4f).OnComplete(this, [this] { lightEffect->SetActive(false); });
  }
  if (extraWordParticles) extraWordParticles->Play();
  // Each flight lasts 0.3 seconds, so words land in the order they left and the front one is the
  // one that has arrived. Giving flights different lengths would fade the wrong text.
  Ref<SceneObject> arrived = flyTexts.front();
  flyTexts.pop_front();
  if (arrived)
    FadeTo(Ref<Graphic>(arrived->Get<Text>()), 0, 0.3f).OnComplete(arrived.get(), [arrived] { arrived->Destroy(); });
}

// Only titles that keep no list pay a reward for a number of words.
void ExtraWord::UpdateUI() {
  if (!lightOpenEffect || Title().SupportsExtraWordsList()) return;
  // A target of 0 keeps the light off. With a target of 10, a progress of 9 leaves it dark, and 10
  // or more lights it.
  lightOpenEffect->SetActive(Prefs::extraTarget > 0 && Prefs::extraProgress >= Prefs::extraTarget);
}

void ExtraWord::OnLevelComplete() {
  if (lightOpenEffect) lightOpenEffect->SetActive(false);
  // All category levels share one list, so it has to be emptied before the next level, or its
  // words would count as already found there.
  if (CategoryPacksManager::IsPlaying()) ClearEventExtraWordProgress(categoryLevels);
}

void ExtraWord::CheckRequiredExtraWord() {
  int playerLevel = Title().PlayerLevel();
  // Told at level 40, the player is told again at level 60 at the earliest, and beyond level 199
  // no more.
  if (playerLevel - lastDisplay < levelsBetweenDisplays || playerLevel > lastLevelToDisplay) return;
  DisplayDefinitionFlyout();
  lastDisplay = playerLevel;
}

void ExtraWord::DisplayDefinitionFlyout() {
  gameplayMessage->ShowMessage(
      Localization::Localize("tap_any_word_definition", "Tap any word to view\nits definition!"));
}

void ExtraWord::ClearEventExtraWordProgress(std::string_view gameType) {
  // An empty type means the normal progression, which has no shared list to clear.
  if (!gameType.empty()) Prefs::SetExtraWordsEvents(gameType, {});
}

void ExtraWord::OpenList() {
  Title().ShowPaneMonolith(Title().SupportsExtraWordsList() ? "WGExtraWordsFoundPopup" : "WGExtraWordsPopup", false);
}

void ExtraWord::Describe(Members<ExtraWord>& m) {
  m.field("beginPoint", &ExtraWord::beginPoint)
      .field("endPoint", &ExtraWord::endPoint)
      .field("lightEffect", &ExtraWord::lightEffect)
      .field("lightOpenEffect", &ExtraWord::lightOpenEffect)
      .field("extraWordParticles", &ExtraWord::extraWordParticles)
      .field("gameplayMessage", &ExtraWord::gameplayMessage)
      .handler("OpenList", &ExtraWord::OpenList);
}
REGISTER(ExtraWord, Component);

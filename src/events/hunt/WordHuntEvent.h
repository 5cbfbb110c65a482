#pragma once

#include "events/EventRecord.h"
#include "events/WGEventHandler.h"
#include "play/board/LineWord.h"

// A list of words to be found in whatever levels hold them. When none has turned up for some levels, the next one is
// built around a word that is missing. There are lists in English only.
class WordHuntEvent : public WGEventHandler {
 public:
  const std::vector<std::string>& GetCurrentWordList() const { return eventRequiredWords; }
  void HackWordList(std::vector<std::string> words) { eventRequiredWords = std::move(words); }  // for developers
  bool HasCollected(const std::string& word) const;
  std::string EventTheme() const { return Economy()["theme"].AsText(); }
  Color CurrentColor() const;
  void ColorAllVisibleTiles(const LineWord& row) const;

  void Init(std::shared_ptr<GameEventV2> event) override;
  void OnDataUpdated() override;
  void OnEventEnded() override { record.Forget(); }

  bool IsEventHidden() const override { return !Speaks() || WGEventHandler::IsEventHidden(); }
  bool EventCompleted() const override { return record.GetBool("rewCollected"); }
  bool ShouldShowInDailyChallenge() const override { return true; }
  std::string GetMainMenuButtonText() const override;
  std::string GetGameButtonText() const override;
  std::string GetProgressText() const override;
  float GetProgress() const override;
  std::string GetDescription() const override;

  bool IsRewardReadyToCollect() const override;
  std::vector<EventPrize> GetPrizes() const override;
  std::string GetPrizeText() const override;
  std::string GetPrizeSource() const override {
    return GetPrizes().front().IsGame() ? "WordHunt" : "Word Hunt Complete";
  }
  void OnPrizeCollected() override;

  void OnGameSceneBegan() override;
  void OnGameSceneInit() override;
  void OnDailyChallengeInit() override { OnGameSceneInit(); }
  void ResetDCProgress() override { wordCollectedInDC = false; }
  void OnLevelComplete(int) override { generatedLevel.reset(); }
  void OnSubmitWordWithHints(const std::string& word) override { OnValidWordSubmission(word); }
  void OnHintIncompleteWord(const std::string& word, const Cell& hintedCell) override;
  std::optional<GameLevel> GetGameLevel(const GameLevel& planned) override;
  void AppendLevelCompleteData(Json& properties) const override;
  void AppendDailyChallengeCompleteData(Json& properties) const override;

 private:
  static bool Speaks();  // the language of the lists
  int Collected() const;
  int LastLevelCollectedWordAt() const;
  std::vector<std::string> Missing() const;
  bool IsMissing(const std::string& word) const;
  void OnValidWordSubmission(std::string word);
  static LineWord* RowOf(const std::string& word);

  EventRecord record{"wordHuntData"};
  std::vector<std::string> eventRequiredWords;
  std::optional<GameLevel> generatedLevel;  // around a missing word, until a level is finished
  bool wordCollectedInDC = false;
};

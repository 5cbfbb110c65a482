#pragma once

#include "engine/drawing/Picture.h"
#include "events/WGEventHandler.h"

// Pictures in 16 pieces. Every few levels one of them is on the board, and whoever catches it sees another square of
// the picture. A whole picture brings a prize, and then the next one begins.
class PuzzleCollectionHandler : public WGEventHandler {
 public:
  static constexpr int pieces = 16;

  void Init(std::shared_ptr<GameEventV2> event) override;
  void OnDataUpdated() override;
  void OnEventEnded() override;

  std::string GetMainMenuButtonText() const override { return GetEventDisplayName() + " " + GetGameButtonText(); }
  std::string GetGameButtonText() const override;
  std::string GetProgressText() const override;
  float GetProgress() const override;
  std::string GetDescription() const override;

  bool IsRewardReadyToCollect() const override;
  std::vector<EventPrize> GetPrizes() const override;
  std::string GetPrizeText() const override;
  std::string GetPrizeSource() const override;
  void OnPrizeCollected() override;

  void OnGameSceneBegan() override { ShowOnce(); }
  void OnWordRegionLoaded() override;
  void OnLevelComplete(int levels) override;
  bool InOwnLevel() const override;
  int GetReservedLine() const override;
  void AppendLevelCompleteData(Json& properties) const override;

  // The picture, where it has come already. Its squares, row by row, as one sign each.
  Picture CurrentPuzzle() const;
  std::string CurrentPuzzleName() const;
  static constexpr char covered = '0', found = '1', seen = '2';
  std::string CurrentPuzzleProgress() const;
  void SeeNewPuzzlePieces();

  // The piece of the level in play.
  bool IsNewPuzzlePieceReady() const;  // it gets one
  bool IsSolvingInProgress() const;    // it has had one
  void SaveEventProgress();            // now it has one
  void Collect();
  void Lose();
  void OnPuzzlePieceCollected();  // it has flown to the event's button

  std::vector<std::string> Puzzles() const;

 private:
  void BeginPuzzle();
  void FinishPuzzle();
  void Uncover();
  void Download();
  void OnDownloaded(const std::string& fileName, const Picture& picture);
  void OnDownloadFailed();

  int requestCount = 0;  // downloads that failed in a row
  bool downloading = false;
};

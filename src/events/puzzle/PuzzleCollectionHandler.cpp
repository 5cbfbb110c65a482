/*
 * Runs the event in which pieces caught in levels uncover a picture, with a prize for each whole
 * one. The run's progress lives in the Store, so it outlasts this object, and it is forgotten when
 * the server's timestamp changes or the event ends. In a level the UI controller asks whether a
 * piece is due, calls SaveEventProgress once it has a row, then Collect or Lose, and
 * OnPuzzlePieceCollected after the flight. Collect uncovers a square and with the last one records
 * the picture as completed. Only OnPrizeCollected begins the next picture and its download.
 */
#include "events/puzzle/PuzzleCollectionHandler.h"

#include <regex>

#include "core/DebugPage.h"
#include "core/scenes/SceneDictator.h"
#include "core/time/DateTimeCheat.h"
#include "engine/storage/Stored.h"
#include "engine/values/Random.h"
#include "events/GameEventsManager.h"
#include "events/WordGameEventsController.h"
#include "events/puzzle/PuzzleCollectionUIController.h"
#include "events/streaks/LevelPlace.h"
#include "levels/LevelScene.h"
#include "net/DLCManager.h"
#include "net/Downloads.h"
#include "net/JsonApiRequester.h"
#include "play/board/WordRegion.h"
#include "tracking/AmplitudePluginHelper.h"

namespace {
constexpr int mostRequests = 7;  // in a row, until the server has news
constexpr int longestInterval = 100;
constexpr const char* academy = "academy";  // the picture that the game has itself

// What is kept of the event's run.
constexpr Stored<int> timestamp{"pzl_evt_svr_tmstmp"}, collectedPieces{"pzl_pc_ct"};
constexpr const char *nameKey = "pzl_crt_nm", *squaresKey = "pzl_pc_rvld", *completedKey = "pzl_cmpltd_pzls";
constexpr Stored<bool> earnedPiece{"pzl_earned_pc"};  // the last one was caught
// The level that had the last piece, and how many follow it without one.
constexpr const char* levelKey = "pc_last_lvl";
// The default of -1 means that this run has not had a piece yet, which makes the first one due at
// once.
constexpr Stored<int> levelsLapsed{"pc_lvl_lapsed", -1}, levelInterval{"pc_lvl_itvl"};

// ForgetRun leaves this count alone, so it goes on from run to run.
constexpr Stored<int> lifetimePuzzles{"lftm_pzl_cmpltd"};
const UserProperties lifetime([](Json& player) { player.Set("Lifetime Puzzles Completed", int(lifetimePuzzles)); });

void ForgetRun() {
  // The names repeat those of the values above. A new value of the run has to be added here as
  // well, or it would carry over into the next one.
  for (const char* key : {"pzl_evt_svr_tmstmp", "pzl_pc_ct", nameKey, squaresKey, completedKey, "pzl_earned_pc",
                          levelKey, "pc_lvl_lapsed", "pc_lvl_itvl"})
    Store::Delete(key);
  PuzzleCollectionUIController::ResetUIProgress();
}

std::string FileName(const std::string& puzzle) { return "puzzle_" + puzzle + ".png"; }

template <class T>
const T& Any(const std::vector<T>& all) {
  // The list must not be empty, which both callers check first. The upper end of Range is
  // excluded, so the size itself is never an index.
  return all[static_cast<size_t>(Random::Shared().Range(0, static_cast<int>(all.size())))];
}

const EventKind puzzleCollection("PuzzleCollection", [] { return std::make_unique<PuzzleCollectionHandler>(); },
                                 {.emblem = "events/puzzle",
                                  .color = "ember",
                                  .name = Phrase{"puzzle_time_upper", "PUZZLE TIME"},
                                  .window = "WGPuzzleProgressPopup",
                                  .accessPoint = "pc",
                                  .knowsDaily = true});
}  // namespace

void PuzzleCollectionHandler::Init(std::shared_ptr<GameEventV2> event) {
  WGEventHandler::Init(std::move(event));
  OnDataUpdated();
}

// Another device may know of more completed pictures.
void PuzzleCollectionHandler::OnDataUpdated() {
  // Another timestamp means another run, so the old progress has to go before anything below reads
  // it.
  if (timestamp != myEvent->serverTimestamp) {
    ForgetRun();
    timestamp = myEvent->serverTimestamp;
  }
  std::vector<std::string> completed;
  for (const Json& name : myEvent->eventData.GetData()["puzzles"]["completed"].Items())
    completed.push_back(name.AsText());
  // The longer list wins: three names from the server replace two kept here, but two do not
  // replace three.
  if (completed.size() > Store::GetTexts(completedKey).size()) Store::SetTexts(completedKey, completed);
  // Also the case right after ForgetRun, which deleted the name.
  if (CurrentPuzzleName().empty()) BeginPuzzle();
  Uncover();
  // Each update from the server allows a full set of attempts again.
  requestCount = 0;
  Download();
}
void PuzzleCollectionHandler::OnEventEnded() { ForgetRun(); }

// The names become parts of addresses and files.
std::vector<std::string> PuzzleCollectionHandler::Puzzles() const {
  // The whole name has to match, so "cat_01" is taken, while a name with a slash, a dot or a space
  // is skipped.
  static const std::regex plain("[A-Za-z0-9_-]{1,100}");
  std::vector<std::string> names;
  for (const Json& name : Economy()["puzzles"].Items())
    if (std::regex_match(name.AsText(), plain)) names.push_back(name.AsText());
  return names;
}

void PuzzleCollectionHandler::BeginPuzzle() {
  std::vector<std::string> names = Puzzles(), completed = Store::GetTexts(completedKey);
  std::erase_if(names, [&](auto& name) { return std::ranges::find(completed, name) != completed.end(); });
  // When all are completed the choice is from the full list again; when the server names none, the
  // game's own picture is used.
  if (names.empty()) names = Puzzles();
  Store::SetText(nameKey, names.empty() ? academy : Any(names));
  // Squares and count belong to the old picture and go together, because Uncover compares the one
  // with the other.
  Store::Delete(squaresKey);
  collectedPieces = 0;
}

// Once all are completed, they come anew.
void PuzzleCollectionHandler::FinishPuzzle() {
  // The name, the squares and the full count stay as they are, so the window can still show the
  // whole picture until its prize is collected.
  lifetimePuzzles = lifetimePuzzles + 1;
  std::vector<std::string> completed = Store::GetTexts(completedKey);
  completed.push_back(CurrentPuzzleName());
  // Checked with the current picture already added: of a, b and c with a and c completed,
  // finishing b is the last. An empty list of puzzles counts as last too.
  bool isLast =
      std::ranges::all_of(Puzzles(), [&](auto& name) { return std::ranges::find(completed, name) != completed.end(); });
  if (isLast) completed.clear();
  Store::SetTexts(completedKey, completed);
  Json names = Json::Array();
  for (const std::string& name : completed) names.Add(name);
  // The server gets the whole list of names, or after the last picture a reset in its place.
  GameEventsManager::Instance()->PutUpdate(
      myEvent->id, isLast ? Json::Object({{"reset_progress", "1"}}) : Json::Object({{"completed_words", names}}));
}

std::string PuzzleCollectionHandler::CurrentPuzzleName() const { return Store::GetText(nameKey); }
Picture PuzzleCollectionHandler::CurrentPuzzle() const {
  std::string file = FileName(CurrentPuzzleName());
  // Until the download has come this is an empty picture.
  return ImageRequest::ImageInLocal(file) ? ImageRequest::LoadLocally(file) : Picture();
}

void PuzzleCollectionHandler::Download() {
  std::string name = CurrentPuzzleName(), url = Economy()["base_url"].AsText();
  if (downloading || name == academy || ImageRequest::ImageInLocal(FileName(name))) return;
  if (url.empty()) url = DLCManager::ContentHost() + "/puzzles/REPLACEME.png";
  // Only the first placeholder is replaced, and an address without one is used as it stands.
  if (size_t at = url.find("REPLACEME"); at != url.npos) url.replace(at, 9, name);
  const std::string& server = App::ApiRequester().ServerURL();
  // Other than https, only the game's own server is accepted. The slash after its address matters,
  // as a longer host name that merely begins the same would match without it.
  if (!url.starts_with("https://") && (server.empty() || !url.starts_with(server + "/")))
    return Log::Info("refused the picture " + url);
  // Set only after the check, so a refused address does not block later attempts.
  downloading = true;
  ImageRequest::Start(url, FileName(name), {this, &PuzzleCollectionHandler::OnDownloaded},
                      {this, &PuzzleCollectionHandler::OnDownloadFailed});
}

void PuzzleCollectionHandler::OnDownloaded(const std::string&, const Picture& picture) {
  if (!picture) return;
  downloading = false;
  WordGameEventsController::OnEventHandlerProgress();  // its window may be open
}

// A picture of which nothing has been seen yet may as well be another one.
void PuzzleCollectionHandler::OnDownloadFailed() {
  downloading = false;
  // The seventh failure since the last update from the server ends the attempts; a success in
  // between does not reset the count.
  if (++requestCount >= mostRequests) return;
  // Once a piece is collected the picture has to stay, as the uncovered squares belong to it, and
  // the same one is tried again.
  if (collectedPieces == 0) BeginPuzzle();
  Download();
}

std::string PuzzleCollectionHandler::GetGameButtonText() const {
  return FormatText("{0}/{1}", int(collectedPieces), pieces);
}
std::string PuzzleCollectionHandler::GetProgressText() const {
  return FormatText(Localization::Localize("puzzle_pieces", "{0} of {1} pieces"), int(collectedPieces), pieces);
}
float PuzzleCollectionHandler::GetProgress() const { return Share(collectedPieces, pieces); }

std::string PuzzleCollectionHandler::GetDescription() const {
  const auto info = Phrase{"puzzle_time_popup_info", "Complete the Puzzle by {0} at {1} to earn bonus Rewards!"};
  // A prize that is not a game is described by the day and hour at which the event ends, the other
  // kind by what the game can bring.
  if (!GetPrizes().front().IsGame()) {
    DateTime end = DateTimeCheat::Now() + TimeLeft();
    return FormatText(info.Localized(), DayName(end), end.ToText(Localization::Localize("hour_format", "h tt")));
  }
  return DescribeByPrize(info,
                         Phrase{"puzzle_event_bonus_wheel_desc",
                                "Complete the Puzzle for a chance to earn up to {0} Coins or {1} Golden Pears on the "
                                "Bonus Wheel!"},
                         Phrase{"puzzle_event_bonus_slots_desc",
                                "Complete the Puzzle for a chance to win up to 900 coins or golden pears on the "
                                "bonus spinner!"});
}

bool PuzzleCollectionHandler::IsRewardReadyToCollect() const { return collectedPieces >= pieces; }
std::vector<EventPrize> PuzzleCollectionHandler::GetPrizes() const {
  // Callers take the front of this list without a check, so it must hold a prize.
  return {EventPrize::ReadFirst(Economy()["reward_v2"], {EventPrize::Kind::Coins, 35})};
}
std::string PuzzleCollectionHandler::GetPrizeText() const {
  return Localization::Localize("puzzle_complete", "The picture is complete!");
}
std::string PuzzleCollectionHandler::GetPrizeSource() const {
  return GetPrizes().front().IsGame() ? "PuzzleCollection" : "Puzzle Collect Reward";
}
void PuzzleCollectionHandler::OnPrizeCollected() {
  // This comes first because it sets the count back to 0, without which the reward would still be
  // ready to collect.
  BeginPuzzle();
  Download();
  UpdateProgress();
  if (IsOver()) return;
  // The next picture hangs there, once the window with this one has gone. Before a game it went already.
  Action next{this, &WGEventHandler::ShowWindow};
  if (GetPrizes().front().IsGame())
    next();
  else
    OnMyPopupWasClosed_action = next;
}

std::string PuzzleCollectionHandler::CurrentPuzzleProgress() const {
  std::string squares = Store::GetText(squaresKey);
  // Pads what is stored to 16 signs, so a new picture, with nothing stored, reads as all covered.
  squares.resize(pieces, covered);
  return squares;
}

void PuzzleCollectionHandler::Uncover() {
  std::string squares = CurrentPuzzleProgress();
  std::vector<size_t> left;
  for (size_t i = 0; i < squares.size(); i++)
    if (squares[i] == covered) left.push_back(i);
  // Uncovers random squares until as many are open as pieces are collected: with 5 pieces and 4
  // open squares it opens one. When the numbers agree it changes nothing, so OnDataUpdated can
  // call it each time. The check for an empty list ends the loop if the count exceeds the picture.
  while (!left.empty() && static_cast<int>(squares.size() - left.size()) < collectedPieces) {
    // Copied out of the list, because erasing shifts the element that Any refers to.
    size_t place = Any(left);
    squares[place] = found;
    std::erase(left, place);
  }
  Store::SetText(squaresKey, squares);
}

void PuzzleCollectionHandler::SeeNewPuzzlePieces() {
  std::string squares = CurrentPuzzleProgress();
  // Both signs count as uncovered; the difference only tells which squares are new to the player.
  std::ranges::replace(squares, found, seen);
  Store::SetText(squaresKey, squares);
}

bool PuzzleCollectionHandler::IsNewPuzzlePieceReady() const {
  // With an interval of 2 and a piece in level 10, completing 10, 11 and 12 one by one makes it 3,
  // so level 13 has the next piece and two levels go without.
  return !IsRewardReadyToCollect() && (levelsLapsed < 0 || levelsLapsed > levelInterval);
}
bool PuzzleCollectionHandler::IsSolvingInProgress() const { return Store::GetText(levelKey) == LevelPlace(); }

void PuzzleCollectionHandler::SaveEventProgress() {
  Json intervals = Economy()["intervals"];
  // Capped first, because std::clamp below needs a lower bound that is not above its upper one. A
  // minimum of 5 with a maximum of 3 ends up as 5 for both.
  int least = std::min(Value(intervals, "min", 2, 0), longestInterval);
  int most = std::clamp(Value(intervals, "max", 2, 0), least, longestInterval);
  // From here on IsSolvingInProgress holds for this level, and the lapse of 0 keeps another piece
  // from being due.
  Store::SetText(levelKey, LevelPlace());
  levelsLapsed = 0;
  levelInterval = Random::Shared().Range(least, most + 1);
}

void PuzzleCollectionHandler::Collect() {
  // Counted before Uncover, which opens squares up to this number.
  collectedPieces = collectedPieces + 1;
  earnedPiece = true;
  Uncover();
  if (IsRewardReadyToCollect()) FinishPuzzle();
}
// The interval runs on from the level that had the piece, so a lost one is not made up for sooner.
void PuzzleCollectionHandler::Lose() { earnedPiece = false; }

// At the end of a level the window waits for that.
void PuzzleCollectionHandler::OnPuzzlePieceCollected() {
  UpdateProgress();
  WordRegion* board = WordRegion::Instance();
  // Without a ready board nothing is offered here, and OnLevelComplete does it instead.
  if (board && board->IsReady()) OfferPrize();
}

void PuzzleCollectionHandler::OnWordRegionLoaded() {
  auto* level = PuzzleCollectionUIController::Instance();
  if (level && InOwnLevel()) level->UpdatePuzzleCollectionUI(*this);
}

void PuzzleCollectionHandler::OnLevelComplete(int levels) {
  // Before the first piece this stays at -1, so that piece remains due however many levels pass.
  if (levelsLapsed >= 0) levelsLapsed = levelsLapsed + levels;
  OfferPrize();
}

bool PuzzleCollectionHandler::InOwnLevel() const {
  // Holds for a level that is due a piece and for one that has had its piece, also after it was
  // caught or lost.
  return SceneDictator::IsInGameScene() && !LevelScene::isDaily && !IsOver() &&
         (IsNewPuzzlePieceReady() || IsSolvingInProgress());
}

int PuzzleCollectionHandler::GetReservedLine() const {
  // A piece that is merely due has no row yet, so the answer is -1 until the controller has chosen
  // one.
  return InOwnLevel() && IsSolvingInProgress() ? PuzzleCollectionUIController::GetPuzzleWordIndex() : -1;
}

void PuzzleCollectionHandler::AppendLevelCompleteData(Json& properties) const {
  properties.Set("Puzzle Piece Earned", bool(earnedPiece));
  // Falls back to 0 after the last picture of the pool, when FinishPuzzle empties the list.
  properties.Set("Puzzles Completed", static_cast<int>(Store::GetTexts(completedKey).size()));
}

static const DebugPage puzzlePage("GameEvents", [](DebugEntries& entries) {
  entries.Group("PuzzleCollection Specific", 500).Press("Complete Puzzle", [] {
    auto* puzzle = WordGameEventsController::Find<PuzzleCollectionHandler>();
    if (!puzzle || !PuzzleCollectionUIController::Instance() || puzzle->IsRewardReadyToCollect()) return;
    // One short of the whole, so that Collect goes through the ordinary end of a picture. The
    // flight is left out and its arrival reported directly.
    collectedPieces = PuzzleCollectionHandler::pieces - 1;
    puzzle->Collect();
    puzzle->OnPuzzlePieceCollected();
  });
  entries.Watch(
      "Check Puzzle Pool",
      []() -> std::string {
        auto* puzzle = WordGameEventsController::Find<PuzzleCollectionHandler>();
        if (!puzzle) return "Puzzle Collection event is not present.";
        auto list = [](const std::vector<std::string>& names) { return Strings::Join(names, ", "); };
        return "<b>Current Puzzle</b>:\n<color=#ffe4e1>" + puzzle->CurrentPuzzleName() + "</color>\n\n" +
               "<b>Completed Puzzles</b>:<color=#dda3bc>" + list(Store::GetTexts(completedKey)) + "</color>\n\n" +
               "<b>All Puzzles</b>:<color=#AAFFBB>" + list(puzzle->Puzzles()) + "</color>";
      },
      "Puzzle Pool HUD");
});

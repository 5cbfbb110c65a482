/*
 * Carries a challenge through both players' games. A won quiz is posted to the server, whose id
 * goes into a link; on the friend's side the link's challenge waits, becomes the one being played,
 * hands out its questions and ends in a score and perhaps a debt of coins. Each visit to the lobby
 * sends unconfirmed scores again, asks how the player's own challenges went and shows one stored
 * result. Both sides finish in Conclude, which pays and reports. Scores, results and ids are kept
 * in Store, so that a lost reply or a repeated one changes nothing.
 */
#include "titles/askerlane/friends/ChallengeFriendController.h"

#include <algorithm>

#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "core/scenes/SceneDictator.h"
#include "core/titles/GameBehavior.h"
#include "economy/OwedCoins.h"
#include "engine/app/Application.h"
#include "engine/net/Http.h"
#include "engine/storage/Store.h"
#include "engine/values/Format.h"
#include "net/JsonApiRequester.h"
#include "phone/SharePlugin.h"
#include "player/Player.h"
#include "services/links/DeeplinkAction.h"
#include "services/links/DeeplinkDelegate.h"
#include "titles/askerlane/friends/ChallengeFriendResultPopup.h"
#include "titles/askerlane/quiz/QZAMainController.h"
#include "titles/askerlane/subjects/QZAUtils.h"
#include "tracking/TrackerManager.h"
#include "tracking/TrackingComponent.h"
#include "ui/windows/WGWindowManager.h"

namespace {
constexpr const char* resultsKey = "f_c_results";  // waiting to be shown, as the server has sent them
constexpr const char* shownKey = "f_c_shown";      // ids of those that the server still lists
constexpr const char* playedKey = "f_c_played";    // ids of the challenges that can pay no more

constexpr const char* untoldKey = "f_c_untold";  // scores that the server hasn't confirmed, by the challenge's id

constexpr OwedCoins prize{"Friend Challenge"};

// Faster is higher: 20 seconds give 5, 40 seconds 2.5. A lost quiz doesn't come through here,
// OnChallengeOver gives it 0.
float Score(TimeSpan time) { return static_cast<float>(100 / time.TotalSeconds()); }

bool Contains(const std::vector<std::string>& list, const std::string& id) { return std::ranges::count(list, id) > 0; }
void Note(const char* key, const std::string& id) {
  std::vector<std::string> ids = Store::GetTexts(key);
  ids.push_back(id);
  Store::SetTexts(key, ids);
}

// Missing or unreadable text counts as an empty list, so callers needn't tell the cases apart.
Json Results() {
  Json results;
  return Json::Parse(Store::GetText(resultsKey), results) && results.IsArray() ? results : Json::Array();
}
void Keep(const Json& results) {
  if (results.Count() > 0)
    Store::SetText(resultsKey, results.Write());
  else
    Store::Delete(resultsKey);
}

Json Untold() {
  Json scores;
  return Json::Parse(Store::GetText(untoldKey), scores) && scores.IsObject() ? scores : Json::Object();
}
void Confirm(const std::string& id) {
  // Read afresh for each reply: another reply may have removed a score since the requests went
  // out, or a new quiz added one.
  Json left = Untold();
  left.Remove(id);
  left.Count() == 0 ? Store::Delete(untoldKey) : Store::SetText(untoldKey, left.Write());
}

const FriendChallenged arrived([](const Json& challenge) {
  if (Application::IsQuitting()) return;  // nobody is there to read the questions any more
  if (App::Game() == WordGames::Askerlane) ChallengeFriendController::Instance()->Receive(challenge);
});
}  // namespace

void ChallengeFriendController::Created() {
  object->Survive();
  SceneDictator::Instance()->onSceneLoaded.Add({this, [this](SceneType scene) {
                                                  if (scene == SceneType::Lobby) OnLobby();
                                                }});
  // The controller may be created when the lobby is already there, and its loading is then no
  // longer announced.
  if (SceneDictator::GetActiveSceneType() == SceneType::Lobby) OnLobby();
}

// ---- The challenger's side

void ChallengeFriendController::OnQuizWon(const QZAQuizProgress& quiz) {
  // Cleared before any early return, so that CanShare never offers the previous quiz's link for
  // this one.
  sharableLink.clear();
  const GameEcon& econ = App::GetGameEcon();
  const int level = App::Player().level;
  // With an unlock level of 5 and a frequency of 3, levels 5, 8 and 11 offer a challenge; level 9
  // leaves a remainder of 1 and doesn't. A frequency of 0 counts as 1, as dividing by it would
  // fail.
  if (!GameEcon::IsEnabledAndLevelMet(level, econ.cafUnlockLevel) ||
      (level - econ.cafUnlockLevel) % std::max(1, econ.cafFrequencyShown) != 0)
    return;
  ChallengeFriendPacket challenge{.category = quiz.quizCategory,
                                  .subcategory = quiz.myData.subCategory,
                                  .timespan = quiz.TimeTaken(),
                                  .challengerSupportId = App::Player().support};
  // Only questions answered correctly are passed on, and their number becomes the length of the
  // friend's quiz.
  for (auto& question : quiz.previousQuestions)
    if (question.AnsweredCorrectly()) challenge.questionIDs.push_back(question.questionID);
  App::ApiRequester().DoPost(
      "/api/challenges",
      Json::Object(
          {{"level_data", challenge.Serialize()}, {"user_id", App::Player().id}, {"score", Score(challenge.timespan)}}),
      {this, [=, this](const Json& reply) { OnRegistered(challenge, reply); }});
}

// A slow answer may come when the next quiz is won already: the link needs the questions that go with its id.
void ChallengeFriendController::OnRegistered(const ChallengeFriendPacket& challenge, const Json& reply) {
  const std::string id = reply["unique_id"].ToText();
  // Without an id there is no link, and CanShare stays false.
  if (id.empty()) return;
  challengeToShare = challenge;
  // The two inner keys are those that Receive looks for at the other end.
  Json action = Json::Object(
      {{"challenge_friend", Json::Object({{"unique_id", id}, {"challenge", challengeToShare.Serialize()}})}});
  const ApplicationConfig& config = App::Configuration().appConfig;
  sharableLink = "https://" + config.deeplinkScheme + "-invite." + config.domainName +
                 "/?c=" + DeeplinkAction::Base64ForUrlEncode(action.Write());
}

void ChallengeFriendController::ShareChallenge() {
  SharePlugin::Share(
      FormatText("I beat this {0} askerlane quiz in {1} seconds. Can you beat my time?",
                 QZAUtils::GetCategoryName(challengeToShare.subcategory), challengeToShare.timespan.TotalSeconds()),
      sharableLink, "Can You Beat My Time?");
  TrackingComponent::SetCurrentIntent(TrackingComponent::AppPauseIntent::ChallengeFriend);
}

// ---- The friend's side

void ChallengeFriendController::Receive(const Json& challenge) {
  auto packet = ChallengeFriendPacket::Read(challenge["challenge"].AsText());
  const std::string id = challenge["unique_id"].ToText();
  if (!packet || id.empty())
    return Log::Info("ChallengeFriendController Failed to parse deeplink: " + challenge.Write());
  // A newer link replaces one that still waits, but the quiz being played goes on untouched until
  // NextQuiz.
  waiting = Received{id, std::move(*packet)};
  // The reply isn't used, since the link itself has brought the whole challenge.
  App::ApiRequester().DoGet("/api/challenges/" + UrlEscape(id), {});
  if (SceneDictator::GetActiveSceneType() == SceneType::Lobby) App::Title().LoadScene(SceneType::Game, true);
  // Who is still choosing a subject has nothing to lose.
  WGWindowManager* windows = WGWindowManager::Instance();
  if (!windows || !windows->ShowingWindow("QZACategorySelection")) return;
  windows->CloseCurrentWindow();
  QZAMainController::Instance()->Init();
}

std::optional<QZAQuizProgress> ChallengeFriendController::NextQuiz() {
  // Whoever left in the middle of one begins it again.
  const bool isOver = playing && Contains(Store::GetTexts(playedKey), playing->id);
  // Three cases meet here. A waiting challenge takes over, whatever was played; without one, a
  // finished challenge is dropped and an ordinary quiz follows; an unfinished one stays and starts
  // again at its first question.
  if (waiting || isOver) playing = std::exchange(waiting, {});
  if (!playing) return {};
  questionIndex = 0;
  QZAQuizProgress quiz(*QZADataParser::Instance()->LoadSubCategoryData(playing->packet.subcategory));
  quiz.quizLength = static_cast<int>(playing->packet.questionIDs.size());
  return quiz;
}

// InstanceExists comes first, so that asking doesn't need a controller: where there is none, no
// challenge is played.
bool ChallengeFriendController::IsPlaying() { return InstanceExists() && Instance()->playing; }

std::optional<QuestionData> ChallengeFriendController::NextQuestion() {
  // With three questions the index runs from 0 to 2, and the fourth call returns nothing.
  if (!playing || questionIndex >= playing->packet.questionIDs.size()) return {};
  // Read has already found every one of these ids in this subcategory, which the dereference
  // relies on.
  return *QZADataParser::Instance()->GetQuestionFromID(playing->packet.subcategory,
                                                       playing->packet.questionIDs[questionIndex++]);
}

bool ChallengeFriendController::Received::IsBeatenBy(const QZAQuizProgress& quiz) const {
  // An equal time doesn't win: against 30 seconds, 29.9 is enough and 30 isn't.
  return quiz.SuccessfullyCompletedQuiz() && quiz.TimeTaken() < packet.timespan;
}

void ChallengeFriendController::OnChallengeOver(const QZAQuizProgress& quiz) {
  if (!playing) return;
  Json untold = Untold();
  untold.Set(playing->id, quiz.SuccessfullyCompletedQuiz() ? Score(quiz.TimeTaken()) : 0.f);
  // Stored before it is sent, so a request that fails leaves the score for the next TellScores.
  Store::SetText(untoldKey, untold.Write());
  TellScores();
  // Each pays once, and the player's own never.
  if (Contains(Store::GetTexts(playedKey), playing->id)) return;
  // Noted after a defeat too, so a second try at the same challenge can't earn coins. NextQuiz
  // also takes this id as the sign that the challenge is over.
  Note(playedKey, playing->id);
  if (playing->IsBeatenBy(quiz) && playing->packet.challengerSupportId != App::Player().support)
    prize.Owe(App::GetGameEcon().cafRewardCoins);
}

// The challenger waits for them. The first one counts, so none does harm that arrives twice.
void ChallengeFriendController::TellScores() {
  const Json untold = Untold();
  for (auto& [id, score] : untold.Members())
    App::ApiRequester().DoPut(
        "/api/challenges/" + UrlEscape(id),
        Json::Object({{"unique_id", id}, {"user_id", App::Player().id}, {"score", score}}),
        {this, [id = id](const Json& reply) {
           // Any other failure keeps the score. A 404 has to clear it, or it would be sent again
           // at each visit to the lobby.
           if (reply["success"].AsBool() || reply["http_status"] == 404) Confirm(id);  // or it is no more
         }});
}

bool ChallengeFriendController::ShowResult(const QZAQuizProgress& quiz) {
  if (!playing) return false;
  // Emptied before the result is shown, so IsPlaying is false by the time the next quiz is set up.
  const Received challenge = *std::exchange(playing, {});
  // The comparison only chooses the words here. What is owed was settled in OnChallengeOver, so a
  // challenge won on a second try adds no coins.
  Conclude(challenge.IsBeatenBy(quiz), challenge.packet, challenge.packet.challengerSupportId, [] {
    // Looked up when the player is done with the result, as the quiz scene may be gone by then.
    if (auto* next = QZAMainController::Instance()) next->Init();
  });
  return true;
}

// ---- What has become of the player's challenges

void ChallengeFriendController::OnLobby() {
  // A waiting challenge goes first; scores and results are left for the next visit to the lobby.
  if (waiting) return App::Title().LoadScene(SceneType::Game, true);
  if (App::Player().id != Player::noServerId)  // whom the server doesn't know has challenged nobody
    App::ApiRequester().DoGet("/api/challenges", {this, &ChallengeFriendController::OnResults},
                              {.parameters = Json::Object({{"user_id", App::Player().id}})});
  TellScores();
  // Shows what an earlier reply has left in Store, without waiting for the request above;
  // OnResults calls it again for anything new.
  ShowNextResult();
}

void ChallengeFriendController::OnResults(const Json& reply) {
  const Json& told = reply["unrewarded_challenges"];
  if (!told.IsArray() || told.Count() == 0) return;
  Json results = Results();
  std::vector<std::string> listed, shown = Store::GetTexts(shownKey);
  for (const Json& result : told.Items()) {
    const std::string id = result["unique_id"].ToText();
    listed.push_back(id);
    auto isIt = [&](const Json& known) { return known["unique_id"].ToText() == id; };
    // With A stored, B shown and the server listing A, B and C, only C is added. A result without
    // an id is passed over, since it couldn't be recognised the next time.
    if (!id.empty() && !Contains(shown, id) && std::ranges::none_of(results.Items(), isIt)) results.Add(result);
  }
  // An id is needed only while the server may send its result again. Dropping the others keeps the
  // list from growing for ever.
  std::erase_if(shown, [&](auto& id) { return !Contains(listed, id); });
  Store::SetTexts(shownKey, shown);
  Keep(results);
  ShowNextResult();
}

void ChallengeFriendController::ShowNextResult() {
  // The reply may come when the player has left the lobby. The result then stays in Store.
  if (waiting || SceneDictator::GetActiveSceneType() != SceneType::Lobby) return;
  Json results = Results(), rest = Json::Array();
  if (results.Count() == 0) return;
  const Json result = results[0];
  for (size_t i = 1; i < results.Count(); i++) rest.Add(results[i]);
  // Taken off the list and noted as shown before it is read, so a result that makes no sense is
  // skipped once instead of blocking those behind it.
  Keep(rest);
  Note(shownKey, result["unique_id"].ToText());
  auto packet = ChallengeFriendPacket::Read(result["level_data"].AsText());
  if (!packet) return Log::Warning("a friend's result makes no sense: " + result.Write());
  // Compared as lower-case text, so "True" counts as well as "true".
  const bool won = Strings::Lower(result["is_winner"].ToText()) == "true";
  if (won) prize.Owe(App::GetGameEcon().cafRewardCoins);
  Conclude(won, *packet, result["challenged_support"].ToText(), {});
}

void ChallengeFriendController::Conclude(bool won, const ChallengeFriendPacket& challenge, const std::string& other,
                                         Action conclusion) {
  // Pays all that is owed, including a prize from a challenge whose result was never shown. It
  // comes before the window, so the coins don't depend on it opening.
  const Decimal paid = prize.Pay();
  if (auto* window = App::Title().ShowPaneMonolith<ChallengeFriendResultPopup>(false))
    window->Report(paid,
                   FormatText(won ? "You Won the {0} Challenge Against your Friend"
                                  : "You Lost the {0} Challenge Against your Friend",
                              QZAUtils::GetCategoryName(challenge.subcategory)),
                   std::move(conclusion));
  App::Tracker().Track("Challenge Friend End", Json::Object({{"Friend Challenge Won", won},
                                                             {"Award", App::GetGameEcon().cafRewardCoins},
                                                             {"Challenger ID", other}}));
}
REGISTER(ChallengeFriendController, Component);

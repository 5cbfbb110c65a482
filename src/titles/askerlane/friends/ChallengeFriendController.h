#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "titles/askerlane/friends/ChallengeFriendPacket.h"
#include "titles/askerlane/progress/QZAQuizProgress.h"

// "Can you beat my time?" Some won quizzes can be sent to a friend, who is asked the same questions; whoever answers
// faster gets coins. Stays for the whole run.
class ChallengeFriendController : public MonoSingletonSelfGenerating<ChallengeFriendController> {
 public:
  // The challenger's side.
  void OnQuizWon(const QZAQuizProgress& quiz);
  bool CanShare() const { return !sharableLink.empty(); }  // once the server knows the challenge
  const ChallengeFriendPacket& ChallengeToShare() const { return challengeToShare; }
  void ShareChallenge();

  // The friend's side. What a link has brought waits for the end of the present quiz.
  void Receive(const Json& challenge);
  std::optional<QZAQuizProgress> NextQuiz();
  static bool IsPlaying();
  std::optional<QuestionData> NextQuestion();
  void OnChallengeOver(const QZAQuizProgress& quiz);  // with its last answer; what it has won is kept from then on
  bool ShowResult(const QZAQuizProgress& quiz);       // and pays; false when this was no friend's quiz

 private:
  void Created() override;
  void TellScores();
  void OnLobby();
  void OnRegistered(const ChallengeFriendPacket& challenge, const Json& reply);
  void OnResults(const Json& reply);
  void ShowNextResult();
  static void Conclude(bool won, const ChallengeFriendPacket& challenge, const std::string& other, Action conclusion);

  ChallengeFriendPacket challengeToShare;
  std::string sharableLink;

  struct Received {
    std::string id;
    ChallengeFriendPacket packet;
    bool IsBeatenBy(const QZAQuizProgress& quiz) const;
  };
  std::optional<Received> waiting, playing;
  size_t questionIndex = 0;
};

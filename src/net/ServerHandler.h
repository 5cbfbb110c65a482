#pragma once

#include "engine/values/DateTime.h"
#include "net/Award.h"
#include "net/DefaultHandler.h"

// Keeps the player record in step with the game server, and with it the tuning values, the server's clock, and the
// awards and notices that the server sends. "OnServerResponded" and "OnServerFailed" tell how each exchange went.
class ServerHandler : public DefaultHandler<ServerHandler> {
 public:
  // Sends the record. While an answer is awaited, further calls come to nothing: the next one sends what is new.
  // An immediate one waits for no other and wants nothing back; a reset makes the server forget what it had.
  void RequestDataFlush(bool immediate = false, bool reset = false);
  void TellNews();  // the same, but while an answer is awaited once that has come: other devices wait for it
  void TellLast();  // the same at once: the game goes to the background and may never come back
  void Replace();   // the server's record by this device's, which has seen less: a developer has gone back to a level
  // For whoever replaces the record on both sides: an older exchange would bring back what is given up. True once
  // none is under way; then there is none until End.
  bool BeginExchange() { return !std::exchange(inRequest, true); }
  void EndExchange() { inRequest = false; }
  // Features add what they keep with the server.
  static inline CallbackList<Json&> injectAdditionalPlayerData;

  // Applies a reply. Forced, the server's record takes the place of the player's whatever it says.
  void UpdatedFromServer(const Json& response, bool forceUpdate);

  bool AllowServerConnection() const { return allowServerConnect; }  // once the server forbids it, until the next start

  bool HasFailed() const { return hasFailed; }  // the last exchange came to nothing

  static DateTime ServerTime();  // the device's until the server has told
  static int64_t UnixServerTime();

  // Takes over the progress that a support id and a link code stand for.
  void ImportProgress(const std::string& supportId, const std::string& linkCode);

  // Gifts are kept until the player collects them, notices until they have been shown. Both outlast the program.
  static const std::vector<Award>& Awards();
  void AddAward(Award award);
  void CashOutAward(const std::string& id);
  static std::string NewAwardId();
  const std::vector<MessageParams>& ParsedMessages() const { return messages; }
  void PopFirstMessage();

  // As if the server had sent them.
  void HackAnAward(const Award& award) { HackMultipleAwards({award}); }
  void HackMultipleAwards(const std::vector<Award>& awards);

 private:
  void AwakeLogic() override;
  void Send(bool immediate);
  void OnRequestResponse(const Json& reply);
  void Fail();
  void OnImportProgressResponse(const Json& reply);

  static std::string ReceivedAwards();  // the names of those that the server has named
  void ProcessAwards(const Json& user);
  void ProcessMessages(const Json& user);
  void LoadAwardsAndMessages();
  void SaveAwards() const;
  void SaveMessages() const;

  bool inRequest = false, hasNews = false;
  bool allowServerConnect = true;
  bool hasFailed = false;
  DateTime serverTime;
  double lastServerTimeUpdate = 0;  // in running time
  std::vector<Award> awards;
  std::vector<MessageParams> messages;
};

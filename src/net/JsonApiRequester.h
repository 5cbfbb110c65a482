#pragma once

#include "engine/net/HttpClient.h"
#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

enum class ServerType { GameServer, AdminServer };

// How a request differs from the usual one.
struct RequestOptions {
  Json parameters;       // an object that becomes the query of a GET or DELETE
  float timeout = 10;    // seconds
  bool destroy = false;  // another scene abandons it: then nobody is called
  ServerType server = ServerType::GameServer;
  // Requests with the same name here go one after the other: each waits until those before it have called back or were
  // abandoned.
  std::string queue;
};

// What a finished request was, for those who keep a record.
struct JsonRequestStats {
  std::string method;
  std::string url;
  double duration = 0;   // milliseconds
  int responseCode = 0;  // 0 when no answer arrived
  Json parameters;       // the body sent
};

// Talks JSON with the game server. Each request starts at once, unless it has to queue. Its callback gets the reply, an
// object, or null when the server sent something else; a failure comes as {"success": false, "errors":
// ["WebException"], "error_status": …, "http_status": …, "error_message": …}.
//
//   App::ApiRequester().DoPost("/api/word/profiles", {}, {this, &WGInviteManager::OnProfile}, {.destroy = true});
class JsonApiRequester : public Tracked {
 public:
  using OnComplete = Callback<const Json&>;

  // Addresses of scheme and host. With none for the game server the game is offline.
  explicit JsonApiRequester(std::string serverURL, std::string adminServerURL = {}, bool reportFailures = true);

  void DoGet(const std::string& path, OnComplete onComplete, RequestOptions options = {});
  void DoPost(const std::string& path, Json body, OnComplete onComplete = {}, RequestOptions options = {});
  void DoPut(const std::string& path, Json body, OnComplete onComplete = {}, RequestOptions options = {});
  void DoDelete(const std::string& path, OnComplete onComplete, RequestOptions options = {});

  // Tells in a later frame whether the network knows the server's name.
  void Reachable(Callback<bool> tell);

  const std::string& ServerURL() const { return serverURL; }

  std::string userAgent;                                               // empty: the client's own
  std::string xUserAgent;                                              // which game it is
  CallbackList<const JsonRequestStats&, const Json&> responseTracker;  // hears of each reply after its callback

 private:
  friend class JsonRequest;
  void DoRequest(std::string method, const std::string& path, Json body, OnComplete onComplete,
                 const RequestOptions& options);

  std::string serverURL, adminServerURL;
  bool reportFailures;  // in the log
  HttpClient client;    // keeps the server's cookies
};

#pragma once

#include "engine/objects/Ref.h"
#include "net/JsonApiRequester.h"
#include "net/NetworkThreadingHandler.h"

// One request to the game server.
class JsonRequest : public NetworkRequest {
 public:
  JsonRequest(JsonApiRequester& requester, std::string method, std::string url, Json body,
              JsonApiRequester::OnComplete onComplete, const RequestOptions& options);
  ~JsonRequest() override { HttpClient::Abandon(number); }

  void Execute() override;
  void FireCallback() override;

 private:
  void Finish(const HttpAnswer& answer);

  Ref<JsonApiRequester> requester;
  JsonApiRequester::OnComplete onComplete;
  HttpRequest http;
  JsonRequestStats stats;
  Json reply;
  int number = 0;
  std::chrono::steady_clock::time_point start;
};

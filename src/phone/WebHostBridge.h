#pragma once

#include "engine/objects/Callback.h"
#include "engine/values/Json.h"

// What a game in a browser asks of the web page around it. With a question goes a name, to which the page answers.
class WebHostBridge {
 public:
  using OnAnswer = Callback<const std::string&>;

  static void Send(const std::string& url, const std::string& requestType, const Json& data, OnAnswer onAnswer);
  static void Purchase(const std::string& packageTag, OnAnswer onResult);  // of several the last one is told
  static void FbRequest(const Json& data, OnAnswer onAnswer = {});
  static void FbFeed(const std::string& url, const std::string& to, OnAnswer onAnswer = {});
  static void FBShare(const std::string& url, OnAnswer onAnswer = {});
  static void InitEasyBuyBar(const Json& packageData, const std::string& objectName);  // the object hears of the bar
  static void OpenUrl(const std::string& url, const std::string& text, const std::string& title);
  static void HideLoadingScreen();
  static void CopyToClipboard(const std::string& text);

  // From the page.
  static void Receive(const std::string& name, const std::string& answer);
  static void Consume(const std::string& result);  // of a payment
};

#pragma once

#include <functional>
#include <string>

#include "engine/net/Transfers.h"

// Talks to servers in the background, several requests at once. It keeps the cookies that servers set for as long as it
// lives. For the main thread.
class HttpClient {
 public:
  using Handler = std::function<void(const HttpAnswer&)>;

  ~HttpClient();  // abandons its requests
  HttpClient() = default;
  HttpClient(const HttpClient&) = delete;
  HttpClient& operator=(const HttpClient&) = delete;

  // The handler is called exactly once, early in a later frame. Gives the request's number.
  int Send(HttpRequest request, Handler handler);
  static void Abandon(int number);  // its handler is never called

  static void Deliver();  // calls the handlers of what has been answered; every frame does it
  static void Wait();     // until the next Deliver has every answer: a script's clock runs faster than any server

  // Certificates are always checked: against the device's roots, or those in this file.
  static void SetRootCertificates(std::string file);

 private:
  Transfers::Cookies cookies = Transfers::Instance().NewCookies();
};

#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

using HttpFields = std::vector<std::pair<std::string, std::string>>;

// A text as a part of an address: everything but letters, digits and "-._~" becomes %XX.
std::string UrlEscape(const std::string& text);
std::string UrlUnescape(const std::string& text);

// A file as a form carries it.
struct HttpFile {
  std::string field, name, type, bytes;
};

// What is asked of a server. An http or https address; at most five redirects are followed,
// but none with a body: what it says of the player is for that server alone.
struct HttpRequest {
  std::string method = "GET";  // or POST, PUT, DELETE
  std::string url;
  HttpFields headers = {};
  std::string body = {};
  float timeout = 10;                 // seconds, from sending to the last byte
  size_t largest = 32 * 1024 * 1024;  // bytes; a longer answer fails
  std::string pinnedKey = {};         // the server's public key, in base64; without one any valid certificate will do
  bool onlyLookUp = false;            // finds out whether the server's name is known, and asks the server nothing
  // Gets the body of a good answer before anybody else, beside the main thread: for what would hold up a frame.
  std::function<void(const std::string& body)> digest = {};

  HttpRequest& Bytes(std::string bytes, std::string_view type);
  HttpRequest& Json(std::string text) { return Bytes(std::move(text), "application/json; charset=utf-8"); }
  HttpRequest& Form(const HttpFields& fields);
  HttpRequest& Form(const HttpFields& fields, const HttpFile& file);
};

// Every request gets one, unless it is abandoned.
struct HttpAnswer {
  enum class Error { None, Timeout, NameLookup, Connection, Certificate, TooLarge, Other };

  Error error = Error::None;  // why no whole answer arrived; an answer with an error status is one
  std::string message = {};   // the same in words, for the log
  int status = 0;             // 0 when the server said none
  std::string body = {};      // empty with an error: half an answer is none
  HttpFields headers = {};

  bool IsGood() const { return error == Error::None && status >= 200 && status < 300; }
  std::string Header(std::string_view name) const;  // in any letter case
};

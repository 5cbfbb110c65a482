/*
 * Builds the bodies of requests and looks up headers in answers, with libcurl doing the percent
 * escapes. Both forms end in Bytes, which sets the body and adds the matching Content-Type but
 * leaves the method to the caller.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <strings.h>

#include <memory>

#include "engine/values/Random.h"

std::string UrlEscape(const std::string& text) {
  std::unique_ptr<char, decltype(&curl_free)> escaped(
      curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
  return escaped.get();
}

std::string UrlUnescape(const std::string& text) {
  int size = 0;
  std::unique_ptr<char, decltype(&curl_free)> plain(
      curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &size), curl_free);
  // The size is passed along because unescaped text may contain zero bytes.
  return {plain.get(), static_cast<size_t>(size)};
}

HttpRequest& HttpRequest::Bytes(std::string bytes, std::string_view type) {
  body = std::move(bytes);
  headers.emplace_back("Content-Type", type);
  return *this;
}

HttpRequest& HttpRequest::Form(const HttpFields& fields) {
  std::string text;
  // The fields a = "1 2" and b = "x&y" become a=1%202&b=x%26y.
  for (auto& [name, value] : fields) text += (text.empty() ? "" : "&") + UrlEscape(name) + "=" + UrlEscape(value);
  return Bytes(std::move(text), "application/x-www-form-urlencoded");
}

HttpRequest& HttpRequest::Form(const HttpFields& fields, const HttpFile& file) {
  std::string boundary, text;
  // A boundary that occurs in the file would end its part early, so another is drawn until it does
  // not.
  do boundary = "form" + std::to_string(Random().Next());
  while (file.bytes.find(boundary) != std::string::npos);
  auto part = [&](const std::string& about, const std::string& value) {
    text += "--" + boundary + "\r\nContent-Disposition: form-data; name=" + about + "\r\n\r\n" + value + "\r\n";
  };
  for (auto& [name, value] : fields) part('"' + name + '"', value);
  part('"' + file.field + "\"; filename=\"" + file.name + "\"\r\nContent-Type: " + file.type, file.bytes);
  return Bytes(text + "--" + boundary + "--\r\n", "multipart/form-data; boundary=" + boundary);
}

std::string HttpAnswer::Header(std::string_view name) const {
  for (auto& [other, value] : headers) {
    // Sizes must match first, or a name would also match longer headers that begin with it. The
    // first match wins.
    if (other.size() == name.size() && strncasecmp(other.data(), name.data(), name.size()) == 0) return value;
  }
  return {};
}

#include "net/JsonApiRequester.h"

#include "engine/values/Strings.h"
#include "net/JsonRequest.h"

namespace {
// Keys and values are escaped one by one: an "&" in a value does not begin another parameter.
std::string Query(const Json& parameters) {
  std::string query;
  for (auto& [key, value] : parameters.Members())
    query += (query.empty() ? "?" : "&") + UrlEscape(key) + "=" + UrlEscape(value.ToText());
  return Strings::Replace(query, "%20", "+");
}
}  // namespace

JsonApiRequester::JsonApiRequester(std::string serverURL, std::string adminServerURL, bool reportFailures)
    : serverURL(std::move(serverURL)),
      adminServerURL(std::move(adminServerURL)),
      reportFailures(reportFailures && !this->serverURL.empty()) {}

void JsonApiRequester::DoGet(const std::string& path, OnComplete onComplete, RequestOptions options) {
  DoRequest("GET", path + Query(options.parameters), nullptr, std::move(onComplete), options);
}

void JsonApiRequester::DoPost(const std::string& path, Json body, OnComplete onComplete, RequestOptions options) {
  DoRequest("POST", path, std::move(body), std::move(onComplete), options);
}

void JsonApiRequester::DoPut(const std::string& path, Json body, OnComplete onComplete, RequestOptions options) {
  DoRequest("PUT", path, std::move(body), std::move(onComplete), options);
}

void JsonApiRequester::DoDelete(const std::string& path, OnComplete onComplete, RequestOptions options) {
  DoRequest("DELETE", path + Query(options.parameters), nullptr, std::move(onComplete), options);
}

void JsonApiRequester::DoRequest(std::string method, const std::string& path, Json body, OnComplete onComplete,
                                 const RequestOptions& options) {
  const std::string& base = options.server == ServerType::AdminServer ? adminServerURL : serverURL;
  if (base.empty() && options.server == ServerType::AdminServer)
    return Log::Warning("Trying to make an admin API call but admin URL is null");
  NetworkThreadingHandler::Drive(path, std::make_unique<JsonRequest>(*this, std::move(method), base + path,
                                                                     std::move(body), std::move(onComplete), options));
}

void JsonApiRequester::Reachable(Callback<bool> tell) {
  client.Send({.url = serverURL, .timeout = 10, .onlyLookUp = true},
              [tell](const HttpAnswer& answer) { tell(answer.error == HttpAnswer::Error::None); });
}

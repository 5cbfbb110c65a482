/*
 * Sends requests to the game server and sorts each answer into success or failure. A word lookup
 * goes through DoRequest, which hands the requester a reply that leads to OnReply.
 */
#include "net/WGServerController.h"

#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "net/JsonApiRequester.h"

void WGServerController::GetWordDefinition(const std::string& word, Reply callback, Reply onFailure) {
  DoRequest("GET", "/api/word/definitions/" + UrlEscape(word), {}, std::move(callback), true, std::move(onFailure));
}

void WGServerController::DoRequest(const std::string& method, const std::string& path, const Json& parameters,
                                   Reply onComplete, bool doPostUpdate, Reply onFailure) {
  // The callbacks are copied into the reply, since the arguments of this call are gone when the
  // answer comes. A method other than the four below sends nothing and calls nobody.
  Reply reply(this, [=, this](const Json& reply) { OnReply(reply, onComplete, doPostUpdate, onFailure); });
  JsonApiRequester& requester = App::ApiRequester();
  if (method == "GET") requester.DoGet(path, reply, {.parameters = parameters, .destroy = true});
  if (method == "POST") requester.DoPost(path, parameters, reply, {.destroy = true});
  if (method == "PUT") requester.DoPut(path, parameters, reply, {.destroy = true});
  if (method == "DELETE") requester.DoDelete(path, reply, {.parameters = parameters, .destroy = true});
}

void WGServerController::OnReply(const Json& reply, const Reply& onComplete, bool doPostUpdate,
                                 const Reply& onFailure) {
  // An answer without "success" counts as a good one.
  if (reply.IsNull() || !reply["success"].AsBool(true)) return onFailure(reply);
  dataFilter(reply);
  // A flush ends here: the filter has heard it, but neither callback runs.
  if (reply["data_flush"].AsBool()) return;
  onComplete(reply);
  if (doPostUpdate) NotificationCenter::PostNotification(this, "OnWGServerUpateNotification");
}

REGISTER(WGServerController, Component);

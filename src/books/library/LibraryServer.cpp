/*
 * Works through a stored queue of reports, one request at a time, and fetches the server's library
 * when the queue is empty. GoOn decides what comes next: it posts the front report, OnBookAdded
 * removes it once counted, and Pause leads back to GoOn. A fetched library passes through
 * OnLibrary to TheLibraryLogic. The player's choice of a target goes out at once, beside the
 * queue.
 */
#include "books/library/LibraryServer.h"

#include <random>

#include "books/library/TheLibraryLogic.h"
#include "core/NotificationCenter.h"
#include "core/app/App.h"
#include "engine/storage/Store.h"
#include "net/JsonApiRequester.h"
#include "net/NetworkConnectivityPinger.h"
#include "player/Player.h"

namespace {
constexpr const char* queueKey = "lib_svr_q";

std::vector<Json> Queue() {
  Json queue;
  Json::Parse(Store::GetText(queueKey), queue);
  return queue.Items();
}
void Keep(const std::vector<Json>& queue) { Store::SetText(queueKey, Json::Array(queue).Write()); }

// By it the server counts a report once, however often it arrives.
std::string NewId() {
  std::random_device chance;
  return std::to_string(chance()) + "-" + std::to_string(chance());
}

std::string Path(const char* what = "") { return "/api/word/libraries/" + UrlEscape(App::Player().id) + what; }
}  // namespace

void LibraryServer::InitMonoSingleton() {
  NotificationCenter::AddObserver(this, "OnServerResponded");
  NotificationCenter::AddObserver(this, "OnServerImportResponded");
}

void LibraryServer::PostAddedBookToServer(const std::vector<std::string>& skus, bool purchased, std::string name) {
  if (name.empty()) name = NewId();
  std::vector<Json> queue = Queue();
  queue.push_back(
      Json::Object({{"Skus", Json::Array({skus.begin(), skus.end()})}, {"Purchased", purchased}, {"Id", name}}));
  // Stored before anything is sent, so the report outlives a lost connection or the end of the
  // game. Without an instance it simply waits for a later GoOn.
  Keep(queue);
  if (Instance()) Instance()->GoOn();
}

void LibraryServer::PostCurrentUnlockTarget(const std::string& sku) {
  LibraryServer* server = Instance();
  // A choice that can't be sent now is not queued. TheLibraryLogic still has it marked as news,
  // which keeps the server's older target from replacing it.
  if (!server || !server->hasSession) return;
  App::ApiRequester().DoPost(Path("/current"), Json::Object({{"sku", sku}}),
                             {server, [=](const Json& reply) {
                                if (!reply["success"].AsBool()) return;
                                // Comes before OnLibrary, because a target in the reply is taken
                                // only when the local one is no longer news.
                                TheLibraryLogic::TargetIsKnownToServer();
                                server->OnLibrary(reply);
                              }});
}

// Before it has answered for the first time there is no session, and a new player has no id.
void LibraryServer::OnServerResponded() {
  hasSession = true;
  GoOn();
}

// Whatever waits belongs to the progress that was given up, and the new one has its own library.
void LibraryServer::OnServerImportResponded(const Notification& notification) {
  if (notification.Get<Json>("response").IsNull()) return;
  Keep({});
  TheLibraryLogic::Forget();
  // No count of finished books is -1, so GoOn fetches the new library even for a player who has
  // finished none.
  fetchedAt = -1;
  GoOn();
}

void LibraryServer::GoOn() {
  if (!hasSession || isAsking) return;
  std::vector<Json> queue = Queue();
  // There is work when a report waits or a book of levels was finished since the last fetch:
  // fetched at 3 and now at 4, it asks again. The flag is set before the request goes out and so
  // holds off further calls.
  isAsking = !queue.empty() || fetchedAt != TheLibraryLogic::LifetimeBooksEarned();
  if (!isAsking) return;
  if (queue.empty())
    return App::ApiRequester().DoGet(Path(), {this, [this](const Json& reply) {
                                                // Cleared first, because OnLibrary may call GoOn,
                                                // which does nothing while this is set.
                                                isAsking = false;
                                                OnLibrary(reply);
                                              }});

  const Json &report = queue.front(), &skus = report["Skus"];
  Json body =
      Json::Object({{"source", report["Purchased"].AsBool() ? "purchased" : "completed"}, {"id", report["Id"]}});
  if (skus.Count() == 1)
    body.Set("sku", skus[0]);
  else
    body.Set("skus", skus);
  // The id is copied into the callback, since report refers into the local queue, which is gone
  // when the answer comes.
  App::ApiRequester().DoPost(Path("/skus"), body,
                             {this, [this, id = report["Id"].AsText()](const Json& reply) { OnBookAdded(id, reply); }});
}

void LibraryServer::OnBookAdded(const std::string& report, const Json& reply) {
  bool counted = reply["success"].AsBool();
  if (counted) {
    // The queue is read anew and searched by id, because reports may have been added, or all of
    // them dropped by an import, while this one was under way.
    std::vector<Json> queue = Queue();
    std::erase_if(queue, [&](const Json& waiting) { return waiting["Id"] == report; });
    Keep(queue);
  }
  // The first refusal lifts 0 to 5 seconds, later ones double it to 10, 20 and so on up to 600.
  // One success sets it back to 0.
  pause = counted ? 0 : std::clamp(pause * 2, 5.f, 600.f);
  Pause();
}

// isAsking stays set through the wait and the check of the connection, so a new report can't cut
// the pause short. It is cleared even when the server can't be reached; then the next event that
// calls GoOn tries again.
Routine LibraryServer::Pause() {
  if (pause > 0) co_await Seconds{pause};
  App::ApiRequester().Reachable({this, [this](bool reachable) {
                                   isAsking = false;
                                   if (reachable && NetworkConnectivityPinger::Connected()) GoOn();
                                 }});
}

void LibraryServer::OnLibrary(const Json& reply) {
  if (!reply["success"].AsBool() || !reply["library"].IsObject()) return;
  // A report that was queued while the request ran is missing from this reply. Taking it could
  // remove the new book, so the reply is dropped and the report goes first.
  if (!Queue().empty()) return GoOn();
  fetchedAt = TheLibraryLogic::LifetimeBooksEarned();
  TheLibraryLogic::TakeFromServer(reply["library"]);
}

void LibraryServer::Describe(Members<LibraryServer>& m) {
  m.handler("OnServerResponded", &LibraryServer::OnServerResponded)
      .handler("OnServerImportResponded", &LibraryServer::OnServerImportResponded);
}
REGISTER(LibraryServer, Component);

#pragma once

#include "core/singletons/MonoSingleton.h"
#include "engine/values/Json.h"

struct Notification;

// Keeps the game server's copy of the player's library in step. Each new book is reported; reports wait in the store
// until the server has counted them, and go one after the other. Its copy is asked for once a run, and with each book
// of levels that was finished since, on whichever device; when nothing waits any more: until then it lacks what this
// device has won.
class LibraryServer : public MonoSingleton<LibraryServer> {
 public:
  // In one report; `purchased` or else granted for finished books of levels. Of several with the same name, from
  // whichever device, the server counts the first.
  static void PostAddedBookToServer(const std::vector<std::string>& skus, bool purchased, std::string name = {});
  static void PostCurrentUnlockTarget(const std::string& sku);  // the player's choice

  static void Describe(Members<LibraryServer>& m);

 private:
  void InitMonoSingleton() override;
  void OnServerResponded();
  void OnServerImportResponded(const Notification& notification);
  void GoOn();
  void OnBookAdded(const std::string& report, const Json& reply);
  Routine Pause();
  void OnLibrary(const Json& reply);

  bool hasSession = false;
  bool isAsking = false;  // one request at a time, so that no answer is older than another
  int fetchedAt = -1;     // so many finished books of levels
  float pause = 0;        // seconds before the next try, while the server refuses
};

#include "player/PrefsSerializationManager.h"

#include "engine/storage/Store.h"

bool PrefsSerializationManager::SavePrefs() {
  if (Instance()) return false;  // every frame ends with a flush
  Store::Flush();
  return true;
}

REGISTER(PrefsSerializationManager, Component);

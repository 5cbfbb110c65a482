#pragma once

#include "engine/objects/Callback.h"
#include "engine/storage/Stored.h"

// So many videos bring a cent of scratch cash. They are forgotten only once the service has granted it.
namespace VideoReward {
inline constexpr Stored<int, EncryptedStore> watched{"VideosWatched"};
int Needed();
bool IsDue();

void Claim(Callback<bool> granted);  // announces it too
void ClaimIfDue();                   // what an earlier run has left
}  // namespace VideoReward

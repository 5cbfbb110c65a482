/*
 * Shows a count by giving the first children the filled picture and the rest the empty.
 */
#include "daily/challenge/DailyChallengeStarGroup.h"

#include "engine/objects/SceneObject.h"

void DailyChallengeStarGroup::Setup(int stars) {
  for (SceneObject* star : object->Children()) star->Get<Image>()->picture = stars-- > 0 ? starFill : starEmpty;
}
REGISTER(DailyChallengeStarGroup, Component);

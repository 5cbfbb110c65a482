#pragma once

#include "tracking/TrackingComponent.h"

// Session tracking as the word titles do it.
class WordTrackingComponent : public TrackingComponent {
 public:
  using TrackingComponent::TrackingComponent;
};

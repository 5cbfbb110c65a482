#pragma once

#include "engine/interface/Text.h"

// Shows the player's lives and when the next one comes, and lets it come: {"include": "ui/lives/Counter"}.
class LivesDisplayUI : public Component {
 public:
  Ref<Text> livesCounter, livesCooldownTimer;

  static void Describe(Members<LivesDisplayUI>& m);

 protected:
  void Enabled() override { Run(); }

 private:
  Routine Run();
};

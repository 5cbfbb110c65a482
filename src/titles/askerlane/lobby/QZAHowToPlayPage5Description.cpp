#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"
#include "engine/values/Format.h"
#include "titles/askerlane/QZAEcon.h"

// The page about extra lives knows how often there is a free one.
class QZAHowToPlayPage5Description : public Component {
  void Enabled() override {
    object->Get<Text>()->text =
        FormatText("Use an Extra Life if you get a question wrong. Get a free Extra Life every {0} minutes.",
                   App::GetGameSpecificEcon<QZAEcon>().extraLifeCoolDown);
  }
};
REGISTER(QZAHowToPlayPage5Description, Component);

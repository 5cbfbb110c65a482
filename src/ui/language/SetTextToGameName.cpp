#include "core/app/App.h"
#include "core/app/AppConfigs.h"
#include "engine/interface/Text.h"
#include "engine/objects/SceneObject.h"

// A text that says what the game is called.
class SetTextToGameName : public Component {
  void Start() override {
    if (Text* text = object->Get<Text>()) text->text = App::Configuration().appConfig.gameName;
  }
};
REGISTER(SetTextToGameName, Component);

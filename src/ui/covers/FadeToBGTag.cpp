#include "engine/interface/Image.h"
#include "engine/objects/SceneObject.h"

// Gives the image beside it the background of every scene that is loaded.
class FadeToBGTag : public Component {
  void Created() override { Scenes::loaded.Add(this, &FadeToBGTag::TakeBackground); }

  void TakeBackground() {
    SceneObject* background = Objects::WithTag("background_image");
    Image *source = background ? background->Get<Image>() : nullptr, *own = object->Get<Image>();
    if (source && own) own->picture = source->picture;
  }
};
REGISTER(FadeToBGTag, Component);

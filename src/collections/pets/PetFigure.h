#pragma once

#include "collections/pets/QLRPet.h"
#include "engine/motion/Skeleton.h"

// A pet as it is now. A fed one breathes and plays, a hungry one sits and looks at you, and one that is still to come
// is a shape in the dark with a light in its eyes.
class PetFigure : public Component {
 public:
  void Show(const QLRPet& pet, bool joyful = false);  // joyful: with a hop first
  void Rest(bool resting);                            // behind a window it costs nothing

 private:
  void Enabled() override { Live(false); }
  Skeleton& Figure() { return *object->Get<Skeleton>(); }
  void Live(bool joyful);

  const QLRPet* pet = nullptr;
  bool resting = false;
};

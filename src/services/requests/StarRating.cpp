#include "services/requests/StarRating.h"

#include "engine/motion/Moves.h"

void StarRating::Created() {
  for (size_t i = 0; i < stars.size(); i++)
    stars[i]->clicked.Add({this, [=, this] { SetRating(static_cast<int>(i) + 1); }});
  SetRating(rating);
}

void StarRating::OnDrag(const PointerEvent& event) {
  int touched = 0;
  for (auto& star : stars) touched += star->transform().ToLocal(event.world).x > star->transform().Rectangle().x;
  if (touched > 0) SetRating(touched);
}

void StarRating::SetRating(int value) {
  if (value == rating && rating > 0) return;
  rating = value;
  for (size_t i = 0; i < lights.size(); i++) {
    bool isLit = static_cast<int>(i) < rating;
    if (isLit && !lights[i]->IsActive()) {
      lights[i]->transform.SetLocalScale(0.6f);
      ScaleTo(lights[i], 1, 0.22f).Ease(Ease::BackOut);
    }
    lights[i]->SetActive(isLit);
  }
  changed.Run();
}

void StarRating::Describe(Members<StarRating>& m) {
  m.field("stars", &StarRating::stars).field("lights", &StarRating::lights).field("rating", &StarRating::rating);
}
REGISTER(StarRating, Component);

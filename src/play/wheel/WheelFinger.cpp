#include "play/wheel/WheelFinger.h"

#include <algorithm>
#include <stdexcept>

#include "engine/input/Hands.h"
#include "engine/interface/Camera.h"
#include "play/wheel/LineDrawer.h"
#include "play/wheel/Pan.h"

bool WheelFinger::Swipe(const std::string& word) {
  Pan* pan = Pan::Instance();
  LineDrawer* line = LineDrawer::Instance();
  Camera* camera = Camera::Main();
  if (!pan || !line || !camera || pan->NumberOfLetters() == 0) return false;
  std::vector<int> slots = pan->Spell(word);
  if (slots.empty()) throw std::invalid_argument("the wheel does not spell " + word);
  if (!std::ranges::all_of(slots, [&](int slot) { return line->MayUse(slot); })) return false;

  std::vector<Vec2> points;
  for (int slot : slots) points.push_back(camera->WorldToScreen(pan->SlotPosition(slot)).xy());
  SceneObject* taker = Pointer::TakerAt(points.front());
  if (!taker || !taker->IsBelow(pan->object)) return false;
  Hands::Drag(points, 1);  // from letter to letter at once: on the way there lie others
  return true;
}

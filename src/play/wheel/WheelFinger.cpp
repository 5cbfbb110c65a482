#include "play/wheel/WheelFinger.h"

#include <algorithm>
#include <stdexcept>

#include "engine/input/Hands.h"
#include "engine/interface/Camera.h"
#include "engine/values/Strings.h"
#include "play/wheel/LineDrawer.h"
#include "play/wheel/Pan.h"

namespace {
std::vector<int> SlotsOf(const Pan& pan, const std::string& word) {
  std::vector<int> slots;
  for (const std::string& letter : Strings::Characters(Strings::Upper(word))) {
    int slot = 0;
    while (slot < pan.NumberOfLetters() &&
           (Strings::Upper(pan.GetLetter(slot)) != letter || std::ranges::count(slots, slot)))
      slot++;
    if (slot == pan.NumberOfLetters()) throw std::invalid_argument("the wheel does not spell " + word);
    slots.push_back(slot);
  }
  return slots;
}
}  // namespace

bool WheelFinger::Swipe(const std::string& word) {
  Pan* pan = Pan::Instance();
  LineDrawer* line = LineDrawer::Instance();
  Camera* camera = Camera::Main();
  if (!pan || !line || !camera || pan->NumberOfLetters() == 0 || line->allowedPositions.empty()) return false;
  std::vector<Vec2> points;
  for (int slot : SlotsOf(*pan, word)) points.push_back(camera->WorldToScreen(pan->SlotPosition(slot)).xy());
  if (points.empty()) return false;
  SceneObject* taker = Pointer::TakerAt(points.front());
  if (!taker || !taker->IsBelow(pan->object)) return false;
  Hands::Drag(points, 1);  // from letter to letter at once: on the way there lie others
  return true;
}

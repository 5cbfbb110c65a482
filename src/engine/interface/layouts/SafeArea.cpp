/*
 * Insets each enabled area from its parent's edges, once when it is enabled and again in every
 * layout step, so that a change of device borders or screen size is picked up without a notice.
 */
#include "engine/interface/layouts/SafeArea.h"

#include "engine/app/Frame.h"
#include "engine/interface/Canvas.h"
#include "engine/objects/SceneObject.h"

namespace {
std::vector<SafeArea*> areas;
Borders device;
}  // namespace

void SafeArea::SetDevice(Borders borders) { device = borders; }

void SafeArea::Enabled() {
  areas.push_back(this);
  Fit();
}
void SafeArea::Disabled() { std::erase(areas, this); }

void SafeArea::Fit() {
  Canvas* canvas = Canvas::Above(object);
  if (!canvas) return;
  float unit = canvas->Root()->transform().Size().x / Camera::ScreenSize().x;  // design units to a pixel
  // Sides take the device's border as it is, top and bottom the larger of the two: 90 pixels at
  // 0.5 units are 45, so a top of 60 stays.
  transform().SetInsets({device.left * unit, std::max(bottom, device.bottom * unit)},
                        {device.right * unit, std::max(top, device.top * unit)});
}

struct SafeAreaStep {
  static void Run() {
    for (SafeArea* area : areas) area->Fit();
  }
};
static const Frame::Hook fitting(Frame::Step::Layout, SafeAreaStep::Run, -5);

void SafeArea::Describe(Members<SafeArea>& m) { m.field("top", &SafeArea::top).field("bottom", &SafeArea::bottom); }
REGISTER(SafeArea, Component);

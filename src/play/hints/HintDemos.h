#pragma once

// The lessons about hints. While one is open, its hint costs nothing.
class WGHintButtonDemoPopup {
 public:
  static bool IsShowing() { return false; }
};
class WGHintPickerDemoPopup {
 public:
  static bool IsShowing() { return false; }
};

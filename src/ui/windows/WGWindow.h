#pragma once

#include "ui/windows/MRFWindow.h"

// The base of the lobby's and the levels' windows.
class WGWindow : public MRFWindow {
 public:
  // Another window takes this one's place. When that closes this one comes back, and leads on to where it would have
  // led before.
  void GiveWayTo(Component* next);
  void OpenInPlace(const std::string& windowClass);

  // Whether there is something to read or to tap. What comes before may pass quickly for whoever can't wait.
  virtual bool AsksPlayer() const { return true; }

  static void Describe(Members<WGWindow>& m) { m.handler("OpenInPlace", &WGWindow::OpenInPlace); }
};

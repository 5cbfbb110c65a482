#pragma once

#include <string_view>

class Component;

// What the managers of all window families can do. Each shows the windows of its own family one after the other.
class WindowManager {
 public:
  virtual ~WindowManager() = default;

  // Queues the window of that class, at the end or right behind the one that is shown.
  virtual Component* ShowPaneMonolith(std::string_view windowClass, bool showNext) = 0;
  virtual bool HasQueuedWindows() const = 0;  // the shown one counts
  virtual bool CanShowWindows() const { return true; }

  // The living manager of that class, or none.
  static WindowManager* Find(std::string_view managerClass);
};

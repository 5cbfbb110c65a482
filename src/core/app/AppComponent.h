#pragma once

#include <string>

// One of the title's services that live as long as the program: purchases, ads, links and the like. The application
// object makes them in a fixed order and tells them what happens.
class AppComponent {
 public:
  AppComponent(std::string gameName, std::string gameObjectName)
      : gameName(std::move(gameName)), gameObjectName(std::move(gameObjectName)) {}
  virtual ~AppComponent() = default;

  // Decides which of the next two is called at the start.
  virtual bool RunInMainThread() const { return false; }
  virtual void InitializeOnMainThread() {}
  virtual void OnStartApp() {}  // on a thread of its own, for which the start waits

  virtual void OnInitialServerUpdate() {}  // after the server's first answer
  virtual void OnServerUpdate() {}         // after each later one
  virtual void OnApplicationPause(bool /*pauseStatus*/) {}

  std::string gameName;
  std::string gameObjectName;  // the scene object that the platform calls back
  std::string componentName = "AppComponent";
};

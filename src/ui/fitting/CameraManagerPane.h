#pragma once

#include <vector>

#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "engine/interface/Canvas.h"

// Lets full-screen features that are loaded on top of a scene switch that scene's canvases off, and back on when they
// leave.
class CameraOperatorPane : public Component {
 public:
  bool IsCameraActive() const;
  void SetCameraState(bool active);

 private:
  void Start() override;
  void Destroyed() override;
  Canvas* MyCanvas() const;
};

class CameraManagerPane : public MonoSingletonSelfGenerating<CameraManagerPane> {
 public:
  void AddCamera(CameraOperatorPane* canvas);
  void RemoveCamera(CameraOperatorPane* canvas);

  // Snapshots nest. Canvases that come after one are never touched by it.
  void TakeCameraStateSnapshot();
  void DisableSnapshottedCameras();  // those of the latest one
  void RestoreCameraStateSnapshot();

 private:
  void Created() override { object->Survive(); }

  struct State {
    Ref<CameraOperatorPane> canvas;
    bool active;
  };
  std::vector<Ref<CameraOperatorPane>> canvases;
  std::vector<std::vector<State>> snapshots;
};

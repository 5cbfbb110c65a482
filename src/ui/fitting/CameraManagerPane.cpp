/*
 * Each CameraOperatorPane signs up with the manager in Start and leaves it when destroyed. The
 * manager keeps a stack of snapshots that record which canvases were on. The calls belong in the
 * order take, disable, restore, since disabling and restoring both work on the latest snapshot.
 */
#include "ui/fitting/CameraManagerPane.h"

Canvas* CameraOperatorPane::MyCanvas() const { return object->Get<Canvas>(); }
bool CameraOperatorPane::IsCameraActive() const { return MyCanvas() && MyCanvas()->IsEnabled(); }
void CameraOperatorPane::SetCameraState(bool active) {
  if (Canvas* canvas = MyCanvas()) canvas->SetEnabled(active);
}

void CameraOperatorPane::Start() {
  if (auto* manager = CameraManagerPane::Instance()) manager->AddCamera(this);
}
void CameraOperatorPane::Destroyed() {
  if (CameraManagerPane::InstanceExists()) CameraManagerPane::Instance()->RemoveCamera(this);
}

void CameraManagerPane::AddCamera(CameraOperatorPane* canvas) {
  // A second sign-up is ignored, so a snapshot holds each canvas once.
  if (canvas && std::find(canvases.begin(), canvases.end(), canvas) == canvases.end()) canvases.push_back(canvas);
}
void CameraManagerPane::RemoveCamera(CameraOperatorPane* canvas) { std::erase(canvases, canvas); }

void CameraManagerPane::TakeCameraStateSnapshot() {
  auto& snapshot = snapshots.emplace_back();
  for (auto& canvas : canvases)
    if (canvas) snapshot.push_back({canvas, canvas->IsCameraActive()});
}

// The snapshot stays on the stack, as restoring still needs it.
void CameraManagerPane::DisableSnapshottedCameras() {
  if (snapshots.empty()) return;
  for (State& state : snapshots.back())
    if (state.canvas) state.canvas->SetCameraState(false);
}

void CameraManagerPane::RestoreCameraStateSnapshot() {
  if (snapshots.empty()) return;
  // A canvas that was already off when recorded stays off.
  for (State& state : snapshots.back())
    if (state.canvas) state.canvas->SetCameraState(state.active);
  snapshots.pop_back();
}

REGISTER(CameraOperatorPane, Component);
REGISTER(CameraManagerPane, Component);

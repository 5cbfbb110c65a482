/*
 * Keeps the pause, focus and quit state for the whole program and tells listeners of pause and
 * focus only when the value really changes.
 */
#include "engine/app/Application.h"

CallbackList<bool> Application::paused;
CallbackList<bool> Application::focused;
CallbackList<> Application::quitting;

namespace {
bool isPaused = false, isFocused = true, isQuitting = false;
int exitCode = 0;
}  // namespace

bool Application::IsPaused() { return isPaused; }
bool Application::IsQuitting() { return isQuitting; }
int Application::ExitCode() { return exitCode; }

void Application::Quit(int code) {
  // GameLoop::Close quits once more with code 0; this keeps the code that was given first.
  if (isQuitting) return;
  exitCode = code;
  quitting.Run();
  isQuitting = true;
}

void Application::SetPaused(bool value) {
  if (std::exchange(isPaused, value) != value) paused.Run(value);
}

void Application::SetFocused(bool value) {
  if (std::exchange(isFocused, value) != value) focused.Run(value);
}

/*
 * Passes messages on to the engine's log while Enabled is set and drops them otherwise.
 */
#include "debug/Logger.h"

#include "engine/log/Log.h"

void Logger::Log(std::string_view message) {
  // The leading colons are needed because inside Logger the name Log means this method.
  if (Enabled) ::Log::Info(message);
}

void Logger::Warn(std::string_view message) {
  if (Enabled) ::Log::Warning(message);
}

void Logger::Exception(const std::exception& exception) {
  if (Enabled) ::Log::Error(exception.what());
}

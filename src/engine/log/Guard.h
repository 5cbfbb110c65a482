#pragma once

#include <exception>
#include <string>

#include "engine/log/Log.h"

// Runs one step, handler or callback: an exception that leaves it is logged and ends only that call.
template <class F>
void Guard(F&& call) {
  try {
    call();
  } catch (const std::exception& error) {
    Log::Error(std::string("exception: ") + error.what());
  } catch (...) {
    Log::Error("exception of an unknown kind");
  }
}

/*
 * Holds the switches for logging. The three writing methods look only at Enabled, so code that
 * writes for one feature must check that feature's flag itself.
 */
#pragma once

#include <exception>
#include <string_view>

// Which features write log lines in detail.
class Logger {
 public:
  static inline bool Enabled = true;
  static inline bool Leagues = false, GameEvents = false, Games = false, Profile = false, Store = false,
                     EncodableModel = false;

  static void Setup(bool value) { Enabled = value; }
  static void Log(std::string_view message);
  static void Warn(std::string_view message);
  static void Exception(const std::exception& exception);
};

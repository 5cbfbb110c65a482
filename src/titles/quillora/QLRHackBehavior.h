/*
 * Declares the debug shortcuts for finishing and restarting levels and for describing the current
 * one.
 */
#pragma once

#include "core/titles/HackBehavior.h"

class QLRHackBehavior : public HackBehavior {
 public:
  void Hack_CompleteLevelBehavior() override;
  void Hack_CompleteChapterBehavior() override;
  void Hack_RestartLevel() override;
  void AppendGameLevelInfo(std::string& text) const override;
};

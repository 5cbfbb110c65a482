#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"

// Loads the level data as soon as it exists.
class QLDataParser : public MonoSingletonSelfGenerating<QLDataParser> {};

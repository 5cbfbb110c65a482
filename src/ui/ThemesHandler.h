#pragma once

#include "core/singletons/MonoSingleton.h"

// Holds the theme that the player has chosen.
class ThemesHandler : public MonoSingleton<ThemesHandler> {};

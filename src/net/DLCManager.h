#pragma once

#include "engine/objects/Component.h"

// Downloads what the title does not come with.
class DLCManager : public Component {};

#include "engine/interface/Stage.h"

unsigned Stage::changes = 0;
bool Stage::drawing = true;

std::vector<Stage::Hit> Stage::HitsAt(Vec2) { return {}; }

#pragma once

// Levels that a developer has jumped over count for the live events all the same.
void CountEventLevels(int levels);

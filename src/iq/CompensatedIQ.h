#pragma once

// The score of a player who came to this level before there was a score.
float CompensatedIQ(int level);

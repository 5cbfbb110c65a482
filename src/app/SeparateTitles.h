#pragma once

struct Options;

// Each sibling of the main title keeps its player in a folder of its own. A script says where its players are.
void SeparateTitles(Options& options);

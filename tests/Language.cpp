#include <cstdlib>

// Tests know the game in English, whatever the developer's computer speaks.
static const bool inEnglish = setenv("LANG", "en_US.UTF-8", 1) == 0 && unsetenv("LANGUAGE") == 0;

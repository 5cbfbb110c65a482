#include "tools/sounds/Effects.h"

namespace {
const Effects effects = {
    // A tile folds away.
    {"pastellio/fold", 0.35, -22, {{wood, 0, "A5", 0.5}, {wood, 0.06, "E5", 0.3}}, 0.04, {0.16, 2600, 900, 0.05}},
};
}  // namespace

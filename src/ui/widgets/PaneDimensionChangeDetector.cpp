/*
 * Registers the component, whose whole behaviour sits in its header.
 */
#include "ui/widgets/PaneDimensionChangeDetector.h"

REGISTER(PaneDimensionChangeDetector, Component);

#pragma once

#include "core/singletons/MonoSingletonSelfGenerating.h"

// The base of the handlers of which the program has one each.
template <class T>
class DefaultHandler : public MonoSingletonSelfGenerating<T> {};

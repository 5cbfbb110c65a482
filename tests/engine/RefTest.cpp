/*
 * Checks that a Ref and its copies read as empty once their object is destroyed.
 */
#include "engine/objects/Ref.h"

#include <gtest/gtest.h>

#include <memory>

namespace {
struct Thing : Tracked {};

TEST(Ref, ReadsAsNoneOnceItsObjectHasGone) {
  auto thing = std::make_unique<Thing>();
  Ref<Thing> first = thing.get();
  Ref<Thing> copy = first;
  EXPECT_EQ(copy, thing.get());
  thing.reset();
  EXPECT_FALSE(first);
  EXPECT_FALSE(copy);
  EXPECT_TRUE(copy.Gone());
  // Never set is not the same as gone.
  EXPECT_FALSE(Ref<Thing>().Gone());
}
}  // namespace

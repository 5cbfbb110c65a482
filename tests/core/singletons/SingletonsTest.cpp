/*
 * Exercises three ways for a manager to become the one instance of its class: placed in a scene,
 * generated on demand, or built from a template. Instance differs between them when nothing exists
 * yet: the first kind returns null and the others make one. A component already placed is used in
 * preference to generating another. Frame::End after a test destroys the objects, so the instances
 * do not carry over.
 */
#include <gtest/gtest.h>

#include "core/singletons/MonoSingleton.h"
#include "core/singletons/MonoSingletonInstantiateFromResources.h"
#include "core/singletons/MonoSingletonSelfGenerating.h"
#include "engine/app/Frame.h"
#include "engine/storage/Resources.h"
#include "tests/engine/storage/TestFolder.h"

namespace {
class SingletonsTest : public testing::Test {
 protected:
  void TearDown() override { Frame::End(); }
};

int made = 0;
class Placed : public MonoSingleton<Placed> {
  // Runs for the component that becomes the instance, not for one that is turned away, so the
  // count stays at 1 with two components added.
  void InitMonoSingleton() override { made++; }
};
REGISTER(Placed, Component);

class Generated : public MonoSingletonSelfGenerating<Generated> {};
REGISTER(Generated, Component);

class FromTemplate : public MonoSingletonInstantiateFromResources<FromTemplate> {
 public:
  int value = 0;
  static void Describe(Members<FromTemplate>& m) { m.field("value", &FromTemplate::value); }
};
REGISTER(FromTemplate, Component);

TEST_F(SingletonsTest, AScenesSecondManagerRemovesItself) {
  made = 0;
  EXPECT_EQ(Placed::Instance(), nullptr);
  auto* first = SceneObject::Create("first")->Add<Placed>();
  SceneObject* second = SceneObject::Create("second");
  second->Add<Placed>();
  EXPECT_EQ(Placed::Instance(), first);
  // The second object is merely marked at this point and still exists, so the pointer can be
  // asked.
  EXPECT_TRUE(second->IsDoomed());
  EXPECT_EQ(made, 1);
  first->object->DestroyNow();
  EXPECT_EQ(Placed::Instance(), nullptr);
}

TEST_F(SingletonsTest, AGeneratedManagerIsMadeOnceAndOnlyWhenAskedFor) {
  // InstanceExists has to answer without making one, unlike Instance.
  EXPECT_FALSE(Generated::InstanceExists());
  Generated* generated = Generated::Instance();
  EXPECT_EQ(generated->object->name, "Generated_(self-generated)");
  EXPECT_EQ(Generated::Instance(), generated);
  Frame::End();
  EXPECT_FALSE(Generated::InstanceExists());
  auto* placed = SceneObject::Create("placed")->Add<Generated>();
  EXPECT_EQ(Generated::Instance(), placed);
}

TEST_F(SingletonsTest, AManagerWithATemplateComesWithItsValues) {
  TestFolder folder;
  // The template is found by the class's name. The value 7 differs from the field's 0, so it
  // proves that the file was used.
  folder.Write("Prefabs/FromTemplate.json", R"({"FromTemplate": {"value": 7}})");
  Resources::SetRoots({folder.path});
  FromTemplate* manager = FromTemplate::Instance();
  // Reset before the assertion, which would leave the test early and keep the roots pointing at a
  // folder that is gone.
  Resources::SetRoots({});
  ASSERT_TRUE(manager);
  EXPECT_EQ(manager->value, 7);
  EXPECT_EQ(FromTemplate::Instance(), manager);
}
}  // namespace

#include <gtest/gtest.h>

#include "core/app/App.h"
#include "engine/app/Frame.h"
#include "engine/interface/Text.h"
#include "engine/objects/Templates.h"
#include "player/Player.h"

TEST(ButtonsTest, ThePlayButtonNamesTheLevel) {
  Json json;
  Json::Parse(R"({"Button": {}, "Text": {}, "ButtonPlayGame": {"buttonLabel": "."}})", json);
  const SceneObject* play = Templates::FromJson(json, "PlayButton");
  const std::pair<int, const char*> cases[] = {
      {1, "PLAY"}, {27, "LEVEL 27"}, {9999, "LEVEL 9999"}, {12999, "LEVEL 12K"}};
  for (auto& [level, label] : cases) {
    App::Player().level = level;
    SceneObject* button = play->Instantiate();
    Frame::Run(1 / 60.f);
    EXPECT_EQ(*button->Get<Text>()->text, label);
  }
  App::Player().level = 1;
  Frame::End();
}

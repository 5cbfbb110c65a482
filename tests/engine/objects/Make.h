#pragma once

#include <gtest/gtest.h>

#include "engine/objects/Templates.h"

// An object from the text of a template.
inline SceneObject* Make(std::string_view text, SceneObject* parent = nullptr) {
  Json json;
  std::string error;
  EXPECT_TRUE(Json::Parse(text, json, &error, true)) << error << " in " << text;
  return Templates::FromJson(json, "Root")->Instantiate(parent);
}

#pragma once

#include <string_view>
#include <utility>

// What a scene is for, whatever the title calls it.
enum class SceneType {
  Bootstrap,
  Lobby,
  Game,
  Minigame,
  Leagues,
  Special,
  Store,
  Library,
  CategoryPacks,
  GameMode02,
  Pets,
};

inline constexpr std::pair<std::string_view, SceneType> sceneTypeNames[] = {
    {"Bootstrap", SceneType::Bootstrap},   {"Lobby", SceneType::Lobby},     {"Game", SceneType::Game},
    {"Minigame", SceneType::Minigame},     {"Leagues", SceneType::Leagues}, {"Special", SceneType::Special},
    {"Store", SceneType::Store},           {"Library", SceneType::Library}, {"CategoryPacks", SceneType::CategoryPacks},
    {"GameMode02", SceneType::GameMode02}, {"Pets", SceneType::Pets},
};
constexpr auto& Names(SceneType) { return sceneTypeNames; }

#include "engine/motion/Skeleton.h"

#include "engine/drawing/Pictures.h"
#include "engine/log/Log.h"
#include "engine/objects/SceneObject.h"
#include "engine/storage/Resources.h"

namespace {
Vec2 Pair(const Json& json, Vec2 fallback) {
  return {json[size_t{0}].AsFloat(fallback.x), json[1].AsFloat(fallback.y)};
}
}  // namespace

void Skeleton::Created() {
  Json json = Resources::Json(data);
  for (auto& [name, entry] : json["parts"].Members()) {
    Part part;
    if (entry.Has("picture")) part.picture = Pictures::Find(entry["picture"].AsText());
    part.at = Pair(entry["at"], {});
    part.pivot = Pair(entry["pivot"], {.5f, .5f});
    part.size = Pair(entry["size"], part.picture ? part.picture.Size() : Vec2{});
    auto carrier = std::ranges::find(names, entry["on"].AsText());
    if (carrier != names.end()) part.on = int(carrier - names.begin());
    names.push_back(name);
    parts.push_back(std::move(part));
  }
  for (auto& [name, clip] : json["clips"].Members()) clips.emplace(name, clip);
}

void Skeleton::Enabled() {
  if (!idle.empty()) Play(idle, true);
}

void Skeleton::Play(const std::string& clip, bool loop) {
  Clear();
  Begin({clip, loop, 0, 1});
}

void Skeleton::Queue(const std::string& clip, bool loop, float from, float speed) {
  queue.push_back({clip, loop, from, speed});
  if (!clock.IsActive()) Next();
}

void Skeleton::Clear() {
  queue.clear();
  playing.clear();
  clock.Kill();
}

void Skeleton::Next() {
  playing.clear();
  if (queue.empty()) return;
  Turn turn = std::move(queue.front());
  queue.pop_front();
  Begin(std::move(turn));
}

void Skeleton::Begin(Turn turn) {
  clock.Kill();
  auto found = clips.find(turn.clip);
  if (found == clips.end()) {
    Log::Warning("The figure " + data + " has no clip " + turn.clip);
    return Next();
  }
  const KeyedClip& clip = found->second;
  playing = turn.clip;
  for (Part& part : parts) part.position = {}, part.rotation = 0, part.scale = part.alpha = 1;
  Pose(clip, reached = turn.from);
  if (clip.seconds <= turn.from) return;
  clock = Tween::To(
              this, turn.from,
              [this, &clip](float seconds) {
                // A repeated clip makes way for the next one when its round is over.
                if (std::exchange(reached, seconds) > seconds && !queue.empty()) return Next();
                Pose(clip, seconds);
              },
              clip.seconds, (clip.seconds - turn.from) / std::max(turn.speed, .01f))
              .Ease(Ease::Linear)
              .OnComplete([this] { Next(); });
  if (turn.loop) clock.Endless();
}

void Skeleton::Pose(const KeyedClip& clip, float seconds) {
  for (auto& track : clip.tracks) {
    auto name = std::ranges::find(names, track.target);
    if (name == names.end()) continue;
    Part& part = parts[size_t(name - names.begin())];
    Keyframes::Value value = track.keys.At(seconds);
    if (track.property == "position") part.position = {value[0], value[1]};
    if (track.property == "rotation") part.rotation = value[0];
    if (track.property == "scale") part.scale = value[0];
    if (track.property == "alpha") part.alpha = value[0];
  }
  Stage::changes++;
}

void Skeleton::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  std::vector<Matrix> places;
  for (const Part& part : parts) {
    float angle = part.rotation * 3.14159265f / 180, c = std::cos(angle) * part.scale, s = std::sin(angle) * part.scale;
    Vec2 at = part.at + part.position;
    places.push_back((part.on < 0 ? toScreen : places[size_t(part.on)]) * Matrix{c, s, -s, c, at.x, at.y});
    if (part.size.x <= 0 || part.alpha <= 0) continue;
    Rect rect{-part.pivot.x * part.size.x, -part.pivot.y * part.size.y, part.size.x, part.size.y};
    painter.DrawPicture(places.back(), rect, part.picture, color->WithAlpha(color->a * part.alpha) * tint);
  }
}

void Skeleton::Describe(Members<Skeleton>& m) { m.field("data", &Skeleton::data).field("idle", &Skeleton::idle); }
REGISTER(Skeleton, Graphic);

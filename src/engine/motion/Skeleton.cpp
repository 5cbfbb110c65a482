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

void Skeleton::Created() { Read(data); }

void Skeleton::Show(const std::string& newData) {
  if (newData == data && !parts.empty()) return;
  Clear();
  names.clear(), parts.clear(), clips.clear();
  Read(data = newData);
  Stage::changes++;
}

void Skeleton::Read(const std::string& path) {
  Json json = Resources::Json(path);
  for (const Json& other : json["like"].Items()) Read(other.AsText());
  for (auto& [name, entry] : json["parts"].Members()) {
    Part part;
    if (entry.Has("picture")) part.picture = Pictures::Find(entry["picture"].AsText());
    part.at = Pair(entry["at"], {});
    part.pivot = Pair(entry["pivot"], {.5f, .5f});
    part.size = Pair(entry["size"], part.picture ? part.picture.Size() : Vec2{});
    part.hidden = entry["hidden"].AsBool();
    part.shines = entry["shines"].AsBool();
    auto carrier = std::ranges::find(names, entry["on"].AsText());
    if (carrier != names.end()) part.on = int(carrier - names.begin());
    names.push_back(name);
    parts.push_back(std::move(part));
  }
  for (auto& [name, entry] : json["clips"].Members()) {
    KeyedClip clip(entry), &known = clips[name];
    known.seconds = std::max(known.seconds, clip.seconds);
    for (KeyedClip::Track& track : clip.tracks) {  // in the place of the shared one
      std::erase_if(known.tracks,
                    [&](auto& other) { return other.target == track.target && other.property == track.property; });
      known.tracks.push_back(std::move(track));
    }
  }
  Reset();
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

float Skeleton::Seconds(const std::string& clip) const {
  auto found = clips.find(clip);
  return found == clips.end() ? 0 : found->second.seconds;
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
  Reset();
  Move(clip, reached = turn.from);
  if (clip.seconds <= turn.from) return;
  clock = Tween::To(
              this, turn.from,
              [this, &clip](float seconds) {
                // A repeated clip makes way for the next one when its round is over.
                if (std::exchange(reached, seconds) > seconds && !queue.empty()) return Next();
                Move(clip, seconds);
              },
              clip.seconds, (clip.seconds - turn.from) / std::max(turn.speed, .01f))
              .Ease(Ease::Linear)
              .OnComplete([this] { Next(); });
  if (turn.loop) clock.Endless();
}

void Skeleton::Pose(const std::string& clip, float seconds) {
  Clear();
  Reset();
  if (auto found = clips.find(clip); found != clips.end()) Move(found->second, seconds);
}

void Skeleton::Reset() {
  for (Part& part : parts) part.now = {.alpha = part.hidden ? 0.f : 1.f};
  places = Places();
  Stage::repaints++;
}

// A breath takes hundreds of frames and a few pixels: only what can be seen of it is drawn anew.
void Skeleton::Move(const KeyedClip& clip, float seconds) {
  bool seen = false;
  for (auto& track : clip.tracks) {
    auto name = std::ranges::find(names, track.target);
    if (name == names.end()) continue;
    Part::State& now = parts[size_t(name - names.begin())].now;
    Keyframes::Value value = track.keys.At(seconds);
    if (track.property == "position") now.position = {value[0], value[1]};
    if (track.property == "rotation") now.rotation = value[0];
    if (track.property == "scale") now.scale = value[0];
    if (track.property == "stretch") now.stretch = value[0];
    if (track.property == "alpha") seen |= std::exchange(now.alpha, value[0]) != value[0];
  }
  std::vector<Matrix> moved = Places();
  for (size_t i = 0; i < parts.size() && !seen; i++) seen = IsFar(parts[i].Rectangle(), places[i], moved[i]);
  if (!seen) return;
  places = std::move(moved);
  Stage::repaints++;
}

std::vector<Matrix> Skeleton::Places() const {
  std::vector<Matrix> found;
  for (const Part& part : parts) {
    const Part::State& now = part.now;
    float angle = now.rotation * 3.14159265f / 180, c = std::cos(angle), s = std::sin(angle);
    float across = now.scale / std::max(now.stretch, .01f), up = now.scale * now.stretch;
    Vec2 at = part.at + now.position;
    Matrix place{c * across, s * across, -s * up, c * up, at.x, at.y};
    found.push_back(part.on < 0 ? place : found[size_t(part.on)] * place);
  }
  return found;
}

// Whether any corner has moved by a part of a pixel that can be seen.
bool Skeleton::IsFar(const Rect& rect, const Matrix& from, const Matrix& to) const {
  constexpr float Visible = 0.25f;
  Vec2 low = rect.Min(), high = low + rect.Size();
  for (Vec2 corner : {low, Vec2{high.x, low.y}, Vec2{low.x, high.y}, high})
    if ((to * corner - from * corner).Length() * pixels >= Visible) return true;
  return false;
}

void Skeleton::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  pixels = std::sqrt(std::abs(toScreen.Determinant()));
  std::vector<float> alphas;
  for (size_t i = 0; i < parts.size(); i++) {
    const Part& part = parts[i];
    alphas.push_back(part.now.alpha * (part.on < 0 ? 1 : alphas[size_t(part.on)]));
    if (part.size.x <= 0 || alphas.back() <= 0) continue;
    Color own = part.shines ? Color(1, 1, 1, color->a) : *color;
    painter.DrawPicture(toScreen * places[i], part.Rectangle(), part.picture,
                        own.WithAlpha(own.a * alphas.back()) * tint);
  }
}

void Skeleton::Describe(Members<Skeleton>& m) { m.field("data", &Skeleton::data).field("idle", &Skeleton::idle); }
REGISTER(Skeleton, Graphic);

/*
 * Records a frame's drawing calls as commands with pixel bounds and a hash, then repaints only
 * where that list differs from the one drawn before. The drawing calls end in Impl::Add, which
 * cuts the bounds to the clip and drops what is left empty. Between BeginPiece and EndPiece the
 * calls fill a list of their own, which then becomes one command of the outer list. Draw closes
 * open pieces, compares the two lists, paints, and keeps the new list for the next comparison. The
 * target must therefore still hold the pixels of the previous Draw, unless its size changed or
 * Forget was called.
 */
#include "engine/drawing/Painter.h"

#include <atomic>
#include <future>
#include <set>

#include "engine/drawing/CommandPainter.h"
#include "engine/drawing/Hash.h"
#include "engine/drawing/TextLayout.h"

namespace {
// Stands in for the clip while none is pushed. Edges from ToPixel stop at 20000 either way, so the
// rectangles from Bounds lie within it.
constexpr SDL_Rect Everywhere{-30000, -30000, 60000, 60000};

// Clamping comes before rounding, so that infinite or huge coordinates still fit an int; NaN
// becomes 0.
int ToPixel(float value) { return int(std::lround(std::clamp(std::isnan(value) ? 0 : value, -20000.0f, 20000.0f))); }

// The pixels that a rectangle may touch, `more` pixels further on each side.
SDL_Rect Bounds(const Matrix& matrix, Rect rect, float more) {
  // A turned rectangle can have its outermost point at any corner, so all four are transformed.
  // Edges are rounded outwards: 1.2 to 3.4 with `more` 1 becomes 0 to 5.
  float x2 = rect.x + rect.width, y2 = rect.y + rect.height;
  Vec2 a = matrix * Vec2{rect.x, rect.y}, b = matrix * Vec2{x2, rect.y};
  Vec2 c = matrix * Vec2{rect.x, y2}, d = matrix * Vec2{x2, y2};
  int left = ToPixel(std::floor(std::min({a.x, b.x, c.x, d.x}) - more));
  int top = ToPixel(std::floor(std::min({a.y, b.y, c.y, d.y}) - more));
  int right = ToPixel(std::ceil(std::max({a.x, b.x, c.x, d.x}) + more));
  int low = ToPixel(std::ceil(std::max({a.y, b.y, c.y, d.y}) + more));
  return {left, top, right - left, low - top};
}

// In 64 bits, because 60000 * 60000 for Everywhere is more than an int holds.
int64_t Area(const SDL_Rect& rect) { return int64_t(rect.w) * rect.h; }

// Adds a part that must be drawn again. Parts are joined where that draws little more than both alone.
void AddPart(std::vector<SDL_Rect>& parts, SDL_Rect part) {
  // The list never grows beyond this: once it is full, the test below no longer spares a pair, and
  // the new part is joined with the first one.
  constexpr size_t Most = 12;
  if (SDL_RectEmpty(&part)) return;
  // A joined part is larger and may now lie near parts that were passed over, so the search starts
  // again until nothing joins.
  for (bool joined = true; joined;) {
    joined = false;
    for (size_t i = 0; i < parts.size(); i++) {
      SDL_Rect both;
      SDL_UnionRect(&parts[i], &part, &both);
      // Two parts of 100 by 100 that touch have a union of 20000, below the limit of 20000 * 5 / 4
      // + 4096 = 29096, and are joined. With a gap of 100 between them the union is 30000, and
      // they stay apart.
      if (parts.size() < Most && Area(both) > (Area(parts[i]) + Area(part)) * 5 / 4 + 4096) continue;
      part = both;
      parts.erase(parts.begin() + i);
      joined = true;
      break;
    }
  }
  parts.push_back(part);
}

// What a new page shows for the first time is unpacked by several threads at once: it would hold up its first frame.
void Unpack(std::span<const DrawCommand> commands, const SDL_Rect& screen) {
  constexpr size_t Little = 256 << 10, Threads = 4;
  auto hides = [&](const DrawCommand& command) {
    SDL_Rect seen = Intersection(command.bounds, screen);
    return command.covers && SDL_RectEquals(&seen, &screen);
  };
  // Searches from the top for a command that hides the whole screen; what lies below it need not
  // be unpacked now. With five commands of which the third covers, rend - lowest - 1 is 2, its
  // index from the front.
  auto lowest = std::find_if(commands.rbegin(), commands.rend(), hides);
  std::set<const Bitmap*> packed;
  size_t bytes = 0;
  for (const DrawCommand& command : commands.subspan(lowest == commands.rend() ? 0 : commands.rend() - lowest - 1)) {
    const Bitmap* bitmap = command.picture.bitmap.get();
    // The set counts a bitmap once, however often it is shown, so that no two threads get the same
    // one.
    if (bitmap && bitmap->IsPacked() && packed.insert(bitmap).second) bytes += bitmap->Bytes();
  }
  if (packed.size() < 2 || bytes < Little) return;
  std::vector<const Bitmap*> waiting(packed.begin(), packed.end());
  // Large ones go first, so that no thread is left with a long job when the others have finished.
  std::ranges::sort(waiting, std::greater(), &Bitmap::Bytes);
  std::atomic<size_t> next = 0;
  auto work = [&] {
    for (size_t i; (i = next++) < waiting.size();) waiting[i]->Unpack();
  };
  // Futures from std::async wait for their work when destroyed. They are declared after `waiting`
  // and `next`, so they are destroyed first, and the function returns only when the threads no
  // longer use either.
  std::vector<std::future<void>> others;
  // Counts from 1, because the calling thread does a share of the work too.
  for (size_t i = 1; i < std::min(Threads, waiting.size()); i++) others.push_back(std::async(std::launch::async, work));
  work();
}
}  // namespace

// Looks at two opposite corners only, so the matrix must not turn the rectangle. With `keepSize`
// the size is rounded by itself and does not flicker while the rectangle moves; otherwise both
// edges are rounded, so that neighbours meet. From 0.4 to 10.6 that gives a width of 10 or of 11.
// The result is at least one pixel wide and high.
SDL_Rect Place(const Matrix& matrix, Rect rect, bool keepSize) {
  Vec2 from = matrix * Vec2{rect.x, rect.y + rect.height}, to = matrix * Vec2{rect.x + rect.width, rect.y};
  int x = ToPixel(from.x), y = ToPixel(from.y);
  int width = keepSize ? ToPixel(to.x - from.x) : ToPixel(to.x) - x;
  int height = keepSize ? ToPixel(to.y - from.y) : ToPixel(to.y) - y;
  return {x, y, std::max(1, width), std::max(1, height)};
}

struct Painter::Impl {
  struct Piece {
    float alpha;
    Matrix place;
    std::vector<DrawCommand> outer;  // the commands before it
  };

  // The list being recorded, and the one that the last Draw left for comparison.
  std::vector<DrawCommand> commands, before;
  // Already cut to the clips pushed earlier, so the last one alone is the whole clip.
  std::vector<SDL_Rect> clips;
  std::vector<Piece> pieces;  // those still open
  CommandPainter painter;
  // The hash of what the kept blur was made from; 0 when there is none.
  uint64_t blurredFrame = 0;
  SDL_Point size{};

  const SDL_Rect& Clip() const { return clips.empty() ? Everywhere : clips.back(); }
  void Add(DrawCommand command, const SDL_Rect& bounds, const Hash& hash);
  std::vector<SDL_Rect> Changes(const SDL_Rect& screen) const;
  bool PrepareBlur(Bitmap& target, const SDL_Rect& screen);
};

// `hash` has to tell apart what the caller's command looks like; the clipped bounds, the kind and
// the matrix are mixed in here. Commands that are clipped away leave no trace and cause no
// repainting.
void Painter::Impl::Add(DrawCommand command, const SDL_Rect& bounds, const Hash& hash) {
  command.bounds = Intersection(bounds, Clip());
  if (SDL_RectEmpty(&command.bounds)) return;
  command.hash = Hash(uint64_t(hash), command.bounds, command.kind, command.matrix) | 1;
  commands.push_back(std::move(command));
}

// Where this frame differs from the one before. Commands that both have in the same order draw the same there.
std::vector<SDL_Rect> Painter::Impl::Changes(const SDL_Rect& screen) const {
  std::vector<SDL_Rect> parts;
  auto changed = [&](const DrawCommand& command) { AddPart(parts, Intersection(command.bounds, screen)); };
  // Filled backwards, so that back() is the earliest place not used yet and can be popped cheaply.
  std::unordered_map<uint64_t, std::vector<size_t>> places;  // of the old commands, last one first
  size_t first = 0;
  while (first < before.size() && first < commands.size() && before[first].hash == commands[first].hash) first++;
  if (first == before.size() && first == commands.size()) return parts;
  for (size_t i = before.size(); i-- > first;) places[before[i].hash].push_back(i);

  // `next` is the first old command not yet matched or given up. For old A B C D and new A C B D,
  // C is found at 2, which gives up the old B; the new B then finds no place after C and counts as
  // changed, while D matches again. Only B's bounds are redrawn.
  size_t next = first;
  for (size_t i = first; i < commands.size(); i++) {
    auto known = places.find(commands[i].hash);
    while (known != places.end() && !known->second.empty() && known->second.back() < next) known->second.pop_back();
    if (known == places.end() || known->second.empty()) {
      changed(commands[i]);
      continue;
    }
    size_t place = known->second.back();
    // Old commands that were skipped have gone or moved behind others, so their pixels need
    // drawing again as well.
    for (; next < place; next++) changed(before[next]);
    next = place + 1;
  }
  for (; next < before.size(); next++) changed(before[next]);
  return parts;
}

// Makes the blurred picture of what lies below the last blur, unless that is unchanged. True when it is new.
bool Painter::Impl::PrepareBlur(Bitmap& target, const SDL_Rect& screen) {
  // A piece counts as a blur when something in it blurs: EndPiece leaves the largest radius in its
  // size.
  auto isBlur = [](const DrawCommand& command) {
    return command.kind == DrawCommand::Kind::Blur || (command.kind == DrawCommand::Kind::Piece && command.size > 0);
  };
  auto blur = std::find_if(commands.rbegin(), commands.rend(), isBlur);
  if (blur == commands.rend()) {
    blurredFrame = 0;
    return false;
  }
  // Ends just before the last blur, but contains earlier ones.
  std::span below(commands.data(), commands.rend() - blur - 1);
  Hash frame(size, blur->size);
  for (const DrawCommand& command : below) frame.Add(command.hash);
  if (frame == blurredFrame) return false;
  // Uses the target as scratch space and leaves it without the commands from the blur on. That is
  // why Draw must paint the whole screen after a true result.
  painter.Paint(target, screen, below);
  painter.TakeBlur(target, blur->size);
  blurredFrame = frame;
  return true;
}

Painter::Painter() : impl(std::make_unique<Impl>()) {}
// Defined here, where Impl is complete, as unique_ptr needs that to delete it.
Painter::~Painter() = default;

void Painter::DrawPicture(const Matrix& matrix, Rect rect, const Picture& picture, Color color,
                          const PictureStyle& style) {
  if (rect.width <= 0 || rect.height <= 0) return;
  // With a second colour, both must be transparent before the call can be dropped.
  bool clear = color.a <= 0 && (!style.second || style.second->a <= 0);
  if (clear || (style.fill != PictureStyle::Fill::All && style.amount <= 0)) return;
  DrawCommand command{.kind = DrawCommand::Kind::Picture,
                      .matrix = matrix,
                      .rect = rect,
                      .picture = picture,
                      .color = color,
                      .style = style};
  Hash hash(rect, picture.bitmap.get(), picture.x, picture.y, picture.width, picture.height, color, style.fill);
  hash.Add(style.amount).Add(style.reversed).Add(style.window).Add(style.stretched);
  if (style.second) hash.Add(*style.second).Add(style.angle);

  if (!IsUpright(matrix)) {
    // A stretched picture's margin is stretched with it.
    Vec2 size = picture ? picture.Size() : Vec2{1, 1};
    // Takes the larger stretch of the two axes for all sides, so that the bounds are rather too
    // large than too small. A picture of size 100 drawn 300 wide gives 3, and a margin of 10
    // reaches 30 units out.
    float more = std::max({1.0f, rect.width / size.x, rect.height / size.y});
    const Borders& m = picture.margin;
    Rect all{rect.x - m.left * more, rect.y - m.bottom * more, rect.width + (m.left + m.right) * more,
             rect.height + (m.top + m.bottom) * more};
    impl->Add(std::move(command), Bounds(matrix, all, 1), hash);
    return;
  }
  SDL_Rect place = Place(matrix, rect, bool(picture));
  // `covers` promises that nothing below shows through within the bounds, so the fill, window,
  // colours and bitmap must all allow it. Unpack leaves out pictures on the strength of it.
  bool whole = style.fill == PictureStyle::Fill::All && style.window == Rect{0, 0, 1, 1};
  bool solid = color.a >= 1 && (!style.second || style.second->a >= 1);
  command.covers = whole && solid && (!picture || picture.bitmap->opaque);
  if (picture.margin.Any()) {
    Vec2 size = picture.Size();
    // The matrix turns y downwards, so its d is negated to get the vertical scale.
    float more = std::max({1.0f, rect.width / size.x, rect.height / size.y}) * std::max(matrix.a, -matrix.d);
    int left = int(std::ceil(picture.margin.left * more)) + 1, top = int(std::ceil(picture.margin.top * more)) + 1;
    int right = int(std::ceil(picture.margin.right * more)) + 1, low = int(std::ceil(picture.margin.bottom * more)) + 1;
    place = {place.x - left, place.y - top, place.w + left + right, place.h + top + low};
    // The bounds now reach beyond the rectangle into its shadow or glow, where what lies below can
    // show.
    command.covers = false;
  }
  impl->Add(std::move(command), place, hash);
}

void Painter::DrawTriangles(const Matrix& matrix, std::span<const Vertex> vertices, std::span<const int> indices,
                            const Picture& picture) {
  if (vertices.empty()) return;
  Vec2 low = vertices[0].position, high = low;
  for (const Vertex& vertex : vertices) {
    low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
    high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
  }
  Hash hash(picture.bitmap.get(), picture.x, picture.y, picture.width, picture.height);
  hash.Add(vertices.data(), vertices.size_bytes()).Add(indices.data(), indices.size_bytes());
  DrawCommand command{.kind = DrawCommand::Kind::Triangles, .matrix = matrix, .picture = picture};
  command.vertices.assign(vertices.begin(), vertices.end());
  // Indices are forced into range, so painting cannot read past the vertices: with four of them, 9
  // becomes 3 and -1 becomes 0.
  for (int index : indices) command.indices.push_back(std::clamp(index, 0, int(vertices.size()) - 1));
  impl->Add(std::move(command), Bounds(matrix, {low.x, low.y, high.x - low.x, high.y - low.y}, 1), hash);
}

void Painter::DrawLine(const Matrix& matrix, std::span<const Vec2> points, float width, Color start, Color end) {
  if (points.empty() || width <= 0) return;
  DrawCommand command{.kind = DrawCommand::Kind::Line, .matrix = matrix, .color = start, .end = end, .size = width};
  Vec2 low = points[0], high = low;
  for (Vec2 point : points) {
    low = {std::min(low.x, point.x), std::min(low.y, point.y)};
    high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    command.vertices.push_back({point, {}, {}});
  }
  Hash hash(start, end, width);
  hash.Add(points.data(), points.size_bytes());
  // A whole width of room on each side takes in the round ends and joints.
  Rect all{low.x - width, low.y - width, high.x - low.x + 2 * width, high.y - low.y + 2 * width};
  impl->Add(std::move(command), Bounds(matrix, all, 1), hash);
}

void Painter::DrawText(const Matrix& matrix, Vec2 corner, const TextLayout& text, Color tint) {
  // The command shares ownership of the glyphs, so they outlive the layout if need be. Bounds and
  // hash are worked out before the pointer is moved into the command.
  std::shared_ptr<const TextGlyphs> glyphs = text.Glyphs();
  if (glyphs->signs.empty() || tint.a <= 0) return;
  Matrix toBox = matrix * Matrix{1, 0, 0, 1, corner.x, corner.y};
  SDL_Rect bounds = Bounds(toBox, glyphs->bounds, 2);
  Hash hash(glyphs->hash, tint);
  impl->Add({.kind = DrawCommand::Kind::Text, .matrix = toBox, .color = tint, .text = std::move(glyphs)}, bounds, hash);
}

void Painter::PushClip(const Matrix& matrix, Rect rect) {
  SDL_Rect clip = IsUpright(matrix) ? Place(matrix, rect, false) : Bounds(matrix, rect, 0);
  // Place returns at least one pixel, so an empty rectangle must be turned into an empty clip
  // here.
  if (rect.width <= 0 || rect.height <= 0) clip = {};
  impl->clips.push_back(Intersection(clip, impl->Clip()));
}

void Painter::PopClip() {
  if (!impl->clips.empty()) impl->clips.pop_back();
}

void Painter::BeginPiece(float alpha, const Matrix& place) {
  // Sets the outer list aside and leaves an empty one, which also lets pieces nest.
  impl->pieces.push_back({alpha, place, std::exchange(impl->commands, {})});
}

void Painter::EndPiece() {
  if (impl->pieces.empty()) return;
  Impl::Piece piece = std::move(impl->pieces.back());
  impl->pieces.pop_back();
  // The outer list is back in place before Add is called, so the finished piece lands where it was
  // begun.
  std::vector<DrawCommand> parts = std::exchange(impl->commands, std::move(piece.outer));
  DrawCommand command{.kind = DrawCommand::Kind::Piece, .matrix = piece.place, .color = {1, 1, 1, piece.alpha}};
  SDL_Rect all{};
  Hash look;
  for (const DrawCommand& part : parts) {
    SDL_UnionRect(&all, &part.bounds, &all);
    look.Add(part.hash);
    bool blurs = part.kind == DrawCommand::Kind::Blur || part.kind == DrawCommand::Kind::Piece;
    if (blurs) command.size = std::max(command.size, part.size);
  }
  // Leaves out `place` and alpha, so a piece that only moves or fades keeps its look although its
  // command's hash changes.
  command.look = look;
  command.parts = std::make_shared<std::vector<DrawCommand>>(std::move(parts));
  impl->Add(std::move(command), Bounds(piece.place, {float(all.x), float(all.y), float(all.w), float(all.h)}, 1),
            Hash(uint64_t(look), piece.alpha));
}

void Painter::Blur(float radius, float alpha) {
  if (alpha <= 0) return;
  DrawCommand command{.kind = DrawCommand::Kind::Blur, .covers = alpha >= 1, .color = {1, 1, 1, alpha}, .size = radius};
  impl->Add(std::move(command), Everywhere, Hash(radius, alpha));
}

// A size of 0 by 0 differs from that of a target with pixels, so the next Draw skips the
// comparison.
void Painter::Forget() { impl->size = {}; }

std::vector<SDL_Rect> Painter::Draw(Bitmap& target) {
  while (!impl->pieces.empty()) EndPiece();
  SDL_Rect screen{0, 0, target.width, target.height};
  bool sameSize = impl->size.x == target.width && impl->size.y == target.height;
  impl->size = {target.width, target.height};
  std::vector<SDL_Rect> parts = sameSize ? impl->Changes(screen) : std::vector{screen};
  impl->before.clear();  // pictures that are no longer shown go before new ones are unpacked
  // An unchanged frame skips all of this, so NextFrame counts drawn frames only.
  if (!parts.empty()) {
    impl->painter.NextFrame();
    Unpack(impl->commands, screen);
    if (impl->PrepareBlur(target, screen)) parts = {screen};
    constexpr int Band = 256;  // rows at a time: they stay in the processor's cache
    // A part 600 rows high is painted as 256, 256 and 88 rows, each with the full command list.
    for (const SDL_Rect& part : parts)
      for (int y = part.y; y < part.y + part.h; y += Band)
        impl->painter.Paint(target, {part.x, y, part.w, std::min(Band, part.y + part.h - y)}, impl->commands);
  }
  std::swap(impl->commands, impl->before);
  impl->commands.clear();
  // Clips left open do not reach into the next frame.
  impl->clips.clear();
  return parts;
}

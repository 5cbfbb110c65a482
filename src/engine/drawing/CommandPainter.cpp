/*
 * Turns a list of draw commands into pixels from the bottom up, leaving out those that a covering
 * one hides. Pictures come from a cache, made for the size they take on the screen, and are then
 * copied, stretched or turned; other kinds go to routines of their own. A group of commands is
 * painted by the same Paint into its own bitmap, which is shown again while the group's look stays
 * the same. A routine that drew only a rough version returns false, and that clears the command's
 * hash. NextFrame belongs between frames, since the reuse of group bitmaps goes by its count.
 */
#include "engine/drawing/CommandPainter.h"

#include "engine/drawing/Hash.h"
#include "engine/drawing/Raster.h"

namespace {
// Commands without a picture use this single white pixel, so that gradients and shapes can take
// the same way through the cache as pictures do.
const Picture& White() {
  static const Picture white(Bitmap(1, 1, 0xffffffff));
  return white;
}

// Shared edges count as inside: a command that fills the area exactly contains it.
bool Contains(const SDL_Rect& outer, const SDL_Rect& inner) {
  return inner.x >= outer.x && inner.y >= outer.y && inner.x + inner.w <= outer.x + outer.w &&
         inner.y + inner.h <= outer.y + outer.h;
}

// What is left of a picture that is filled only partly. Its margin goes with the end that is shown.
SDL_Rect FilledRegion(const ReadyPicture& ready, const PictureStyle& style) {
  SDL_Rect region = ready.region, inner = ready.inner;
  float amount = std::clamp(style.amount, 0.0f, 1.0f);
  if (amount == 1) return region;
  int right = region.x + region.w, low = region.y + region.h;
  if (style.fill == PictureStyle::Fill::Horizontal) {
    // The amount is measured on `inner`, without the margin. With inner.x 10, inner.w 100 and an
    // amount of 0.25, the cut is at 35, or at 85 when reversed, where the right end is kept.
    int width = int(std::lround(inner.w * amount)), cut = style.reversed ? inner.x + inner.w - width : inner.x + width;
    return style.reversed ? SDL_Rect{cut, region.y, right - cut, region.h}
                          : SDL_Rect{region.x, region.y, cut - region.x, region.h};
  }
  // Fills from the bottom upwards, and from the top downwards when reversed.
  if (style.fill == PictureStyle::Fill::Vertical) {
    int height = int(std::lround(inner.h * amount)),
        cut = style.reversed ? inner.y + height : inner.y + inner.h - height;
    return style.reversed ? SDL_Rect{region.x, region.y, region.w, cut - region.y}
                          : SDL_Rect{region.x, cut, region.w, low - cut};
  }
  // A radial fill also ends here with its whole region, because Sector has already cut the pixels.
  return region;
}

// The tint for a picture that is ready in these colours. A gradient's strength is left to it: one that only fades need
// not be made anew for each frame.
uint32_t TakeTint(Color& color, PictureStyle& style) {
  if (!style.second) return Premultiplied(color);
  // The stronger end becomes 1 and the tint carries the rest. Alphas of 0.5 and 0.25 give 1 and
  // 0.5 with a strength of 0.5; faded to 0.25 and 0.125 they give the same 1 and 0.5 again.
  // Rounding to 1/1024 keeps tiny float differences from making them look new.
  float strength = std::max(color.a, style.second->a);
  auto share = [&](float alpha) { return std::round(alpha / strength * 1024) / 1024; };
  color.a = share(color.a);
  style.second->a = share(style.second->a);
  return Premultiplied({1, 1, 1, strength});
}

// Keeps a sector that begins at the top, with smooth edges.
ReadyPicture Sector(const ReadyPicture& ready, float amount, bool reversed) {
  const SDL_Rect& region = ready.region;
  Bitmap cut(region.w, region.h);
  float turn = std::clamp(amount, 0.0f, 1.0f) * 2 * float(M_PI);
  // The direction in which the sector ends, clockwise from the top with y pointing down: a quarter
  // gives (1, 0), to the right.
  Vec2 end{std::sin(turn), -std::cos(turn)};
  Vec2 center{ready.inner.x - region.x + ready.inner.w / 2.0f, ready.inner.y - region.y + ready.inner.h / 2.0f};
  for (int y = 0; y < region.h; y++) {
    const uint32_t* from = ready.bitmap->Row(region.y + y) + region.x;
    for (int x = 0; x < region.w; x++) {
      Vec2 at{x + 0.5f - center.x, y + 0.5f - center.y};
      if (reversed) at.x = -at.x;
      float pastStart = at.x, beforeEnd = at.x * end.y - at.y * end.x;  // distances from the two straight edges
      // Up to a half turn a pixel must lie within both edges, beyond that within either. At 0.25
      // this leaves what is right of and above the centre; at 0.75 it leaves all that is right of
      // or below it.
      float inside = amount <= 0.5f ? std::min(pastStart, beforeEnd) : std::max(pastStart, beforeEnd);
      // A pixel whose centre lies on an edge is kept at half strength, and the change from none to
      // full takes one pixel.
      cut.Row(y)[x] = Raster::Scale(from[x], uint32_t(std::clamp(inside + 0.5f, 0.0f, 1.0f) * 255));
    }
  }
  // The new bitmap holds the region alone, so `inner` has to move along with the region's corner
  // to (0, 0).
  SDL_Rect inner{ready.inner.x - region.x, ready.inner.y - region.y, ready.inner.w, ready.inner.h};
  return {std::make_shared<const Bitmap>(std::move(cut)), {0, 0, region.w, region.h}, inner, ready.final};
}

// A gradient upwards or downwards is a colour for each row. Most lie behind a whole page, and a picture of one would be
// as large as the screen.
void PaintRows(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  // The gradient is measured over the whole rectangle, not the clip, so that repainting a strip
  // gives its rows the same colours as before. The caller makes sure that there is a second
  // colour.
  SDL_Rect place = Place(command.matrix, command.rect, false);
  Color top = command.color, low = *command.style.second;
  if (command.style.angle > 0) std::swap(top, low);
  for (int y = clip.y; y < clip.y + clip.h; y++) {
    // Taken at the row's middle: four rows lie at 0.125, 0.375, 0.625 and 0.875.
    float part = (float(y - place.y) + 0.5f) / float(place.h);
    Raster::Fill(target, {clip.x, y, clip.w, 1}, Premultiplied(Lerp(top, low, part)));
  }
}

// Counts first how many triangles share each side, then draws them and marks the sides that belong
// to one alone. Those form the outer edge of the shape; the others are seams within it.
void PaintTriangles(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  const Picture& picture = command.picture;
  SDL_Rect region{picture.x, picture.y, picture.width, picture.height};
  auto corner = [&](int index) {
    const Vertex& vertex = command.vertices[index];
    const Color& c = vertex.color;
    // Colours are premultiplied before they are blended between corners. Texture coordinates count
    // upwards but bitmap rows downwards, so that 1 leads to row 0.
    return Raster::Corner{command.matrix * vertex.position,
                          {c.r * c.a, c.g * c.a, c.b * c.a, c.a},
                          {vertex.texture.x * region.w, (1 - vertex.texture.y) * region.h}};
  };
  const std::vector<int>& indices = command.indices;
  // Sides are compared by position, not by index, since neighbours may have separate vertices in
  // the same place. Putting the ends in order gives a side the same key in whichever direction a
  // triangle runs through it.
  auto side = [&](int a, int b) {
    Vec2 from = command.vertices[a].position, to = command.vertices[b].position;
    if (from.x > to.x || (from.x == to.x && from.y > to.y)) std::swap(from, to);
    return uint64_t(Hash(from, to));
  };
  std::unordered_map<uint64_t, int> sides;  // how many triangles have them
  for (size_t i = 0; i + 2 < indices.size(); i += 3)
    for (int k = 0; k < 3; k++) sides[side(indices[i + k], indices[i + (k + 1) % 3])]++;
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    int a = indices[i], b = indices[i + 1], c = indices[i + 2];
    Raster::DrawTriangle(target, clip, {corner(a), corner(b), corner(c)},
                         {sides[side(a, b)] == 1, sides[side(b, c)] == 1, sides[side(c, a)] == 1}, picture.bitmap.get(),
                         region);
  }
}

void PaintLine(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  std::vector<Vec2> points;
  for (const Vertex& vertex : command.vertices) points.push_back(command.matrix * vertex.position);
  std::array<uint32_t, 256> colors;
  for (int i = 0; i < 256; i++) colors[i] = Premultiplied(Lerp(command.color, command.end, i / 255.0f));
  // The root of the determinant is the mean scale: a matrix that stretches by 2 one way and by 8
  // the other widens the line by 4.
  float width = command.size * std::sqrt(std::abs(command.matrix.Determinant()));
  Raster::DrawLine(target, clip, points, width, colors);
}
}  // namespace

void CommandPainter::NextFrame() {
  pictures.NextFrame();
  textSizes.NextFrame();
  TidyGlyphs();
  frame++;
  // Pieces shown in the frame that has just ended stay, both for showing again and for their
  // memory. When the count goes from 7 to 8, those last shown before 7 go.
  pieces.remove_if([&](const Piece& piece) { return piece.frame < frame - 1; });
}

void CommandPainter::TakeBlur(const Bitmap& target, float radius) {
  blurred = Blurred(target, radius);
  pieces.clear();  // some may show it
}

void CommandPainter::Paint(Bitmap& target, const SDL_Rect& area, std::span<DrawCommand> commands, uint32_t ground) {
  // Nothing below the last one that hides the whole area is seen.
  size_t first = commands.size();
  while (first > 0 && !(commands[first - 1].covers && Contains(commands[first - 1].bounds, area))) first--;
  // With nothing that covers the area, old pixels would show through, so it is filled first.
  // Otherwise `first` is one past the covering command, and stepping back draws that one too.
  if (first == 0)
    for (int y = area.y; y < area.y + area.h; y++) std::fill_n(target.Row(y) + area.x, area.w, ground);
  else
    first--;
  for (DrawCommand& command : commands.subspan(first)) {
    SDL_Rect clip = Intersection(command.bounds, area);
    if (!SDL_RectEmpty(&clip) && !Paint(target, clip, command)) command.hash = 0;
  }
}

// False when it was drawn only roughly, in a size that is still changing.
bool CommandPainter::Paint(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  // Only pictures, texts and pieces can turn out rough; the other kinds are final at once.
  switch (command.kind) {
    case DrawCommand::Kind::Picture:
      return PaintPicture(target, clip, command);
    case DrawCommand::Kind::Text:
      return PaintGlyphs(target, clip, command.matrix, *command.text, command.color, textSizes);
    case DrawCommand::Kind::Triangles:
      PaintTriangles(target, clip, command);
      break;
    case DrawCommand::Kind::Line:
      PaintLine(target, clip, command);
      break;
    case DrawCommand::Kind::Blur:
      blurred.Draw(target, clip, command.color.a);
      break;
    case DrawCommand::Kind::Piece:
      return PaintPiece(target, clip, command);
  }
  return true;
}

// Looks for a bitmap with the same look and the target's size, then for one of that size not used
// in this frame, and only then makes a new one. The result belongs to the list and is good until
// the pieces are next cleared or tidied.
const CommandPainter::Piece& CommandPainter::FindPiece(const Bitmap& target, const DrawCommand& command) {
  auto fits = [&](const Piece& piece) {
    return piece.bitmap.width == target.width && piece.bitmap.height == target.height;
  };
  auto known = std::ranges::find_if(pieces, [&](auto& piece) { return piece.look == command.look && fits(piece); });
  if (known == pieces.end()) {
    // One that changes in every frame uses the memory of the frame before.
    known = std::ranges::find_if(pieces, [&](auto& piece) { return piece.frame != frame && fits(piece); });
    if (known == pieces.end()) known = pieces.insert(known, {Bitmap(target.width, target.height)});
    SDL_Rect all{};
    for (const DrawCommand& part : *command.parts) SDL_UnionRect(&all, &part.bounds, &all);
    known->area = Intersection(all, {0, 0, target.width, target.height});
    known->look = command.look;
    // Marked before its parts are painted: a part may be a piece itself, and its search must not
    // take this bitmap for memory that is free. The list keeps `known` valid if that search adds
    // another.
    known->frame = frame;
    Paint(known->bitmap, known->area, *command.parts, 0);
    // Paint has set the hash of roughly drawn parts to 0, so the piece is no more final than its
    // parts.
    known->final = std::ranges::none_of(*command.parts, [](auto& part) { return part.hash == 0; });
  }
  known->frame = frame;
  return *known;
}

bool CommandPainter::PaintPiece(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  const Piece& piece = FindPiece(target, command);
  const SDL_Rect& area = piece.area;
  uint32_t tint = Premultiplied(command.color);
  // The bitmap's area starts at its own corner, so the shift to that corner comes first and the
  // command's matrix after it.
  Matrix place = command.matrix * Matrix{1, 0, 0, 1, float(area.x), float(area.y)};
  if (SDL_RectEmpty(&area)) return true;
  // A piece that is only moved is copied to whole pixels; anything scaled, turned or mirrored is
  // drawn through the matrix.
  if (std::abs(place.a - 1) + std::abs(place.d - 1) + std::abs(place.b) + std::abs(place.c) < 1e-4f)
    Raster::Blit(target, clip, piece.bitmap, area, {int(std::lround(place.tx)), int(std::lround(place.ty))}, tint);
  else
    Raster::BlitTurned(target, clip, piece.bitmap, area, place, tint);
  return piece.final;
}

// Tries the cheap ways first: a plain fill, then rows of a gradient, then a repeating texture.
// What remains is made ready by the cache, cut to the filled part and copied if its size fits, or
// else stretched. False means that the cache's picture was not final.
bool CommandPainter::PaintPicture(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  const Matrix& matrix = command.matrix;
  const Rect& rect = command.rect;
  // Copies, because TakeTint changes both and the command must keep its own.
  PictureStyle style = command.style;
  Color color = command.color;
  uint32_t tint = TakeTint(color, style);
  bool upright = IsUpright(matrix), plain = !command.picture && !style.second;
  if (plain && upright && style.fill == PictureStyle::Fill::All) {
    Raster::Fill(target, clip, tint);
    return true;
  }
  // PaintRows gets the command with its full alphas, not the shares left by TakeTint, as it
  // applies no tint.
  if (!command.picture && upright && style.fill == PictureStyle::Fill::All && std::abs(style.angle) == 90) {
    PaintRows(target, clip, command);
    return true;
  }
  if (style.window != Rect{0, 0, 1, 1}) return PaintScrolled(target, clip, command);

  SDL_Rect place = Place(matrix, rect, bool(command.picture));
  int width = place.w, height = place.h;
  if (!upright) {
    // A turned picture is made in the lengths of its sides on the screen: 100 units at double
    // scale give 200 pixels at any angle.
    width = std::max(1, int(std::lround(matrix.Direction({rect.width, 0}).Length())));
    height = std::max(1, int(std::lround(matrix.Direction({0, rect.height}).Length())));
    // Turning stretches it anyway, so that a small glow behind a whole page need not be kept in the page's size.
    if (command.picture && (!command.picture.slice.Any() || style.stretched)) {
      Vec2 own = command.picture.Size() * command.picture.scale;
      if (own.x > 1) width = std::min(width, int(std::lround(own.x * 2)));
      if (own.y > 1) height = std::min(height, int(std::lround(own.y * 2)));
    }
  }
  const Picture& picture = command.picture ? command.picture : White();
  ReadyPicture ready = pictures.Find(picture, rect.Size(), width, height, color, style);
  if (style.fill == PictureStyle::Fill::Radial && style.amount < 1) ready = Sector(ready, style.amount, style.reversed);
  SDL_Rect region = FilledRegion(ready, style), inner = ready.inner;
  if (SDL_RectEmpty(&region)) return true;

  if (upright && inner.w == width && inner.h == height) {
    // The margin lies outside the place. With inner.x 4, region.x 0 and place.x 100, copying
    // starts at 96.
    Raster::Blit(target, clip, *ready.bitmap, region, {place.x + region.x - inner.x, place.y + region.y - inner.y},
                 tint);
    return ready.final;
  }
  if (upright && ready.bitmap->opaque) {
    // From the first pixel's centre to the last one's: the edges stay on whole pixels, and nothing shines through.
    float across = (width - 1.0f) / std::max(1, inner.w - 1), down = (height - 1.0f) / std::max(1, inner.h - 1);
    // For 50 pixels stretched to 99, `across` is 98 / 49 = 2, so the centre at 0.5 lands on 0.5
    // and the one at 49.5 on 98.5, counted from place.x.
    Matrix stretch{across,
                   0,
                   0,
                   down,
                   place.x + 0.5f - across * (inner.x - region.x + 0.5f),
                   place.y + 0.5f - down * (inner.y - region.y + 0.5f)};
    Raster::BlitTurned(target, clip, *ready.bitmap, region, stretch, tint);
    return ready.final;
  }
  // From the region's pixels to the local rectangle, and on to the screen.
  float across = rect.width / inner.w, down = rect.height / inner.h;
  // Bitmap rows run down while local y runs up, hence the negative scale and the start at the
  // rectangle's upper edge.
  Matrix toLocal{
      across, 0, 0, -down, rect.x + (region.x - inner.x) * across, rect.y + rect.height - (region.y - inner.y) * down};
  Raster::BlitTurned(target, clip, *ready.bitmap, region, matrix * toLocal, tint);
  return ready.final;
}

// A moving texture: the whole picture is made ready once and copied as often as it repeats.
bool CommandPainter::PaintScrolled(Bitmap& target, const SDL_Rect& clip, const DrawCommand& command) {
  const Picture& picture = command.picture ? command.picture : White();
  const Rect &window = command.style.window, &rect = command.rect;
  SDL_Rect place = Place(command.matrix, rect, true);
  float width = place.w / window.width, height = place.h / window.height;
  // The size is that of one whole repeat. A window of no width makes it infinite and a negative
  // one makes it less than 1, so both are drawn as triangles too.
  bool quick = IsUpright(command.matrix) && width >= 1 && height >= 1 && width <= 4096 && height <= 4096;
  if (!quick) {
    DrawCommand corners = command;
    corners.picture = picture;
    for (Vec2 at : {Vec2{0, 0}, Vec2{1, 0}, Vec2{1, 1}, Vec2{0, 1}})
      corners.vertices.push_back({rect.Min() + rect.Size() * at, command.color, window.Min() + window.Size() * at});
    // Both triangles have the diagonal from 0 to 2, which therefore doesn't count as an outer
    // side.
    corners.indices = {0, 1, 2, 0, 2, 3};
    PaintTriangles(target, clip, corners);
    return true;
  }
  PictureStyle style = command.style;
  Color color = command.color;
  uint32_t tint = TakeTint(color, style);
  style.stretched = true;
  Vec2 size{rect.width / window.width, rect.height / window.height};
  ReadyPicture ready = pictures.Find(picture, size, int(std::lround(width)), int(std::lround(height)), color, style);
  int w = ready.inner.w, h = ready.inner.h;
  // How far the first copy begins before the edge: a part of 0.25, or 1.25, of 200 pixels gives
  // 50, and -0.25 gives 150.
  auto before = [](float part, int length) { return int(std::lround((part - std::floor(part)) * length)); };
  SDL_Rect area = Intersection(clip, place);
  // The window's y counts from the bottom, so the distance from its upper edge to the picture's
  // top is what matters here. Copies may reach beyond the place, and `area` cuts them off.
  for (int y = place.y - before(1 - window.y - window.height, h); y < place.y + place.h; y += h)
    for (int x = place.x - before(window.x, w); x < place.x + place.w; x += w)
      Raster::Blit(target, area, *ready.bitmap, ready.inner, {x, y}, tint);
  return ready.final;
}

/*
 * Makes pictures at the pixel size in which they are shown and keeps the results. Find hands back
 * the source itself where that already fits; otherwise it looks for an entry under a hash of look
 * and size and lets Make fill it. While a size has not settled, a near one is used and the result
 * is marked as not final. NextFrame drops entries whose source has gone, then those unused for
 * longest while `bytes` exceeds Room.
 */
#include "engine/drawing/PictureCache.h"

#include "engine/drawing/Hash.h"
#include "engine/drawing/Raster.h"
#include "engine/drawing/Resample.h"

namespace {
// Checked in NextFrame only, so a single frame may go beyond it.
constexpr size_t Room = 24 << 20;
constexpr int LargestSide = 4096;

struct Axis {
  int before = 0, inner = 0, after = 0;  // pixels of the result: margin, rectangle, margin
  // One for each pixel of the result, from the start of the margin before to the end of the one
  // after.
  std::vector<PixelShare> shares;
};

// The lengths, in pixels of the source, of a picture's parts along one axis.
struct Parts {
  float margin, slice, middle, sliceAfter, marginAfter;
};

// `sliceScale` leads from the source's pixels to the result's where the picture keeps its size.
Axis Measure(const Parts& parts, int inner, bool sliced, float sliceScale) {
  float source = parts.slice + parts.middle + parts.sliceAfter;
  float stretch = source > 0 ? inner / source : 1, edge = sliced ? sliceScale : stretch;
  float slices = (parts.slice + parts.sliceAfter) * edge;
  // Two slices of 20 pixels at an edge of 1 need 40; in an inner length of 30 they are drawn at
  // 0.75, 15 each, and the middle gets nothing.
  float slice = slices > inner ? edge * inner / slices : edge;  // slices that do not fit shrink alike

  // The small deduction keeps a rounding error from adding a pixel: 8.004 stays 8 instead of
  // becoming 9.
  Axis axis{int(std::ceil(parts.margin * edge - 0.01f)), inner, int(std::ceil(parts.marginAfter * edge - 0.01f)), {}};
  // Where the parts begin, in the result and in the source; between these points everything is stretched evenly.
  std::array<float, 6> to{}, from{};
  std::array<float, 5> lengths{parts.margin, parts.slice, parts.middle, parts.sliceAfter, parts.marginAfter};
  std::array<float, 5> drawn{parts.margin * edge, parts.slice * slice, 0, parts.sliceAfter * slice,
                             parts.marginAfter * edge};
  drawn[2] = inner - drawn[1] - drawn[3];
  // Position 0 is where the rectangle starts, so the margin before it has negative positions.
  to[0] = -drawn[0];
  for (int i = 0; i < 5; i++) {
    to[i + 1] = to[i] + drawn[i];
    from[i + 1] = from[i] + lengths[i];
  }
  auto partAt = [&](float x) {
    int i = 0;
    while (i < 4 && x >= to[i + 1]) i++;
    return i;
  };
  auto place = [&](float x) {
    int i = partAt(x);
    // A part that is drawn with no length would otherwise divide by zero.
    return drawn[i] > 0 ? from[i] + (x - to[i]) / drawn[i] * lengths[i] : from[i];
  };

  int length = std::max(1, int(std::lround(from[5])));
  for (int i = -axis.before; i < axis.inner + axis.after; i++) {
    // The stretch of source that falls on this pixel: where 50 source pixels fill 100, pixel 10
    // takes 5 to 5.5.
    float start = place(i), end = place(i + 1);
    int part = partAt(i + 0.5f);
    // A corner's last column must not smear into a middle that is stretched to many times its size.
    if (sliced && drawn[part] > lengths[part] && lengths[part] >= 1)
      start = end = std::clamp((start + end) / 2, from[part] + 0.5f, from[part + 1] - 0.5f);
    axis.shares.emplace_back(start, end, length);
  }
  return axis;
}

void Colorize(Bitmap& bitmap, const SDL_Rect& inner, Color first, Color second, float angle) {
  float radians = angle * float(M_PI) / 180, across = std::cos(radians), up = std::sin(radians);
  // The rectangle's extent along the gradient, so that the two colours are reached at its edges or
  // corners. At angle 0 it is the width, at 90 the height.
  float length = std::abs(across) * inner.w + std::abs(up) * inner.h;
  std::array<uint32_t, 1024> colors;
  for (int i = 0; i < 1024; i++) colors[i] = Premultiplied(Lerp(first, second, i / 1023.0f));
  std::vector<uint32_t> row(bitmap.width);
  for (int y = 0; y < bitmap.height; y++) {
    // Rows run downwards while the angle counts upwards, hence the minus. Pixels in the margin
    // fall outside 0 to 1 and are clamped to the end colours.
    float start = (0.5f - inner.x - inner.w / 2.0f) * across - (y + 0.5f - inner.y - inner.h / 2.0f) * up;
    for (int x = 0; x < bitmap.width; x++)
      row[x] = colors[int(std::clamp((start + x * across) / length + 0.5f, 0.0f, 1.0f) * 1023)];
    Raster::Multiply(bitmap.Row(y), row);
  }
}

ReadyPicture Make(const Picture& picture, Vec2 size, int width, int height, bool sliced, Color color,
                  const PictureStyle& style) {
  auto parts = [&](float margin, float slice, float slice2, float margin2, int length) {
    float scale = picture.scale, used = margin + margin2 + (sliced ? slice + slice2 : 0);
    return Parts{margin * scale, sliced ? slice * scale : 0, std::max(0.0f, length - used * scale),
                 sliced ? slice2 * scale : 0, margin2 * scale};
  };
  const Borders &margin = picture.margin, &slice = picture.slice;
  // A piece smaller than its corners shrinks as a whole, so that round ends stay round.
  float fit = std::min({1.0f, size.x / (slice.left + slice.right), size.y / (slice.top + slice.bottom)});
  // The scale passed on is result pixels per source pixel: 200 pixels for 100 units at a picture
  // scale of 4 make 0.5.
  Axis across = Measure(parts(margin.left, slice.left, slice.right, margin.right, picture.width), width, sliced,
                        width / size.x / picture.scale * fit);
  Axis down = Measure(parts(margin.top, slice.top, slice.bottom, margin.bottom, picture.height), height, sliced,
                      height / size.y / picture.scale * fit);
  Bitmap bitmap =
      Resample(*picture.bitmap, {picture.x, picture.y, picture.width, picture.height}, across.shares, down.shares);
  SDL_Rect inner{across.before, down.before, width, height};
  if (style.second) Colorize(bitmap, inner, color, *style.second, style.angle);
  bitmap.opaque = IsOpaque(bitmap.pixels);
  SDL_Rect region{0, 0, bitmap.width, bitmap.height};
  return {std::make_shared<const Bitmap>(std::move(bitmap)), region, inner, true};
}

// The picture itself, where it already has the size asked for.
std::optional<ReadyPicture> Unchanged(const Picture& picture, Vec2 size, int width, int height, bool sliced) {
  const Borders& margin = picture.margin;
  int left = int(std::lround(margin.left * picture.scale)), top = int(std::lround(margin.top * picture.scale));
  int right = int(std::lround(margin.right * picture.scale)), low = int(std::lround(margin.bottom * picture.scale));
  if (width != picture.width - left - right || height != picture.height - top - low) return {};
  // Matching pixels are not enough for a sliced picture, since its corners must also have their
  // proper size. At scale 2, a size of 50 shown 100 wide passes; a size of 100 shown 100 wide
  // needs corners half as large and does not.
  if (sliced && std::abs(size.x * picture.scale - width) > 1) return {};
  return ReadyPicture{picture.bitmap,
                      {picture.x, picture.y, picture.width, picture.height},
                      {picture.x + left, picture.y + top, width, height},
                      true};
}
}  // namespace

ReadyPicture PictureCache::Find(const Picture& picture, Vec2 size, int width, int height, Color color,
                                const PictureStyle& style) {
  bool sliced = picture.slice.Any() && !style.stretched, final = true;
  if (!style.second)
    if (auto same = Unchanged(picture, size, width, height, sliced)) return *same;

  // The local size changes the result only through the slices, so unsliced pictures of different
  // sizes can share an entry. The colour counts only with a second one, as only then is it worked
  // into the pixels.
  Hash look(picture.bitmap.get(), picture.x, picture.y, picture.width, picture.height, sliced ? size : Vec2{});
  if (style.second) look.Add(color).Add(*style.second).Add(style.angle);
  if (!settling.Holds(look, Hash(width, height))) {
    Vec2 natural = sliced ? size : Vec2{float(picture.width), float(picture.height)};
    // Beyond its own size a picture would gain pixels, but nothing to see. Only a plain shape, which is made of a single
    // one, would be nothing but a blurred edge.
    auto near = [&](float own, int wanted) {
      // Limits the near size: a sliced picture of size 200 is made at most 800 pixels wide, an
      // unsliced one 200 pixels wide at most 200.
      float most = sliced ? 4 : own > 1 ? 1 : LargestSide;
      return std::max(1, int(std::lround(own * std::min(Settling::Step(wanted / own), most))));
    };
    width = near(natural.x, width);
    height = near(natural.y, height);
    final = false;
  }
  width = std::min(width, LargestSide);
  height = std::min(height, LargestSide);

  Entry& entry = entries[Hash(uint64_t(look), width, height)];
  // A new bitmap may get the address of one that was freed, and so the same hash. Comparing the
  // owner catches that, and the old entry's bytes are taken off before it is replaced.
  if (!entry.ready.bitmap || entry.source.lock() != picture.bitmap) {
    if (entry.ready.bitmap) bytes -= entry.ready.bitmap->Bytes();
    entry.source = picture.bitmap;
    entry.ready = Make(picture, size, width, height, sliced, color, style);
    bytes += entry.ready.bitmap->Bytes();
  }
  entry.used = frame;
  // `final` is set on a copy, since the same entry can serve as a near size now and as the exact
  // one later.
  ReadyPicture ready = entry.ready;
  ready.final = final;
  return ready;
}

void PictureCache::NextFrame() {
  settling.NextFrame();
  std::erase_if(entries, [&](auto& known) {
    if (!known.second.source.expired()) return false;
    bytes -= known.second.ready.bitmap->Bytes();
    return true;
  });
  while (bytes > Room) {
    auto oldest = std::min_element(entries.begin(), entries.end(),
                                   [](auto& a, auto& b) { return a.second.used < b.second.used; });
    // What was used since the last call stays, even above Room, or it would be made again at once.
    if (oldest->second.used == frame) break;
    bytes -= oldest->second.ready.bitmap->Bytes();
    entries.erase(oldest);
  }
  frame++;
}

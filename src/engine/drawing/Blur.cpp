/*
 * Shrinks a picture to an eighth, blurs that, and enlarges it again while drawing. The constructor
 * averages blocks of Part by Part pixels and then runs Average over rows and columns three times.
 * Draw blends two small rows for each screen line, spreads the result to full width and blits it
 * with the wanted alpha. The clip has to lie within the picture that was blurred, since its
 * coordinates select the small pixels.
 */
#include "engine/drawing/Blur.h"

namespace {
constexpr int Part = 8;

// The average of `radius` neighbours to both sides, along rows or columns.
Bitmap Average(const Bitmap& from, int radius, bool rows) {
  // Has to start at zero, because the channels are put in with |=.
  Bitmap result(from.width, from.height, 0);
  int length = rows ? from.width : from.height, lines = rows ? from.height : from.width;
  int step = rows ? 1 : from.width, nextLine = rows ? from.width : 1, count = 2 * radius + 1;
  for (int line = 0; line < lines; line++) {
    const uint32_t* in = from.pixels.data() + line * nextLine;
    uint32_t* out = result.pixels.data() + line * nextLine;
    // Beyond the ends the outermost pixel repeats, so the edges do not darken.
    auto at = [&](int i) { return in[std::clamp(i, 0, length - 1) * step]; };
    std::array<int, 4> sum{};
    auto add = [&](uint32_t pixel, int sign) {
      for (int channel = 0; channel < 4; channel++) sum[channel] += sign * int(pixel >> channel * 8 & 255);
    };
    // The sum then slides along: each step adds the pixel that comes in and takes off the one that
    // leaves, so a large radius costs no more per pixel. With radius 1 the values 0, 90, 30 become
    // 30, 40, 50.
    for (int i = -radius; i <= radius; i++) add(at(i), 1);
    for (int i = 0; i < length; i++) {
      for (int channel = 0; channel < 4; channel++)
        out[i * step] |= uint32_t((sum[channel] + count / 2) / count) << channel * 8;
      add(at(i + radius + 1), 1);
      add(at(i - radius), -1);
    }
  }
  return result;
}
}  // namespace

Blurred::Blurred(const Bitmap& sharp, float radius)
    : small((sharp.width + Part - 1) / Part, (sharp.height + Part - 1) / Part) {
  for (int y = 0; y < small.height; y++) {
    for (int x = 0; x < small.width; x++) {
      uint32_t odd = 0, even = 0, count = 0;
      for (int row = y * Part; row < std::min(sharp.height, (y + 1) * Part); row++) {
        for (int column = x * Part; column < std::min(sharp.width, (x + 1) * Part); column++, count++) {
          // Two channels share one number, 16 bits apart. A block adds up to at most 64 * 255 =
          // 16320, so the lower one does not spill into the upper.
          odd += sharp.At(column, row) >> 8 & 0xff00ff;
          even += sharp.At(column, row) & 0xff00ff;
        }
      }
      // Blocks at the right and lower edge may be cut off, hence the counted pixels and not a
      // fixed 64.
      auto average = [&](uint32_t sum, int shift) { return ((sum >> shift & 0xffff) + count / 2) / count; };
      small.Row(y)[x] = average(odd, 16) << 24 | average(even, 16) << 16 | average(odd, 0) << 8 | average(even, 0);
    }
  }
  // Three averages in a row come close to a true blur.
  int width = std::max(1, int(std::lround(radius / Part / 2)));
  for (int i = 0; i < 3; i++) small = Average(Average(small, width, true), width, false);
}

void Blurred::Draw(Bitmap& target, const SDL_Rect& clip, float alpha) const {
  if (small.pixels.empty()) return;
  // A small pixel's centre lies half its size inside it; one more on each side gives the edges a neighbour too.
  int first = (clip.x + Part / 2) / Part, pairs = (clip.x + clip.w - 1 + Part / 2) / Part - first + 1;
  // Shifted by one: small pixel x is at x + 1, and both ends hold a copy of their neighbour.
  std::vector<uint32_t> between(small.width + 2);
  Bitmap line(pairs * Part, 1);
  line.opaque = true;
  uint32_t tint = Premultiplied({1, 1, 1, alpha});
  for (int y = clip.y; y < clip.y + clip.h; y++) {
    int below = (y + Part / 2) / Part;
    const uint32_t* upper = small.Row(std::max(0, below - 1));
    const uint32_t* lower = small.Row(std::min(small.height - 1, below));
    // The lower row's share in 256ths, taken at the middle of the line: 16 for y = 4, half a pixel
    // below the centre of small row 0, and 240 for y = 11.
    uint32_t part = (y + Part / 2) % Part * (256 / Part) + 128 / Part;
    for (int x = 0; x < small.width; x++) between[x + 1] = Raster::Mix(upper[x], lower[x], part);
    between.front() = between[1];
    between.back() = between[small.width];
    Raster::Spread(line.pixels.data(), &between[first], pairs);
    // The line begins at the centre of a small pixel, up to 7 pixels left of the clip, which cuts
    // off the surplus.
    Raster::Blit(target, clip, line, {0, 0, line.width, 1}, {first * Part - Part / 2, y}, tint);
  }
}

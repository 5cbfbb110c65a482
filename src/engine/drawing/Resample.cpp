#include "engine/drawing/Resample.h"

PixelShare::PixelShare(float from, float to, int length) {
  // Differences too small to be seen must not blend in a neighbour: a picture in its own size stays as it is.
  constexpr float Tiny = 0.002f;
  float center = (from + to) / 2, half = std::max(1.0f, to - from) / 2;
  first = std::clamp(int(std::floor(center - half + Tiny)), 0, length - 1);
  int last = std::clamp(int(std::ceil(center + half - Tiny)) - 1, first, length - 1);
  auto part = [&](int x) {
    return std::max(Tiny, std::min(x + 1.0f, center + half) - std::max(float(x), center - half));
  };

  float total = 0;
  for (int x = first; x <= last; x++) total += part(x);
  uint32_t given = 0;
  for (int x = first; x <= last; x++) {
    weights.push_back(uint32_t(part(x) / total * 256));
    given += weights.back();
  }
  *std::max_element(weights.begin(), weights.end()) += 256 - given;
}

namespace {
template <class At>
uint32_t Average(const PixelShare& share, At at) {
  if (share.weights.size() == 1) return at(share.first);
  uint32_t odd = 0, even = 0;
  for (size_t i = 0; i < share.weights.size(); i++) {
    uint32_t pixel = at(share.first + int(i));
    odd += (pixel >> 8 & 0xff00ff) * share.weights[i];
    even += (pixel & 0xff00ff) * share.weights[i];
  }
  return (odd & 0xff00ff00) | (even >> 8 & 0xff00ff);
}

std::vector<PixelShare> Evenly(int from, int to) {
  std::vector<PixelShare> shares;
  float step = float(from) / to;
  for (int i = 0; i < to; i++) shares.emplace_back(i * step, (i + 1) * step, from);
  return shares;
}
}  // namespace

Bitmap Resample(const Bitmap& source, const SDL_Rect& region, const std::vector<PixelShare>& across,
                const std::vector<PixelShare>& down) {
  int width = int(across.size()), height = int(down.size());
  Bitmap narrow(width, region.h), result(width, height);
  for (int y = 0; y < region.h; y++) {
    const uint32_t* row = source.Row(region.y + y) + region.x;
    uint32_t* to = narrow.Row(y);
    for (int x = 0; x < width; x++) to[x] = Average(across[x], [&](int i) { return row[i]; });
  }
  for (int y = 0; y < height; y++) {
    uint32_t* to = result.Row(y);
    for (int x = 0; x < width; x++) to[x] = Average(down[y], [&](int i) { return narrow.At(x, i); });
  }
  return result;
}

Bitmap Resized(const Bitmap& source, int width, int height) {
  return Resample(source, {0, 0, source.width, source.height}, Evenly(source.width, width),
                  Evenly(source.height, height));
}

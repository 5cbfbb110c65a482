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
// Sums up weighted pixels, two channels at a time.
struct Sum {
  uint32_t odd = 0, even = 0;

  void Add(uint32_t pixel, uint32_t weight) {
    odd += (pixel >> 8 & 0xff00ff) * weight;
    even += (pixel & 0xff00ff) * weight;
  }
  uint32_t Pixel() const { return (odd & 0xff00ff00) | (even >> 8 & 0xff00ff); }
};

void NarrowRow(uint32_t* to, const uint32_t* from, const std::vector<PixelShare>& shares) {
  for (const PixelShare& share : shares) {
    Sum sum;
    for (size_t i = 0; i < share.weights.size(); i++) sum.Add(from[share.first + i], share.weights[i]);
    *to++ = sum.Pixel();
  }
}

// Whole rows at a time and channel by channel, which is many times as quick as pixel by pixel. The weights add up to
// 256, so that 16 bits hold every sum.
void MixRows(uint32_t* to, const Bitmap& source, int left, int top, const PixelShare& share,
             std::vector<uint16_t>& sums) {
  size_t count = sums.size();
  top += share.first;
  if (share.weights.size() == 1) return void(std::copy_n(source.Row(top) + left, count / 4, to));
  uint16_t* __restrict sum = sums.data();
  std::fill_n(sum, count, uint16_t(0));
  for (size_t i = 0; i < share.weights.size(); i++) {
    auto* from = reinterpret_cast<const uint8_t*>(source.Row(top + int(i)) + left);
    uint16_t weight = uint16_t(share.weights[i]);
    for (size_t x = 0; x < count; x++) sum[x] = uint16_t(sum[x] + from[x] * weight);
  }
  auto* channels = reinterpret_cast<uint8_t*>(to);
  for (size_t x = 0; x < count; x++) channels[x] = uint8_t(sum[x] >> 8);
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
  const int width = int(across.size()), height = int(down.size());
  Bitmap result(width, height);
  if (height <= region.h) {  // a row after the other, without a second picture in between
    std::vector<uint32_t> row(size_t(region.w));
    std::vector<uint16_t> sums(size_t(region.w) * 4);
    for (int y = 0; y < height; y++) {
      MixRows(row.data(), source, region.x, region.y, down[y], sums);
      NarrowRow(result.Row(y), row.data(), across);
    }
    return result;
  }
  // Rows that will be used for several others are narrowed only once.
  Bitmap narrow(width, region.h);
  std::vector<uint16_t> sums(size_t(width) * 4);
  for (int y = 0; y < region.h; y++) NarrowRow(narrow.Row(y), source.Row(region.y + y) + region.x, across);
  for (int y = 0; y < height; y++) MixRows(result.Row(y), narrow, 0, 0, down[y], sums);
  return result;
}

Bitmap Resized(const Bitmap& source, int width, int height) {
  return Resample(source, {0, 0, source.width, source.height}, Evenly(source.width, width),
                  Evenly(source.height, height));
}

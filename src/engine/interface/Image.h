#pragma once

#include "engine/interface/Graphic.h"

// A picture of the theme by its name, or a plain rectangle without one. Pictures with slice borders keep their corners.
class Image : public Graphic {
 public:
  enum class Fit { Stretch, Inside, Cover };  // Inside shows the whole picture, Cover fills all and cuts the rest

  Shown<std::string> picture;
  Shown<std::string> instead;  // shown in the picture's place while a control is pressed or disabled; never copied
  Shown<Fit> fit = Fit::Stretch;
  Shown<PictureStyle::Fill> fill = PictureStyle::Fill::All;
  Shown<float> amount = 1.f;  // of the filling, 0 to 1
  Shown<bool> reversed = false;
  Shown<Rect> window = Rect{0, 0, 1, 1};  // the part that is shown, in fractions; beyond them the picture repeats
  Shown<bool> gradient = false;           // from `color` to `second`
  Shown<Color> second;
  Shown<float> angle = 0.f;  // of the gradient: 0 to the right, 90 upwards

  Image() { takesTaps = true; }
  void Draw(Painter& painter, const Matrix& toScreen, Color tint) override;
  Vec2 PreferredSize() const override;

  static void Describe(Members<Image>& m);

 protected:
  virtual Picture Find() const;

 private:
  mutable Picture found;
  mutable std::string foundName;
};

inline auto Names(Image::Fit) {
  return std::to_array<std::pair<std::string_view, Image::Fit>>(
      {{"stretch", Image::Fit::Stretch}, {"inside", Image::Fit::Inside}, {"cover", Image::Fit::Cover}});
}
inline auto Names(PictureStyle::Fill) {
  using Fill = PictureStyle::Fill;
  return std::to_array<std::pair<std::string_view, Fill>>(
      {{"all", Fill::All}, {"horizontal", Fill::Horizontal}, {"vertical", Fill::Vertical}, {"radial", Fill::Radial}});
}

// A picture that has no name: one that came as bytes, or that the game has drawn itself.
class RawImage : public Image {
 public:
  bool Load(std::string_view bytes);  // PNG or JPEG; false, and nothing changed, for anything else
  void Show(Picture picture);

 protected:
  Picture Find() const override;

 private:
  Shown<Picture> shown;
};

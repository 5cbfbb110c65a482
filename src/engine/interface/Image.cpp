/*
 * Draws a named picture, or one handed over, into its object's rectangle. Measuring and drawing
 * both go through Find, which keeps the last picture looked up until the name changes. RawImage
 * overrides Find, so a picture it was given passes through the same fitting, gradient and clipping
 * as a named one.
 */
#include "engine/interface/Image.h"

#include "engine/drawing/Pictures.h"
#include "engine/log/LogContext.h"
#include "engine/objects/SceneObject.h"

Picture Image::Find() const {
  const std::string& name = instead->empty() ? *picture : *instead;
  if (foundName != name) {
    LogContext context(object->Path());
    // The name is noted whatever the lookup yields, so one without a picture is not looked up
    // again at each draw.
    foundName = name;
    found = foundName.empty() ? Picture() : Pictures::Find(foundName);
  }
  return found;
}

// What may be stretched asks for its corners only.
Vec2 Image::PreferredSize() const {
  Picture picture = Find();
  const Borders& slice = picture.slice;
  return slice.Any() ? Vec2{slice.left + slice.right, slice.top + slice.bottom} : picture.Size();
}

void Image::Draw(Painter& painter, const Matrix& toScreen, Color tint) {
  Picture picture = Find();
  Rect rect = transform().Rectangle();
  PictureStyle style{.fill = fill, .amount = amount, .reversed = reversed, .window = window, .angle = angle};
  if (gradient) style.second = *second * tint;
  if (!picture || fit == Fit::Stretch) return painter.DrawPicture(toScreen, rect, picture, *color * tint, style);

  // A 50 by 50 picture in a 200 by 100 rectangle has room 4 and 2: Inside draws it 100 by 100,
  // Cover 200 by 200 with the clip cutting it back to the rectangle.
  Vec2 size = picture.Size(), room{rect.width / size.x, rect.height / size.y};
  size = size * (fit == Fit::Inside ? std::min(room.x, room.y) : std::max(room.x, room.y));
  Vec2 corner = rect.Center() - size / 2;
  if (fit == Fit::Cover) painter.PushClip(toScreen, rect);
  painter.DrawPicture(toScreen, {corner.x, corner.y, size.x, size.y}, picture, *color * tint, style);
  if (fit == Fit::Cover) painter.PopClip();
}

void Image::Describe(Members<Image>& m) {
  m.field("picture", &Image::picture)
      .field("fit", &Image::fit)
      .field("fill", &Image::fill)
      .field("amount", &Image::amount)
      .field("reversed", &Image::reversed)
      .field("window", &Image::window)
      .field("gradient", &Image::gradient)
      .field("second", &Image::second)
      .field("angle", &Image::angle);
}
REGISTER(Image, Graphic);

void RawImage::Show(Picture picture) { shown = std::move(picture); }

bool RawImage::Load(std::string_view bytes) {
  std::optional<Bitmap> bitmap = Bitmap::Decode(bytes);
  if (bitmap) Show(Picture(std::move(*bitmap)));
  return bitmap.has_value();
}

Picture RawImage::Find() const { return *shown ? *shown : Image::Find(); }
REGISTER(RawImage, Image);

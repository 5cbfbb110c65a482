#pragma once

#include <string>

#include "core/config/WordGames.h"
#include "engine/objects/Maker.h"

// What the visit to the store's page brings: coins. A title that has something else derives from this:
//   static const ReviewReward::ForTitle<FRXReviewReward> reward(WordGames::Foilrush);
class ReviewReward {
 public:
  template <class Own>
  using ForTitle = Maker<ReviewReward, WordGames::GameNames>::Of<Own>;

  virtual ~ReviewReward() = default;
  virtual std::string Amount() const;  // as players read it
  virtual void Owe();                  // it is earned, and safe from now on
  virtual void Pay();                  // whatever is owed, once
};

#pragma once

// The event in which pieces of a picture hide under answers.
class PuzzleCollectionHandler {
 public:
  static bool PlayingChallenge() { return false; }
  static int GetReservedLine() { return -1; }  // the row with the piece
};

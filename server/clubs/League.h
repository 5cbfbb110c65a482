#pragma once

#include "server/Address.h"

// The clubs of a title and the week's race between them. What their members do follows from seed and time; the database
// holds only what players and ended seasons have changed.
class League {
 public:
  static constexpr int tiers = 15, clubsInTier = 15, bestTier = 1;

  struct Member {
    int64_t id = 0;
    std::string name;
    int avatar = 0, level = 1, points = 0;
    int lifetime = 0, last = 0, best = 0, lastRank = -1;
    int pears = 0;
    int64_t user = 0;
    int64_t club = -1;
    std::string wordIQ;
    bool leads = false, helpsToLead = false, isActive = true;

    Json Write() const;
  };

  struct Club {
    int64_t id = 0;
    int tier = tiers;
    std::string name, motto;
    int avatar = 0;
    int level = 1, places = 0;
    std::vector<Member> members = {};  // the best first
    int points = 0;
    int rank = 0;  // from 1

    Json Write() const;
    bool IsOpen() const { return static_cast<int>(members.size()) < places; }
  };

  explicit League(Call& call);  // closes the seasons that have ended since anybody asked last

  Member Myself() const;  // who asks
  Club Find(int64_t club) const;
  std::vector<Club> Tier(int tier) const;  // the leading club first
  std::vector<Club> Open() const;          // some that a beginner may like
  std::vector<Club> Named(const std::string& text) const;

  void Join(int64_t club);
  void Leave();
  void Earn(int points);
  void Introduce(const std::string& name, int avatar);

  // Name and emblem of a club that has been there from the start, by its number from 1 on; it may be gone by now.
  static Club First(int64_t id) { return Known(id, static_cast<int>(id) - 1); }

  int SecondsLeft() const;
  Json LastResult() const;  // the last prize of who asks, or null
  static int Prize(int tier, int rank);

 private:
  struct Place {
    int64_t id = 0;
    int tier = 0, named = 0;
  };
  struct Moment {
    int64_t season = 0;
    double day = 0;  // 0 to 7
  };

  static Club Known(int64_t id, int named);
  std::vector<Place> Places() const;
  std::vector<Club> Race(const std::vector<Place>& places, int tier, Moment when) const;
  std::vector<Member> Players(int64_t club) const;
  Member Read(const Json& row) const;
  void Close(int64_t season);
  void Tell(const std::vector<Club>& race, int64_t season);
  void Move(int64_t club, int tier, int named);

  Call& call;
  int64_t progression = 0;
  Moment now;
};

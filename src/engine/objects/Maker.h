#pragma once

#include <functional>
#include <map>
#include <memory>

// Plain objects of which there is a class for each key: a title's economy, an event's handler. The last line of a
// class's source file registers it: static const Maker<GameEcon, GameNames>::Of<QZAEcon> econ(WordGames::Askerlane);
template <class Base, class Key>
class Maker {
 public:
  template <class T>
  struct Of {
    explicit Of(Key key) {
      All()[std::move(key)] = [] { return std::make_unique<T>(); };
    }
  };

  // One of the base class for a key without a class of its own, or one as for another key.
  static std::unique_ptr<Base> Make(const Key& key) {
    auto own = All().find(key);
    return own == All().end() ? std::make_unique<Base>() : own->second();
  }
  static std::unique_ptr<Base> Make(const Key& key, const Key& otherwise) {
    return Make(All().contains(key) ? key : otherwise);
  }

 private:
  static auto& All() {
    static std::map<Key, std::function<std::unique_ptr<Base>()>> all;  // filled while static objects are made
    return all;
  }
};

#pragma once

#include <clocale>
#include <locale>

// As long as it lives, the program runs on a device that writes 1.250,5.
class CommaLocale {
 public:
  CommaLocale() : before(std::locale::global(std::locale(std::locale::classic(), new Numbers))) {
    std::setlocale(LC_ALL, "de_DE.UTF-8");
  }
  ~CommaLocale() {
    std::locale::global(before);
    std::setlocale(LC_ALL, "C");
  }

 private:
  struct Numbers : std::numpunct<char> {
    char do_decimal_point() const override { return ','; }
    char do_thousands_sep() const override { return '.'; }
    std::string do_grouping() const override { return "\3"; }
  };
  std::locale before;
};

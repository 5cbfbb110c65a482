#pragma once

#include <string>

struct PurchaseModel;

// What so many dollars are in the money of the pack's price, written as the platform's store writes that price.
std::string AsPricedLike(const PurchaseModel& pack, float dollars);

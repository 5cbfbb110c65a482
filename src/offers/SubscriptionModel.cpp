/*
 * Reads one ticket's record from a server answer and tells from its times whether it runs and
 * whether today's coins are still due.
 */
#include "offers/SubscriptionModel.h"

#include "core/time/DateTimeCheat.h"
#include "economy/Knob.h"

namespace {
constexpr double mostSeconds = 253'402'300'799;  // the end of the last year that a date can tell

void ReadTime(const Json& told, double& time) {
  Decimal seconds;
  if (!KnobValue::Parse(told, seconds)) return;
  // A time outside the range is dropped, because Moment could not turn it into a date.
  if (double value = static_cast<double>(seconds); value >= 0 && value <= mostSeconds) time = value;
}

DateTime Moment(double seconds) { return DateTime(1970, 1, 1).AddSeconds(seconds); }
}  // namespace

void SubscriptionModel::ParseJsonDic(const Json& told) {
  ReadTime(told["start_at"], startAt);
  ReadTime(told["expire_at"], expireAt);
  ReadTime(told["collected_at"], collectedAt);
  // The present value serves as the default, so an answer with only some of the fields updates
  // just those.
  purchaseId = told["product_id"].AsText(purchaseId);
  packageName = told["package_name"].AsText(packageName);
  trial = told["trial"].AsBool(trial);
}

bool SubscriptionModel::IsActive() const { return DateTimeCheat::ServerNow() < Moment(expireAt); }

bool SubscriptionModel::CanCollect() const {
  // Compares dates, not hours: collected at 23:59, it can be collected again at 00:00. A time of 0
  // falls on a day in 1970 and does not hold anything back.
  return IsActive() && DateTimeCheat::ServerNow().Date() > Moment(collectedAt).Date();
}

void SubscriptionModel::Describe(Members<SubscriptionModel>& m) {
  using S = SubscriptionModel;
  // These names are the keys of the record on the device; a renamed one would no longer find its
  // stored value.
  m.field("InternalId", &S::internalId)
      .field("packageName", &S::packageName)
      .field("token", &S::token)
      .field("purchaseId", &S::purchaseId)
      .field("collected_at", &S::collectedAt)
      .field("expire_at", &S::expireAt)
      .field("start_at", &S::startAt)
      .field("trial", &S::trial);
}

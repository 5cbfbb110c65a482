/*
 * Carries the outcome of a platform payment to the listeners, together with a table that gives its
 * error codes readable names for the logs.
 */
#pragma once

#include <string>
#include <string_view>
#include <utility>

enum class NativePurchaseErrorCode {
  Not_An_Error,
  Error_Base,
  No_Internet,
  User_Cancelled,
  Missing_Token,
  Remote_Exception,
  Bad_Response,
  Verification_Failed,
  Send_Intent_Failed,
  Unkown_Purchase_Response,
  Unknown,
  iOS_error,
  Not_Initialized
};
// Kept in step with the enum by hand: a new code needs its row here too.
inline constexpr std::pair<std::string_view, NativePurchaseErrorCode> purchaseErrorNames[] = {
    {"Not_An_Error", NativePurchaseErrorCode::Not_An_Error},
    {"Error_Base", NativePurchaseErrorCode::Error_Base},
    {"No_Internet", NativePurchaseErrorCode::No_Internet},
    {"User_Cancelled", NativePurchaseErrorCode::User_Cancelled},
    {"Missing_Token", NativePurchaseErrorCode::Missing_Token},
    {"Remote_Exception", NativePurchaseErrorCode::Remote_Exception},
    {"Bad_Response", NativePurchaseErrorCode::Bad_Response},
    {"Verification_Failed", NativePurchaseErrorCode::Verification_Failed},
    {"Send_Intent_Failed", NativePurchaseErrorCode::Send_Intent_Failed},
    {"Unkown_Purchase_Response", NativePurchaseErrorCode::Unkown_Purchase_Response},
    {"Unknown", NativePurchaseErrorCode::Unknown},
    {"iOS_error", NativePurchaseErrorCode::iOS_error},
    {"Not_Initialized", NativePurchaseErrorCode::Not_Initialized}};
// Only the argument's type matters, as it picks this overload; its value is not used.
constexpr auto& Names(NativePurchaseErrorCode) { return purchaseErrorNames; }

// How a payment in the platform's store has ended.
struct NativePurchase {
  std::string sku;
  std::string token;  // the proof of payment, by which the store knows it again; for nobody's eyes
  // The first picks the listeners in Notify. The second decides in PurchasesHandler whether a
  // payment without a record is rebuilt, and whether its token is remembered.
  bool isSubscription = false, isConsumable = false;
  // Starts as no error, so whoever reports a failure has to set it.
  NativePurchaseErrorCode errorCode = NativePurchaseErrorCode::Not_An_Error;
  std::string rawError;
};

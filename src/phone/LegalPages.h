#pragma once

// What the player agrees to, in their language.
namespace LegalPages {
void OpenTerms();
void OpenPrivacyPolicy();
}  // namespace LegalPages

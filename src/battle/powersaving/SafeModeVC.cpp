/*
 * Shows the amount of each currency and what has been gained since BeginCounting, which must run
 * first to give UpdateVC its starting amounts.
 */
#include "battle/powersaving/SafeModeVC.h"

#include "backend/ZO_PlayerData.h"
#include "foundation/utils/ZO_Utils.h"

constexpr const char* kSafeModeCodes[] = {"GD", "HC", "ES", "MS"};

void SafeModeVC::BeginCounting() {
    for (size_t i = 0; i < _atBeginning.size(); ++i) _atBeginning[i] = ZO_PlayerData::GetMoney(kSafeModeCodes[i]);
}

void SafeModeVC::UpdateVC() {
    for (size_t i = 0; i < _atBeginning.size(); ++i) {
        const double amount = ZO_PlayerData::GetMoney(kSafeModeCodes[i]);
        _textMoneyList[i]->SetText(ZO_Utils::ShortNotation(amount));
        // Spending never shows as a loss: from 100 down to 80 reads as a gain of 0.
        _textEarnedList[i]->text = "+ " + ZO_Utils::ShortNotation(std::max(0.0, amount - _atBeginning[i]));
    }
}

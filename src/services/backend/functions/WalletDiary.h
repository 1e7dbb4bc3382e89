#pragma once
#include "services/backend/functions/Functions.h"

// A wallet forgets what was bought in a day, week or month that is over, the month's pass with it, and what has run
// out. After a sign-in with a wrong clock, that may be too early: so each one notes the wallet as it finds it, and the
// first one in the right time again brings back what has been forgotten since. So does a change that comes more than an
// hour after the last one, or before it.
void KeepWalletDiary(FunctionCall& call);
bool IsWalletOfAnotherHour(FunctionCall& call);

// What follows from the month in which a player was born. Such a month is one number: 200403 is March 2004.
#pragma once

#include "core/time/DateTime.h"

enum class eTextId : int;

namespace AgeRules {

// What he types is a month long enough ago: not the current one nor the last.
bool IsBirthMonth(const std::string& text, DateTime now);

// Nobody knows the day, so he only counts as older once the month has passed.
int AgeOf(int birthMonth, DateTime now);

eTextId PurchaseLimitOf(int age);   // how much he may buy

}

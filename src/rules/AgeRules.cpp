/*
 * Checks a typed birth month and derives the age and the purchase limit from it.
 */
#include "rules/AgeRules.h"

#include "core/text/TextId.h"
#include "engine/base/Text.h"

bool AgeRules::IsBirthMonth(const std::string& text, DateTime now)
{
    constexpr int FIRST = 190001;
    int typed = ParseInt(text).value_or(0), month = typed % 100;
    // Counting in months crosses the year: January 2004 gives 24047, so limit is 200312 and 200311
    // is the latest accepted.
    int months = now.Year() * 12 + now.Month() - 2;   // until the end of the last one
    int limit = months / 12 * 100 + months % 12 + 1;
    return text.size() == 6 && typed >= FIRST && typed < limit && month >= 1 && month <= 12;
}

int AgeRules::AgeOf(int birthMonth, DateTime now)
{
    // For 200403 it is 19 in March 2024 and 20 in April.
    return now.Year() - birthMonth / 100 - (birthMonth % 100 >= now.Month());
}

eTextId AgeRules::PurchaseLimitOf(int age)
{
    return age <= 15   ? eTextId::PAYMENT_LIMIT_LEVEL_1
           : age <= 19 ? eTextId::PAYMENT_LIMIT_LEVEL_2
                       : eTextId::PAYMENT_LIMIT_LEVEL_3;
}

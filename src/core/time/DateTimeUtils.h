// Dates and times as players read them: "Mar 4, 2019, 3:07 p.m. (UTC)".
#pragma once

#include "core/time/DateTime.h"

namespace DateTimeUtils {

std::string ToStringFormatDateTime(DateTime time, bool addUtc);               // Mar 4, 2019, 3:07 p.m.
std::string ToStringFormatDateTimeWithoutYears(DateTime time, bool addUtc);   // Mar 4, 3:07 p.m.
std::string ToStringFormatDate(DateTime time, bool addUtc);                   // Mar 4, 2019
std::string ToStringFormatDateWithoutYears(DateTime time, bool addUtc);       // Mar 4
std::string ToStringFormatTime(DateTime time, bool addUtc);                   // 3:07 p.m.

std::string AddUtcString(std::string_view text, bool addUtc);   // without the blanks around it
std::string AddAmOrPm(int hour, std::string_view text, bool addUtc);

int To12Hours(int hours);
std::string GetAmOrPm(int hours);

// The hour of a text on the 12-hour clock, with "a.m." or "p.m.". False for what is no hour up to 24; then -1 and nothing.
bool TryParse12HourClock(const std::string& hours, int& result, std::string& amOrPm);

std::string ToShortMonthName(int month);                  // 1 is "Jan"
std::string ToShortMonthName(const std::string& month);   // what is no number stays as it is

}

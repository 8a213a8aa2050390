/*
 * Writes dates and hours for players by handing fixed patterns to DateTime::ToString and passing
 * the result through AddUtcString, which trims it and adds the zone if asked. DateTime::ToString
 * in turn uses the month names and the 12-hour helpers from here, so a change to those shows in
 * all these formats.
 */
#include "core/time/DateTimeUtils.h"

#include "engine/base/List.h"
#include "engine/base/Text.h"

std::string DateTimeUtils::ToStringFormatDateTime(DateTime time, bool addUtc)
{
    return AddUtcString(time.ToString("MMM d, yyyy, h:mm tt"), addUtc);
}

std::string DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime time, bool addUtc)
{
    return AddUtcString(time.ToString("MMM d, h:mm tt"), addUtc);
}

std::string DateTimeUtils::ToStringFormatDate(DateTime time, bool addUtc)
{
    return AddUtcString(time.ToString("MMM d, yyyy"), addUtc);
}

std::string DateTimeUtils::ToStringFormatDateWithoutYears(DateTime time, bool addUtc)
{
    return AddUtcString(time.ToString("MMM d"), addUtc);
}

std::string DateTimeUtils::ToStringFormatTime(DateTime time, bool addUtc)
{
    return AddUtcString(time.ToString("h:mm tt"), addUtc);
}

std::string DateTimeUtils::AddUtcString(std::string_view text, bool addUtc)
{
    return std::string(Trim(text)) + (addUtc ? " (UTC)" : "");
}

// The hour is that of the 24-hour clock and decides the suffix alone; the text already holds what
// is shown. 17 with " 5 " gives "5 p.m.".
std::string DateTimeUtils::AddAmOrPm(int hour, std::string_view text, bool addUtc)
{
    return AddUtcString(std::string(Trim(text)) + " " + GetAmOrPm(hour), addUtc);
}

// 0 and 24 both become 12, 12 stays, and 13 becomes 1.
int DateTimeUtils::To12Hours(int hours) { return hours > 12 ? hours - 12 : hours == 0 ? 12 : hours; }

std::string DateTimeUtils::GetAmOrPm(int hours) { return hours < 12 ? "a.m." : "p.m."; }

bool DateTimeUtils::TryParse12HourClock(const std::string& hours, int& result, std::string& amOrPm)
{
    std::optional<int> hour = ParseInt(hours);
    bool isHour = hour && *hour < 25;
    // Both results are written on failure too, so callers may pass uninitialized variables.
    result = isHour ? To12Hours(*hour) : -1;
    amOrPm = isHour ? GetAmOrPm(*hour) : "";
    return isHour;
}

std::string DateTimeUtils::ToShortMonthName(int month)
{
    static const List<const char*> MONTHS = {"Jan", "Feb", "Mar", "Apr", "May", "Jun",
                                             "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
    // The list starts at 0, so the month must be 1 to 12; this also holds for a number given as
    // text.
    return MONTHS[month - 1];
}

std::string DateTimeUtils::ToShortMonthName(const std::string& month)
{
    std::optional<int> number = ParseInt(month);
    return number ? ToShortMonthName(*number) : month;
}

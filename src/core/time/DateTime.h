// A date and time on the calendar. There are no time zones: all times of the game are UTC, by the server's clock.
#pragma once

#include <compare>
#include <cstdint>
#include <string>

struct DateTime {
    int64_t unixTime = 0;   // seconds since 1970-01-01 00:00:00

    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t unixTime) : unixTime(unixTime) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    // "2018/02/01 12:00:00", also with hyphens, and without seconds or time. Anything else is an error.
    static DateTime Parse(const std::string& text);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(SecondOfDay() / 3600); }
    int Minute() const { return static_cast<int>(SecondOfDay() / 60 % 60); }
    int Second() const { return static_cast<int>(SecondOfDay() % 60); }
    DateTime Date() const { return DateTime(unixTime - SecondOfDay()); }   // that day at 00:00:00

    DateTime operator+(int64_t seconds) const { return DateTime(unixTime + seconds); }
    int64_t operator-(DateTime other) const { return unixTime - other.unixTime; }
    auto operator<=>(const DateTime&) const = default;

    // By a pattern such as "MMM d, yyyy, h:mm tt" (Mar 4, 2019, 3:07 p.m.) or "yyyy/MM/dd HH:mm:ss".
    std::string ToString(std::string_view pattern) const;

private:
    int64_t SecondOfDay() const;
};

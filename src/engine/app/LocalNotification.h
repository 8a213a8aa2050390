// Reminders that the desktop shows when their time has come, also while the program is closed. A run without a window
// and a scripted one only keep them.
#pragma once

#include "engine/base/List.h"

#include <string>

struct LocalNotification {
    std::string label{};   // of letters, digits and "_"; a later one with the same label takes its place
    std::string title{}, message{};
    std::string imagePath{};   // a picture beside the text, or empty
    double time = 0;           // by Clock::Now()

    void Schedule() const;
    static void Cancel(const std::string& label);
    static void CancelAll();   // also those of earlier runs
    static List<LocalNotification> Waiting();
};

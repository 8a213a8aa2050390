/*
 * Puts two shell scripts in place of systemctl and systemd-run and checks what they are told. One
 * reminder is scheduled without a window and one with an offscreen window: both are kept in the
 * list, but only the second reaches the scripts. Commands run on other threads, so the test waits
 * for the files that the scripts leave.
 */
#include "engine/app/LocalNotification.h"

#include "engine/app/Clock.h"
#include "engine/app/TestFolder.h"
#include "engine/app/TestWait.h"
#include "engine/app/Window.h"

#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

static std::string ReadWhenThere(const std::string& path)
{
    EXPECT_TRUE(WaitFor([&] { return std::filesystem::exists(path); }));
    std::ostringstream text;
    text << std::ifstream(path).rdbuf();
    return text.str();
}

TEST(LocalNotifications, AreKeptByTheDesktopWhileAPersonPlays)
{
    LocalNotification::CancelAll();   // those of earlier tests
    // Two of its programs that only write down what they are told
    TestFolder folder;
    for (const std::string name : {"systemctl", "systemd-run"}) {
        std::string path = folder.path + "/" + name;
        // The move makes the file appear under its final name only when it is whole, so
        // ReadWhenThere can't meet half of it.
        std::ofstream(path) << "#!/bin/sh\nprintf '%s\\n' \"$@\" > " + path + ".new; mv " + path + ".new " + path +
                                   ".told\n";
        std::filesystem::permissions(path, std::filesystem::perms::owner_all);
    }
    std::string programs = getenv("PATH");
    setenv("PATH", (folder.path + ":" + programs).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);

    LocalNotification full{.label = "FULL", .title = "-Stamina", .message = "<b> & $HOME", .time = Clock::Now() + 60};
    full.Schedule();   // nobody sees the program, so nobody is told
    Window::Open(320, 180, false);
    full.label = "LATER";
    full.Schedule();
    // This wait must come before PATH is put back, since the queued commands look their programs
    // up only when they run.
    std::string told = ReadWhenThere(folder.path + "/systemd-run.told");
    Window::Close();
    unsetenv("SDL_VIDEODRIVER");
    setenv("PATH", programs.c_str(), 1);

    EXPECT_EQ("--user\nstop\nstarloom-LATER.timer\n", ReadWhenThere(folder.path + "/systemctl.told"));
    EXPECT_NE(told.npos, told.find("--unit=starloom-LATER\n")) << told;
    EXPECT_NE(told.npos, told.find("\n-Stamina\n&lt;b> &amp; $$HOME\n")) << told;
    EXPECT_EQ(2, LocalNotification::Waiting().Count());
    LocalNotification::CancelAll();
    EXPECT_EQ(0, LocalNotification::Waiting().Count());
}

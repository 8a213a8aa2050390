/*
 * Keeps the pending reminders in a list and mirrors each change to timers of the user's systemd.
 * Schedule, Cancel and CancelAll change the list at once on the caller's thread, then pass a
 * command to TellDesktop, which runs it on a thread of its own after the one before it has ended.
 */
#include "engine/app/LocalNotification.h"

#include "engine/app/Clock.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Window.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <cmath>
#include <ctime>
#include <fcntl.h>
#include <future>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

static const std::string UNIT = "starloom-";
static List<LocalNotification> waiting;

static int RunQuietly(const std::vector<std::string>& words)
{
    std::vector<char*> arguments;
    for (const std::string& word : words)
        arguments.push_back(const_cast<char*>(word.c_str()));
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    for (int output : {STDOUT_FILENO, STDERR_FILENO})
        posix_spawn_file_actions_addopen(&files, output, "/dev/null", O_WRONLY, 0);
    pid_t child = 0;
    // posix_spawnp returns an error number, as for a program that isn't found; otherwise waitpid
    // puts the exit status in its place. So 0 means that it ran and succeeded.
    int status = posix_spawnp(&child, arguments[0], &files, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    if (!status)
        waitpid(child, &status, 0);
    return status;
}

// The desktop's session keeps the timers. No frame waits for it, and what it is told stays in order.
static void TellDesktop(std::vector<std::string> command, const std::string& complaint = "")
{
    static std::shared_future<void> last;
    if (!Window::IsShown() || !LaunchSettings::Options().script.empty())
        return;
    // The new task holds a copy of the last future and waits for it, which makes a queue. It lets
    // go of that copy before its own command, so finished tasks don't pile up.
    last = std::async(std::launch::async, [before = last, command = std::move(command), complaint]() mutable {
               if (before.valid())
                   before.wait();
               before = {};
               if (RunQuietly(command) && !complaint.empty())
                   Log::Info(complaint);
           }).share();
}

// Timers fill in variables, and notifications may have tags.
static std::string AsArgument(const std::string& text) { return ReplaceAll(text, "$", "$$"); }
static std::string AsBody(const std::string& text)
{
    // "&" goes first, or the one in "&lt;" would be escaped again: "<b> & $HOME" becomes "&lt;b>
    // &amp; $$HOME".
    return AsArgument(ReplaceAll(ReplaceAll(text, "&", "&amp;"), "<", "&lt;"));
}

void LocalNotification::Schedule() const
{
    // The stop is queued ahead of the new timer, because systemd refuses a unit name that is still
    // in use.
    Cancel(label);
    waiting.Add(*this);
    int64_t unixTime = std::time(nullptr) + std::llround(time - Clock::Now());
    // The second "--" lets a title start with a hyphen. After the signature come the program's
    // name, no notification to replace, picture, title, text, no actions, no hints and the default
    // duration.
    TellDesktop({"systemd-run", "--user", "--collect", "--unit=" + UNIT + label,
                 "--on-calendar=@" + std::to_string(unixTime), "--timer-property=AccuracySec=1s", "--",
                 "busctl", "--user", "--", "call", "org.freedesktop.Notifications", "/org/freedesktop/Notifications",
                 "org.freedesktop.Notifications", "Notify", "susssasa{sv}i", "Starloom", "0", AsArgument(imagePath),
                 AsArgument(title), AsBody(message), "0", "0", "-1"},
                "this desktop keeps no reminders");
}

void LocalNotification::Cancel(const std::string& label)
{
    waiting.RemoveAll([&](const LocalNotification& one) { return one.label == label; });
    TellDesktop({"systemctl", "--user", "stop", UNIT + label + ".timer"});
}

void LocalNotification::CancelAll()
{
    waiting.Clear();
    TellDesktop({"systemctl", "--user", "stop", UNIT + "*.timer"});
}

List<LocalNotification> LocalNotification::Waiting()
{
    waiting.RemoveAll([now = Clock::Now()](const LocalNotification& one) { return one.time <= now; });
    return waiting;
}

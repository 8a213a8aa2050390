// The local game server: starloom-server [PROGRAM] [OPTION ...]
//
// With a program it serves nobody else: it starts it with the same options and its own address, and ends with it. Alone
// it waits where the game looks for a server by itself, and ends with whoever started it. Both keep what belongs to a
// player in one folder, so that an account and its server can't lose each other.
#include "RegisterAll.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Log.h"
#include "server/ArenaReferee.h"
#include "server/GameServer.h"
#include "server/ScriptStep.h"

#include <csignal>
#include <iostream>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

static LaunchSetting<int> port("server-port", 8080, "where a server without a program listens");

static volatile pid_t program = 0;

// Ctrl-C reaches the program by itself.
static int RunWith(const std::string& address, std::vector<std::string> arguments)
{
    std::vector<std::string> own;
    for (const char* setting : {"api-server", "web-server", "resource-server", "own-server"})
        own.insert(own.end(), {"--set", setting + ("=" + address)});
    arguments.insert(arguments.begin() + 1, own.begin(), own.end());
    std::vector<char*> pointers;
    for (std::string& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    program = fork();
    if (program == 0) {
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        execv(pointers[0], pointers.data());
        std::perror(pointers[0]);
        _exit(127);
    }
    std::signal(SIGINT, SIG_IGN);
    std::signal(SIGTERM, [](int signal) { kill(program, signal); });
    int status = 0;
    while (waitpid(program, &status, 0) < 0 && errno == EINTR) {
    }
    return WIFSIGNALED(status) ? 128 + WTERMSIG(status) : WEXITSTATUS(status);
}

static int WaitForSignal(const sigset_t& signals)
{
    int signal;
    sigwait(&signals, &signal);
    return 0;
}

static int Serve(std::vector<std::string> arguments)
{
    bool isReferee = arguments == std::vector<std::string>{ArenaReferee::WORD};
    bool hasProgram = !arguments.empty() && !arguments[0].starts_with("-");
    RegisterAll();
    RegisterServer();
    if (isReferee) {
        LaunchSettings::Read({"--headless"});
        return ArenaReferee::Work();
    }
    if (!hasProgram)
        LaunchSettings::Add(port);
    LaunchSettings::Read({arguments.begin() + hasProgram, arguments.end()});
    const LaunchOptions& options = LaunchSettings::Options();
    if (options.wantsHelp) {
        std::cout << LaunchSettings::Help();
        return 0;
    }
    Log::SetVerbose(options.isVerbose);

    sigset_t signals;
    sigemptyset(&signals);
    if (!hasProgram) {
        sigaddset(&signals, SIGINT);
        sigaddset(&signals, SIGTERM);
        pthread_sigmask(SIG_BLOCK, &signals, nullptr);   // for the server's threads, too
        prctl(PR_SET_PDEATHSIG, SIGTERM);
    }
    GameServer server({options.dataFolder + "/server", hasProgram ? 0 : *port, !options.script.empty()});
    if (hasProgram)
        return RunWith(server.Url(), std::move(arguments));
    std::cout << "The game server answers at " << server.Url() << std::endl;
    return WaitForSignal(signals);
}

int main(int count, char** arguments) { return LaunchSettings::RunMain(count, arguments, Serve); }

// The local game server: starloom-server [PROGRAM] [OPTION ...]
//
// With a program it serves nobody else: it starts it with the same options and its own address, and ends with it. More
// options behind --and start it once more, for another player. Alone it waits where the game looks for a server by
// itself, and ends with whoever started it. Both keep what belongs to a player in one folder, so that an account and its
// server can't lose each other.
#include "RegisterAll.h"
#include "engine/app/LaunchSettings.h"
#include "engine/base/Log.h"
#include "server/ArenaReferee.h"
#include "server/GameServer.h"
#include "server/ScriptStep.h"

#include <algorithm>
#include <csignal>
#include <iostream>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

static LaunchSetting<int> port("server-port", 8080, "where a server without a program listens");

using Arguments = std::vector<std::string>;

// PROGRAM --data ADA --and --data BEN: two players.
static std::vector<Arguments> SplitPrograms(const Arguments& arguments)
{
    std::vector<Arguments> programs{{}};
    for (const std::string& argument : arguments)
        if (argument == "--and")
            programs.push_back({arguments[0]});
        else
            programs.back().push_back(argument);
    return programs;
}

static std::vector<pid_t> running;

static void Start(Arguments arguments, const Arguments& settings)
{
    for (const std::string& setting : settings)
        arguments.insert(arguments.begin() + 1, {"--set", setting});
    std::vector<char*> pointers;
    for (std::string& argument : arguments)
        pointers.push_back(argument.data());
    pointers.push_back(nullptr);

    pid_t server = getpid(), program = fork();
    if (program == 0) {
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        if (getppid() != server)   // it was killed before that
            _exit(128 + SIGTERM);
        execv(pointers[0], pointers.data());
        std::perror(pointers[0]);
        _exit(127);
    }
    running.push_back(program);
}

// Until the last one has ended. If one ends badly, so does this. Ctrl-C reaches the programs by itself.
static int RunWith(GameServer& server, const std::vector<Arguments>& programs)
{
    for (const Arguments& arguments : programs) {
        Arguments settings;
        for (const char* setting : {"api-server", "web-server", "resource-server", "own-server"})
            settings.push_back(setting + ("=" + server.Url()));
        if (programs.size() > 1)
            settings.push_back("player=" + std::to_string(running.size() + 1));
        Start(arguments, settings);
    }
    std::signal(SIGINT, SIG_IGN);
    std::signal(SIGTERM, [](int signal) {
        for (pid_t program : running)
            kill(program, signal);
    });
    int result = 0;
    for (size_t left = running.size(); left > 0;) {
        int status = 0;
        auto ended = std::ranges::find(running, wait(&status));
        if (ended == running.end())
            continue;   // a signal came, or the arena's referee has gone
        left--;
        server.EndTurns(static_cast<int>(ended - running.begin()) + 1);
        if (result == 0)
            result = WIFSIGNALED(status) ? 128 + WTERMSIG(status) : WEXITSTATUS(status);
    }
    return result;
}

static int WaitForSignal(const sigset_t& signals)
{
    int signal;
    sigwait(&signals, &signal);
    return 0;
}

static int Serve(Arguments arguments)
{
    bool isReferee = arguments == Arguments{ArenaReferee::WORD};
    bool hasProgram = !arguments.empty() && !arguments[0].starts_with("-");
    RegisterAll();
    RegisterServer();
    LaunchSettings::Set("tutorial", "0");   // a person begins at the beginning, a test later
    if (isReferee) {
        LaunchSettings::Read({"--headless"});
        return ArenaReferee::Work();
    }
    if (!hasProgram)
        LaunchSettings::Add(port);
    std::vector<Arguments> programs = SplitPrograms(arguments);
    LaunchSettings::Read({programs[0].begin() + hasProgram, programs[0].end()});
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
    GameServer server({options.dataFolder + "/server", hasProgram ? 0 : *port, !options.script.empty(),
                       static_cast<int>(programs.size())});
    if (hasProgram)
        return RunWith(server, programs);
    std::cout << "The game server answers at " << server.Url() << std::endl;
    return WaitForSignal(signals);
}

int main(int count, char** arguments) { return LaunchSettings::RunMain(count, arguments, Serve); }

/*
 * Has battles judged by a second process, and talks with it over a pair of sockets. In the server,
 * Call and both Judge functions wrap a case in a Question and share one Line under refereeLock, so
 * battles are judged one after another. In the other process, Work reads questions until the line
 * ends, and sends back a packed verdict, or an empty text if it failed. Answers carry no number
 * and belong to their questions by order alone. After an error the Line is dropped, and the next
 * battle begins a new one.
 */
#include "server/ArenaReferee.h"

#include "engine/app/Preferences.h"
#include "engine/base/Log.h"
#include "engine/net/MessagePack.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleCommand.h"
#include "server/Players.h"

#include <csignal>
#include <filesystem>
#include <mutex>
#include <poll.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

using std::filesystem::path;

// Both sides send a length, and then so many bytes.
static bool Send(int line, const std::string& text)
{
    // The length goes in the machine's own byte order, which suits both sides, as they run on the
    // same machine.
    auto size = static_cast<uint32_t>(text.size());
    std::string bytes(reinterpret_cast<const char*>(&size), sizeof(size));
    bytes += text;
    for (size_t sent = 0; sent < bytes.size();) {
        // May take only a part, hence the loop. Without MSG_NOSIGNAL, writing to a referee who has
        // ended would raise SIGPIPE instead of returning an error.
        ssize_t part = send(line, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
        if (part <= 0)
            return false;
        sent += static_cast<size_t>(part);
    }
    return true;
}

static bool Receive(int line, std::string& text)
{
    uint32_t size = 0;
    // MSG_WAITALL waits for all the bytes. Fewer mean that the other side has closed the line or
    // something failed.
    if (recv(line, &size, sizeof(size), MSG_WAITALL) != sizeof(size))
        return false;
    text.resize(size);
    return recv(line, text.data(), size, MSG_WAITALL) == static_cast<ssize_t>(size);
}

namespace {

class Line {
public:
    Line()
    {
        int ends[2];
        // With SOCK_CLOEXEC the new program inherits neither end, only the copy that becomes its
        // standard input. If it also held the server's end, it would never notice that the server
        // has closed it.
        if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends) != 0)
            throw std::runtime_error("there is no line to a referee");
        // Looked for beside the running program, so the working directory doesn't matter.
        path program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "starloom-server";
        std::string name = program, word = ArenaReferee::WORD;
        char* arguments[] = {name.data(), word.data(), nullptr};

        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, ends[1], STDIN_FILENO);
        posix_spawnattr_t attributes;
        posix_spawnattr_init(&attributes);
        sigset_t none;   // the server holds back some signals that end a program
        sigemptyset(&none);
        posix_spawnattr_setsigmask(&attributes, &none);
        posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGMASK);
        int problem = posix_spawn(&process, name.c_str(), &files, &attributes, arguments, environ);
        posix_spawn_file_actions_destroy(&files);
        posix_spawnattr_destroy(&attributes);
        // This end belongs to the referee now. If the server kept it open, it wouldn't see the
        // line end when he dies.
        close(ends[1]);
        line = ends[0];
        if (problem) {
            // The destructor doesn't run for an object whose constructor throws, so the line is
            // closed here.
            close(line);
            throw std::runtime_error("the referee can't begin: " + name + " doesn't run");
        }
    }
    ~Line()
    {
        // Must come before waitpid: the end of the line is what lets Work return. The other way
        // round, both would wait for each other.
        close(line);   // which ends him
        waitpid(process, nullptr, 0);
    }
    Line(const Line&) = delete;

    // Nobody waits for this answer, or wants to know it.
    void Practise(const std::string& question) { isPractising = Send(line, question); }

    std::string Ask(const std::string& question)
    {
        std::string answer;
        // The answer to the practice is still to come, and has to be taken off the line first.
        // Otherwise it would pass for the answer to this question.
        bool isReady = !std::exchange(isPractising, false) || Hear(answer);
        if (!isReady || !Send(line, question) || !Hear(answer)) {
            // He may still be busy with a battle, and the destructor would wait until he is done
            // with it.
            kill(process, SIGKILL);
            throw std::runtime_error("the referee doesn't answer");
        }
        return answer;
    }

private:
    bool Hear(std::string& answer) const
    {
        constexpr int LONGEST_BATTLE = 60'000;   // in milliseconds, on a machine that has much else to do
        pollfd news{line, POLLIN, 0};
        // The limit is for the beginning of an answer. Ask can wait so long twice, if a practice
        // is still going on. A line that has ended wakes poll too, and then Receive fails.
        return poll(&news, 1, LONGEST_BATTLE) == 1 && Receive(line, answer);
    }

    pid_t process = 0;
    int line = -1;
    bool isPractising = false;
};

}

// One of the two
struct Question {
    void Fields(FieldList& list);

    // Exactly one of them is set, and Work tells by Arena which kind of case it has got.
    Shared<ArenaCase> Arena;
    Shared<TowerCase> Tower;
};
FIELDS(Question, Arena, Tower)

static std::string Write(const ArenaCase& battle)
{
    return WithPlainEnums(Pack(Question{MakeShared<ArenaCase>(battle), nullptr}));
}
static std::string Write(const TowerCase& clear)
{
    return WithPlainEnums(Pack(Question{nullptr, MakeShared<TowerCase>(clear)}));
}

static std::mutex refereeLock;   // several servers may share him
static std::unique_ptr<Line> referee;

// His first battle takes long: he has never seen any of the characters.
void ArenaReferee::Call(const ArenaCase& practice)
{
    std::lock_guard guard(refereeLock);
    if (referee)
        return;
    try {
        referee = std::make_unique<Line>();
        // Returns without waiting for the verdict. The Line remembers that one is due, and the
        // next Ask takes it off.
        referee->Practise(Write(practice));
    } catch (const std::runtime_error& error) {   // the battle tries again
        Log::Warning(error.what());
    }
}

template <class Verdict, class Case>
static Verdict Ask(const Case& battle)
{
    std::lock_guard guard(refereeLock);
    if (!referee)
        referee = std::make_unique<Line>();
    try {
        std::string answer = referee->Ask(Write(battle));
        // Work sends an empty answer when judging threw an error there. Thrown inside the try,
        // this replaces the referee as well.
        if (answer.empty())
            throw std::runtime_error("the referee can't judge this battle");
        Verdict verdict;
        Packed(answer).Read(verdict);
        return verdict;
    } catch (...) {
        // An answer may still be on its way after an error, and on the same line it would be taken
        // for that of the next battle.
        referee.reset();   // the next battle gets a new one
        throw;
    }
}

ArenaVerdict ArenaReferee::Judge(const ArenaCase& battle) { return Ask<ArenaVerdict>(battle); }
TowerVerdict ArenaReferee::Judge(const TowerCase& clear) { return Ask<TowerVerdict>(clear); }

int ArenaReferee::Work()
{
    // The process id gives each referee a folder of his own, so that several at a time don't share
    // preferences.
    const path folder = std::filesystem::temp_directory_path() / ("starloom-referee-" + std::to_string(getpid()));
    {
        // The block around these ends them before their folder is removed.
        Preferences preferences(folder);
        World world;
        BootWithoutView(world);
        std::string question;
        while (Receive(STDIN_FILENO, question)) {
            std::string answer;
            try {
                Question asked;
                Packed(question).Read(asked);
                answer = WithPlainEnums(asked.Arena ? Pack(JudgeArenaBattle(*asked.Arena))
                                                    : Pack(JudgeTowerClear(*asked.Tower)));
            } catch (const std::exception& error) {
                Log::Error(std::string("the referee: ") + error.what());
            }
            // Standard input is one end of a socket pair, so it can be written to as well. An
            // answer goes out even after an error, or the server would wait until its time is up.
            if (!Send(STDIN_FILENO, answer))
                break;
        }
    }
    std::filesystem::remove_all(folder);
    return 0;
}

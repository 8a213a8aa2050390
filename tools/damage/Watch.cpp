// Runs a reader under watch: what it does wrong ends the program, and the input that did it stays in a file.
#include "tools/damage/Damage.h"

#include "engine/scene/Assets.h"

#include <atomic>
#include <cinttypes>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <pthread.h>
#include <sanitizer/allocator_interface.h>
#include <sanitizer/common_interface_defs.h>
#include <thread>
#include <unistd.h>

// Counted in bytes from heldBefore: a reader may add 268,435,456 bytes to what was held when its
// read began.
static constexpr int64_t MOST_MEMORY = 256 << 20;   // more than it had before
static constexpr double MOST_TIME = 5;              // of work, in seconds
static constexpr double MOST_WAITING = 120;

// Else an abort leaves no trace, and a million small leaks no memory.
extern "C" const char* __asan_default_options()
{
    // handle_abort also makes an abort run the death callback, which the limits below rely on:
    // they end the program with SIGABRT.
    return "handle_abort=1:detect_leaks=0:quarantine_size_mb=16:malloc_context_size=8:detect_stack_use_after_return=0:"
           "external_symbolizer_path=/usr/bin/llvm-symbolizer-19";
}
extern "C" const char* __ubsan_default_options()
{
    return "print_stacktrace=1:external_symbolizer_path=/usr/bin/llvm-symbolizer-19";
}

// held counts bytes over all threads once the hooks are set. Blocks from before that are
// subtracted when freed but were never added, so it may fall below zero, and only differences mean
// something.
static std::atomic<int64_t> held = 0, heldBefore = 0, most = 0;
// Below zero, neither the memory hook nor the time watch acts.
static std::atomic<int64_t> number = -1;   // of the input that is being read
static std::string input;
static char place[300];
static int reports = 2;   // where the sanitizers write, while nobody reads what the game logs

static void Tell(const char* text) { dprintf(reports, "\n%s\n", text); }

// Runs inside each allocation. The limit is looked at only when an input sets a new peak, which is
// kept in most for the summary.
static void OnAllocation(const volatile void*, size_t size)
{
    int64_t now = held += static_cast<int64_t>(size);
    now -= heldBefore;
    if (number < 0 || now <= most)
        return;
    most = now;
    if (now <= MOST_MEMORY)
        return;
    // Switched off first, so that allocations made while dying don't end up here again.
    number = -1;
    Tell("This input eats memory.");
    std::abort();
}
static void OnRelease(const volatile void* memory)
{
    if (memory)
        held -= static_cast<int64_t>(__sanitizer_get_allocated_size(const_cast<void*>(memory)));
}

static void KeepInput()
{
    int file = open(place, O_WRONLY | O_CREAT | O_TRUNC, 0644);
    if (file >= 0 && write(file, input.data(), input.size()) >= 0)
        dprintf(reports, "\nThe input lies in %s\n", place);
}

static double Now(clockid_t clock)
{
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// Polls about ten times a second. A changed number ends the inner loop and takes both clocks anew,
// so time isn't carried from one input to the next. The thread's processor time catches endless
// loops without blaming a busy machine; the monotonic clock catches a reader that sleeps or hangs.
static void WatchTime(pthread_t reader)
{
    clockid_t work;
    pthread_getcpuclockid(reader, &work);
    for (int64_t last = -1;;) {
        double workBefore = Now(work), before = Now(CLOCK_MONOTONIC);
        for (last = number; last == number; usleep(100'000))
            if (last >= 0 && (Now(work) - workBefore > MOST_TIME || Now(CLOCK_MONOTONIC) - before > MOST_WAITING)) {
                Tell("This input takes too long.");
                // Sent to the reader's own thread, so that the report shows where that one is
                // stuck, not this loop.
                pthread_kill(reader, SIGABRT);
                return;
            }
    }
}

// Only the first call does anything: its isSilent holds for the whole run, and its thread is the
// one whose time is watched.
static void BeginWatch(bool isSilent)
{
    static std::once_flag once;
    std::call_once(once, [&] {
        __sanitizer_install_malloc_and_free_hooks(OnAllocation, OnRelease);
        __sanitizer_set_death_callback(KeepInput);
        std::thread(WatchTime, pthread_self()).detach();
        if (!isSilent)
            return;
        // The real error output has to be copied before 2 is turned to /dev/null, or the reports
        // would vanish too.
        reports = dup(2);
        __sanitizer_set_report_fd(reinterpret_cast<void*>(static_cast<intptr_t>(reports)));
        dup2(open("/dev/null", O_WRONLY), 2);
    });
}

// Answers whether it was accepted.
static bool Read(const DamagedReader& reader)
{
    heldBefore = held.load();
    // bad_alloc is caught first because it is a std::exception as well and would otherwise count
    // as a refusal.
    try {
        reader.read(input);
        return true;
    } catch (const std::bad_alloc&) {
        Tell("This input asks for more memory than there is.");
        std::abort();
    } catch (const std::exception&) {
        return false;
    }
}

void RunDamaged(const DamagedReader& reader, const DamageRun& run)
{
    std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "damage";
    std::filesystem::create_directories(folder);
    BeginWatch(true);
    input.reserve(1 << 20);
    const Inputs good = reader.good();
    size_t accepted = 0;
    for (const std::string& one : good) {   // also fills what is kept for good
        input = one;
        if (reader.seal)
            reader.seal(input);
        accepted += Read(reader);
    }
    if (accepted * 2 < good.size())
        std::printf("%s refuses %zu of %zu good inputs\n", reader.name.c_str(), good.size() - accepted, good.size());

    // It stays set, so after an interruption the readers that follow get no damaged inputs either.
    static volatile std::sig_atomic_t isEnough = 0;   // an interrupted run tells how far it came
    for (int interruption : {SIGINT, SIGTERM})
        std::signal(interruption, [](int) { isEnough = 1; });
    int64_t refused = 0, heldAtFirst = held, count = 0;
    most = 0;
    double begin = Now(CLOCK_PROCESS_CPUTIME_ID);
    for (; count < run.count && !isEnough; count++) {
        // Seeded from seed and count alone, so an input's chances don't depend on what was drawn
        // for those before it.
        Chance chance(run.seed * 0x2545f4914f6cdd1d + static_cast<uint64_t>(count));
        input = Damage(good, chance);
        if (reader.seal)
            reader.seal(input);
        // Has to be ready before the read: input 42 of seed 7 goes to NAME-7-42 if it ends the
        // program.
        std::snprintf(place, sizeof(place), "%s/%s-%" PRIu64 "-%" PRId64, folder.c_str(), reader.name.c_str(), run.seed,
                      count);
        number = count;
        refused += !Read(reader);
        number = -1;
    }
    auto real = [](int64_t value) { return static_cast<double>(value); };
    std::printf("%-11s seed %" PRIu64 ": %" PRId64 " inputs in %.0f s of work, %.0f%% refused; most memory %.1f MB, "
                "%.1f MB kept\n",
                reader.name.c_str(), run.seed, count, Now(CLOCK_PROCESS_CPUTIME_ID) - begin,
                100 * real(refused) / real(std::max<int64_t>(count, 1)), real(most) / 1e6,
                real(held - heldAtFirst) / 1e6);
    // If the next reader aborts, what is still buffered would be lost.
    std::fflush(stdout);
}

// Nothing is sealed here, since KeepInput writes an input after seal has been at it.
void ReadOnce(const DamagedReader& reader, const std::string& file)
{
    BeginWatch(false);
    input = Assets::ReadFile(file);
    std::snprintf(place, sizeof(place), "%s", file.c_str());
    number = 0;
    bool isAccepted = Read(reader);
    number = -1;
    std::printf("%s: %s\n", reader.name.c_str(), isAccepted ? "read" : "refused");
}

// Lets several scripted programs go in step: each waits until the others have come as far by their own clocks, and only
// one plays at a time. So the same scripts meet in the same way each time, however fast the machine is.
#pragma once

#include <algorithm>
#include <condition_variable>
#include <limits>
#include <map>
#include <mutex>
#include <stdexcept>
#include <string>
#include <vector>

class Turns {
public:
    explicit Turns(int players) : clocks(players, -1) {}

    void Wait(int player, double clock)
    {
        std::unique_lock guard(lock);
        double& own = clocks.at(player - 1);
        own = clock;
        changed.notify_all();
        changed.wait(guard, [&] { return &*std::ranges::min_element(clocks) == &own; });
    }
    // What each has seen must be the same for all.
    void Compare(const std::string& what, const std::string& seen)
    {
        std::lock_guard guard(lock);
        auto [first, isNew] = known.try_emplace(what, seen);
        if (first->second != seen)
            throw std::invalid_argument("they see different battles: " + what + " ended as " + first->second +
                                        ", and here as " + seen);
    }
    void End(int player)   // the others don't wait for him any more
    {
        std::lock_guard guard(lock);
        clocks.at(player - 1) = std::numeric_limits<double>::infinity();
        changed.notify_all();
    }

private:
    std::mutex lock;   // for what follows
    std::vector<double> clocks;   // -1: his program is still starting
    std::condition_variable changed;
    std::map<std::string, std::string> known;
};

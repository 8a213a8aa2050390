// The program's one clock. With a window it is the real time; in a scripted run it is simulated and moves on by one
// frame at a time, so that a run gives the same on every machine. Whoever measures time asks here or World, nobody
// else.
#pragma once

#include <cstdint>
#include <string>

namespace Clock {

double Now();              // seconds since the program started
int64_t DeviceSeconds();   // since the device started; nobody can set it

// Held, by any thread, while a request, a transfer or a worker's job is under way: until its result lies ready for the
// next frame. Simulated time stands still meanwhile, so that a run doesn't depend on the speed of the machine.
class Busy {
public:
    explicit Busy(std::string what);
    Busy(const Busy&) = delete;
    ~Busy();
    void Progress();   // something arrived

    const std::string what;   // for the message, should it never end
};

// For whoever runs the frames: the main loop, and tests.
void Simulate(bool on);   // from 0 on
bool IsSimulated();
void Advance(double seconds);   // once no work is left
void SetPacer(void (*wait)());   // asked then, for programs that go in step with others
double RealNow();

// Throws when nothing has moved for so many real seconds. On the slowest machine that means that it hangs.
void WaitForWork(double patience = 300);

}

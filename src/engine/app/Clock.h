// The program's one clock. With a window it is the real time; in a scripted run it is simulated and moves on by one
// frame at a time, so that a run gives the same on every machine. Whoever measures time asks here or World, nobody
// else.
#pragma once

#include <cstdint>

namespace Clock {

double Now();              // seconds since the program started
int64_t DeviceSeconds();   // since the device started; nobody can set it

// Held, by any thread, while a request, a transfer or a worker's job is under way: until its result lies ready for the
// next frame. A simulated run makes no frame meanwhile, so that it doesn't depend on the speed of the machine. After
// 0.2 real seconds without progress it goes on all the same: that is how time-outs come to pass.
class Busy {
public:
    Busy();
    Busy(const Busy&);
    Busy& operator=(const Busy&) = default;
    ~Busy();
    void Progress();   // something arrived
};

// For whoever runs the frames: the main loop, and tests.
void Simulate(bool on);
bool IsSimulated();
void Advance(double seconds);
void WaitForWork();
double RealNow();

}

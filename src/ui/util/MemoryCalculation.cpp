/*
 * Collect trims the heap and raises a counter that all instances share. GCCalcMemory compares it
 * with the count it saw last, so it notices a collection only when it is called next, and several
 * in between count as one.
 */
#include "ui/util/MemoryCalculation.h"

#include "engine/base/Format.h"
#include "engine/scene/World.h"

#include <fstream>
#include <malloc.h>
#include <unistd.h>

void MemoryCalculation::Collect()
{
    malloc_trim(0);
    collectionCount++;
}

static double UsedMegabytes()
{
    int64_t wholePages = 0, residentPages = 0;
    // The file counts in pages; its second number is what resides in memory.
    std::ifstream("/proc/self/statm") >> wholePages >> residentPages;
    return static_cast<double>(residentPages * sysconf(_SC_PAGESIZE)) / (1 << 20);
}

const std::string& MemoryCalculation::GCCalcMemory()
{
    double now = World::Current().UnscaledTime();
    // Read once, so that a Collect from another thread meanwhile is left for the next call.
    if (int count = collectionCount; count != lastCollectNum) {
        lastCollectNum = count;
        delta = now - lastCollect;
        lastCollect = now;
        lastDeltaTime = World::Current().UnscaledDeltaTime();
        // Still the reading of the previous call, so this has to come before the new one is taken.
        collectAlloc = allocMem;
    }
    allocMem = UsedMegabytes();
    peakAlloc = std::max(peakAlloc, allocMem);
    if (now - lastAllocSet >= 1) {
        // Renewed once a second at most; shrinking memory counts as a rate of 0.
        allocRate = std::max(allocMem - lastAllocMemory, 0.0) / (now - lastAllocSet);
        lastAllocMemory = allocMem;
        lastAllocSet = now;
    }

    memInfo = Format("GC CollectionCount {0}\nCurrently allocated {1:0}mb\nPeak allocated {2:0}mb (last  collect {3:0} mb)\n"
                     "Allocation rate {4:0.0}mb\nCollection frequency {5:0.00}s\nLast collect delta {6:0.000}s ({7:0.0})",
                     lastCollectNum, allocMem, peakAlloc, collectAlloc, allocRate, delta, lastDeltaTime,
                     lastDeltaTime > 0 ? 1 / lastDeltaTime : 0);
    if (isMemoryLow)
        memInfo += "\n[ff0000]Low Memory Warning Recieved By System";
    return memInfo;
}

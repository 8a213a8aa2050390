// What becomes of the program's memory, as a text for a debug screen.
#pragma once

#include "engine/app/Application.h"
#include "engine/scene/Component.h"

#include <atomic>

class MemoryCalculation final : public Component, public ApplicationListener {
public:
    // Gives freed memory back to the system. Any thread may call it.
    static void Collect();

    const std::string& GCCalcMemory();   // the report as of now

private:
    void OnLowMemory() override { isMemoryLow = true; }

    static inline std::atomic<int> collectionCount = 0;

    int lastCollectNum = 0;
    double lastCollect = 0, delta = 0;        // when it was, and how long after the one before
    float lastDeltaTime = 0;                  // how long its frame took
    double lastAllocSet = 0, allocRate = 0;   // megabytes a second
    double lastAllocMemory = 0, allocMem = 0, collectAlloc = 0, peakAlloc = 0;
    bool isMemoryLow = false;
    std::string memInfo;
};

// When a unit's union burst begins in a battle that several players share. Whatever a device shows before, the burst itself
// begins on all of them after the same step.
#pragma once

struct CutInFrameData {
    static constexpr int DEFAULT_FRAME = -1;      // nothing is planned
    static constexpr int CONNECTING_FRAME = -2;   // the others haven't agreed yet
    static constexpr int ERROR_FRAME = -3;        // it doesn't come about

    int CutInFrame = DEFAULT_FRAME;         // after this step the device shows it, and waits
    int ServerCutInFrame = DEFAULT_FRAME;   // after this one it begins for all
    bool SupportSkillUsed = false;          // a partner's unit comes once

    bool IsConnecting() const { return ServerCutInFrame == CONNECTING_FRAME; }
    void Clear() { CutInFrame = ServerCutInFrame = DEFAULT_FRAME; }
};

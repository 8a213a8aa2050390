// What development builds log and measure with. In this one it all does nothing, and the toolbox has no DebugManager.
#pragma once

#include "engine/scene/Component.h"

namespace Quendo {

class DebugManager final : public Component {
public:
    enum class LOG_LEVEL { NORMAL, HIGH, VERY_HIGH, VERY_HIGH2, VERY_HIGH3, VERY_HIGH4 };

    void Log(const std::string& /*text*/, LOG_LEVEL = LOG_LEVEL::NORMAL) {}
    void LogWarning(const std::string& /*text*/) {}
    void LogError(const std::string& /*text*/) {}
    void LogAppend(const std::string& /*text*/) {}
    void LogAppendWarning(const std::string& /*text*/) {}
    void ClearLog() {}
    void SoundLog(const std::string& /*text*/) {}
    void SoundLogWarning(const std::string& /*text*/) {}
    void SoundLogAppend(const std::string& /*text*/) {}
    void SoundLogAppendWarning(const std::string& /*text*/) {}
    void ClearSoundLog() {}
    void ExecAsync(const Routine&) {}
};

}

class DebugPage final : public Component {};

namespace Perf {

inline void TimeStart(const char* /*name*/, const char* /*subname*/ = "") {}
inline void TimeEnd(const char* /*name*/, bool /*flush*/ = false, const char* /*subname*/ = "") {}
inline void TimeFlush(const char* /*name*/) {}
inline void MemoryStart(const char* /*name*/, const char* /*subname*/ = "") {}
inline void MemoryEnd(const char* /*name*/, bool /*flush*/ = false, const char* /*subname*/ = "") {}
inline void MemoryFlush(const char* /*name*/) {}
inline void CountUp(const char* /*name*/, int64_t /*count*/, bool /*flush*/ = false) {}
inline void CountFlush(const char* /*name*/) {}

}

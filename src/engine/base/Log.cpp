/*
 * Writes each message with its level to the standard error stream and counts the errors.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>

// Atomic, so that threads may log while another switches the notes or reads the count.
static std::atomic<bool> isVerbose = false;
static std::atomic<int> errorCount = 0;

static void WriteLine(const char* level, const std::string& text)
{
    std::fprintf(stderr, "%s%s\n", level, text.c_str());
}

void Log::Info(const std::string& text)
{
    if (isVerbose)
        WriteLine("", text);
}

void Log::Warning(const std::string& text) { WriteLine("warning: ", text); }

void Log::Error(const std::string& text)
{
    errorCount++;
    WriteLine("error: ", text);
}

void Log::SetVerbose(bool verbose) { isVerbose = verbose; }
int Log::ErrorCount() { return errorCount; }

// Who this installation is to the server: a udid that it made itself, the viewer id and short udid that the server gave
// it, and the session of the last answer. None of them ever goes into a log.
#pragma once

#include <string>

class Certification {
public:
    static std::string Udid();
    static int ViewerId();   // 0 before the sign-up
    static int ShortUdid();
    static void SetViewerId(int id);
    static void SetShortUdid(int id);

    static std::string SessionId();   // as it travels
    static void SetSessionId(const std::string& sid) { sessionId = sid; }
    static bool IsLogined() { return !sessionId.empty(); }

    static void GenerateUdid();       // unless there is one
    static void InitializeFileds();   // forgets it all: the next login signs up anew

private:
    static inline std::string sessionId;
};

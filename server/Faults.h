// What the server does wrong on purpose, so that tests can see how the game takes it.
#pragma once

#include <mutex>
#include <optional>
#include <string>
#include <vector>

// Written as "WHERE WORD ...". WHERE is a part of a request's address or of a file's name, like a/textures_bg_1.kesp.
// In a lobby it is a part of a message, like "uri":1101: there any status is silence, and the code's data are the answer.
//     status=500     an HTTP error
//     code=101 JSON  an answer with this result code and data
//     delay=3        seconds before the answer
//     cut            half of the answer, as if that were all
//     lost           the connection breaks in the middle of it
//     wrong          the key of another player; a file with another hash
//     times=3        instead of once
struct Fault {
    static Fault Parse(const std::string& text);   // a mistake is a std::invalid_argument

    std::string where;
    int status = 0;
    int code = 0;
    std::string data;   // packed
    double delay = 0;
    bool isCut = false, isLost = false, isWrong = false;
    int times = 1;
};

class Faults {
public:
    void Add(const Fault& fault);
    void Clear();

    std::optional<Fault> Take(const std::string& address, const std::string& name = "");

private:
    std::mutex lock;
    std::vector<Fault> faults;
};

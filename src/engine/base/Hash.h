// Digests as the servers write them: two lower-case hexadecimal digits a byte.
#pragma once

#include <memory>
#include <string>

std::string Md5Text(std::string_view bytes);

// The same for bytes that come in pieces.
class Md5 {
public:
    Md5();
    ~Md5();
    void Add(std::string_view bytes);
    std::string Text();   // ends it

private:
    struct State;
    std::unique_ptr<State> state;
};

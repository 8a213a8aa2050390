/*
 * Turns lines of text into faults and hands them to the requests they fit. Parse checks a line and
 * builds the Fault, Add puts it at the end of the list, and Take finds the first that fits and
 * uses up one of its times. The list is shared by all threads, so each access holds the lock.
 */
#include "server/Faults.h"

#include <nlohmann/json.hpp>
#include <sstream>

// Of a word like "times=3"; 0 for one without.
static double ReadNumber(const std::string& word, size_t equals)
{
    if (equals == word.npos)
        return 0;
    char* end;
    double number = std::strtod(&word[equals + 1], &end);
    // The number must fill the rest of the word: "times=" and "times=3x" are mistakes.
    if (*end || end == &word[equals + 1])
        throw std::invalid_argument("'" + word + "' has no number");
    return number;
}

Fault Fault::Parse(const std::string& text)
{
    Fault fault;
    std::istringstream words(text);
    words >> fault.where;
    // Stops before the first word that begins with '{', so that the data behind it may contain
    // blanks.
    for (std::string word; words >> std::ws && words.peek() != '{' && words >> word;) {
        size_t equals = word.find('=');
        std::string name = word.substr(0, equals);
        double number = ReadNumber(word, equals);
        if (name == "status")
            fault.status = static_cast<int>(number);
        else if (name == "code")
            fault.code = static_cast<int>(number);
        else if (name == "delay")
            fault.delay = number;
        else if (name == "times")
            fault.times = static_cast<int>(number);
        else if (name == "cut")
            fault.isCut = true;
        else if (name == "lost")
            fault.isLost = true;
        else if (name == "wrong")
            fault.isWrong = true;
        else
            throw std::invalid_argument("the server knows no fault '" + word + "'");
    }
    if (fault.where.empty())
        throw std::invalid_argument("a fault begins with the address where it shall happen");

    std::string rest;
    std::getline(words, rest);
    // Parsed without exceptions, so that a mistake can be reported below together with its text.
    nlohmann::json data = rest.empty() ? nlohmann::json::object() : nlohmann::json::parse(rest, nullptr, false);
    if (data.is_discarded())
        throw std::invalid_argument("the data of a fault is no JSON: " + rest);
    nlohmann::json::to_msgpack(data, fault.data);
    return fault;
}

void Faults::Add(const Fault& fault)
{
    std::lock_guard guard(lock);
    faults.push_back(fault);
}

void Faults::Clear()
{
    std::lock_guard guard(lock);
    faults.clear();
}

std::optional<Fault> Faults::Take(const std::string& address, const std::string& name)
{
    std::lock_guard guard(lock);
    for (size_t i = 0; i < faults.size(); i++) {
        if (address.find(faults[i].where) == address.npos && name.find(faults[i].where) == name.npos)
            continue;
        // Copied before the entry may be erased. With times=3 the third Take removes it.
        Fault fault = faults[i];
        if (--faults[i].times <= 0)
            faults.erase(faults.begin() + static_cast<std::ptrdiff_t>(i));
        return fault;
    }
    return {};
}

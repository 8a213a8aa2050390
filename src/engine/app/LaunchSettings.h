// What can be chosen when the program starts. Whoever needs a setting declares it and adds it in its Register function:
//     static LaunchSetting<std::string> apiServer("api-server", "http://127.0.0.1:8080/", "where the API answers");
//     void RegisterNetwork() { LaunchSettings::Add(apiServer); ... }
//     Connect(*apiServer);
// and a person writes --set api-server=http://127.0.0.1:9000/. --help lists them all.
#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Format.h"

#include <stdexcept>

class AnyLaunchSetting {
public:
    const char* name;
    const char* help;
    std::string initial;   // as text
    const ValueType* type;
    void* place;
};

template <class T>
class LaunchSetting : public AnyLaunchSetting {
public:
    LaunchSetting(const char* name, T initial, const char* help)
        : AnyLaunchSetting{name, help, TextOf(initial), TypeOf<T>(), &value}, value(initial)
    {
    }
    LaunchSetting(const LaunchSetting&) = delete;
    const T& operator*() const { return value; }

private:
    static std::string TextOf(const T& value)
    {
        if constexpr (std::is_same_v<T, bool>)
            return value ? "true" : "false";
        else
            return FormatArgument(value).ToString();
    }

    T value;
};

// A command line that can't be understood; the message says what is wrong with it.
struct UsageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct LaunchOptions {
    std::string dataFolder;
    std::string script;
    int width = 1280, height = 720;
    bool isHeadless = false;
    bool isVerbose = false;
    bool wantsHelp = false;
};

namespace LaunchSettings {

void Add(AnyLaunchSetting& setting);   // again after the first time does nothing
void Set(const std::string& name, const std::string& text);

void Read(const std::vector<std::string>& arguments);
const LaunchOptions& Options();
std::string Help();

// What a program's main() does: runs it, or says why that failed. Answers the exit status.
int RunMain(int count, char** arguments, int (*run)(std::vector<std::string> arguments));

}

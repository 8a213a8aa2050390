/*
 * Reads the command line into options and named settings, writes the help text and turns
 * exceptions into exit statuses. Settings have to be added before Read meets a --set for them,
 * since Set searches only those. Options end up in one static structure that each Read fills anew,
 * while a setting's value lies in the setting itself. What can't be understood is thrown as a
 * UsageError, which RunMain prints.
 */
#include "engine/app/LaunchSettings.h"

#include "engine/base/Log.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <cstdlib>
#include <iostream>

static LaunchOptions launchOptions;

// Made at the first call, so that it exists even when another file's static objects ask for it
// early.
static std::vector<AnyLaunchSetting*>& AllSettings()
{
    static std::vector<AnyLaunchSetting*> settings;
    return settings;
}

// Where the system wants programs to keep a user's data.
static std::string DefaultDataFolder()
{
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // A relative XDG_DATA_HOME is passed over. With HOME=/home/me the folder becomes
    // /home/me/.local/share/starloom.
    return (data && *data == '/' ? data : std::string(home ? home : "") + "/.local/share") + "/starloom";
}

static void SetSize(const std::string& text)
{
    int width = 0, height = 0, end = 0;
    // At most five digits are read, so no number overflows. %n doesn't count as a match but tells
    // where reading stopped: in "1280x720p" that is at 8, where the "p" stands instead of the
    // text's end.
    if (std::sscanf(text.c_str(), "%5dx%5d%n", &width, &height, &end) != 2 || text[end] || width < 100 || height < 100)
        throw UsageError("--size " + text + " is no size: write width and height in pixels, like 1280x720");
    launchOptions.width = width;
    launchOptions.height = height;
}

static void SetSetting(const std::string& text)
{
    // The first equals sign parts them, so a value may contain more: "name=a=b" sets name to
    // "a=b".
    size_t equals = text.find('=');
    if (equals == text.npos)
        throw UsageError("--set " + text + " has no value: write --set NAME=VALUE");
    LaunchSettings::Set(text.substr(0, equals), text.substr(equals + 1));
}

struct LaunchOption {
    const char* name;
    const char* value;   // null: takes none
    const char* help;
    void (*apply)(const std::string& value);
};
// Help shows them in this order. --set has to stay last, because the settings are listed right
// below its line.
static const LaunchOption LAUNCH_OPTIONS[] = {
    {"--data", "DIR", "keep what belongs to this device there", [](auto& value) { launchOptions.dataFolder = value; }},
    {"--size", "WxH", "the window's size in pixels (1280x720)", SetSize},
    {"--script", "FILE", "play the steps of this file, then end", [](auto& value) { launchOptions.script = value; }},
    {"--headless", nullptr, "without a window; a script then runs as fast as it can",
     [](auto&) { launchOptions.isHeadless = true; }},
    {"--verbose", nullptr, "tell more of what happens", [](auto&) { launchOptions.isVerbose = true; }},
    {"--help", nullptr, "show this", [](auto&) { launchOptions.wantsHelp = true; }},
    {"--set", "NAME=VALUE", "change one of these settings:", SetSetting},
};

void LaunchSettings::Add(AnyLaunchSetting& setting)
{
    auto& all = AllSettings();
    // The address decides, not the name. Only the pointer is kept, so a setting must live as long
    // as the program uses it.
    if (std::find(all.begin(), all.end(), &setting) == all.end())
        all.push_back(&setting);
}

void LaunchSettings::Set(const std::string& name, const std::string& text)
{
    auto& all = AllSettings();
    auto found = std::find_if(all.begin(), all.end(), [&](auto* setting) { return setting->name == name; });
    if (found == all.end())
        throw UsageError("there is no setting '" + name + "'; --help lists them");
    // The setting's type tells how to read the text into its untyped place.
    std::string problem = SetFromText(*(*found)->type, (*found)->place, text);
    if (!problem.empty())
        throw UsageError("the setting " + name + "=" + text + " is not possible: " + problem);
}

void LaunchSettings::Read(const std::vector<std::string>& arguments)
{
    // Nothing of an earlier Read stays in the options, but settings changed by an earlier --set
    // keep their values.
    launchOptions = {};
    launchOptions.dataFolder = DefaultDataFolder();
    for (size_t i = 0; i < arguments.size(); i++) {
        const LaunchOption* option = std::find_if(std::begin(LAUNCH_OPTIONS), std::end(LAUNCH_OPTIONS),
                                                  [&](auto& known) { return known.name == arguments[i]; });
        if (option == std::end(LAUNCH_OPTIONS))
            throw UsageError("'" + arguments[i] + "' is no option; --help lists them");
        // The first test guards the second, which would otherwise read past the last argument.
        if (option->value && (i + 1 == arguments.size() || arguments[i + 1].empty()))
            throw UsageError(std::string(option->name) + " needs a value: " + option->name + " " + option->value);
        // Stepping on here keeps the loop from taking the value for the next option.
        option->apply(option->value ? arguments[++i] : std::string());
    }
}

const LaunchOptions& LaunchSettings::Options() { return launchOptions; }

static std::string Padded(std::string text, size_t width)
{
    // At least two spaces follow even a long text: 16 letters are filled up to a width of 20, but
    // 25 letters become 27.
    text.resize(std::max(text.size() + 2, width), ' ');
    return text;
}

std::string LaunchSettings::Help()
{
    std::string text = "./play [options]\n";
    for (const LaunchOption& option : LAUNCH_OPTIONS) {
        std::string usage = option.name + (option.value ? std::string(" ") + option.value : "");
        text += "  " + Padded(usage, 20) + option.help;
        text += usage == "--data DIR" ? " (" + DefaultDataFolder() + ")\n" : "\n";
    }
    // The 3 stands for the equals sign and the two spaces that Padded adds, so the help texts of
    // all settings line up.
    size_t width = 0;
    for (const AnyLaunchSetting* setting : AllSettings())
        width = std::max(width, std::string(setting->name).size() + setting->initial.size() + 3);
    for (const AnyLaunchSetting* setting : AllSettings())
        text += "    " + Padded(std::string(setting->name) + "=" + setting->initial, width) + setting->help + "\n";
    return text;
}

int LaunchSettings::RunMain(int count, char** arguments, int (*run)(std::vector<std::string> arguments))
{
    try {
        // The program's own name is left out, so count must be at least 1.
        return run({arguments + 1, arguments + count});
    } catch (const UsageError& error) {
        // UsageError derives from std::exception and so must be caught first; it ends with status
        // 2, other failures with 1.
        std::cerr << error.what() << std::endl;
        return 2;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        return 1;
    }
}

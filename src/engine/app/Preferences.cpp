/*
 * Keeps typed values in a map and writes them as one text file that ends with a checksum. The
 * constructor makes the folder, locks it and loads the file; setting and deleting only mark the
 * map as changed, and Save writes all of it anew. While isFileUnread is set, the file may hold
 * values that never reached the map, so Save first puts it aside.
 */
#include "engine/app/Preferences.h"

#include "engine/app/Application.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"

#include <charconv>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <unistd.h>
#include <utility>

// The file: a line for each value with its kind, key and text, then a checksum over all that stands before it.
//     int     BATTLE_SPEED    2
static const std::string PREFERENCES_HEAD = "preferences 1\n";
// In the order of the variant's types: Save picks the name by Value's index, and Parse compares
// with the same places.
static const std::string KIND_NAMES[] = {"int", "float", "text"};

static Preferences* currentPreferences = nullptr;

static std::string Checksum(std::string_view text)
{
    uint64_t sum = 0xcbf29ce484222325;   // FNV-1a
    for (unsigned char byte : text)
        sum = (sum ^ byte) * 0x100000001b3;
    return Format("sum {0:X16}\n", static_cast<int64_t>(sum));
}

// Tabs part the fields and newlines end the lines, so neither may stand in a key or text as it is.
// Doubling the backslash keeps a spelled-out "\n" apart from a real newline.
static std::string Escape(std::string_view text)
{
    std::string result;
    for (char c : text)
        result += c == '\\' ? "\\\\" : c == '\n' ? "\\n" : c == '\t' ? "\\t" : std::string(1, c);
    return result;
}

static std::string Unescape(std::string_view text)
{
    std::string result;
    for (size_t i = 0; i < text.size(); i++) {
        char c = text[i];
        // A backslash at the very end has nothing to escape and is kept.
        if (c == '\\' && ++i < text.size())
            c = text[i] == 'n' ? '\n' : text[i] == 't' ? '\t' : text[i];
        result += c;
    }
    return result;
}

Preferences::Preferences(const std::string& folder) : folder(folder), path(folder + "/preferences")
{
    Application::SetDataFolder(folder);
    try {
        Files::MakeFolder(folder);
    } catch (const FileError& error) {
        Log::Warning(std::string(error.what()) + ". Until then nothing is remembered.");
    }
    // Claim gives false when the folder can't be opened; a file may still turn up there later.
    // When another program holds the folder, it throws and no object comes to be.
    if (Claim())
        Load();
    else
        isFileUnread = true;
    currentPreferences = this;
}

Preferences::~Preferences()
{
    // Closing the folder also gives up its lock.
    if (claim >= 0)
        close(claim);
    if (currentPreferences == this)
        currentPreferences = nullptr;
}

Preferences& Preferences::Current()
{
    if (!currentPreferences)
        throw std::logic_error("there are no preferences yet");
    return *currentPreferences;
}

bool Preferences::Claim()
{
    if (claim < 0)
        claim = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (claim < 0)
        return false;
    // The lock belongs to this opening of the folder, so a second store in the same process is
    // refused too. Other failures of flock don't count as a refusal.
    if (flock(claim, LOCK_EX | LOCK_NB) && errno == EWOULDBLOCK) {
        close(std::exchange(claim, -1));
        throw FileError("the folder '" + folder + "' is in use: end the other running program, or choose another "
                        "folder with --data");
    }
    return true;
}

void Preferences::Load()
{
    std::error_code error;
    // Only a file that is surely missing means a fresh start; if the look itself fails, reading
    // goes on and reports the problem.
    if (!std::filesystem::exists(path, error) && !error)
        return;
    try {
        Parse(Assets::ReadFile(path));
    } catch (const std::exception& problem) {
        values.clear();
        // Set before PutAside, which clears it only on success; otherwise the next Save that has
        // changes tries again.
        isFileUnread = true;
        Log::Warning("'" + path + "' is damaged (" + problem.what() + "); the preferences start anew");
        try {
            PutAside();
        } catch (const FileError& failure) {
            Log::Warning(failure.what());
        }
    }
}

void Preferences::Parse(std::string_view text)
{
    // The last "sum " is the one to take, because a stored text may contain the same letters.
    size_t end = text.rfind("sum ");
    if (!text.starts_with(PREFERENCES_HEAD) || end == text.npos || text.substr(end) != Checksum(text.substr(0, end)))
        throw std::runtime_error("its checksum is wrong");
    text = text.substr(PREFERENCES_HEAD.size(), end - PREFERENCES_HEAD.size());
    while (!text.empty()) {
        std::string_view line = text.substr(0, text.find('\n'));
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        // For "int", "BATTLE_SPEED" and "2" with tabs between, keyAt is 4 and valueAt 17, so the
        // key is the 12 characters from 4 on.
        size_t keyAt = line.find('\t') + 1, valueAt = line.find('\t', keyAt) + 1;
        std::string_view kind = line.substr(0, keyAt - 1), value = line.substr(valueAt);
        std::string key = Unescape(line.substr(keyAt, valueAt - 1 - keyAt));
        if (kind == KIND_NAMES[0])
            std::from_chars(value.begin(), value.end(), values[key].emplace<int32_t>());
        else if (kind == KIND_NAMES[1])
            std::from_chars(value.begin(), value.end(), values[key].emplace<float>());
        else
            values[key] = Unescape(value);
    }
}

void Preferences::PutAside()
{
    std::string place = path + ".damaged";
    // Takes the first free name: ".damaged", then ".damaged-2", ".damaged-3", so earlier ones
    // aren't overwritten.
    for (int number = 2; std::filesystem::exists(place); number++)
        place = path + ".damaged-" + std::to_string(number);
    std::error_code error;
    std::filesystem::rename(path, place, error);
    // A file that has vanished leaves nothing to protect, so that counts as done.
    if (error && error != std::errc::no_such_file_or_directory)
        throw FileError("can't put the damaged '" + path + "' aside, and won't replace it: " + error.message());
    isFileUnread = false;
    if (!error)
        Log::Warning("the old preferences are kept as '" + place + "'");
}

template <class T>
T Preferences::Get(const std::string& key, const T& otherwise) const
{
    auto found = values.find(key);
    const T* value = found == values.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? *value : otherwise;
}

int32_t Preferences::GetInt(const std::string& key, int32_t otherwise) const { return Get(key, otherwise); }
float Preferences::GetFloat(const std::string& key, float otherwise) const { return Get(key, otherwise); }
std::string Preferences::GetString(const std::string& key, const std::string& otherwise) const
{
    return Get(key, otherwise);
}

void Preferences::Set(const std::string& key, Value value)
{
    auto [place, isNew] = values.try_emplace(key);
    // A new place starts as the int 0, so setting a new key to 0 would look like no change without
    // isNew.
    isChanged |= isNew || place->second != value;
    place->second = std::move(value);
}

void Preferences::SetInt(const std::string& key, int32_t value) { Set(key, value); }
void Preferences::SetFloat(const std::string& key, float value) { Set(key, value); }
void Preferences::SetString(const std::string& key, const std::string& value) { Set(key, value); }

bool Preferences::HasKey(const std::string& key) const { return values.contains(key); }
void Preferences::DeleteKey(const std::string& key) { isChanged |= values.erase(key) > 0; }

void Preferences::DeleteAll()
{
    isChanged |= !values.empty();
    values.clear();
}

void Preferences::Save()
{
    if (!isChanged)
        return;
    std::string text = PREFERENCES_HEAD;
    for (const auto& [key, value] : values) {
        std::string content = std::visit([](const auto& kept) { return FormatArgument(kept).ToString(); }, value);
        text += KIND_NAMES[value.index()] + '\t' + Escape(key) + '\t' + Escape(content) + '\n';
    }
    Files::MakeFolder(folder);
    // Tries again for a folder that couldn't be opened at the start, before anything in it is
    // touched.
    Claim();
    if (isFileUnread)
        PutAside();
    Files::Replace(path, text + Checksum(text));
    // Reached only when the file was replaced; after an exception the mark stays, and a later Save
    // writes.
    isChanged = false;
}

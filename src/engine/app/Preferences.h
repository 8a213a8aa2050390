// What the program remembers on this device: numbers and texts under keys, in one file of the data folder. Setting only
// changes the memory, Save writes. Whenever the program is killed, the file holds the state of one Save, whole.
#pragma once

#include "engine/app/Files.h"

#include <cstdint>
#include <map>
#include <variant>

class Preferences {
public:
    // A damaged file is put aside under another name; the store is then empty. A folder serves one program at a time: a
    // second one would undo what the first one saves.
    explicit Preferences(const std::string& folder);   // which becomes the program's data folder
    ~Preferences();
    Preferences(const Preferences&) = delete;
    Preferences& operator=(const Preferences&) = delete;

    // The one that was made last: main makes it, and so does a test that needs one.
    static Preferences& Current();

    // A missing key, or one that holds another kind of value, gives `otherwise`.
    int32_t GetInt(const std::string& key, int32_t otherwise = 0) const;
    float GetFloat(const std::string& key, float otherwise = 0) const;
    std::string GetString(const std::string& key, const std::string& otherwise = {}) const;
    void SetInt(const std::string& key, int32_t value);
    void SetFloat(const std::string& key, float value);
    void SetString(const std::string& key, const std::string& value);

    bool HasKey(const std::string& key) const;
    void DeleteKey(const std::string& key);
    void DeleteAll();

    // Throws a FileError when the disk is full, say, or read-only. Everything is still in memory then, and a later Save
    // tries again.
    void Save();

private:
    using Value = std::variant<int32_t, float, std::string>;

    template <class T>
    T Get(const std::string& key, const T& otherwise) const;
    void Set(const std::string& key, Value value);

    bool Claim();
    void Load();
    void Parse(std::string_view text);
    void PutAside();

    std::string folder, path;
    int claim = -1;   // the opened folder, locked
    std::map<std::string, Value> values;
    bool isChanged = false;
    bool isFileUnread = false;   // so it may hold more than is known here, and must not be replaced
};

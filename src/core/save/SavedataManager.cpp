/*
 * Puts typed values into the Preferences store under the name of a key. Numbers and texts are
 * passed straight on, a 64-bit number is split into two ints, and lists are packed into a text
 * that starts with a type byte in Base64. A list that is missing gives the caller's defaults, but
 * one that can't be read comes back empty or cut short.
 */
#include "core/save/SavedataManager.h"

#include "core/Toolbox.h"
#include "engine/app/Preferences.h"
#include "engine/base/Base64.h"
#include "engine/base/Log.h"
#include "engine/text/Unicode.h"

#include <bit>

static_assert(std::endian::native == std::endian::little, "numbers are stored as they lie in memory");

// These bytes are part of what is stored: with other values, existing lists would no longer be
// recognised.
static constexpr char BOOL_ARRAY = 2, STRING_ARRAY = 3;
static constexpr int LONGEST_TEXT = 255;   // in UTF-16 units: its length is one byte

static Preferences& Disk() { return Preferences::Current(); }

void SavedataManager::Start() { Toolbox::SavedataManager = this; }

int SavedataManager::GetInt(const SaveKey& key, int otherwise) const { return Disk().GetInt(key.name, otherwise); }
float SavedataManager::GetFloat(const SaveKey& key, float otherwise) const
{
    return Disk().GetFloat(key.name, otherwise);
}
std::string SavedataManager::GetString(const SaveKey& key, const std::string& otherwise) const
{
    return Disk().GetString(key.name, otherwise);
}
void SavedataManager::SetInt(const SaveKey& key, int value) { Disk().SetInt(key.name, value); }
void SavedataManager::SetFloat(const SaveKey& key, float value) { Disk().SetFloat(key.name, value); }
void SavedataManager::SetString(const SaveKey& key, const std::string& value) { Disk().SetString(key.name, value); }

int64_t SavedataManager::GetLong(const SaveKey& key, int64_t otherwise) const
{
    int low = GetInt(key.name + "_lowBits", static_cast<int>(otherwise));
    int high = GetInt(key.name + "_highBits", static_cast<int>(otherwise >> 32));
    // The low half must not spread its sign: 4294967295 is stored as low -1 and high 0, and
    // without the unsigned cast it would come back as -1.
    return static_cast<int64_t>(high) << 32 | static_cast<uint32_t>(low);
}

void SavedataManager::SetLong(const SaveKey& key, int64_t value)
{
    // Nothing is stored under the plain name, so HasKey and DeleteKey with the same key miss a
    // long; DeleteLong removes both halves.
    SetInt(key.name + "_lowBits", static_cast<int>(value));
    SetInt(key.name + "_highBits", static_cast<int>(value >> 32));
}

std::string SavedataManager::GetRecord(const SaveKey& key, char typeByte) const
{
    std::string record = FromBase64(GetString(key)).value_or("");
    // A missing key, broken Base64 and another type all give an empty record.
    return record.starts_with(typeByte) ? record.substr(1) : "";
}

void SavedataManager::SetRecord(const SaveKey& key, char typeByte, const void* bytes, size_t size)
{
    SetString(key, ToBase64(typeByte + std::string(static_cast<const char*>(bytes), size)));
}

List<bool> SavedataManager::GetBoolArray(const SaveKey& key, bool otherwise, int defaultSize) const
{
    if (!HasKey(key))
        return List<bool>(defaultSize, otherwise);
    List<bool> values;
    std::string record = GetRecord(key, BOOL_ARRAY);
    int count = 0;
    if (record.size() >= sizeof count)
        std::memcpy(&count, record.data(), sizeof count);
    // Signed on purpose: an empty record gives a negative number, and the loop doesn't run. The
    // limit also keeps a count that is too large from reading past the record.
    int64_t bits = 8 * (static_cast<int64_t>(record.size()) - static_cast<int64_t>(sizeof count));
    for (int i = 0; i < count && i < bits; i++)
        values.Add(record[sizeof count + i / 8] >> i % 8 & 1);
    return values;
}

void SavedataManager::SetBoolArray(const SaveKey& key, const List<bool>& values)
{
    int count = values.Count();
    std::string record(reinterpret_cast<const char*>(&count), sizeof count);
    // Ten values need (10 + 7) / 8 = 2 bytes after the count. The new bytes are zero, so the loop
    // only has to set bits: value 9 is bit 1 of the second byte.
    record.resize(sizeof count + (count + 7) / 8);
    for (int i = 0; i < count; i++)
        record[sizeof count + i / 8] |= values[i] << i % 8;
    SetRecord(key, BOOL_ARRAY, record.data(), record.size());
}

List<std::string> SavedataManager::GetStringArray(const SaveKey& key, const std::string& otherwise,
                                                  int defaultSize) const
{
    if (!HasKey(key))
        return List<std::string>(defaultSize, otherwise);
    std::string stored = GetString(key);
    // Base64 has no "|", so the first one ends the lengths, and the texts may contain more of
    // them. {"ab", "c|d"} is stored as "AwID|abc|d".
    size_t headerEnd = std::min(stored.find('|'), stored.size());
    std::string lengths = FromBase64(stored.substr(0, headerEnd)).value_or("");
    if (headerEnd == stored.size() || !lengths.starts_with(STRING_ARRAY))
        return {};

    List<std::string> values;
    std::string_view rest = std::string_view(stored).substr(headerEnd + 1);
    // Unsigned, or a length above 127 would turn negative.
    for (unsigned char length : lengths.substr(1)) {
        std::string_view text = CutToUtf16(rest, length);
        // The texts ended too early for this length, so the whole list is given up rather than
        // returned in part.
        if (Utf16Length(text) != length)
            return {};
        values.Add(std::string(text));
        rest.remove_prefix(text.size());
    }
    return values;
}

bool SavedataManager::SetStringArray(const SaveKey& key, const List<std::string>& values)
{
    std::string lengths(1, STRING_ARRAY), texts;
    for (const std::string& text : values) {
        int length = Utf16Length(text);
        // Returns before anything is stored, so the old list stays.
        if (length > LONGEST_TEXT)
            return false;
        lengths += static_cast<char>(length);
        texts += text;
    }
    SetString(key, ToBase64(lengths) + "|" + texts);
    return true;
}

bool SavedataManager::HasKey(const SaveKey& key) const { return Disk().HasKey(key.name); }
void SavedataManager::DeleteKey(const SaveKey& key) { Disk().DeleteKey(key.name); }
void SavedataManager::DeleteAll() { Disk().DeleteAll(); }

void SavedataManager::DeleteLong(const SaveKey& key)
{
    DeleteKey(key.name + "_lowBits");
    DeleteKey(key.name + "_highBits");
}

bool SavedataManager::Save()
{
    try {
        Disk().Save();
        return true;
    } catch (const FileError& error) {
        Log::Error(error.what());
        return false;
    }
}

bool SavedataManager::ReadWriteCheck()
{
    DeleteKey(eSaveKey::CHECKKEY);   // one that an earlier run left would leave nothing to write
    SetString(eSaveKey::CHECKKEY, NameOf(eSaveKey::CHECKKEY));
    bool isWritten = Save();
    // No Save follows, which is how a run can leave the key behind for the next one.
    DeleteKey(eSaveKey::CHECKKEY);
    return isWritten;
}

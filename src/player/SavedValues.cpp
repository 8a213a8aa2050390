/*
 * Passes typed reads and writes on to the store, and keeps a list of the keys made at run time,
 * itself stored under GENERATE_KEY. A read of an unset key gives the caller's fallback and writes
 * nothing. listedKeys mirrors the stored list in memory, and generateKeySave brings the two into
 * step.
 */
#include "player/SavedValues.h"

#include "core/save/SavedataManager.h"

int SavedValues::Get(const SaveKey& key, int otherwise) const { return store->GetInt(key, otherwise); }
bool SavedValues::Get(const SaveKey& key, bool otherwise) const { return store->GetBool(key, otherwise); }
int64_t SavedValues::Get(const SaveKey& key, int64_t otherwise) const { return store->GetLong(key, otherwise); }
std::string SavedValues::Get(const SaveKey& key, const std::string& otherwise) const
{
    return store->GetString(key, otherwise);
}
List<int> SavedValues::Get(const SaveKey& key, const List<int>& otherwise) const
{
    // GetIntArray takes no fallback, so a missing key has to be noticed before the read.
    return store->HasKey(key) ? store->GetIntArray(key) : otherwise;
}

void SavedValues::Set(const SaveKey& key, int value) { store->SetInt(key, value); }
void SavedValues::Set(const SaveKey& key, bool value) { store->SetBool(key, value); }
void SavedValues::Set(const SaveKey& key, int64_t value) { store->SetLong(key, value); }
void SavedValues::Set(const SaveKey& key, const std::string& value) { store->SetString(key, value); }
void SavedValues::Set(const SaveKey& key, const List<int>& value) { store->SetIntArray(key, value); }

bool SavedValues::HasKey(const SaveKey& key) const { return store->HasKey(key); }
void SavedValues::KeySpecifiedDelete(const SaveKey& key) { store->DeleteKey(key); }

void SavedValues::generateKeySave(const std::string& key)
{
    if (!HasKey(eSaveKey::GENERATE_KEY))
        listedKeys.Clear();   // everything was deleted
    if (listedKeys.Contains(key))
        return;
    // With A and B stored and nothing in memory yet, asking for B loads both and writes nothing;
    // asking for C then appends it and writes all three.
    List<std::string> keys = store->GetStringArray(eSaveKey::GENERATE_KEY);
    for (const std::string& listed : keys)
        listedKeys.Add(listed);
    if (listedKeys.Add(key)) {
        keys.Add(key);
        store->SetStringArray(eSaveKey::GENERATE_KEY, keys);
    }
}

void SavedValues::deleteGenerateKey()
{
    for (const std::string& key : store->GetStringArray(eSaveKey::GENERATE_KEY))
        store->DeleteKey(key);
}

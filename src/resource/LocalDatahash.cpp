/*
 * Keeps a hash or a small value for each key in an SQLite store that is opened on first use. Reads
 * and writes pass through WithStore, which answers damage by removing the files, reporting it to
 * the derived class and ignoring further calls on this object. Reads also go through ReadStore,
 * which logs other database errors and leaves the caller with an empty result. Writes let those
 * errors out, except where a method catches them itself.
 */
#include "resource/LocalDatahash.h"

#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <charconv>
#include <filesystem>

using enum AssetDefine::eExceptionCode;

static std::string PathOfStore() { return Application::DataFolder() + "/" + AssetDefine::MANIFEST_DB_FILE_NAME; }

void LocalDatahash::RemoveStore()
{
    // The store is closed before its files are removed. The write-ahead log and the shared memory
    // file go with the main file, because a log left behind doesn't belong to a new database. A
    // file that isn't there is no error.
    _localDatahashStore = nullptr;
    for (const char* ending : {"", "-wal", "-shm"})
        std::filesystem::remove(PathOfStore() + ending);
}

template <class Use>
void LocalDatahash::WithStore(AssetDefine::eExceptionCode code, Use use)
{
    if (_isLocalDatahashStoreRecoveryMode)
        return;
    // Tells the two failures apart: until the store is open, damage is reported under this code,
    // and after that under the caller's.
    auto failing = GET_LOCAL_DATAHASH_STORE;
    try {
        if (!_localDatahashStore)
            _localDatahashStore = std::make_unique<LocalSqliteKVS>(PathOfStore(), true);
        failing = code;
        use(*_localDatahashStore);
    } catch (const DatabaseCorruptionException& error) {
        Log::Warning("the list of downloaded files is damaged, and made anew: " + std::string(error.what()));
        // Set before the handler runs, so that calls it makes back into this class return at once
        // and don't open a new store.
        _isLocalDatahashStoreRecoveryMode = true;
        RemoveStore();
        HandleExceptionToResetDialog(failing);
    }
}

// On a full disk it can't even be opened to be read. Then nothing counts as there.
template <class Use>
void LocalDatahash::ReadStore(AssetDefine::eExceptionCode code, Use use)
{
    try {
        WithStore(code, use);
    } catch (const DatabaseError& error) {
        Log::Warning(std::string("can't read the list of downloaded files: ") + error.what());
    }
}

std::string LocalDatahash::GetLocalDatahash(const std::string& name)
{
    // Stays empty for a missing key, after a failed read and once the store was found damaged;
    // callers can't tell these apart.
    std::string hash;
    ReadStore(GET_LOCAL_DATAHASH, [&](LocalSqliteKVS& store) { hash = store.Get(name).value_or(""); });
    return hash;
}

// Everything works without these values.
void LocalDatahash::SaveStringLocalDatahash(const std::string& key, const std::string& text)
{
    try {
        SaveLocalDatahash(key, text);
    } catch (const DatabaseError& error) {
        Log::Warning("can't remember '" + key + "': " + error.what());
    }
}

void LocalDatahash::SaveLocalDatahash(const std::string& key, const std::string& hash)
{
    WithStore(SAVE_LOCAL_DATAHASH, [&](LocalSqliteKVS& store) { store.Set(key, hash); });
}

void LocalDatahash::SaveLocalDatahash(const Dictionary<std::string, std::string>& hashes)
{
    WithStore(SAVE_LOADL_DATAHASH_DICTIONARY, [&](LocalSqliteKVS& store) {
        // In one transaction a failure halfway leaves none of the new hashes, not some of them.
        store.Transaction([&] {
            for (const auto& [key, hash] : hashes)
                store.Set(key, hash);
        });
    });
}

void LocalDatahash::DeleteLocalDatahash(const std::string& key)
{
    WithStore(DELETE_LOCAL_DATAHASH, [&](LocalSqliteKVS& store) { store.Delete(key); });
}

void LocalDatahash::DeleteInOneStep(LocalSqliteKVS& store, const List<std::string>& keys)
{
    // Only keys that exist are collected, so a list with nothing to delete costs neither a
    // transaction nor Optimize.
    List<std::string> present;
    for (const std::string& key : keys)
        if (store.Get(key))
            present.Add(key);
    if (present.IsEmpty())
        return;
    store.Transaction([&] {
        for (const std::string& key : present)
            store.Delete(key);
    });
    store.Optimize();
}

void LocalDatahash::DeleteLocalDatahashByList(const List<std::string>& keys)
{
    WithStore(DELETE_LOCAL_DATAHASH_BY_LIST, [&](LocalSqliteKVS& store) { DeleteInOneStep(store, keys); });
}

void LocalDatahash::DeleteLocalDatahashByPrefix(const std::string& prefix)
{
    WithStore(DELETE_LOCAL_DATAHASH_BY_PREFIX, [&](LocalSqliteKVS& store) {
        // Escaping makes % and _ in the prefix stand for themselves; only the % added at the end
        // is a wildcard. The prefix "a_" finds "a_1" but not "ab1".
        DeleteInOneStep(store, store.FindLike(EscapeLocalDatahashPattern(prefix) + "%"));
    });
}

void LocalDatahash::DeleteAllLocalDatahash()
{
    try {
        WithStore(DELETE_ALL_LOCAL_DATAHASH, [](LocalSqliteKVS& store) {
            store.DeleteAll();
            store.Optimize();
        });
    } catch (const DatabaseError&) {   // a full disk takes no changes, but lets files go
        // Recovery mode isn't set here, so the next use opens a new, empty store.
        RemoveStore();
    }
}

List<std::string> LocalDatahash::FindLocalDatahashByPattern(const std::string& patternEscaped)
{
    List<std::string> keys;
    ReadStore(FIND_LOCAL_DATAHASH_BY_PATTERN, [&](LocalSqliteKVS& store) { keys = store.FindLike(patternEscaped); });
    return keys;
}

List<std::string> LocalDatahash::GetAllLocalDatahashPattern()
{
    List<std::string> keys;
    ReadStore(GET_ALL_LOCAL_DATAHASH_PATTERN, [&](LocalSqliteKVS& store) { keys = store.GetAll(); });
    return keys;
}

int LocalDatahash::GetIntLocalDatahashDefaultZero(const std::string& key)
{
    return ParseInt(GetLocalDatahash(key)).value_or(0);
}

int64_t LocalDatahash::GetLongLocalDatahashDefaultZero(const std::string& key)
{
    std::string text = GetLocalDatahash(key);
    int64_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be a number: "12" gives 12, while "12x" stops before its end and gives
    // 0. Empty text and numbers too large for 64 bits give 0 as well.
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

void LocalDatahash::DisableDatahashCache()
{
    // Acts on a store that is open now; one opened later isn't touched by this call.
    if (_localDatahashStore)
        _localDatahashStore->DisableCache();
}

// Closes the store but keeps its files. The recovery flag stays as well, so after damage this
// doesn't bring the store back.
void LocalDatahash::UnloadManifestHashDB() { _localDatahashStore = nullptr; }

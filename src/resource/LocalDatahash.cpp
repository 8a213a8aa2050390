#include "resource/LocalDatahash.h"

#include "core/util/Text.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"

#include <charconv>
#include <filesystem>

using enum AssetDefine::eExceptionCode;

template <class Use>
void LocalDatahash::WithStore(AssetDefine::eExceptionCode code, Use use)
{
    if (_isLocalDatahashStoreRecoveryMode)
        return;
    std::string path = Application::DataFolder() + "/" + AssetDefine::MANIFEST_DB_FILE_NAME;
    auto failing = GET_LOCAL_DATAHASH_STORE;
    try {
        if (!_localDatahashStore)
            _localDatahashStore = std::make_unique<LocalSqliteKVS>(path, true);
        failing = code;
        use(*_localDatahashStore);
    } catch (const DatabaseCorruptionException& error) {
        Log::Warning("the list of downloaded files is damaged, and made anew: " + std::string(error.what()));
        _isLocalDatahashStoreRecoveryMode = true;
        _localDatahashStore = nullptr;
        for (const char* ending : {"", "-wal", "-shm"})
            std::filesystem::remove(path + ending);
        HandleExceptionToResetDialog(failing);
    }
}

std::string LocalDatahash::GetLocalDatahash(const std::string& name)
{
    std::string hash;
    WithStore(GET_LOCAL_DATAHASH, [&](LocalSqliteKVS& store) { hash = store.Get(name).value_or(""); });
    return hash;
}

void LocalDatahash::SaveLocalDatahash(const std::string& key, const std::string& hash)
{
    WithStore(SAVE_LOCAL_DATAHASH, [&](LocalSqliteKVS& store) { store.Set(key, hash); });
}

void LocalDatahash::SaveLocalDatahash(const Dictionary<std::string, std::string>& hashes)
{
    WithStore(SAVE_LOADL_DATAHASH_DICTIONARY, [&](LocalSqliteKVS& store) {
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
        DeleteInOneStep(store, store.FindLike(EscapeLocalDatahashPattern(prefix) + "%"));
    });
}

void LocalDatahash::DeleteAllLocalDatahash()
{
    WithStore(DELETE_ALL_LOCAL_DATAHASH, [](LocalSqliteKVS& store) {
        store.DeleteAll();
        store.Optimize();
    });
}

List<std::string> LocalDatahash::FindLocalDatahashByPattern(const std::string& patternEscaped)
{
    List<std::string> keys;
    WithStore(FIND_LOCAL_DATAHASH_BY_PATTERN, [&](LocalSqliteKVS& store) { keys = store.FindLike(patternEscaped); });
    return keys;
}

List<std::string> LocalDatahash::GetAllLocalDatahashPattern()
{
    List<std::string> keys;
    WithStore(GET_ALL_LOCAL_DATAHASH_PATTERN, [&](LocalSqliteKVS& store) { keys = store.GetAll(); });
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
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

void LocalDatahash::DisableDatahashCache()
{
    if (_localDatahashStore)
        _localDatahashStore->DisableCache();
}

void LocalDatahash::UnloadManifestHashDB() { _localDatahashStore = nullptr; }

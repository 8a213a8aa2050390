// Remembers which version of each downloaded file lies on this device, by its hash. Other features keep a few values
// here, too, under "variable/...".
//
// A damaged store is thrown away: the player is told to start over, until then nothing counts as downloaded, and
// afterwards everything is downloaded anew.
#pragma once

#include "core/save/LocalSqliteKVS.h"
#include "engine/base/Callback.h"
#include "resource/AssetDefine.h"

class LocalDatahash {
public:
    virtual ~LocalDatahash() = default;

    std::string GetLocalDatahash(const std::string& name);   // empty when there is none
    void SaveLocalDatahash(const std::string& key, const std::string& hash);
    void SaveLocalDatahash(const Dictionary<std::string, std::string>& hashes);
    void DeleteLocalDatahash(const std::string& key);
    void DeleteLocalDatahashByList(const List<std::string>& keys);
    void DeleteLocalDatahashByPrefix(const std::string& prefix);
    void DeleteAllLocalDatahash();

    // Patterns as in LocalSqliteKVS: everything below "v/" is like EscapeLocalDatahashPattern("v/") + "%".
    List<std::string> FindLocalDatahashByPattern(const std::string& patternEscaped);
    static std::string EscapeLocalDatahashPattern(const std::string& text)
    {
        return LocalSqliteKVS::EscapeLikePattern(text);
    }
    List<std::string> GetAllLocalDatahashPattern();   // all keys

    void SaveStringLocalDatahash(const std::string& key, const std::string& text);
    void SaveIntLocalDatahash(const std::string& key, int value) { SaveLongLocalDatahash(key, value); }
    void SaveLongLocalDatahash(const std::string& key, int64_t value)
    {
        SaveStringLocalDatahash(key, std::to_string(value));
    }
    int GetIntLocalDatahashDefaultZero(const std::string& key);
    int64_t GetLongLocalDatahashDefaultZero(const std::string& key);

    void DisableDatahashCache();   // once the start has looked at every file
    void UnloadManifestHashDB();   // until its next use

protected:
    virtual void HandleExceptionToResetDialog(AssetDefine::eExceptionCode code, Action<> callBackAction = nullptr) = 0;

private:
    template <class Use>
    void WithStore(AssetDefine::eExceptionCode code, Use use);
    template <class Use>
    void ReadStore(AssetDefine::eExceptionCode code, Use use);
    void RemoveStore();
    static void DeleteInOneStep(LocalSqliteKVS& store, const List<std::string>& keys);

    std::unique_ptr<LocalSqliteKVS> _localDatahashStore;   // opened on its first use
    bool _isLocalDatahashStoreRecoveryMode = false;        // it was damaged: none in this run
};

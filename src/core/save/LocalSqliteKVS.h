// Texts under keys, in a file of their own that survives a kill at any moment. With the cache on, reading costs no more
// than a look into memory.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/database/DBProxy.h"

#include <functional>
#include <memory>
#include <optional>

class LocalSqliteKVS {
public:
    LocalSqliteKVS(const std::string& path, bool enableCache);   // makes the file and its folder if need be
    ~LocalSqliteKVS() { Dispose(); }
    void Dispose();   // it can't be used any more

    std::optional<std::string> Get(const std::string& key);
    void Set(const std::string& key, const std::string& value);
    void Delete(const std::string& key);
    void DeleteAll();

    // All or nothing: what the block changed is taken back when it raises an error.
    void Transaction(const std::function<void()>& block);
    void Optimize();   // makes the file smaller after much was deleted

    List<std::string> GetAll();   // the keys
    List<std::string>
    FindLike(const std::string& pattern);   // those like "v/vo!_cmn%", where "!" makes a sign mean itself
    static std::string EscapeLikePattern(const std::string& text);

    void DisableCache();
    const std::string& savePath() const { return path; }

private:
    struct Queries {
        explicit Queries(DBProxy& db);
        PreparedQuery key, upsert, remove, like, selectAll;
    };

    void FillCache();
    void Run(const std::string& sql);
    static List<std::string> ReadKeys(PreparedQuery& query);

    std::string path;
    DBProxy _db;
    std::unique_ptr<Queries> queries;
    bool _enableCache;
    Dictionary<std::string, std::string> _tableCache;   // the whole table
};

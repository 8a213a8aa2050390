/*
 * Stores texts in one SQLite table through queries that are prepared once and reset after each
 * use. With the cache on, _tableCache mirrors the whole table: Get reads only the cache, while
 * changes go to the database first and then to the cache. A failed transaction rolls the database
 * back and reads the cache anew.
 */
#include "core/save/LocalSqliteKVS.h"

#include "engine/app/Files.h"

#include <filesystem>

// Ready for its next use, however this one ends.
struct QueryUse {
    // A SELECT that is not reset keeps its read transaction open in SQLite.
    ~QueryUse() { query.Reset(); }
    PreparedQuery& query;
};

LocalSqliteKVS::Queries::Queries(DBProxy& db)
    : key(db, "SELECT v FROM t WHERE k=?;"), upsert(db, "REPLACE INTO t(k,v)VALUES(?,?);"),
      remove(db, "DELETE FROM t WHERE k=?;"), like(db, "SELECT k FROM t WHERE k LIKE ? ESCAPE '!';"),
      selectAll(db, "SELECT k FROM t;")
{
}

LocalSqliteKVS::LocalSqliteKVS(const std::string& path, bool enableCache) : path(path), _enableCache(enableCache)
{
    Files::MakeFolder(std::filesystem::path(path).parent_path());
    if (!_db.OpenWritable(path))
        throw DatabaseError("Failed to open LocalKVS at " + path);
    // With its journal in memory a kill could leave half a change in the file. This way none does. And nothing waits
    // for the disk, which would hold up frames: should the device itself lose its power, what is here can be had again.
    if (!_db.Exec("pragma journal_mode=WAL; pragma synchronous=0;") ||
        !_db.Exec("CREATE TABLE IF NOT EXISTS t (k TEXT NOT NULL, v TEXT NOT NULL, PRIMARY KEY(k));"))
        throw DatabaseError("Failed to initialize LocalKVS at " + path + ": " + _db.LastError());
    _db.Exec("pragma cache_size=0;");
    // Only now, since a query can't be prepared before its table exists.
    queries = std::make_unique<Queries>(_db);
    FillCache();
}

void LocalSqliteKVS::Dispose()
{
    // Prepared queries belong to the connection and have to go before it closes. A second call
    // finds nothing left to do.
    queries = nullptr;
    _db.CloseDB();
    _tableCache.Clear();
    _enableCache = false;
}

void LocalSqliteKVS::FillCache()
{
    _tableCache.Clear();
    if (!_enableCache)
        return;
    for (Query all = _db.Query("SELECT k,v FROM t;"); all.Step();)
        _tableCache.Set(all.GetText(0), all.GetText(1));
}

void LocalSqliteKVS::DisableCache()
{
    _enableCache = false;
    _tableCache = {};
}

std::optional<std::string> LocalSqliteKVS::Get(const std::string& key)
{
    if (_enableCache) {
        const std::string* value = _tableCache.TryGet(key);
        // The cache holds every key, so a miss here means that there is none in the file either.
        // An empty text is a value, not a miss.
        return value ? std::optional(*value) : std::nullopt;
    }
    QueryUse use{queries->key};
    use.query.BindText(1, key);
    return use.query.Step() ? std::optional(use.query.GetText(0)) : std::nullopt;
}

void LocalSqliteKVS::Set(const std::string& key, const std::string& value)
{
    QueryUse use{queries->upsert};
    use.query.BindText(1, key);
    use.query.BindText(2, value);
    use.query.Step();
    if (_enableCache)
        _tableCache.Set(key, value);
}

void LocalSqliteKVS::Delete(const std::string& key)
{
    if (_enableCache && !_tableCache.ContainsKey(key))
        return;
    QueryUse use{queries->remove};
    use.query.BindText(1, key);
    use.query.Step();
    _tableCache.Remove(key);
}

void LocalSqliteKVS::DeleteAll()
{
    Run("DELETE FROM t;");
    _tableCache.Clear();
}

void LocalSqliteKVS::Transaction(const std::function<void()>& block)
{
    // Outside the try: if it fails, there is nothing to roll back.
    if (!_db.Begin())
        throw DatabaseError("Failed to begin LocalKVS transaction");
    try {
        block();
        // Inside the try, so that a failed commit is rolled back like a failed block.
        Run("COMMIT;");
    } catch (...) {
        _db.Rollback();
        // Set and Delete have already changed the cache, and the rollback doesn't reach it.
        FillCache();
        throw;
    }
}

// SQLite refuses to vacuum inside a transaction, so don't call this from a Transaction block.
void LocalSqliteKVS::Optimize() { _db.Vacuum(); }

void LocalSqliteKVS::Run(const std::string& sql)
{
    if (!_db.Exec(sql))
        throw DatabaseError("can't change '" + path + "': " + _db.LastError());
}

List<std::string> LocalSqliteKVS::ReadKeys(PreparedQuery& query)
{
    List<std::string> keys;
    // The query is reset when the loop ends, ready for the next call.
    for (QueryUse use{query}; query.Step();)
        keys.Add(query.GetText(0));
    return keys;
}

List<std::string> LocalSqliteKVS::GetAll() { return ReadKeys(queries->selectAll); }

List<std::string> LocalSqliteKVS::FindLike(const std::string& pattern)
{
    queries->like.BindText(1, pattern);
    return ReadKeys(queries->like);
}

std::string LocalSqliteKVS::EscapeLikePattern(const std::string& text)
{
    std::string escaped;
    for (char letter : text) {
        // "a_b" becomes "a!_b". The "!" needs its own escape, or it would swallow the meaning of
        // the sign after it.
        if (letter == '_' || letter == '%' || letter == '[' || letter == '!')
            escaped += '!';
        escaped += letter;
    }
    return escaped;
}

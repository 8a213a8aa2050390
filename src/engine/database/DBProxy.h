// A thin layer over SQLite: a connection, its statements, and errors that name what went wrong. It knows no tables.
// A connection and its statements are used by one thread at a time.
#pragma once

#include <stdexcept>
#include <string>

struct FieldTable;
struct sqlite3;
struct sqlite3_stmt;

struct DatabaseError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// The file is damaged, or no database at all.
struct DatabaseCorruptionException : DatabaseError {
    explicit DatabaseCorruptionException(int code);
};

class Query;
class PreparedQuery;

// What can fail for an outside reason answers false. Only corruption is always an error.
class DBProxy {
public:
    DBProxy() = default;
    ~DBProxy() { CloseDB(); }
    DBProxy(const DBProxy&) = delete;

    bool Open(const std::string& fileName);           // to read only
    bool OpenWritable(const std::string& fileName);   // makes the file if need be

    bool Exec(const std::string& sql);
    bool Begin() { return Exec("BEGIN;"); }
    bool Commit() { return Exec("COMMIT;"); }
    bool Rollback() { return Exec("ROLLBACK;"); }
    bool Vacuum() { return Exec("VACUUM;"); }
    bool Copy(const DBProxy& other);   // instead of all that was in this one

    ::Query Query(const std::string& sql);
    ::PreparedQuery PreparedQuery(const std::string& sql);

    std::string LastError() const;   // in SQLite's words, and what can be done about it

    void CloseDB();   // statements that are still there keep the file open until they go

private:
    friend class Query;

    bool Open(const std::string& fileName, int flags, const char* pragmas);

    sqlite3* handle = nullptr;
    std::string openError = "the database is not open";
};

// A statement that runs once. Columns are counted from 0; NULL reads as 0 or an empty text.
class Query {
public:
    Query(DBProxy& proxy, const std::string& sql);
    Query(Query&& other) noexcept;
    ~Query();

    bool Step();   // false after the last row; whatever keeps it from reading on is an error

    int GetInt(int idx) const;
    double GetDouble(int idx) const;
    std::string GetText(int idx) const;
    std::string GetBlob(int idx) const;
    bool IsNull(int idx) const;

    // The whole row, its columns in the order of the fields. A list takes as many columns as it has items, and a field
    // without a key tells whether the next column is NULL.
    void GetRecord(const FieldTable& fields, void* record) const;

protected:
    void Check(int code, const char* action) const;

    sqlite3_stmt* statement = nullptr;
    bool isAtEnd = false;
};

// A statement that runs again and again: bind its parameters, counted from 1, step through its rows, reset it.
class PreparedQuery : public Query {
public:
    using Query::Query;

    void BindInt(int idx, int value);
    void BindDouble(int idx, double value);
    void BindText(int idx, const std::string& text);

    void Reset();   // the parameters stay bound
};

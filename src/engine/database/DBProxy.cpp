/*
 * Opens SQLite databases, runs statements on them and sorts their failures. A connection is opened
 * and set up through Exec; queries prepare a statement on it, step through the rows and read the
 * columns of the current one. Result codes pass CheckCorruption before they become a false or a
 * DatabaseError, so that damage keeps its own exception type. A prepared query shares the
 * statement and the end mark with its base class and clears both by Reset.
 */
#include "engine/database/DBProxy.h"

#include "engine/base/Fields.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <cstring>
#include <sqlite3.h>

DatabaseCorruptionException::DatabaseCorruptionException(int code)
    : DatabaseError(Format("Database is corrupted: code {0}", code))
{
}

// Extended codes carry the reason in their upper bits.
static void CheckCorruption(int code, const std::string& message = "")
{
    // The low byte is the primary code: 267, an extended form of SQLITE_CORRUPT, becomes 11.
    code &= 0xFF;
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw DatabaseCorruptionException(code);
    // Here the wording decides, whatever the code was.
    if (LowerCase(message).find("unsupported file format") != message.npos)
        throw DatabaseCorruptionException(SQLITE_NOTADB);
}

bool DBProxy::Open(const std::string& fileName)
{
    return Open(fileName, SQLITE_OPEN_READONLY | SQLITE_OPEN_NOMUTEX,
                "pragma journal_mode=OFF; pragma synchronous=0; pragma locking_mode=EXCLUSIVE;");
}

bool DBProxy::OpenWritable(const std::string& fileName)
{
    // The journal is kept in memory, so Rollback works without a second file beside the database.
    return Open(fileName, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE,
                "pragma journal_mode=MEMORY; pragma synchronous=1; pragma locking_mode=EXCLUSIVE;");
}

bool DBProxy::Open(const std::string& fileName, int flags, const char* pragmas)
{
    CloseDB();
    if (sqlite3_open_v2(fileName.c_str(), &handle, flags, nullptr) != SQLITE_OK) {
        // SQLite usually hands out a connection even when opening fails. Its message must be
        // fetched before CloseDB, since LastError has only this copy afterwards.
        openError = LastError();
        CloseDB();
        return false;
    }
    try {
        Exec(pragmas);
    } catch (...) {
        CloseDB();
        throw;
    }
    return true;
}

bool DBProxy::Exec(const std::string& sql)
{
    char* message = nullptr;
    int code = sqlite3_exec(handle, sql.c_str(), nullptr, nullptr, &message);
    // The message belongs to SQLite's allocator, so it is copied and then released before
    // CheckCorruption can throw.
    std::string reason = message ? message : "";
    sqlite3_free(message);
    if (code != SQLITE_OK)
        CheckCorruption(code, reason);
    return code == SQLITE_OK;
}

bool DBProxy::Copy(const DBProxy& other)
{
    sqlite3_backup* copying = sqlite3_backup_init(handle, "main", other.handle, "main");
    if (!copying)
        return false;
    // Minus one copies all pages in a single step.
    sqlite3_backup_step(copying, -1);
    return sqlite3_backup_finish(copying) == SQLITE_OK;
}

::Query DBProxy::Query(const std::string& sql) { return ::Query(*this, sql); }
::PreparedQuery DBProxy::PreparedQuery(const std::string& sql) { return ::PreparedQuery(*this, sql); }

std::string DBProxy::LastError() const
{
    if (!handle)
        return openError;
    std::string error = sqlite3_errmsg(handle);
    switch (sqlite3_errcode(handle) & 0xFF) {
    case SQLITE_FULL: return error + "; make room on the disk";
    case SQLITE_READONLY:
    case SQLITE_CANTOPEN: return error + "; make its folder writable";
    case SQLITE_BUSY: return error + "; end the other program that uses it";
    default: return error;
    }
}

void DBProxy::CloseDB()
{
    // Closing null does nothing, so this may run again, as it does when Open is followed by the
    // destructor.
    sqlite3_close_v2(handle);
    handle = nullptr;
}

Query::Query(DBProxy& proxy, const std::string& sql)
{
    // Only the first statement in the text is prepared; SQLite ignores what follows it. Without a
    // connection the code is SQLITE_MISUSE, and the error then carries the reason that LastError
    // kept from opening.
    int code = proxy.handle
                   ? sqlite3_prepare_v2(proxy.handle, sql.data(), static_cast<int>(sql.size()), &statement, nullptr)
                   : SQLITE_MISUSE;
    if (code == SQLITE_OK)
        return;
    CheckCorruption(code);
    throw DatabaseError(
        Format("sqlite3_prepare_v2 failed(code {0}) with sql: {1} ({2})", code, sql, proxy.LastError()));
}

// The source gives up the statement, or both destructors would finalize it.
Query::Query(Query&& other) noexcept : statement(other.statement), isAtEnd(other.isAtEnd) { other.statement = nullptr; }

// An error that ended the steps comes up here once more, and has been raised then.
Query::~Query() { sqlite3_finalize(statement); }

void Query::Check(int code, const char* action) const
{
    if (code == SQLITE_OK)
        return;
    CheckCorruption(code);
    // The connection is asked through the statement, because the DBProxy may be gone by now.
    throw DatabaseError(Format("{0} failed (code {1}: {2}) with sql: {3}", action, code,
                               sqlite3_errmsg(sqlite3_db_handle(statement)), sqlite3_sql(statement)));
}

// SQLite itself would begin anew when it is asked once more after the last row.
bool Query::Step()
{
    if (isAtEnd)
        return false;
    int code = sqlite3_step(statement);
    if (code == SQLITE_ROW)
        return true;
    // Set before Check can throw: after an error, too, further steps answer false until Reset.
    isAtEnd = true;
    if (code != SQLITE_DONE)
        Check(code, "sqlite3_step");
    return false;
}

static std::string TextAt(sqlite3_stmt* statement, int idx)
{
    const void* text = sqlite3_column_text(statement, idx);
    // The length is asked after the text, since fetching the text may convert the value and change
    // its size. Taking the length also keeps zero bytes inside the text.
    return text ? std::string(static_cast<const char*>(text), sqlite3_column_bytes(statement, idx)) : std::string();
}

int Query::GetInt(int idx) const { return sqlite3_column_int(statement, idx); }
double Query::GetDouble(int idx) const { return sqlite3_column_double(statement, idx); }
std::string Query::GetText(int idx) const { return TextAt(statement, idx); }
bool Query::IsNull(int idx) const { return sqlite3_column_type(statement, idx) == SQLITE_NULL; }

std::string Query::GetBlob(int idx) const
{
    const void* bytes = sqlite3_column_blob(statement, idx);
    // SQLite gives null for a blob of no bytes as well, so only IsNull tells that from NULL.
    return bytes ? std::string(static_cast<const char*>(bytes), sqlite3_column_bytes(statement, idx)) : std::string();
}

static void ReadColumn(sqlite3_stmt* statement, int idx, const ValueType& type, void* place)
{
    switch (type.kind) {
    case ValueType::INTEGER:
    case ValueType::ENUM: {
        int64_t number = sqlite3_column_int64(statement, idx);
        // With a size of 1, the number 300 arrives as 44 on a little-endian machine.
        std::memcpy(place, &number, type.size);   // narrow fields keep the low bits
        break;
    }
    case ValueType::BOOL:
        *static_cast<bool*>(place) = sqlite3_column_int(statement, idx) == 1;
        break;
    case ValueType::DOUBLE:
        *static_cast<double*>(place) = sqlite3_column_double(statement, idx);
        break;
    case ValueType::STRING:
        *static_cast<std::string*>(place) = TextAt(statement, idx);
        break;
    default:
        throw std::logic_error("a column can't be read into a field of this type");
    }
}

void Query::GetRecord(const FieldTable& fields, void* record) const
{
    // Counts columns, not fields: a number, a list of three and a text read columns 0, 1 to 3 and
    // 4. A field without a key leaves it where it is, so the field after it reads the same column.
    int idx = 0;
    for (const FieldTable::Field& field : fields.fields) {
        void* place = field.In(record);
        if (field.key.empty())
            *static_cast<bool*>(place) = IsNull(idx);
        else if (field.type->kind == ValueType::LIST)
            for (int i = 0, count = field.type->count(place); i < count; i++)
                ReadColumn(statement, idx++, *field.type->item, field.type->at(place, i));
        else
            ReadColumn(statement, idx++, *field.type, place);
    }
}

// SQLite refuses to bind between a step and the next Reset, and Check raises that as an error.
// This holds for the other types as well.
void PreparedQuery::BindInt(int idx, int value) { Check(sqlite3_bind_int(statement, idx, value), "sqlite3_bind_int"); }

void PreparedQuery::BindDouble(int idx, double value)
{
    Check(sqlite3_bind_double(statement, idx, value), "sqlite3_bind_double");
}

void PreparedQuery::BindText(int idx, const std::string& text)
{
    // SQLITE_TRANSIENT makes SQLite copy the text, so the caller's string may go before Step runs.
    Check(sqlite3_bind_text(statement, idx, text.data(), static_cast<int>(text.size()), SQLITE_TRANSIENT),
          "sqlite3_bind_text");
}

void PreparedQuery::Reset()
{
    // The result repeats the error of the last step, which Step has raised already, so it isn't
    // checked.
    sqlite3_reset(statement);
    isAtEnd = false;
}

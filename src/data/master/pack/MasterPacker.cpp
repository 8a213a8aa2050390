/*
 * Turns text tables and SQL rules into an SQLite database. A packer first copies a ready set of
 * empty tables into the caller's database. AddText then walks through a text, and for each table
 * name AddTable matches the header to the table's columns and inserts the rows, while AddRules
 * runs statements on what is already there. Both share the Lines or line counting that lets a
 * MasterTextError name the place. PackFolder does all this in one transaction on a temporary file.
 */
#include "data/master/pack/MasterPacker.h"

#include "data/master/table/AbstractMasterData.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <sstream>

struct MasterPacker::Column {
    std::string name;
    const ValueType* type;
    bool isNullable;
};

// The lines of a text without its comments.
class MasterPacker::Lines {
public:
    Lines(const std::string& text, const std::string& file) : text(text), file(file) {}

    // Moves on to the next line that is no comment and trims it. Skipped comments still count, so
    // that errors give the line of the file. At the end of the text the line is left empty, which
    // closes a table just as an empty line does.
    bool Next()
    {
        std::string whole;
        do {
            number++;
            if (!std::getline(text, whole)) {
                line.clear();
                return false;
            }
            line = Trim(whole);
        } while (line.starts_with('#'));
        return true;
    }
    List<std::string> Cells() const
    {
        List<std::string> cells;
        // The bound includes the size, so that a '|' at the end is followed by one more, empty
        // cell: "2 |" gives "2" and "".
        for (size_t start = 0; start <= line.size();) {
            size_t end = std::min(line.find('|', start), line.size());
            cells.Add(std::string(Trim(std::string_view(line).substr(start, end - start))));
            start = end + 1;
        }
        return cells;
    }
    MasterTextError Error(const std::string& problem) const
    {
        return MasterTextError(Format("{0}:{1}: {2}", file, number, problem));
    }

    std::string line;

private:
    std::istringstream text;
    std::string file;
    int number = 0;
};

List<MasterPacker::Column> MasterPacker::ColumnsOfTable(const AbstractMasterData& table)
{
    List<Column> columns;
    bool isNullable = false;
    for (const FieldTable::Field& field : table.Columns().fields) {
        const ValueType* type = field.type->kind == ValueType::LIST ? field.type->item : field.type;
        for (const std::string& name : ColumnsOf(field))
            columns.Add({name, type, isNullable});
        // A field without a key is a flag for the field right after it, such as reward_idIsNull
        // before reward_id, and makes that one nullable.
        isNullable = field.key.empty();
    }
    return columns;
}

// Whether the field has room for the number. What is no number at all is left to SQLite.
static bool HasRoom(const ValueType& type, const std::string& cell)
{
    if (type.kind != ValueType::INTEGER)
        return true;
    // Shifting up and down again drops the bits that the type has no room for, so only a number
    // that fits comes back unchanged. In a signed type of 4 bytes 3000000000 comes back as
    // -1294967296, in an unsigned byte 300 comes back as 44.
    int unused = 64 - 8 * type.size;
    int64_t number = std::strtoll(cell.c_str(), nullptr, 10);
    return number == (type.isSigned ? number << unused >> unused : int64_t(uint64_t(number) << unused >> unused));
}

static std::string Joined(const std::vector<const FieldTable::Field*>& fields)
{
    std::string names;
    for (const FieldTable::Field* field : fields)
        names += (names.empty() ? "`" : ",`") + field->key + "`";
    return names;
}

// The tables are strict: SQLite refuses a text where a number belongs.
std::string MasterPacker::CreationOf(const AbstractMasterData& table)
{
    std::string columns;
    for (const Column& column : ColumnsOfTable(table)) {
        bool isText = column.type->kind == ValueType::STRING, isReal = column.type->kind == ValueType::DOUBLE;
        columns += "`" + column.name + (isText ? "` TEXT" : isReal ? "` REAL" : "` INTEGER");
        // These defaults fill the columns that a header leaves out with "..."; a nullable one
        // becomes NULL instead.
        columns += column.isNullable ? ", " : isText ? " NOT NULL DEFAULT '', " : " NOT NULL DEFAULT 0, ";
    }
    // The first select is the primary key, and each further one gets an index below.
    const auto& key = table.Selects()[0]->Fields();
    // In SQLite a single INTEGER key is the rowid itself. With other keys, WITHOUT ROWID stores
    // the rows by the key directly instead of in a second tree.
    bool isNumbered = key.size() == 1 && key[0]->type->kind == ValueType::INTEGER;
    std::string sql = Format("CREATE TABLE `{0}` ({1}PRIMARY KEY ({2})) STRICT{3};", table.TableName(), columns,
                             Joined(key), isNumbered ? "" : ", WITHOUT ROWID");
    for (size_t i = 1; i < table.Selects().size(); i++)
        sql += Format("CREATE INDEX `{0}_{1}` ON `{0}` ({2});", table.TableName(), i,
                      Joined(table.Selects()[i]->Fields()));
    return sql;
}

// So many tables take SQLite long. They are made once, and copied.
MasterPacker::MasterPacker(DBProxy& database) : database(database)
{
    // The first packer makes it from its own tables, and it lives until the program ends. If
    // making it throws, the next packer tries again.
    static const std::unique_ptr<DBProxy> empty = MakeTables(tables);
    if (!database.Copy(*empty))
        throw DatabaseError("can't make the tables: " + database.LastError());
}

std::unique_ptr<DBProxy> MasterPacker::MakeTables(const MasterTables& tables)
{
    auto made = std::make_unique<DBProxy>();
    made->OpenWritable(":memory:");
    for (const auto& table : tables.All())
        if (!made->Exec(CreationOf(*table)))
            throw DatabaseError("can't make the table '" + table->TableName() + "': " + made->LastError());
    return made;
}

void MasterPacker::AddText(const std::string& text, const std::string& file)
{
    // AddTable reads on from the same lines, so each time the loop comes round, the next line that
    // isn't empty is the name of a table.
    Lines lines(text, file);
    while (lines.Next())
        if (!lines.line.empty())
            AddTable(lines);
}

// The columns that the rows have, in their order.
List<MasterPacker::Column> MasterPacker::ReadHeader(Lines& lines, const AbstractMasterData& table)
{
    // Each name that is found moves from one list to the other, so a repeated name is not found
    // again and is refused.
    List<Column> missing = ColumnsOfTable(table), columns;
    for (const std::string& name : lines.Cells()) {
        if (name == "...")
            return columns;
        int index = 0;
        while (index < missing.Count() && missing[index].name != name)
            index++;
        if (index == missing.Count())
            throw lines.Error("'" + table.TableName() + "' has no column '" + name + "', or has it twice here");
        columns.Add(missing[index]);
        missing.RemoveAt(index);
    }
    if (!missing.IsEmpty())
        throw lines.Error("the column '" + missing[0].name +
                          "' is missing; end with '...' if all others are 0 or empty");
    return columns;
}

void MasterPacker::AddTable(Lines& lines)
{
    const AbstractMasterData* table = tables.Find(lines.line);
    if (!table)
        throw lines.Error("there is no table '" + lines.line + "'");
    // If the text ends here, the line is empty, and ReadHeader refuses the empty column name.
    lines.Next();
    List<Column> columns = ReadHeader(lines, *table);

    std::string names, values;
    for (const Column& column : columns) {
        names += (names.empty() ? "`" : ",`") + column.name + "`";
        // Turns an empty cell into NULL where that is allowed. Elsewhere it stays an empty text,
        // which a number column refuses.
        values += (values.empty() ? "" : ",") + std::string(column.isNullable ? "NULLIF(?,'')" : "?");
    }
    PreparedQuery insert(database, Format("INSERT INTO `{0}` ({1}) VALUES ({2})", table->TableName(), names, values));
    while (lines.Next() && !lines.line.empty()) {
        List<std::string> cells = lines.Cells();
        if (cells.Count() != columns.Count())
            throw lines.Error(Format("{0} values for {1} columns", cells.Count(), columns.Count()));
        // SQLite binds new values only to a statement that was reset after its last step.
        insert.Reset();
        for (int i = 0; i < cells.Count(); i++) {
            if (!HasRoom(*columns[i].type, cells[i]))
                throw lines.Error("'" + columns[i].name + "' can't hold " + cells[i]);
            // Numbers are bound as text too, and SQLite converts them to the type of the column.
            // Its parameters count from 1.
            insert.BindText(i + 1, cells[i]);
        }
        try {
            insert.Step();
        } catch (const DatabaseError&) {
            throw lines.Error(database.LastError());
        }
    }
}

// Statement by statement, so that an error has a line: each ends with one.
void MasterPacker::AddRules(const std::string& sql, const std::string& file)
{
    std::istringstream text(sql);
    std::string line, statement;
    for (int number = 1, first = 1; std::getline(text, line); number++) {
        if (Trim(line).starts_with("--"))
            continue;
        // Moves along with empty lines until the statement has text, so that an error names the
        // line where it begins, not the one with the ';'.
        if (statement.empty())
            first = number;
        if (!Trim(line).empty())
            statement += line + "\n";
        // Only a ';' at the very end of a line closes the statement; one in the middle of a line
        // doesn't.
        if (!Trim(line).ends_with(';'))
            continue;
        if (!database.Exec(statement))
            throw MasterTextError(Format("{0}:{1}: {2}", file, first, database.LastError()));
        statement.clear();
    }
    if (!statement.empty())
        throw MasterTextError(file + ": the last statement has no ';' at its end");
}

static std::string ReadAll(const std::filesystem::path& path)
{
    std::ostringstream text;
    if (!(text << std::ifstream(path, std::ios::binary).rdbuf()))
        throw std::runtime_error("can't read '" + path.string() + "'");
    return std::move(text).str();
}

void MasterPacker::PackFolder(const std::string& folder, const std::string& file)
{
    std::vector<std::filesystem::path> paths;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        paths.push_back(entry.path());
    // A folder is listed in no particular order. Sorting fixes it, so a rule can build on the
    // rules of a file with an earlier name.
    std::sort(paths.begin(), paths.end());

    std::string unfinished = file + ".new";
    // A failed run leaves this file behind, and its tables would be in the way.
    std::filesystem::remove(unfinished);
    {
        // This block ends the life of the database before its file is renamed.
        DBProxy database;
        if (!database.OpenWritable(unfinished))
            throw std::runtime_error("can't write '" + unfinished + "'");
        MasterPacker packer(database);
        // One transaction for everything spares SQLite a write to the disk for each row.
        database.Begin();
        for (const auto& path : paths)
            if (path.extension() == ".txt")
                packer.AddText(ReadAll(path), path.string());
        for (const auto& path : paths)
            if (path.extension() == ".sql")
                packer.AddRules(ReadAll(path), path.string());
        if (!database.Commit())
            throw std::runtime_error("can't write '" + unfinished + "': " + database.LastError());
    }
    // Anything thrown above skips this, so the old file stays in use until a complete one takes
    // its place.
    std::filesystem::rename(unfinished, file);
}

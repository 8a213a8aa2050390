// Makes the master database out of texts that people write. A text holds tables: the name, the columns, and the rows up
// to an empty line. "..." stands for all other columns, which hold 0 or no text. Lines with "#" in front are comments.
//
//     skill_data
//     skill_id | name            | icon_type | ...
//     1001011  | Thousand Petals | 3
//
// Tables that follow a rule are made by SQL instead, which runs once all texts are in.
#pragma once

#include "data/master/MasterTables.h"
#include "engine/database/DBProxy.h"

// Names the file, the line and what is wrong there.
struct MasterTextError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class MasterPacker {
public:
    explicit MasterPacker(DBProxy& database);   // makes all tables, empty

    void AddText(const std::string& text, const std::string& file);
    void AddRules(const std::string& sql, const std::string& file);

    // All *.txt and *.sql of a folder. The file is replaced when everything went well.
    static void PackFolder(const std::string& folder, const std::string& file);

private:
    class Lines;
    struct Column;
    static List<Column> ColumnsOfTable(const AbstractMasterData& table);
    static std::string CreationOf(const AbstractMasterData& table);   // in SQL
    static std::unique_ptr<DBProxy> MakeTables(const MasterTables& tables);
    static List<Column> ReadHeader(Lines& lines, const AbstractMasterData& table);
    void AddTable(Lines& lines);

    DBProxy& database;
    MasterTables tables;
};

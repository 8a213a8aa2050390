// What all master tables do alike, whatever their rows are: they select rows, keep them, and find them again.
#pragma once

#include "data/master/table/Columns.h"
#include "engine/database/DBProxy.h"

#include <memory>
#include <optional>

class AbstractMasterData;

// What a column is compared with.
struct MasterValue {
    MasterValue(int number) : number(number) {}
    MasterValue(const std::string& text) : text(&text) {}

    int number = 0;
    const std::string* text = nullptr;
};

// Selects the rows of a table that have certain values in some of its columns.
class MasterSelect {
public:
    MasterSelect(AbstractMasterData& table, const char* fields, const char* order);   // "unit_id, use_type"

    PreparedQuery& Start(const MasterValue* values);   // stands before the first row

    // The values in one number: the first lies in the lowest bits, the others follow above it, each at its width.
    uint64_t Pack(const MasterValue* values) const;
    uint64_t Pack(const Query& row) const;
    uint64_t Pack(const void* record) const;

    std::string Text() const;
    const std::vector<const FieldTable::Field*>& Fields() const { return fields; }

private:
    AbstractMasterData& table;
    std::vector<const FieldTable::Field*> fields;
    std::vector<int> positions;   // among the table's columns
    const FieldTable::Field* order = nullptr;
    std::optional<PreparedQuery> query;   // prepared at its first use
};

class AbstractMasterData {
public:
    virtual ~AbstractMasterData();
    AbstractMasterData(const AbstractMasterData&) = delete;

    void Open(const std::string& name, DBProxy* database);

    const std::string& TableName() const { return tableName; }
    const FieldTable& Columns() const { return columns; }
    const std::vector<MasterSelect*>& Selects() const { return selects; }   // by the key first

    int Count() { return static_cast<int>(AllRows().size()); }

    // The row with this key ("100101", or "100101,3" for a key of two columns) as JSON, or nothing.
    std::string Print(const std::string& key);

protected:
    // What there is once for each kind of rows.
    struct RowType {
        const char* key;
        void* (*make)();
        void (*destroy)(const void* row);
        void (*list)(void* row, FieldList& columns);
    };
    explicit AbstractMasterData(const RowType& type);

    using Rows = std::vector<const void*>;
    const void* Find(const MasterValue* key);   // null when there is none
    const Rows& AllRows();
    void AddRow(void* added);   // takes it

    // Other ways to the same rows.
    class Index {
    public:
        Index(AbstractMasterData* table, const char* fields, const char* order = "");

        const void* First(const MasterValue* values);
        const Rows& All(const MasterValue* values);

    private:
        AbstractMasterData& table;
        MasterSelect select;
        Dictionary<uint64_t, const void*> firsts;
        Dictionary<uint64_t, std::shared_ptr<Rows>> lists;
    };

private:
    friend class MasterSelect;

    using OwnedRow = std::unique_ptr<void, void (*)(const void*)>;

    DBProxy& Database() const;
    std::string SelectText() const;
    uint64_t NumberOf(const std::string& text);   // for keys that are texts
    const void* Take(const Query& query);         // the row on which it stands

    static const FieldTable& ColumnsOfType(const RowType& type);

    const RowType& type;
    const FieldTable& columns;
    std::string tableName;
    DBProxy* database = nullptr;

    std::vector<MasterSelect*> selects;
    MasterSelect selectByKey;
    Dictionary<uint64_t, const void*> known;   // by packed key; null where there is no such row
    Rows all;                                  // in the order of the table, once it was read whole
    bool isWhole = false;
    Dictionary<std::string, uint64_t> textNumbers;
};

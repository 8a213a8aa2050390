// The columns of a master table, declared once as the fields of its row:
//
//     struct SkillData {
//         COLUMNS(
//             int SkillId = 0;                   // skill_id
//             int COLUMN(icon_type) Icon = 0;    // a column that isn't named as its field
//             bool nameIsNull = false;           // no column: tells whether the next one is NULL
//             std::string name;
//             List<int> action = List<int>(7);   // action_1 ... action_7
//         )
//         PRIMARY_KEY(SkillId)
//     };
//
// COLUMNS_ON(Base, ...) adds to the columns of a base class.
#pragma once

#include "engine/base/Fields.h"

#include <memory>

// The declarations are also kept as text. Where each field lies follows from it, and is checked against where they end.
#define COLUMNS(...) COLUMNS_BEGIN __VA_ARGS__ COLUMNS_END(, #__VA_ARGS__)
#define COLUMNS_ON(Base, ...) COLUMNS_BEGIN __VA_ARGS__ COLUMNS_END(Base::Fields(list);, #__VA_ARGS__)
#define COLUMNS_BEGIN char columnsBegin[0] = {};
#define COLUMNS_END(base, declarations)                                                                                \
    char columnsEnd[0] = {};                                                                                           \
    void Fields(FieldList& list)                                                                                       \
    {                                                                                                                  \
        base AddColumns(list, declarations, columnsBegin, columnsEnd);                                                 \
    }                                                                                                                  \
    Handle GetHandle() const { return RowHandle(); }
#define COLUMN(name)

// Rows are held by Ref<const Master::SkillData>. They end all at once, when the master data is closed.
Handle RowHandle();
void EndRows();

// For a row that is made from one of another kind: keeps it until then.
void KeepRecord(std::shared_ptr<const void> record);
template <class Record>
Ref<const Record> KeepRow(Record row)
{
    auto kept = std::make_shared<Record>(std::move(row));
    KeepRecord(kept);
    return kept.get();
}

void AddColumns(FieldList& list, const char* declarations, char* begin, const char* end);

// The names of the columns that a field holds: one, several for a list, none for the mark of NULL.
std::vector<std::string> ColumnsOf(const FieldTable::Field& field);

// The shape of all master tables. A table is its row (Columns.h), and a class that names what else it answers:
//
//     class MasterUnitComments final : public MasterTable<Master::UnitComments> {
//     public:
//         RowWith<int> GetWithUnitId{this, "unit_id"};
//         RowsWith<int, int> GetListWithUnitIdAndUseTypeOrderByVoiceIdAsc{this, "unit_id, use_type", "voice_id"};
//     };
//
// A row is read when it is first asked for and then kept, as is the answer that there is none. There is one record for
// each row, whichever way leads to it. All of this belongs to the main thread.
#pragma once

#include "data/master/table/AbstractMasterData.h"

template <class... Columns>
struct KeyColumns {};
template <class... Columns>
KeyColumns<Columns...> KeyColumnsOf(const Columns&...);

#define PRIMARY_KEY(...)                                                                                               \
    static constexpr const char* KEY = #__VA_ARGS__;                                                                   \
    using Key = decltype(KeyColumnsOf(__VA_ARGS__));

// Rows of one table in their order.
template <class Record>
class MasterRows {
public:
    explicit MasterRows(const std::vector<const void*>& rows) : rows(&rows) {}

    int Count() const { return static_cast<int>(rows->size()); }
    bool IsEmpty() const { return rows->empty(); }
    Ref<const Record> operator[](int index) const
    {
        if (index < 0 || index >= Count())
            ThrowBadIndex(index, Count());
        return static_cast<const Record*>((*rows)[index]);
    }

    struct Iterator {
        MasterRows rows;
        int index;
        Ref<const Record> operator*() const { return rows[index]; }
        void operator++() { index++; }
        bool operator!=(std::nullptr_t) const { return index < rows.Count(); }
    };
    Iterator begin() const { return {*this, 0}; }
    std::nullptr_t end() const { return nullptr; }

private:
    const std::vector<const void*>* rows;
};

template <class Record, class Key = typename Record::Key>
class MasterTable;

template <class Record, class... Keys>
class MasterTable<Record, KeyColumns<Keys...>> : public AbstractMasterData {
public:
    using Row = Ref<const Record>;

    MasterTable() : AbstractMasterData(TYPE) {}

    // Empty when there is no such row.
    Row Get(const Keys&... key)
    {
        const MasterValue values[] = {key...};
        return static_cast<const Record*>(Find(values));
    }
    bool HasKey(const Keys&... key) { return bool(Get(key...)); }

    // All rows, in the order of the table.
    MasterRows<Record> dictionary() { return MasterRows<Record>(AllRows()); }

    // For rows that come from elsewhere. A key that is there already is an error.
    void Add(Record row) { AddRow(new Record(std::move(row))); }

protected:
    // The first row with these values, or none.
    template <class... Columns>
    struct RowWith : Index {
        using Index::Index;
        Row operator()(Columns... value)
        {
            const MasterValue values[] = {value...};
            return static_cast<const Record*>(First(values));
        }
    };

    // All rows with these values, sorted by a column if one is given.
    template <class... Columns>
    struct RowsWith : Index {
        using Index::Index;
        MasterRows<Record> operator()(Columns... value)
        {
            const MasterValue values[] = {value...};
            return MasterRows<Record>(All(values));
        }
    };

private:
    static constexpr RowType TYPE{Record::KEY, []() -> void* { return new Record; },
                                  [](const void* row) { delete static_cast<const Record*>(row); },
                                  [](void* row, FieldList& columns) { static_cast<Record*>(row)->Fields(columns); }};
};

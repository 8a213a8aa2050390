#include "data/master/table/AbstractMasterData.h"

#include "engine/base/Json.h"

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <unordered_map>

// The pieces of "unit_id, rarity".
static std::vector<std::string> SplitList(std::string_view text)
{
    std::vector<std::string> pieces;
    for (size_t end; !text.empty(); text.remove_prefix(std::min(text.find_first_not_of(", ", end), text.size()))) {
        end = std::min(text.find(','), text.size());
        pieces.emplace_back(text.substr(0, end));
    }
    return pieces;
}

std::vector<std::string> ColumnsOf(const FieldTable::Field& field) { return SplitList(field.key); }

static const FieldTable::Field* NamedField(const FieldTable& columns, const std::string& name)
{
    if (const FieldTable::Field* field = columns.Find(name))
        return field;
    throw std::logic_error("a master table has no field '" + name + "'");
}

MasterSelect::MasterSelect(AbstractMasterData& table, const char* fieldNames, const char* orderName) : table(table)
{
    const FieldTable& columns = table.columns;
    for (const std::string& name : SplitList(fieldNames)) {
        const FieldTable::Field* field = NamedField(columns, name);
        int position = 0;
        for (const FieldTable::Field* before = columns.fields.data(); before != field; before++)
            position += static_cast<int>(ColumnsOf(*before).size());
        fields.push_back(field);
        positions.push_back(position);
    }
    if (*orderName)
        order = NamedField(columns, orderName);
    table.selects.push_back(this);
}

std::string MasterSelect::Text() const
{
    std::string sql = table.SelectText();
    const char* joint = " WHERE `";
    for (const FieldTable::Field* field : fields) {
        sql += joint + field->key + "`=?";
        joint = " AND `";
    }
    return order ? sql + " ORDER BY `" + order->key + "` ASC" : sql;
}

PreparedQuery& MasterSelect::Start(const MasterValue* values)
{
    if (query)
        query->Reset();
    else
        query.emplace(table.Database(), Text());
    for (int i = 0; i < static_cast<int>(fields.size()); i++)
        if (values[i].text)
            query->BindText(i + 1, *values[i].text);
        else
            query->BindInt(i + 1, values[i].number);
    return *query;
}

struct KeyPacker {
    uint64_t packed = 0;
    int shift = 0;

    void Add(int number, int bytes)
    {
        packed |= (static_cast<uint32_t>(number) & (~uint64_t(0) >> (64 - 8 * bytes))) << shift;
        shift += 8 * bytes;
    }
};

uint64_t MasterSelect::Pack(const MasterValue* values) const
{
    if (values[0].text)
        return table.NumberOf(*values[0].text);
    KeyPacker key;
    for (size_t i = 0; i < fields.size(); i++)
        key.Add(values[i].number, fields[i]->type->size);
    return key.packed;
}

uint64_t MasterSelect::Pack(const Query& row) const
{
    if (fields[0]->type->kind == ValueType::STRING)
        return table.NumberOf(row.GetText(positions[0]));
    KeyPacker key;
    for (size_t i = 0; i < fields.size(); i++)
        key.Add(row.GetInt(positions[i]), fields[i]->type->size);
    return key.packed;
}

uint64_t MasterSelect::Pack(const void* record) const
{
    if (fields[0]->type->kind == ValueType::STRING)
        return table.NumberOf(*static_cast<const std::string*>(fields[0]->In(record)));
    KeyPacker key;
    for (const FieldTable::Field* field : fields) {
        int number = 0;
        std::memcpy(&number, field->In(record), field->type->size);
        key.Add(number, field->type->size);
    }
    return key.packed;
}

// Worked out once, not by code of each type's own: that would double the time it takes to compile all tables.
const FieldTable& AbstractMasterData::ColumnsOfType(const RowType& type)
{
    static std::unordered_map<const RowType*, FieldTable> known;
    if (auto found = known.find(&type); found != known.end())
        return found->second;
    OwnedRow sample(type.make(), type.destroy);
    FieldList list(sample.get());
    type.list(sample.get(), list);
    return known.emplace(&type, std::move(list.table)).first->second;
}

AbstractMasterData::AbstractMasterData(const RowType& type)
    : type(type), columns(ColumnsOfType(type)), selectByKey(*this, type.key, "")
{
}

AbstractMasterData::~AbstractMasterData()
{
    if (known.Count() > 0)
        EndRows();
    for (const auto& [key, row] : known)
        if (row)
            type.destroy(row);
}

void AbstractMasterData::Open(const std::string& name, DBProxy* opened)
{
    tableName = name;
    database = opened;
}

DBProxy& AbstractMasterData::Database() const
{
    if (!database)
        throw DatabaseError("the master data isn't set up yet; something asked for '" + tableName + "' too early");
    return *database;
}

std::string AbstractMasterData::SelectText() const
{
    std::string sql;
    for (const FieldTable::Field& field : columns.fields)
        for (const std::string& column : ColumnsOf(field))
            sql += (sql.empty() ? "SELECT `" : ",`") + column + "`";
    return sql + " FROM `" + tableName + "`";
}

uint64_t AbstractMasterData::NumberOf(const std::string& text)
{
    if (const uint64_t* number = textNumbers.TryGet(text))
        return *number;
    return textNumbers.Add(text, textNumbers.Count());
}

const void* AbstractMasterData::Find(const MasterValue* key)
{
    uint64_t packed = selectByKey.Pack(key);
    if (const void* const* row = known.TryGet(packed))
        return *row;
    if (isWhole)
        return nullptr;
    PreparedQuery& query = selectByKey.Start(key);
    return query.Step() ? Take(query) : known.Set(packed, nullptr);
}

const void* AbstractMasterData::Take(const Query& query)
{
    uint64_t key = selectByKey.Pack(query);
    const void* found = known.Get(key, nullptr);
    if (found || isWhole)
        return found;
    OwnedRow row(type.make(), type.destroy);
    query.GetRecord(columns, row.get());
    known.Set(key, row.get());
    return row.release();
}

const AbstractMasterData::Rows& AbstractMasterData::AllRows()
{
    if (isWhole)
        return all;
    Rows rows;
    for (Query query(Database(), SelectText()); query.Step();)
        rows.push_back(Take(query));
    all = std::move(rows);
    isWhole = true;
    return all;
}

void AbstractMasterData::AddRow(void* added)
{
    OwnedRow row(added, type.destroy);
    AllRows();
    uint64_t key = selectByKey.Pack(row.get());
    if (known.Get(key, nullptr))
        throw DatabaseError("'" + tableName + "' has a row with this key already: " +
                            WriteJson(columns, row.get(), JsonEnums::AS_NUMBERS));
    known.Set(key, row.get());
    all.push_back(row.release());
}

std::string AbstractMasterData::Print(const std::string& key)
{
    std::vector<std::string> texts = SplitList(key);
    std::vector<MasterValue> values;
    texts.resize(selectByKey.Fields().size());
    for (const std::string& text : texts)
        if (selectByKey.Fields()[0]->type->kind == ValueType::STRING)
            values.emplace_back(text);
        else
            values.emplace_back(std::atoi(text.c_str()));
    const void* row = Find(values.data());
    return row ? WriteJson(columns, row, JsonEnums::AS_NUMBERS) : "";
}

AbstractMasterData::Index::Index(AbstractMasterData* table, const char* fields, const char* order)
    : table(*table), select(*table, fields, order)
{
}

const void* AbstractMasterData::Index::First(const MasterValue* values)
{
    uint64_t packed = select.Pack(values);
    if (const void* const* row = firsts.TryGet(packed))
        return *row;
    PreparedQuery& query = select.Start(values);
    return firsts.Set(packed, query.Step() ? table.Take(query) : nullptr);
}

const AbstractMasterData::Rows& AbstractMasterData::Index::All(const MasterValue* values)
{
    uint64_t packed = select.Pack(values);
    if (const auto* rows = lists.TryGet(packed))
        return **rows;
    auto rows = std::make_shared<Rows>();
    for (PreparedQuery& query = select.Start(values); query.Step();)
        if (const void* row = table.Take(query))
            rows->push_back(row);
    return *lists.Set(packed, rows);
}

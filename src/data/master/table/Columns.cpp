#include "data/master/table/Columns.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <memory>
#include <stdexcept>
#include <utility>

struct RowLife : Object {
    std::vector<std::shared_ptr<const void>> kept;
};

static std::unique_ptr<RowLife>& CurrentRows()
{
    static auto life = std::make_unique<RowLife>();
    return life;
}

Handle RowHandle() { return CurrentRows()->GetHandle(); }
void EndRows() { CurrentRows() = std::make_unique<RowLife>(); }
void KeepRecord(std::shared_ptr<const void> record) { CurrentRows()->kept.push_back(std::move(record)); }

struct ColumnType {
    std::string_view name;
    const ValueType* type;
    size_t alignment;
};

static const ColumnType& ColumnTypeAt(std::string_view declaration)
{
    static const ColumnType types[] = {
        {"int ", TypeOf<int>(), alignof(int)},
        {"double ", TypeOf<double>(), alignof(double)},
        {"std::string ", TypeOf<std::string>(), alignof(std::string)},
        {"bool ", TypeOf<bool>(), alignof(bool)},
        {"uint8_t ", TypeOf<uint8_t>(), alignof(uint8_t)},
        {"int16_t ", TypeOf<int16_t>(), alignof(int16_t)},
        {"uint16_t ", TypeOf<uint16_t>(), alignof(uint16_t)},
        {"List<int> ", TypeOf<List<int>>(), alignof(List<int>)},
        {"List<double> ", TypeOf<List<double>>(), alignof(List<double>)},
        {"List<std::string> ", TypeOf<List<std::string>>(), alignof(List<std::string>)},
    };
    for (const ColumnType& type : types)
        if (declaration.starts_with(type.name))
            return type;
    throw std::logic_error("a column can't be declared as '" + std::string(declaration) + "'");
}

// Cuts the text up to the next `end` outside brackets off the front.
static std::string_view TakeUntil(char end, std::string_view& text)
{
    int depth = 0;
    size_t length = 0;
    for (; length < text.size() && (depth > 0 || text[length] != end); length++)
        depth += (text[length] == '(') - (text[length] == ')');
    std::string_view taken = text.substr(0, length);
    text.remove_prefix(std::min(length + 1, text.size()));
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    return taken;
}

static std::string ColumnName(std::string_view field)
{
    if (field.ends_with("IsNull"))
        return "";
    bool isInSmallLetters = std::none_of(field.begin(), field.end(), [](unsigned char c) { return std::isupper(c); });
    return isInSmallLetters ? std::string(field) : SnakeCase(field);
}

// slot_1,slot_2,slot_3 of "slot" or "slot_1"; slot_01,slot_02,slot_03 of "slot_01".
static std::string NumberedColumns(std::string first, int count)
{
    if (!std::isdigit(static_cast<unsigned char>(first.back())))
        first += "_1";
    size_t stem = first.find_last_not_of("0123456789") + 1, width = first.size() - stem;
    std::string names;
    for (int i = 0; i < count; i++) {
        std::string number = std::to_string(std::atoi(first.c_str() + stem) + i);
        number.insert(0, std::max(width, number.size()) - number.size(), '0');
        names += (i ? "," : "") + first.substr(0, stem) + number;
    }
    return names;
}

void AddColumns(FieldList& list, const char* declarations, char* begin, const char* end)
{
    char* place = begin;
    std::string_view text = declarations;
    while (!text.empty()) {
        std::string_view declaration = TakeUntil(';', text);
        const ColumnType& type = ColumnTypeAt(declaration);
        declaration.remove_prefix(type.name.size());
        while (!declaration.empty()) {
            std::string_view field = TakeUntil(',', declaration);
            std::string_view column;
            if (field.starts_with("COLUMN(")) {
                field.remove_prefix(7);
                column = TakeUntil(')', field);
            }
            bool hasStart = field.find('=') != field.npos;
            if (!hasStart && type.type->kind != ValueType::STRING)
                throw std::logic_error("the column '" + std::string(field) + "' needs a value to start with");
            field = field.substr(0, field.find_first_of(" ="));

            place += -reinterpret_cast<uintptr_t>(place) % type.alignment;
            FieldValue value(place, type.type);
            std::string key = column.empty() ? ColumnName(field) : std::string(column);
            if (type.type->kind == ValueType::LIST)
                key = NumberedColumns(key, type.type->count(place));
            value.key = key.c_str();
            list.Add(std::string(field).c_str(), {std::as_const(value)});
            place += type.type->size;
        }
    }
    if (place != end)
        throw std::logic_error("the columns don't lie as they are declared: " + std::string(declarations));
}

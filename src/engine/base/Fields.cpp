#include "engine/base/Fields.h"

#include <cctype>
#include <charconv>
#include <stdexcept>

// Splits at commas outside brackets and trims each piece.
static std::vector<std::string_view> SplitSource(std::string_view source)
{
    std::vector<std::string_view> pieces;
    int depth = 0;
    size_t start = 0;
    for (size_t i = 0; i <= source.size(); i++) {
        char letter = i < source.size() ? source[i] : ',';
        depth += (letter == '(') - (letter == ')');
        if (letter != ',' || (depth > 0 && i < source.size()))
            continue;
        std::string_view piece = source.substr(start, i - start);
        while (!piece.empty() && std::isspace(static_cast<unsigned char>(piece.front())))
            piece.remove_prefix(1);
        while (!piece.empty() && std::isspace(static_cast<unsigned char>(piece.back())))
            piece.remove_suffix(1);
        if (!piece.empty())
            pieces.push_back(piece);
        start = i + 1;
    }
    return pieces;
}

EnumNames::EnumNames(const char* members)
{
    int64_t next = 0;
    for (std::string_view member : SplitSource(members)) {
        size_t equals = member.find('=');
        std::string name(member.substr(0, member.find_first_of(" =")));
        if (equals != member.npos) {
            std::string_view number = member.substr(member.find_first_not_of(" ", equals + 1));
            bool isHex = number.starts_with("0x");
            number.remove_prefix(isHex ? 2 : 0);
            auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), next, isHex ? 16 : 10);
            if (error != std::errc() || end != number.data() + number.size())
                throw std::logic_error("the value of the enumeration member '" + name + "' is no plain number");
        }
        values.Add(name, next);
        if (!names.ContainsKey(next))
            names.Add(next, name);
        next++;
    }
}

std::string SnakeCase(std::string_view name)
{
    std::string key;
    for (size_t i = 0; i < name.size(); i++) {
        unsigned char letter = name[i], previous = i ? name[i - 1] : '_';
        bool startsWord = std::isupper(letter) || (std::isdigit(letter) && !std::isdigit(previous));
        if (startsWord && previous != '_')
            key += '_';
        key += static_cast<char>(std::tolower(letter));
    }
    return key;
}

void FieldList::Add(const char* names, std::initializer_list<FieldValue> values)
{
    std::vector<std::string_view> pieces = SplitSource(names);
    size_t i = 0;
    for (const FieldValue& value : values) {
        std::string_view name = pieces.at(i++);   // "title", "Optional(title)" or "Named("t", title)"
        name = name.substr(0, name.find_last_not_of(") ") + 1);
        name = name.substr(name.find_last_of("(, ") + 1);
        int offset = static_cast<int>(static_cast<const char*>(value.place) - sample);
        table.fields.push_back(
            {std::string(name), value.key ? value.key : SnakeCase(name), value.type, offset, value.isOptional});
    }
}

const FieldTable::Field* FieldTable::Find(std::string_view name) const
{
    for (const Field& field : fields)
        if (field.name == name)
            return &field;
    return nullptr;
}

const FieldTable::Field* FieldTable::FindKey(std::string_view key) const
{
    for (const Field& field : fields)
        if (field.key == key)
            return &field;
    return nullptr;
}

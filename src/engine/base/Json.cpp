/*
 * Turns records into JSON and back by walking their field tables. WriteRecord and ReadRecord go
 * through the fields, WriteValue and ReadValue switch on the kind of each, and the pairs call each
 * other for nested records, lists and shared objects. Writing builds a whole JSON tree before it
 * is dumped as text. Reading stops at the first value that does not fit and leaves what it has
 * already stored, so a caller that needs all or nothing must read into a copy.
 */
#include "engine/base/Json.h"

#include "engine/base/ParseJson.h"

#include <charconv>
#include <cstring>

using JsonValue = nlohmann::ordered_json;   // members stay in the order of the fields

// Copies the low bytes into a zeroed 64-bit number, which relies on little-endian order. For
// signed types the shift up and back spreads the sign: an int8_t of -2 arrives as 254, is shifted
// by 56 both ways and ends as -2.
static int64_t LoadInteger(const ValueType& type, const void* place)
{
    int64_t number = 0;
    std::memcpy(&number, place, type.size);
    int unused = 64 - 8 * type.size;
    return type.isSigned ? number << unused >> unused : number;
}

// Stores first and then reads back to see whether the number survived, so the place is changed
// even on failure. 200 in an int8_t reads back as -56 and is refused.
static bool StoreInteger(const JsonValue& value, const ValueType& type, void* place)
{
    if (!value.is_number_integer())
        return false;
    bool isNegative = !value.is_number_unsigned();
    int64_t number = value.get<int64_t>();
    std::memcpy(place, &number, type.size);
    // The sign test catches what the round trip cannot: 18446744073709551615 becomes -1 in an
    // int64_t and reads back as -1, yet the JSON number was not negative.
    return LoadInteger(type, place) == number && (type.isSigned ? (number < 0) == isNegative : !isNegative);
}

// 0.1, not 0.10000000149: the shortest number that reads as the same float.
static double Shortest(float number)
{
    char text[32];
    double result = number;
    // to_chars writes the fewest digits that give the float back. Parsing these as a double makes
    // the dump print the same short number.
    std::from_chars(text, std::to_chars(text, std::end(text), number).ptr, result);
    return result;
}

// Lists of references count too, however deeply nested. Writing and reading both ask this, so such
// a field is neither written nor overwritten.
static bool IsReference(const ValueType& type)
{
    return type.kind == ValueType::REFERENCE || (type.kind == ValueType::LIST && IsReference(*type.item));
}

static JsonValue WriteRecord(const FieldTable& fields, const void* record, JsonEnums enums);
static bool ReadRecord(const JsonValue& json, const FieldTable& fields, void* record);

static JsonValue WriteValue(const ValueType& type, void* place, JsonEnums enums)
{
    switch (type.kind) {
    case ValueType::BOOL:
        return *static_cast<bool*>(place);
    case ValueType::INTEGER:
        if (!type.isSigned)
            return static_cast<uint64_t>(LoadInteger(type, place));
        return LoadInteger(type, place);
    case ValueType::ENUM:
        // A number without a name falls through to the plain integer below, so no value is lost in
        // writing.
        if (type.names && enums == JsonEnums::AS_NAMES)
            if (const std::string* name = type.names->NameOf(LoadInteger(type, place)))
                return *name;
        return LoadInteger(type, place);
    case ValueType::FLOAT:
        return Shortest(*static_cast<float*>(place));
    case ValueType::DOUBLE:
        return *static_cast<double*>(place);
    case ValueType::FLOATS: {
        JsonValue numbers = JsonValue::array();
        // The size in bytes gives the count: a type of 8 bytes is written as an array of two
        // numbers.
        for (float* number = static_cast<float*>(place); number < static_cast<float*>(place) + type.size / 4; number++)
            numbers.push_back(Shortest(*number));
        return numbers;
    }
    case ValueType::STRING:
        return *static_cast<std::string*>(place);
    case ValueType::LIST: {
        JsonValue items = JsonValue::array();
        for (int i = 0; i < type.count(place); i++)
            items.push_back(WriteValue(*type.item, type.at(place, i), enums));
        return items;
    }
    case ValueType::RECORD:
        return WriteRecord(type.fields(), place, enums);
    case ValueType::SHARED:
        // An empty pointer is written as null, which ReadRecord later skips like a missing member.
        return type.record(place) ? WriteValue(*type.item, type.record(place), enums) : JsonValue();
    case ValueType::REFERENCE:
        break;
    }
    return nullptr;
}

template <class T>
static bool ReadIf(bool isRightType, const JsonValue& json, void* place)
{
    if (isRightType)
        *static_cast<T*>(place) = json.get<T>();
    return isRightType;
}

// Stores one JSON value at the place, or returns false when its type or range does not fit.
// Numbers are not taken from strings, nor booleans from numbers.
static bool ReadValue(const JsonValue& json, const ValueType& type, void* place)
{
    switch (type.kind) {
    case ValueType::BOOL:
        return ReadIf<bool>(json.is_boolean(), json, place);
    case ValueType::ENUM:
        // A string must be a known name; anything else has to be an integer that fits the size of
        // the enum.
        if (json.is_string() && type.names) {
            const int64_t* number = type.names->ValueOf(json.get<std::string>());
            if (number)
                std::memcpy(place, number, type.size);
            return number;
        }
        return StoreInteger(json, type, place);
    case ValueType::INTEGER:
        return StoreInteger(json, type, place);
    case ValueType::FLOAT:
        return ReadIf<float>(json.is_number(), json, place);
    case ValueType::DOUBLE:
        return ReadIf<double>(json.is_number(), json, place);
    case ValueType::FLOATS:
        // The length must match exactly; a shorter array is refused instead of leaving some
        // numbers as they were.
        if (!json.is_array() || json.size() != type.size / sizeof(float))
            return false;
        for (size_t i = 0; i < json.size(); i++)
            if (!ReadValue(json[i], *TypeOf<float>(), static_cast<float*>(place) + i))
                return false;
        return true;
    case ValueType::STRING:
        return ReadIf<std::string>(json.is_string(), json, place);
    case ValueType::LIST:
        if (!json.is_array())
            return false;
        // Emptying the list first drops the old items, so members that the new JSON items lack do
        // not keep values from them.
        type.resize(place, 0);
        type.resize(place, static_cast<int>(json.size()));
        for (int i = 0; i < type.count(place); i++)
            if (!ReadValue(json[i], *type.item, type.at(place, i)))
                return false;
        return true;
    case ValueType::RECORD:
        return ReadRecord(json, type.fields(), place);
    case ValueType::SHARED:
        return json.is_null() || ReadValue(json, *type.item, type.make(place));
    case ValueType::REFERENCE:
        break;
    }
    return false;
}

static JsonValue WriteRecord(const FieldTable& fields, const void* record, JsonEnums enums)
{
    JsonValue json = JsonValue::object();
    for (const FieldTable::Field& field : fields.fields)
        if (!IsReference(*field.type))
            json[field.name] = WriteValue(*field.type, field.In(const_cast<void*>(record)), enums);
    return json;
}

static bool ReadRecord(const JsonValue& json, const FieldTable& fields, void* record)
{
    if (!json.is_object())
        return false;
    // Goes by the fields and not by the JSON, so the order of the members in the text has no
    // influence and unknown ones are never looked at.
    for (const FieldTable::Field& field : fields.fields) {
        auto member = json.find(field.name);
        bool isThere = member != json.end() && !member->is_null() && !IsReference(*field.type);
        if (isThere && !ReadValue(*member, *field.type, field.In(record)))
            return false;
    }
    return true;
}

std::string WriteJson(const FieldTable& fields, const void* record, JsonEnums enums)
{
    // The -1 keeps everything on one line, and false leaves letters beyond ASCII unescaped. Bytes
    // that are no valid UTF-8 are replaced, since dump would otherwise throw on them.
    return WriteRecord(fields, record, enums).dump(-1, ' ', false, JsonValue::error_handler_t::replace);
}

bool ReadJson(const std::string& text, const FieldTable& fields, void* record)
{
    auto json = ParseJson<JsonValue>(text);
    // Text that did not parse is marked as discarded and must be turned away before its members
    // are read.
    return !json.is_discarded() && ReadRecord(json, fields, record);
}

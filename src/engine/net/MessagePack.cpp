/*
 * Writes and reads MessagePack by field tables. The Packer appends to one string, and its Value
 * and Fields call each other down through nested records. The Reader moves a cursor over bytes
 * that it doesn't own: Next takes the head of a value as a Token, and the conversions turn that
 * into what the field wants. The members of a list or map follow its token, so whoever takes such
 * a token must read or skip them before the next value. Packed starts a new Reader at its first
 * byte for each question, so its calls don't disturb one another.
 */
#include "engine/net/MessagePack.h"

#include "engine/base/Log.h"

#include <bitset>
#include <charconv>
#include <cmath>
#include <cstring>
#include <numeric>

static constexpr std::string_view ENUM_KEY = "value__";   // an enumeration goes out as a map with this one member

// Writes the form byte and then the lowest size bytes of the number, highest byte first:
// Number(0xcd, 300, 2) gives cd 01 2c.
void Packer::Number(int form, uint64_t number, int size)
{
    bytes += static_cast<char>(form);
    for (int shift = 8 * (size - 1); shift >= 0; shift -= 8)
        bytes += static_cast<char>(number >> shift);
}

// Takes the shortest head that holds the count. Maps and lists have no form with a one-byte count
// and pass 0 as byteForm, so 40 items give dc 00 28 where a text of 40 bytes gives d9 28. The form
// with four bytes comes right after the one with two, hence wordForm + 1.
void Packer::Head(size_t count, int shortForm, size_t shortCount, int byteForm, int wordForm)
{
    if (count < shortCount)
        bytes += static_cast<char>(shortForm + count);
    else if (byteForm && count < 0x100)
        Number(byteForm, count, 1);
    else if (count < 0x10000)
        Number(wordForm, count, 2);
    else
        Number(wordForm + 1, count, 4);
}

void Packer::Text(std::string_view text)
{
    Head(text.size(), 0xa0, 32, 0xd9, 0xda);
    bytes += text;
}

void Packer::Integer(int64_t number)
{
    // These numbers are their own form byte: 5 is 05 and -1 is ff.
    if (number >= -32 && number < 0x80) {
        bytes += static_cast<char>(number);
        return;
    }
    int form = number < 0 ? 0xd0 : 0xcc;
    // A negative number needs room for its sign bit, which the doubling provides: -128 gives 127 *
    // 2 = 254 and fits one byte, -129 gives 128 * 2 = 256 and takes two. The complement is used
    // because negating the lowest int64_t would overflow.
    uint64_t size = number < 0 ? ~static_cast<uint64_t>(number) * 2 : static_cast<uint64_t>(number);
    int step = size < 0x100 ? 0 : size < 0x10000 ? 1 : size < 0x100000000 ? 2 : 3;
    // The forms for 1, 2, 4 and 8 bytes follow one another, so step picks both the form and the
    // width: 300 has step 1 and goes out as cd with two bytes.
    Number(form + step, static_cast<uint64_t>(number), 1 << step);
}

// Reads an integer of any width. The bytes land at the low end of number, which needs a
// little-endian machine. Shifting up and down again then spreads the sign: an int16_t of -2 is
// loaded as 0xfffe, and 48 bits up and down make it -2. An unsigned 8-byte number from 2^63 on
// comes back negative, which callers must allow for.
static int64_t LoadInteger(const ValueType& type, const void* place)
{
    int64_t number = 0;
    std::memcpy(&number, place, type.size);
    int unused = 64 - 8 * type.size;
    return type.isSigned ? number << unused >> unused : number;
}

void Packer::Value(const ValueType& type, void* place)
{
    switch (type.kind) {
    case ValueType::BOOL:
        bytes += *static_cast<bool*>(place) ? '\xc3' : '\xc2';
        break;
    case ValueType::INTEGER: {
        int64_t number = LoadInteger(type, place);
        // Only an unsigned 8-byte number with its top bit set gets here. Integer would take it for
        // a negative one.
        if (number < 0 && !type.isSigned)
            Number(0xcf, static_cast<uint64_t>(number), 8);
        else
            Integer(number);
        break;
    }
    case ValueType::ENUM:
        // The value 300 becomes 81, a7 with the seven letters of the key, and cd 01 2c. The Reader
        // takes a bare number as well.
        Map(1);
        Text(ENUM_KEY);
        Integer(LoadInteger(type, place));
        break;
    case ValueType::FLOAT:
        Number(0xca, std::bit_cast<uint32_t>(*static_cast<float*>(place)), 4);
        break;
    case ValueType::DOUBLE:
        Number(0xcb, std::bit_cast<uint64_t>(*static_cast<double*>(place)), 8);
        break;
    case ValueType::STRING:
        Text(*static_cast<std::string*>(place));
        break;
    case ValueType::LIST:
        Array(type.count(place));
        for (int i = 0; i < type.count(place); i++)
            Value(*type.item, type.at(place, i));
        break;
    case ValueType::RECORD:
        // The count must match the pairs that Fields writes, or the reader would take what follows
        // for members. Optional fields are written too, even when they hold their defaults.
        Map(static_cast<int>(type.fields().fields.size()));
        Fields(type.fields(), place);
        break;
    case ValueType::SHARED:
        if (void* record = type.record(place))
            Value(*type.item, record);
        else
            bytes += '\xc0';
        break;
    case ValueType::FLOATS:
    case ValueType::REFERENCE:
        // A mistake in the program and not in the data, so it is no MessagePackError and passes by
        // the handlers for bad answers.
        throw std::logic_error("vectors and references don't go over the network");
    }
}

void Packer::Fields(const FieldTable& fields, const void* record)
{
    for (const FieldTable::Field& field : fields.fields) {
        Text(field.key);
        // The cast is there because In serves the Reader too, which writes through the pointer it
        // gets.
        Value(*field.type, field.In(const_cast<void*>(record)));
    }
}

namespace {

// The beginning of a value: the whole of it, unless it is a map or a list.
struct Token {
    // UNSIGNED is kept for numbers from 2^63 on, whose bits stand in integer as a negative number.
    // Smaller ones are INTEGER, whatever form they came in. NOTHING stands for null and also for
    // extensions.
    enum Kind { NOTHING, TRUTH, INTEGER, UNSIGNED, REAL, TEXT, LIST, MAP };

    Kind kind = NOTHING;
    uint32_t size = 0;   // of a text, list or map
    union {
        int64_t integer = 0;
        double real;
        // Points into the Reader's bytes, so a token must not outlive them.
        const char* text;
    };

    std::string_view Text() const { return {text, size}; }
};

// Where a value stands, for the messages.
struct Place {
    // Each level lives on the stack of the call that reads it and points to its caller's. The path
    // is put together only when an error needs it.
    const Place* above = nullptr;
    const std::string* key = nullptr;
    int index = -1;

    // Goes up to the root first and adds its own step on the way back: the key "others", the index
    // 1 and the key "age" give others[1].age. The root has neither key nor index and stays empty.
    std::string Path() const
    {
        std::string path = above ? above->Path() : "";
        if (key)
            path += (path.empty() ? "" : ".") + *key;
        if (index >= 0)
            path += "[" + std::to_string(index) + "]";
        return path;
    }
};

// Serves the error messages, and also ToText, which takes the result for numbers and truth values
// as the text itself. A change to those cases therefore changes what is read into strings.
std::string Describe(const Token& token)
{
    char number[32];
    switch (token.kind) {
    case Token::NOTHING:
        return "null";
    case Token::TRUTH:
        return token.integer ? "true" : "false";
    case Token::INTEGER:
        return std::to_string(token.integer);
    case Token::UNSIGNED:
        return std::to_string(static_cast<uint64_t>(token.integer));
    case Token::REAL:
        // Gives the shortest digits that read back as the same double, at most 24 characters, so
        // the buffer suffices.
        return {number, std::to_chars(number, std::end(number), token.real).ptr};
    case Token::TEXT:
        return '"' + std::string(token.Text().substr(0, 40)) + (token.size > 40 ? "...\"" : "\"");
    case Token::LIST:
        return "a list";
    case Token::MAP:
        return "a record";
    }
    return "";
}

[[noreturn]] void Refuse(const Place& place, const Token& token, const char* wanted)
{
    std::string path = place.Path();
    throw MessagePackError((path.empty() ? "the value" : path) + " is " + Describe(token) + ", no " + wanted);
}

std::string_view WithoutSpaces(std::string_view text)
{
    constexpr const char* SPACES = " \t\r\n";
    // In a text of nothing but spaces the search gives npos, which min turns into the whole
    // length. The second search then gives npos as well, and npos + 1 wraps to 0, an empty text.
    text.remove_prefix(std::min(text.find_first_not_of(SPACES), text.size()));
    return text.substr(0, text.find_last_not_of(SPACES) + 1);
}

template <class Number>
Number ParseNumber(const Place& place, const Token& token, const char* wanted)
{
    // The whole text must be one number, apart from spaces around it: " +12 " gives 12, while
    // "2.5" for an integer stops at the point and is refused, as are an empty text and a number
    // out of range.
    std::string_view text = WithoutSpaces(token.Text());
    // from_chars knows no plus sign. "+-5" keeps its plus and so is refused, where dropping it
    // would give -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    Number number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size())
        Refuse(place, token, wanted);
    return number;
}

bool IsWord(std::string_view text, std::string_view word)
{
    // The word must be given in small letters, as only the text is lowered. With both ends passed,
    // texts of different length are unequal. The characters are unsigned because tolower is
    // undefined for negative ones.
    return std::equal(text.begin(), text.end(), word.begin(), word.end(),
                      [](unsigned char a, char b) { return std::tolower(a) == b; });
}

class Reader {
public:
    explicit Reader(std::string_view bytes) : next(bytes.data()), end(bytes.data() + bytes.size()) {}

    const char* Position() const { return next; }

    Token Next()
    {
        // The ranges are tested so that each test may rely on the ones before: after texts are
        // gone, what lies below 0xa0 is a map or a list, and 0xc0 to 0xdf are left for the switch.
        uint8_t form = static_cast<uint8_t>(*Take(1));
        if (form < 0x80)
            return Number(form);
        if (form >= 0xe0)
            return Number(static_cast<int8_t>(form));
        if (form >= 0xa0 && form < 0xc0)
            return TextOf(form & 0x1f);
        if (form < 0x90)
            return Group(Token::MAP, form & 0x0f);
        if (form < 0xa0)
            return Group(Token::LIST, form & 0x0f);
        switch (form) {
        case 0xc2:
        case 0xc3: {
            // The forms differ in their lowest bit, so integer becomes 0 or 1 and a truth value
            // can be used as a number.
            Token token = Number(form & 1);
            token.kind = Token::TRUTH;
            return token;
        }
        // Binary data is read like text, since both are a length and bytes.
        case 0xc4:
        case 0xd9:
            return TextOf(Big<uint8_t>());
        case 0xc5:
        case 0xda:
            return TextOf(Big<uint16_t>());
        case 0xc6:
        case 0xdb:
            return TextOf(Big<uint32_t>());
        case 0xc7:
        case 0xc8:
        case 0xc9: {   // extensions, which nobody uses here
            uint32_t size = form == 0xc7 ? Big<uint8_t>() : form == 0xc8 ? Big<uint16_t>() : Big<uint32_t>();
            // One byte for the extension's type comes before its data. The sum is made in size_t,
            // where the largest 32-bit size doesn't wrap to 0.
            Take(size + size_t(1));
            return {};
        }
        case 0xca:
            return Real(std::bit_cast<float>(Big<uint32_t>()));
        case 0xcb:
            return Real(std::bit_cast<double>(Big<uint64_t>()));
        case 0xcc:
            return Number(Big<uint8_t>());
        case 0xcd:
            return Number(Big<uint16_t>());
        case 0xce:
            return Number(Big<uint32_t>());
        case 0xcf: {
            Token token = Number(static_cast<int64_t>(Big<uint64_t>()));
            // The cast keeps the bits, so a negative result marks a number that int64_t can't
            // hold.
            token.kind = token.integer < 0 ? Token::UNSIGNED : Token::INTEGER;
            return token;
        }
        case 0xd0:
            // The narrow cast comes first to carry the sign over: the byte 80 is -128, not 128.
            return Number(static_cast<int8_t>(Big<uint8_t>()));
        case 0xd1:
            return Number(static_cast<int16_t>(Big<uint16_t>()));
        case 0xd2:
            return Number(static_cast<int32_t>(Big<uint32_t>()));
        case 0xd3:
            return Number(static_cast<int64_t>(Big<uint64_t>()));
        case 0xd4:
        case 0xd5:
        case 0xd6:
        case 0xd7:
        case 0xd8:
            // These extensions have 1, 2, 4, 8 or 16 bytes, plus one for the type: 0xd6 takes 4 +
            // 1.
            Take((size_t(1) << (form - 0xd4)) + 1);
            return {};
        case 0xdc:
            return Group(Token::LIST, Big<uint16_t>());
        case 0xdd:
            return Group(Token::LIST, Big<uint32_t>());
        case 0xde:
            return Group(Token::MAP, Big<uint16_t>());
        case 0xdf:
            return Group(Token::MAP, Big<uint32_t>());
        default:
            return {};
        }
    }

    // Leaves out what belongs to a token that was read.
    void SkipRest(const Token& token)
    {
        // Counts the values still to come instead of calling itself, so deep nesting costs no
        // stack. For {"a":[1,2]} left begins at 2, the key brings it to 1, the list to 0 + 2, and
        // the two numbers to 0.
        uint64_t left = MemberCount(token);
        while (left-- > 0)
            left += MemberCount(Next());
    }
    void Skip() { SkipRest(Next()); }

    int64_t ToInteger(const Place& place, const Token& token)
    {
        static constexpr const char* WANTED = "whole number";
        switch (token.kind) {
        case Token::INTEGER:
        case Token::TRUTH:
            return token.integer;
        case Token::REAL: {
            double rounded = std::nearbyint(token.real);   // halves go to the even neighbour
            // Written as a negation so that NaN, which fails each comparison, is refused too. 2^63
            // itself is outside, as the cast below would overflow.
            if (!(rounded >= -0x1p63 && rounded < 0x1p63))
                Refuse(place, token, WANTED);
            return static_cast<int64_t>(rounded);
        }
        case Token::TEXT:
            return ParseNumber<int64_t>(place, token, WANTED);
        case Token::LIST:
        case Token::MAP:
            // A list or map counts as 0. Its members must still be passed over, or the next key
            // would be looked for among them.
            SkipRest(token);
            return 0;
        default:
            Refuse(place, token, WANTED);
        }
    }

    double ToReal(const Place& place, const Token& token)
    {
        static constexpr const char* WANTED = "number";
        if (token.kind == Token::REAL)
            return token.real;
        // Has to come before ToInteger, which refuses these numbers.
        if (token.kind == Token::UNSIGNED)
            return static_cast<double>(static_cast<uint64_t>(token.integer));
        if (token.kind == Token::TEXT)
            return ParseNumber<double>(place, token, WANTED);
        // ToInteger would refuse null too, but with a message that asks for a whole number.
        if (token.kind == Token::NOTHING)
            Refuse(place, token, WANTED);
        return static_cast<double>(ToInteger(place, token));
    }

    bool ToTruth(const Place& place, const Token& token)
    {
        // As text only "true" and "false" count, in any mix of capitals; "1" is refused although
        // the number 1 is true.
        if (token.kind == Token::TEXT) {
            std::string_view text = WithoutSpaces(token.Text());
            if (!IsWord(text, "true") && !IsWord(text, "false"))
                Refuse(place, token, "truth value");
            return IsWord(text, "true");
        }
        if (token.kind == Token::NOTHING)
            Refuse(place, token, "truth value");
        return ToReal(place, token) != 0;
    }

    std::string ToText(const Place& place, const Token& token)
    {
        if (token.kind == Token::TEXT)
            return std::string(token.Text());
        // Lists and maps are refused here, while the conversions to numbers and truth values take
        // them for 0.
        if (token.kind == Token::NOTHING || token.kind == Token::LIST || token.kind == Token::MAP)
            Refuse(place, token, "text");
        return Describe(token);
    }

    void Record(const FieldTable& fields, void* record, const Place& place) { Record(fields, record, place, Next()); }

private:
    const char* Take(size_t size)
    {
        // Compares with what is left instead of adding to next, as a pointer past the end would
        // already be undefined. All reading but that of SkipKey goes through here.
        if (size > static_cast<size_t>(end - next))
            throw MessagePackError("the data ends in the middle of a value");
        return std::exchange(next, next + size);
    }
    template <class T>
    T Big()
    {
        // Puts the number together byte by byte, so the machine's own byte order plays no part: 01
        // 2c gives 300.
        const char* from = Take(sizeof(T));
        T number = 0;
        for (size_t i = 0; i < sizeof(T); i++)
            number = static_cast<T>(number << 8 | static_cast<uint8_t>(from[i]));
        return number;
    }

    static Token Number(int64_t number)
    {
        Token token;
        token.kind = Token::INTEGER;
        token.integer = number;
        return token;
    }
    static Token Real(double number)
    {
        Token token;
        token.kind = Token::REAL;
        token.real = number;
        return token;
    }
    Token TextOf(uint32_t size)
    {
        Token token;
        token.kind = Token::TEXT;
        token.size = size;
        token.text = Take(size);
        return token;
    }
    Token Group(Token::Kind kind, uint32_t size)
    {
        Token token;
        token.kind = kind;
        token.size = size;
        if (size > static_cast<size_t>(end - next))   // each member needs a byte: no room is made for a false count
            throw MessagePackError("the data ends in the middle of a value");
        return token;
    }
    static uint64_t MemberCount(const Token& token)
    {
        // A map has a key and a value for each member. The product is made in 64 bits, since twice
        // a 32-bit count may not fit in 32.
        return token.kind == Token::LIST ? token.size : token.kind == Token::MAP ? uint64_t(2) * token.size : 0;
    }

    void Integer(const ValueType& type, void* place, const Place& where, const Token& token)
    {
        if (token.kind == Token::UNSIGNED && type.size == 8 && !type.isSigned) {
            std::memcpy(place, &token.integer, 8);
            return;
        }
        int64_t number = ToInteger(where, token);
        // Stores the number in the field's width and loads it again, and a difference shows that
        // it didn't fit: 300 in a uint8_t comes back as 44. For an unsigned 8-byte field -1 would
        // come back unchanged, hence the second test for negative numbers.
        std::memcpy(place, &number, type.size);
        if (LoadInteger(type, place) != number || (number < 0 && !type.isSigned))
            Refuse(where, token, "number that fits");
    }

    void Value(const ValueType& type, void* place, const Place& where)
    {
        Token token = Next();
        switch (type.kind) {
        case ValueType::BOOL:
            *static_cast<bool*>(place) = ToTruth(where, token);
            break;
        case ValueType::INTEGER:
            // A shortcut for a plain int whose number fits. Other cases, errors among them, go
            // through Integer.
            if (token.kind == Token::INTEGER && type.size == 4 && type.isSigned &&
                token.integer == static_cast<int32_t>(token.integer))
                *static_cast<int32_t*>(place) = static_cast<int32_t>(token.integer);
            else
                Integer(type, place, where, token);
            break;
        case ValueType::ENUM:
            // An enumeration comes as a bare number or as a map with one member. The condition
            // itself takes the key out, whatever its name, so the next token is the number.
            if (token.kind == Token::MAP && token.size == 1 && Next().kind == Token::TEXT)
                token = Next();
            Integer(type, place, where, token);
            break;
        case ValueType::FLOAT:
            *static_cast<float*>(place) = static_cast<float>(ToReal(where, token));
            break;
        case ValueType::DOUBLE:
            *static_cast<double*>(place) = ToReal(where, token);
            break;
        case ValueType::STRING:
            if (token.kind == Token::TEXT)
                static_cast<std::string*>(place)->assign(token.Text());
            else
                *static_cast<std::string*>(place) = ToText(where, token);
            break;
        case ValueType::LIST:
            List(type, place, where, token);
            break;
        case ValueType::RECORD:
            // Null leaves the record as it was, with its defaults.
            if (token.kind != Token::NOTHING)
                Record(type.fields(), place, where, token);
            break;
        case ValueType::SHARED:
            // For null nothing is made, and the pointer keeps what it had.
            if (token.kind != Token::NOTHING)
                Record(type.item->fields(), type.make(place), where, token);
            break;
        case ValueType::FLOATS:
        case ValueType::REFERENCE:
            throw std::logic_error("vectors and references don't go over the network");
        }
    }

    void List(const ValueType& type, void* place, const Place& where, const Token& token)
    {
        if (token.kind == Token::NOTHING)
            Refuse(where, token, "list");
        // The items of the answer replace the defaults and are not added to them. What is no list,
        // such as a map or a number, leaves the list empty.
        type.resize(place, 0);
        if (token.kind != Token::LIST) {
            SkipRest(token);
            return;
        }
        // Items may be far larger than their bytes, so a false count gets no room before some of them are there.
        constexpr int FIRST_ROOM = 4096;
        int size = static_cast<int>(token.size), room = 0;
        char* value = nullptr;
        Place item{&where};
        for (item.index = 0; item.index < size; item.index++, value += type.item->size) {
            // Room grows as items really arrive: 20,000 of them get 4096, 8192, 16384 and then
            // 20,000. As min caps it at size, the list ends with the right length. The address is
            // taken anew because resize may move the items.
            if (item.index == room) {
                room = std::min(size, std::max(2 * room, FIRST_ROOM));
                type.resize(place, room);
                value = static_cast<char*>(type.at(place, item.index));
            }
            Value(*type.item, value, item);
        }
    }

    void Record(const FieldTable& table, void* record, const Place& where, const Token& token)
    {
        if (token.kind == Token::LIST && token.size == 0)
            return;   // some servers write an empty record so
        if (token.kind != Token::MAP)
            Refuse(where, token, "record");
        // Returns before the search for missing fields, so an empty record is accepted even if
        // some of its fields are not Optional.
        if (token.size == 0)
            return;

        const FieldTable::Field* fields = table.fields.data();
        size_t count = table.fields.size();
        // KeyOrder keeps indices in one byte. With at most 255 fields the index 255 is never a
        // field, and so may stand for none.
        if (count > MAX_FIELDS)
            throw std::logic_error("a record on the network has at most 255 fields");

        std::bitset<MAX_FIELDS> isRead;
        KeyOrder& order = OrderOf(table);
        Place member{&where};
        size_t before = 0;   // counts from 1; 0 is the beginning
        for (uint32_t i = 0; i < token.size; i++) {
            // Tries the key that came next last time. Say the fields are a, b, c and the server
            // sends a, c, b. The first record finds a at once and looks up c and b, noting next[1]
            // = 2 and next[3] = 1. In the second record all three are met without a lookup.
            size_t index = order.next[before];
            // SkipKey moves on only when the key matches, so after a failure Next reads the same
            // key. As each guess is compared with the data, a wrong one costs a lookup and nothing
            // more, even if a record further in has taken over this slot of orders.
            if (index >= count || !SkipKey(fields[index].key)) {
                Token key = Next();
                const FieldTable::Field* found = key.kind == Token::TEXT ? table.FindKey(key.Text()) : nullptr;
                if (!found) {
                    // An unknown key, or one that is no text, goes with its value. before stays,
                    // so the order is learnt as if the member weren't there.
                    SkipRest(key);
                    Skip();
                    continue;
                }
                index = static_cast<size_t>(found - fields);
                order.next[before] = static_cast<uint8_t>(index);
            }
            before = index + 1;
            isRead.set(index);
            member.key = &fields[index].key;
            Value(*fields[index].type, fields[index].In(record), member);
        }

        // Stops at once when every field was read. Otherwise the first missing one that isn't
        // Optional is named.
        for (size_t i = 0; i < count && isRead.count() < count; i++)
            if (!isRead[i] && !fields[i].isOptional) {
                std::string path = where.Path();
                throw MessagePackError((path.empty() ? "the answer" : path) + " has no '" + fields[i].key + "'");
            }
    }

    // Servers write all records of a kind in one order, mostly that of the fields. So the last one tells which key
    // comes after which, and few have to be looked for.
    static constexpr size_t MAX_FIELDS = 255;
    struct KeyOrder {
        const FieldTable* table = nullptr;
        // next[0] is the field expected first, next[i + 1] the one expected after field i.
        uint8_t next[MAX_FIELDS + 1];
    };
    KeyOrder& OrderOf(const FieldTable& table)
    {
        // Tables share the 16 slots by their address, and a newcomer throws out the one before. It
        // starts with the order of the fields, where each is followed by its neighbour. next holds
        // nothing usable until this has run for a slot.
        KeyOrder& order = orders[reinterpret_cast<uintptr_t>(&table) / sizeof(FieldTable) % std::size(orders)];
        if (order.table != &table) {
            order.table = &table;
            std::iota(std::begin(order.next), std::end(order.next), uint8_t(0));
        }
        return order;
    }
    bool SkipKey(const std::string& key)
    {
        size_t size = key.size();
        // Compares the head and the text in place, without making a token. Only the short form
        // with up to 31 bytes is tried; keys that are longer or written in another form go through
        // Next and FindKey. The second test leaves room for the head byte.
        if (size >= 32 || size >= static_cast<size_t>(end - next) ||
            static_cast<uint8_t>(*next) != (0xa0 | size) || std::memcmp(next + 1, key.data(), size))
            return false;
        next += 1 + size;
        return true;
    }

    const char* next;
    const char* end;
    KeyOrder orders[16];
};

}

Packed Packed::operator[](std::string_view key) const
{
    // Lets lookups be chained: a member of something absent is absent too, and nothing is thrown.
    if (bytes.empty())
        return {};
    Reader reader(bytes);
    Token map = reader.Next();
    for (uint32_t i = 0; map.kind == Token::MAP && i < map.size; i++) {
        Token name = reader.Next();
        // The cursor stands right behind the key, so the result begins with the value. It runs on
        // to the end of all bytes, as the value's length isn't known without reading it. The first
        // of equal keys wins.
        if (name.kind == Token::TEXT && name.Text() == key)
            return Packed(bytes.substr(static_cast<size_t>(reader.Position() - bytes.data())));
        reader.SkipRest(name);
        reader.Skip();
    }
    return {};
}

// Absence is tested first, because Next throws when there are no bytes.
Packed::operator bool() const { return IsThere() && Reader(bytes).Next().kind != Token::NOTHING; }

int64_t Packed::ToInteger() const
{
    // An absent value has no bytes, so this throws as for data that was cut off. The same holds
    // for ToTruth, ToText and Read.
    Reader reader(bytes);
    return reader.ToInteger({}, reader.Next());
}

bool Packed::ToTruth() const
{
    Reader reader(bytes);
    return reader.ToTruth({}, reader.Next());
}

std::string Packed::ToText() const
{
    Reader reader(bytes);
    return reader.ToText({}, reader.Next());
}

void Packed::Read(const FieldTable& fields, void* record) const { Reader(bytes).Record(fields, record, {}); }

bool Packed::Try(const FieldTable& fields, void* record) const
{
    try {
        // When this throws, the fields read before the error are already changed. ReadWhatFits
        // therefore passes a copy and drops it on false.
        Read(fields, record);
        return true;
    } catch (const MessagePackError& error) {
        Log::Warning(std::string("a part of an answer is left out: ") + error.what());
        return false;
    }
}

bool Packed::Only(const std::string& key, const std::function<bool(Packed)>& read) const
{
    Packed value = (*this)[key];
    // A null or absent member isn't tried, so its field keeps the default and nothing is logged.
    if (!value)
        return false;
    Packer map;
    map.Map(1);
    map.Text(key);
    // Brings along whatever follows the value, but the map says it has one member, and reading
    // stops after that.
    map.Raw(value.bytes);
    return read(Packed(map.bytes));
}

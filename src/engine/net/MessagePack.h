// Records in MessagePack form, by their FIELDS: a map of the fields' keys, as requests and answers carry them.
//
//     std::string bytes = Pack(request);
//     Packed answer(bytes);
//     if (Packed user = answer["user_info"])
//         user.Read(info);
#pragma once

#include "engine/base/Fields.h"

#include <functional>
#include <stdexcept>

// Names the place and the value: user_info.team_level is "high", no whole number.
struct MessagePackError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Writes values one after the other. A map or list is followed by as many values as it was told.
class Packer {
public:
    void Map(int count) { Head(count, 0x80, 16, 0, 0xde); }
    void Array(int count) { Head(count, 0x90, 16, 0, 0xdc); }
    void Text(std::string_view text);
    void Integer(int64_t number);
    void Raw(std::string_view value) { bytes += value; }   // packed before
    void Fields(const FieldTable& fields, const void* record);   // keys and values, without the map around them

    std::string bytes;

private:
    void Head(size_t count, int shortForm, size_t shortCount, int byteForm, int wordForm);
    void Number(int form, uint64_t number, int size);
    void Value(const ValueType& type, void* place);
};

template <class T>
std::string Pack(const T& record)
{
    Packer packer;
    packer.Map(static_cast<int>(FieldsOf<T>().fields.size()));
    packer.Fields(FieldsOf<T>(), &record);
    return std::move(packer.bytes);
}

// One value in bytes that somebody else keeps. What follows it there does not matter.
class Packed {
public:
    Packed() = default;
    explicit Packed(std::string_view bytes) : bytes(bytes) {}

    Packed operator[](std::string_view key) const;   // not there when this is no map, or has no such member
    bool IsThere() const { return !bytes.empty(); }
    explicit operator bool() const;   // there, and not null

    // Servers are loose about types, so these and the fields of records take "12" for 12, 1 for true and the like.
    // What can't be converted, and null, is an error.
    int64_t ToInteger() const;
    bool ToTruth() const;
    std::string ToText() const;

    // A record without a single member keeps its defaults. Otherwise only what is Optional may be missing. Unknown
    // members are skipped.
    template <class T>
    void Read(T& record) const
    {
        Read(FieldsOf<T>(), &record);
    }
    void Read(const FieldTable& fields, void* record) const;

    // For a record whose fields are all Optional, when a wrong one must not cost the others: it keeps its default, and
    // the log tells of it.
    template <class T>
    void ReadWhatFits(T& record) const
    {
        T start = record;
        try {
            return Read(record);
        } catch (const MessagePackError&) {
            record = start;
        }
        for (const auto& field : FieldsOf<T>().fields) {
            T withField = record;
            if (Only(field.key, [&](Packed part) { return part.Try(FieldsOf<T>(), &withField); }))
                record = withField;
        }
    }

private:
    bool Try(const FieldTable& fields, void* record) const;
    bool Only(const std::string& key, const std::function<bool(Packed)>& read) const;   // as if it had no other member

    std::string_view bytes;
};

// The same value as JSON text, and back; a MessagePackError when the text is none.
std::string ToJsonText(const std::string& packed);
std::string PackJsonText(const std::string& json);

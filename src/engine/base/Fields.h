// The one list of fields of a class. Everything that walks a class uses it: filling a component from its template,
// copying it, packing a request, reading a response or a table row.
//
//     void PartsCrossFadeLabel::Fields(FieldList& list)      in the source file:
//     FIELDS(PartsCrossFadeLabel, primaryLabel, secondaryLabel, Optional(frame))
//
// A class declares `void Fields(FieldList& list)` (components: override) and nothing else.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/base/Shared.h"

#include <string>

// The names of an enumeration's members. NAMED_ENUM(eSlide, LEFT, RIGHT = 5) declares both at once; inside a class it
// is NAMED_ENUM_IN_CLASS.
class EnumNames {
public:
    explicit EnumNames(const char* members);   // as written in the source: "LEFT, RIGHT = 5"

    const std::string* NameOf(int64_t value) const { return names.TryGet(value); }
    const int64_t* ValueOf(const std::string& name) const { return values.TryGet(name); }
    const Dictionary<std::string, int64_t>& All() const { return values; }

private:
    Dictionary<std::string, int64_t> values;
    Dictionary<int64_t, std::string> names;
};

#define NAMED_ENUM(Type, ...)                                                                                          \
    enum class Type : int { __VA_ARGS__ };                                                                             \
    inline const EnumNames& NamesOf(Type)                                                                              \
    {                                                                                                                  \
        static const EnumNames names(#__VA_ARGS__);                                                                    \
        return names;                                                                                                  \
    }
#define NAMED_ENUM_IN_CLASS(Type, ...)                                                                                 \
    enum class Type : int { __VA_ARGS__ };                                                                             \
    friend const EnumNames& NamesOf(Type)                                                                              \
    {                                                                                                                  \
        static const EnumNames names(#__VA_ARGS__);                                                                    \
        return names;                                                                                                  \
    }

// The member's name; the digits of a value that has none.
template <class E>
std::string NameOf(E value)
{
    const std::string* name = NamesOf(value).NameOf(static_cast<int64_t>(value));
    return name ? *name : std::to_string(static_cast<int64_t>(value));
}

template <class E>
E ParseEnum(const std::string& name, E otherwise)
{
    const int64_t* value = NamesOf(E()).ValueOf(name);
    return value ? static_cast<E>(*value) : otherwise;
}

struct FieldTable;
class FieldList;

std::string SnakeCase(std::string_view name);   // unitId1: unit_id_1

// What the walkers know of a field's type.
struct ValueType {
    enum Kind { BOOL, INTEGER, FLOAT, DOUBLE, FLOATS, STRING, ENUM, REFERENCE, LIST, RECORD, SHARED };

    Kind kind;
    int size = 0;                                               // in bytes, of the value
    bool isSigned = true;                                       // INTEGER
    const EnumNames* names = nullptr;                           // ENUM, when its members have names
    const ValueType* item = nullptr;                            // LIST, SHARED
    const FieldTable& (*fields)() = nullptr;                    // RECORD
    void (*copy)(void* to, const void* from) = nullptr;         // all

    bool (*point)(void* reference, Object* target) = nullptr;   // REFERENCE: false if the target has another class
    Object* (*target)(const void* reference) = nullptr;
    const std::type_info* (*targetClass)() = nullptr;

    int (*count)(const void* list) = nullptr;                   // LIST
    void (*resize)(void* list, int count) = nullptr;
    void* (*at)(void* list, int index) = nullptr;

    void* (*make)(void* shared) = nullptr;                      // SHARED: a new record, now held
    void* (*record)(void* shared) = nullptr;                    // SHARED: the record, or null
};

template <class T>
const ValueType* TypeOf();

// A field of one object.
struct FieldValue {
    void* place;
    const ValueType* type;
    bool isOptional = false;
    const char* key = nullptr;

    template <class T>
        requires(!std::is_same_v<std::remove_const_t<T>, FieldValue>)
    FieldValue(T& field) : place(&field), type(TypeOf<T>())
    {
    }
    FieldValue(void* place, const ValueType* type) : place(place), type(type) {}
};

// A template may leave this field out, and a response need not bring it.
template <class T>
FieldValue Optional(T& field)
{
    FieldValue value(field);
    value.isOptional = true;
    return value;
}

// For a field whose name on the wire is not its own in snake case.
template <class T>
FieldValue Named(const char* key, T& field)
{
    FieldValue value(field);
    value.key = key;
    return value;
}
inline FieldValue Optional(FieldValue&& value)   // Optional(Named("key", field))
{
    value.isOptional = true;
    return value;
}

// Where the fields of a class lie, worked out once.
struct FieldTable {
    struct Field {
        std::string name;   // unitId
        std::string key;    // unit_id
        const ValueType* type;
        int offset;
        bool isOptional;

        void* In(void* object) const { return static_cast<char*>(object) + offset; }
        const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
    };
    std::vector<Field> fields;

    const Field* Find(std::string_view name) const;
    const Field* FindKey(std::string_view key) const;
};

// Collects the list of one sample object.
class FieldList {
public:
    explicit FieldList(const void* sample) : sample(static_cast<const char*>(sample)) {}

    void Add(const char* names, std::initializer_list<FieldValue> values);

    FieldTable table;

private:
    const char* sample;
};

// A base class with fields of its own is named first: FIELDS_ON(Base, Class, ...).
#define FIELDS(Class, ...)                                                                                             \
    void Class::Fields(FieldList& list) { list.Add(#__VA_ARGS__, {__VA_ARGS__}); }
#define FIELDS_ON(Base, Class, ...)                                                                                    \
    void Class::Fields(FieldList& list)                                                                                \
    {                                                                                                                  \
        Base::Fields(list);                                                                                            \
        list.Add(#__VA_ARGS__, {__VA_ARGS__});                                                                         \
    }

template <class T>
const FieldTable& FieldsOf()
{
    static const FieldTable table = [] {
        T sample;
        FieldList list(&sample);
        sample.Fields(list);
        return std::move(list.table);
    }();
    return table;
}

template <class T>
struct ValueTypeOf;

template <class T>
const ValueType* TypeOf()
{
    static const ValueType type = [] {
        ValueType result = ValueTypeOf<T>::Make();
        result.size = sizeof(T);
        result.copy = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
        return result;
    }();
    return &type;
}

template <class T>
struct ValueTypeOf {
    static ValueType Make()
    {
        if constexpr (std::is_same_v<T, bool>)
            return {ValueType::BOOL};
        else if constexpr (std::is_same_v<T, float>)
            return {ValueType::FLOAT};
        else if constexpr (std::is_same_v<T, double>)
            return {ValueType::DOUBLE};
        else if constexpr (std::is_same_v<T, std::string>)
            return {ValueType::STRING};
        else if constexpr (std::is_same_v<T, Vector2> || std::is_same_v<T, Vector3> || std::is_same_v<T, Quaternion> ||
                           std::is_same_v<T, Color>)
            return {ValueType::FLOATS};
        else if constexpr (std::is_enum_v<T>) {
            ValueType type{ValueType::ENUM};
            if constexpr (requires { NamesOf(T()); })
                type.names = &NamesOf(T());
            return type;
        } else if constexpr (std::is_integral_v<T>) {
            ValueType type{ValueType::INTEGER};
            type.isSigned = std::is_signed_v<T>;
            return type;
        } else {
            ValueType type{ValueType::RECORD};
            type.fields = &FieldsOf<T>;
            return type;
        }
    }
};

template <class T>
struct ValueTypeOf<Ref<T>> {
    static ValueType Make()
    {
        ValueType type{ValueType::REFERENCE};
        type.point = [](void* reference, Object* target) {
            T* object = dynamic_cast<T*>(target);
            if (target && !object)
                return false;
            *static_cast<Ref<T>*>(reference) = object;
            return true;
        };
        type.target = [](const void* reference) -> Object* { return static_cast<const Ref<T>*>(reference)->Get(); };
        type.targetClass = []() -> const std::type_info* { return &typeid(T); };
        return type;
    }
};

template <class T>
struct ValueTypeOf<List<T>> {
    static ValueType Make()
    {
        ValueType type{ValueType::LIST};
        type.item = TypeOf<T>();
        type.count = [](const void* list) { return static_cast<const List<T>*>(list)->Count(); };
        type.resize = [](void* list, int count) { static_cast<List<T>*>(list)->Resize(count); };
        type.at = [](void* list, int index) -> void* { return &(*static_cast<List<T>*>(list))[index]; };
        return type;
    }
};

template <class T>
struct ValueTypeOf<Shared<T>> {
    static ValueType Make()
    {
        ValueType type{ValueType::SHARED};
        type.item = TypeOf<T>();
        type.make = [](void* shared) -> void* {
            auto& holder = *static_cast<Shared<T>*>(shared);
            holder = MakeShared<T>();
            return holder.Get();
        };
        type.record = [](void* shared) -> void* { return static_cast<Shared<T>*>(shared)->Get(); };
        return type;
    }
};

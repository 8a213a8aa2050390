// Records as JSON text and back, by their FIELDS: {"unitId":100101,"isNew":false}. Members are named as the fields are.
// References to objects are left out.
#pragma once

#include "engine/base/Fields.h"

enum class JsonEnums { AS_NUMBERS, AS_NAMES };   // reading takes both

std::string WriteJson(const FieldTable& fields, const void* record, JsonEnums enums);
bool ReadJson(const std::string& text, const FieldTable& fields, void* record);

template <class T>
std::string ToJson(const T& record, JsonEnums enums = JsonEnums::AS_NUMBERS)
{
    return WriteJson(FieldsOf<T>(), &record, enums);
}

// False, and the record as it was, when the text is no JSON object or a member has the wrong type. What it lacks or
// gives as null keeps its value, and unknown members are skipped.
template <class T>
bool FromJson(const std::string& text, T& record)
{
    T read = record;
    if (!ReadJson(text, FieldsOf<T>(), &read))
        return false;
    record = std::move(read);
    return true;
}

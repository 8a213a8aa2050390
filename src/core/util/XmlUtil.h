// Records as XML files and back, by their FIELDS: an element for each field, and in lists an <item> for each element.
#pragma once

#include "engine/base/Fields.h"

// A file that is no such XML; the message names the file and the place.
struct XmlError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace XmlUtil {

void WriteFile(const std::string& fileName, const ValueType& type, const void* value);
void ReadFile(const std::string& fileName, const ValueType& type, void* value);

template <class T>
const T& Serialize(const std::string& fileName, const T& data)
{
    WriteFile(fileName, *TypeOf<T>(), &data);
    return data;
}

template <class T>
T Deserialize(const std::string& fileName)
{
    T data;
    ReadFile(fileName, *TypeOf<T>(), &data);
    return data;
}

}

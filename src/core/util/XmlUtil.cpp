/*
 * Turns a value into XML text and back, led by its ValueType instead of code for each record.
 * WriteElement descends through lists and records and leaves single values to TextOf; XmlReader
 * takes the same path in reverse, with SetFromText for single values. The reader is always one tag
 * ahead: ReadText returns the text before a tag and remembers the tag, by which ReadValue decides
 * how to go on. The first problem ends the reading with an XmlError.
 */
#include "core/util/XmlUtil.h"

#include "engine/app/Files.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"

#include <cstring>

static std::string TextOf(const ValueType& type, const void* value)
{
    switch (type.kind) {
    case ValueType::BOOL:
        return *static_cast<const bool*>(value) ? "true" : "false";
    case ValueType::FLOAT:
        return FormatArgument(*static_cast<const float*>(value)).ToString();
    case ValueType::DOUBLE:
        return FormatArgument(*static_cast<const double*>(value)).ToString();
    case ValueType::STRING: {
        // The & must go first, or it would be replaced again in the &lt; and &gt; made below.
        // ReadText undoes the steps with &amp; last, so a typed "&lt;" comes back as it was.
        std::string text = ReplaceAll(*static_cast<const std::string*>(value), "&", "&amp;");
        return ReplaceAll(ReplaceAll(text, "<", "&lt;"), ">", "&gt;");
    }
    case ValueType::FLOATS: {
        std::string text;
        for (int i = 0; i < type.size / 4; i++)
            text += (i ? "," : "") + FormatArgument(static_cast<const float*>(value)[i]).ToString();
        return text;
    }
    default: {
        int64_t number = 0;
        // Only type.size bytes are copied, so the sign has to be spread over the rest. An int of
        // -5 arrives as 0xFFFFFFFB; 32 bits to the left and back again make it -5 in 64 bits.
        // Unsigned numbers keep their zeros.
        int unused = 64 - 8 * type.size;
        std::memcpy(&number, value, type.size);
        number = type.isSigned ? number << unused >> unused : number;
        const std::string* name = type.names ? type.names->NameOf(number) : nullptr;
        // A number without a name, as an enum may hold, is written in digits.
        return name ? *name : std::to_string(number);
    }
    }
}

static void WriteElement(std::string& xml, const std::string& name, const ValueType& type, void* value, int depth)
{
    std::string indent(2 * depth, ' ');
    // A shared value gets no element of its own: what it points to is written under the same name
    // and depth. If it is null, no branch below takes it and nothing is written, just as for a
    // REFERENCE.
    if (type.kind == ValueType::SHARED && type.record(value)) {
        WriteElement(xml, name, *type.item, type.record(value), depth);
    } else if (type.kind == ValueType::LIST || type.kind == ValueType::RECORD) {
        xml += indent + "<" + name + ">\n";
        if (type.kind == ValueType::LIST)
            for (int i = 0; i < type.count(value); i++)
                WriteElement(xml, "item", *type.item, type.at(value, i), depth + 1);
        else
            for (const FieldTable::Field& field : type.fields().fields)
                WriteElement(xml, field.name, *field.type, field.In(value), depth + 1);
        xml += indent + "</" + name + ">\n";
    } else if (type.kind != ValueType::SHARED && type.kind != ValueType::REFERENCE) {
        xml += indent + "<" + name + ">" + TextOf(type, value) + "</" + name + ">\n";
    }
}

void XmlUtil::WriteFile(const std::string& fileName, const ValueType& type, const void* value)
{
    std::string xml = "<?xml version=\"1.0\" encoding=\"utf-8\"?>\n";
    WriteElement(xml, "data", type, const_cast<void*>(value), 0);
    Files::Replace(fileName, xml);
}

// Walks once through the whole file, which is held in memory. Tags are compared as they stand
// between their brackets, so one with attributes matches no field.
class XmlReader {
public:
    explicit XmlReader(const std::string& fileName) : fileName(fileName), xml(Assets::ReadFile(fileName)) {}

    // Reads the value of the element whose tag was read last, and the tag that closes it.
    void ReadValue(const ValueType& type, void* value)
    {
        if (type.kind == ValueType::SHARED)
            return ReadValue(*type.item, type.make(value));
        // Kept because reading the inner elements overwrites tag, and the closing tag must be
        // compared with this one at the end.
        std::string opened = tag;
        std::string text = ReadText();
        if (type.kind == ValueType::LIST) {
            // Emptied first, so that elements the list had before don't mix with those of the
            // file. It then grows by one for each item, as their number isn't known ahead.
            type.resize(value, 0);
            for (int i = 0; tag == "item"; i++) {
                type.resize(value, i + 1);
                ReadValue(*type.item, type.at(value, i));
                ReadText();
            }
        } else if (type.kind == ValueType::RECORD) {
            // Fields may come in any order, and one that is missing in the file keeps the value it
            // had. Text between the elements is dropped.
            for (; !tag.starts_with('/'); ReadText()) {
                const FieldTable::Field* field = type.fields().Find(tag);
                if (!field)
                    Fail("'" + tag + "' is not known there");
                ReadValue(*field->type, field->In(value));
            }
        } else if (std::string problem = SetFromText(type, value, text); !problem.empty()) {
            Fail(problem);
        }
        if (tag != "/" + opened)
            Fail("'" + opened + "' is not closed");
    }

    // The text up to the next tag, which is read, too.
    std::string ReadText()
    {
        size_t start = xml.find('<', position), end = xml.find('>', position);
        // A bare > in a text comes before the next < and ends up here as well, which is why TextOf
        // escapes it.
        if (start == xml.npos || end == xml.npos || end < start)
            Fail("the end is missing");
        std::string text = ReplaceAll(ReplaceAll(xml.substr(position, start - position), "&gt;", ">"), "&lt;", "<");
        tag = xml.substr(start + 1, end - start - 1);
        position = end + 1;
        return ReplaceAll(text, "&amp;", "&");
    }

    [[noreturn]] void Fail(const std::string& problem) const
    {
        auto line = std::count(xml.begin(), xml.begin() + position, '\n') + 1;
        throw XmlError(fileName + ", line " + std::to_string(line) + ": " + problem);
    }

private:
    std::string fileName, xml;
    size_t position = 0;
    std::string tag;   // read last, without its brackets
};

void XmlUtil::ReadFile(const std::string& fileName, const ValueType& type, void* value)
{
    XmlReader reader(fileName);
    // The first tag is dropped whatever it says, so a file has to begin with a declaration. The
    // name of the root element isn't checked, only that it is closed.
    reader.ReadText();   // the declaration
    reader.ReadText();
    reader.ReadValue(type, value);
}

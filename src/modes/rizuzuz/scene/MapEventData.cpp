/*
 * Turns the text of a scene into commands. Read parses the JSON into two lists of lines, and
 * ReadLine splits a line at its blanks into a command, its numbers and a text. Both lists end in
 * one, the boot lines first, so BootEventCount is also the index at which the scene proper begins.
 * JSON that can't be parsed gives null, whereas a bad line throws.
 */
#include "modes/rizuzuz/scene/MapEventData.h"

#include "engine/base/Json.h"

#include <charconv>
#include <cmath>
#include <sstream>

namespace {

struct WrittenScene {
    void Fields(FieldList& list);

    List<std::string> boot, scene;
};

}

// Without "boot" the count of boot commands is 0; "scene" has to be there.
FIELDS(WrittenScene, Optional(boot), scene)

// "1.5" is 150.
static bool ReadNumber(const std::string& word, int& number)
{
    const char* end = word.data() + word.size();
    if (word.find('.') == word.npos)
        return std::from_chars(word.data(), end, number).ptr == end;
    float value = 0;
    bool isNumber = std::from_chars(word.data(), end, value).ptr == end;
    number = static_cast<int>(std::lround(value * 100));
    return isNumber;
}

MapEventData::EventData MapEventData::ReadLine(const std::string& line)
{
    std::istringstream words(line);
    std::string word;
    EventData command;
    words >> word;
    // A line that is off is still read in full and added, so it has to be valid and it counts in
    // BootEventCount.
    if (word == "off") {
        command.Enable = false;
        words >> word;
    }
    const int64_t* type = NamesOf(eEventType()).ValueOf(word);
    if (!type)
        throw std::runtime_error("there is no command '" + word + "' for a scene on the map, as in '" + line + "'");
    command.EventType = static_cast<eEventType>(*type);
    int* numbers[] = {&command.ParamValue1, &command.ParamValue2, &command.ParamValue3};
    size_t count = 0;
    while (words >> word) {
        int number = 0;
        // Whatever isn't a number to its last character is the text, and a later text replaces an
        // earlier one. It takes no place among the numbers: "1 RUN 1 0" gives 1, 1, 0.
        if (!ReadNumber(word, number))
            command.ParamString1 = word;
        else if (count == std::size(numbers))
            throw std::runtime_error("a command takes three numbers at most: '" + line + "'");
        else
            *numbers[count++] = number;
    }
    return command;
}

std::unique_ptr<Object> MapEventData::Read(const std::string& json)
{
    WrittenScene written;
    if (!FromJson(json, written))
        return nullptr;
    auto data = std::make_unique<MapEventData>();
    data->BootEventCount = written.boot.Count();
    for (const List<std::string>* part : {&written.boot, &written.scene})
        for (const std::string& line : *part)
            data->EventDatas.Add(ReadLine(line));
    return data;
}

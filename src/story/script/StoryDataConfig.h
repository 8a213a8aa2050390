// The words of story scripts: the handler that carries each out, and how many arguments it takes.
#pragma once

#include "story/script/CommandStruct.h"

#include <string_view>

struct StoryDataCommandConfig {
    CommandNumber Number = CommandNumber::NONE;
    std::string Name, ClassName;
    CommandCategory Category = CommandCategory::Non;
    int MinArgCount = 0, MaxArgCount = 0;
};

// An index is the command's number. One outside the table gives the empty row.
class StoryDataConfig {
public:
    int GetCommandIndex(std::string_view name) const;   // -1: no such word
    const std::string& GetCommandName(int index) const { return Row(index).Name; }
    const std::string& GetCommandClassName(int index) const { return Row(index).ClassName; }
    CommandCategory GetCommandCategory(int index) const { return Row(index).Category; }
    CommandNumber GetCommandNumber(int index) const { return Row(index).Number; }
    int GetCommandMinArgCount(int index) const { return Row(index).MinArgCount; }
    int GetCommandMaxArgCount(int index) const { return Row(index).MaxArgCount; }
    int GetCommandConfigListCount() const;

private:
    static const StoryDataCommandConfig& Row(int index);
};

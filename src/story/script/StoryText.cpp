/*
 * Line builds on Name: the outer quotes go first, then the player's name comes in, then line
 * breaks are replaced, and escaped quotes are freed last.
 */
#include "story/script/StoryText.h"

#include "core/text/TextUtil.h"
#include "engine/base/Text.h"
#include "player/UserData.h"

std::string StoryText::WithoutOuterQuotes(const std::string& argument)
{
    // A lone quote mark is both front and back; the length test leaves it alone.
    bool isQuoted = argument.size() > 1 && argument.front() == '"' && argument.back() == '"';
    return isQuoted ? argument.substr(1, argument.size() - 2) : argument;
}

std::string StoryText::WithoutEscapes(const std::string& text) { return ReplaceAll(text, "\\\"", "\""); }

std::string StoryText::Name(const std::string& argument)
{
    return ReplaceAll(WithoutOuterQuotes(argument), "{0}", UserData::Instance()->UserInfo->UserName);
}

std::string StoryText::Line(const std::string& argument)
{
    return WithoutEscapes(TextUtil::ReplaceNewLine(Name(argument)));
}

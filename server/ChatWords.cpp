/*
 * Checks a post before others see it: both functions return quietly if it may be sent and throw a
 * Refusal if not.
 */
#include "server/ChatWords.h"

#include "core/time/TimeUtil.h"
#include "engine/text/Unicode.h"
#include "server/Clans.h"
#include "server/MasterBook.h"

void ChatWords::RequireText(const std::string& text)
{
    constexpr int LONGEST = 120;
    if (text.find_first_not_of(' ') == text.npos)
        throw Refusal("Please write something first.");
    // Counts UTF-16 units, so an emoji outside the basic plane takes two of the 120.
    if (Utf16Length(text) > LONGEST)
        throw Refusal("This message is too long.");
    Clans::RequirePlainText(text);
}

void ChatWords::RequireStamp(const std::string& text, int64_t time)
{
    MasterBook book;
    Query stamps = book.master.Query("SELECT stamp_id, start_date, end_date FROM stamp");
    while (stamps.Step())
        if (stamps.GetText(0) == text && TimeUtil::IsWithinTheTimeLimit(time, stamps.GetText(1), stamps.GetText(2)))
            return;
    throw Refusal("There is no such stamp.");
}

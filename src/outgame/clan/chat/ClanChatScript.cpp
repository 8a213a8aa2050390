// Lets scripts look at the chat:
//
//     print chat, await chat TEXT     its last messages, as everybody should see them
//     chat remember, chat compare     whether another player sees the same
#include "engine/app/ScriptRunner.h"
#include "outgame/clan/chat/ClanChat.h"
#include "outgame/clan/chat/ClanChatController.h"

static std::string WordsOf(const ClanChatData& row)
{
    if (row.StampId)
        return std::to_string(row.StampId);
    return row.RequestNum ? std::to_string(row.DonationNum) + " of " + std::to_string(row.RequestNum) : row.NormalComment;
}

static std::string TellChat(const std::string&)
{
    constexpr int MOST = 10;
    auto object = ScriptNames::Find("chatController").object;
    if (!object)
        return "";
    const List<ClanChatData>& rows = object->GetComponent<ClanChatController>()->ItemParamList();
    std::string text;
    int count = 0;
    for (int i = rows.Count() - 1; i >= 0 && count < MOST; i--) {
        if (rows[i].Type == eClanChatMessageType::UNREAD)   // each has his own
            continue;
        text = "[" + NameOf(rows[i].Type) + " " + rows[i].Name + " " + WordsOf(rows[i]) + "]" + text;
        count++;
    }
    return text;
}

static void CompareChats(const std::string& order)
{
    static std::string remembered;
    std::string now = TellChat("");
    if (order == "remember")
        remembered = now;
    else if (now != remembered)
        throw ScriptError("the chat was " + remembered + ", and is " + now);
}

void AddClanChatSteps()
{
    ScriptRunner::AddPrint("chat", &TellChat);
    ScriptRunner::AddStep("chat", &CompareChats);
}

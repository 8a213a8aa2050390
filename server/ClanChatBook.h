// What the members of a clan have told each other, in a table of its own. Nobody else reads it: whoever asks for it names
// his clan by his membership.
#pragma once

#include "data/ClanChatRecords.h"
#include "data/ClanRecords.h"
#include "server/Api.h"
#include "server/ServerTables.h"

class ClanChatBook : ServerTables {
public:
    static void MakeTables(DBProxy& database);
    ClanChatBook(Visit& visit, int clanId);

    int Post(int viewerId, eClanChatMessageType type, const std::string& message = "");   // answers its number
    int LatestId();
    List<ChatMessageInfo> Page(int start, bool isNewer, int count);   // with the start; 0: the newest
    List<ChatMessageInfo> Messages(const List<int>& ids);
    int64_t LatestBattle();   // when somebody has shown one; 0: never
    List<ChatMessageInfo> Battles(int viewerId);   // that this member has shown, the newest first

    // What the others have said since somebody last looked: they answer, and now and then they talk among themselves.
    // It follows from the clan and the time, never from chance. Their words are in content/people/chat.json.
    void CatchUp();
    bool IsSomebodyWaiting();   // for an answer of theirs

private:
    int PostAt(int64_t time, int viewerId, eClanChatMessageType type, const std::string& message = "");
    List<ChatMessageInfo> Read(PreparedQuery rows);
    List<int> People();
    void Begin();
    void Answer();
    void Talk();
    void Say(int64_t time, int viewerId, const std::string& words);

    Visit& visit;
    const int clanId;
    const ClanSetting setting;
};

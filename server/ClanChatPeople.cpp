// What the others say while nobody looks.
#include "engine/scene/Assets.h"
#include "engine/text/Unicode.h"
#include "server/ClanChatBook.h"
#include "server/ClanHelpBattles.h"
#include "server/ClanHelpEquipment.h"
#include "server/People.h"

#include <algorithm>
#include <nlohmann/json.hpp>

using nlohmann::json;

// Five hours lie between the starts of two talks, 25 seconds between the lines of one.
static constexpr int64_t SECONDS_BETWEEN_TALKS = 5 * 3600, SECONDS_BETWEEN_LINES = 25;

static const json& Words()
{
    // Read once, at the first use. The last two arguments let a broken text throw and allow
    // comments in the file.
    static const json words =
        json::parse(Assets::ReadFile(Assets::ContentFolder() + "/people/chat.json"), nullptr, true, true);
    return words;
}

void ClanChatBook::CatchUp()
{
    // Begin posts a message, so LatestId is no longer 0 and this happens once for a clan.
    if (LatestId() == 0 && !People().IsEmpty())
        Begin();
    // Before Talk, because Answer looks at the newest message alone and the lines of a talk would
    // hide what the player has said.
    Answer();
    Talk();
    EquipmentRequests(visit, clanId).CatchUp();
    ShownBattles::CatchUp(visit, clanId, People());
}

bool ClanChatBook::IsSomebodyWaiting()
{
    // Longer than the 44 seconds that Answer takes at most.
    constexpr int64_t LONGEST = 60;
    List<ChatMessageInfo> latest = Page(0, false, 1);
    // The leading colons are needed: within this class, People alone is the method below.
    return !latest.IsEmpty() && !::People::IsOneOfThem(latest[0].ViewerId) && latest[0].CreateTime + LONGEST > visit.time;
}

List<int> ClanChatBook::People()
{
    // The viewer id settles equal roles, so the order is the same at each call and Answer picks
    // the same speaker again.
    return NumbersOf("SELECT viewer_id FROM clan_member WHERE clan_id = ? AND viewer_id < ? ORDER BY role DESC, viewer_id",
                     {clanId, Players::FIRST_VIEWER_ID});
}

// A clan that was there before any player has talked before.
void ClanChatBook::Begin()
{
    constexpr int TALKS_BEFORE = 2;
    // Ten hours back. The first talk is due 25 seconds later and the second five hours after that,
    // so the Talk that follows in CatchUp writes both. The third would be due 25 seconds from now
    // and has to wait.
    int64_t since = visit.time - TALKS_BEFORE * SECONDS_BETWEEN_TALKS;
    PostAt(since, NumberOf("SELECT viewer_id FROM clan_member WHERE clan_id = ? AND role = 40", {clanId}),
           eClanChatMessageType::ORGANIZATION);
    Do("INSERT OR REPLACE INTO clan_talk VALUES (?, ?)", {clanId, since + SECONDS_BETWEEN_LINES});
}

// A number stands for a stamp.
void ClanChatBook::Say(int64_t time, int viewerId, const std::string& words)
{
    // "3" is a stamp, "3 of us" a message. all_of is true for an empty text, hence the check
    // before it.
    bool isStamp = !words.empty() && std::ranges::all_of(words, [](char c) { return c >= '0' && c <= '9'; });
    PostAt(time, viewerId, isStamp ? eClanChatMessageType::STAMP : eClanChatMessageType::MESSAGE, words);
}

static bool Hears(const json& answer, const std::string& text)
{
    // An answer with an empty "to" fits whatever was said. Otherwise one of its words must follow
    // a space: "hi" is heard in "say hi" and in "history", but not in "this".
    return answer["to"].empty() || std::ranges::any_of(answer["to"], [&](const json& word) {
               return text.find(" " + word.get<std::string>()) != text.npos;
           });
}

static std::string AnswerTo(std::string text, int turn)
{
    // The words in "to" therefore have to be in lower case. The unsigned char matters, as isalpha
    // is undefined for negative values, which the bytes of other scripts can be.
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::isalpha(c) ? std::tolower(c) : c; });
    // The first answer that fits wins, so one that fits everything belongs at the end. Its lines
    // take turns: turn 7 of three lines gives the one at index 1.
    for (const json& answer : Words()["answers"])
        if (Hears(answer, " " + text))
            return answer["say"][turn % answer["say"].size()];
    return "";
}

// One of them has read the last thing that a player has said, if nobody else was faster.
void ClanChatBook::Answer()
{
    constexpr int SHORTEST = 12, LONGEST = 45;   // seconds until then
    List<ChatMessageInfo> latest = Page(0, false, 1);
    List<int> people = People();
    // Once one of them has spoken last there is nothing to answer, so they don't go on answering
    // each other.
    if (latest.IsEmpty() || people.IsEmpty() || ::People::IsOneOfThem(latest[0].ViewerId))
        return;
    const ChatMessageInfo& said = latest[0];
    // Between 12 and 44 seconds after the message, and the same at each look. Message 10, sent at
    // 1000, is answered at 1000 + 12 + 70 % 33 = 1016.
    int64_t time = said.CreateTime + SHORTEST + said.MessageId * 7 % (LONGEST - SHORTEST);
    // Stamps and joins get a text of their own that "to" can name. Other kinds give an empty one
    // and stay unanswered.
    std::string text = said.MessageType == eClanChatMessageType::MESSAGE ? said.Message
                       : said.MessageType == eClanChatMessageType::STAMP ? "(stamp)"
                       : said.MessageType == eClanChatMessageType::JOIN  ? "(join)"
                                                                         : "";
    if (time > visit.time || text.empty())
        return;
    std::string name = visit.players.FindByViewerId(said.ViewerId)->Read<Profile>().userInfo.UserName;
    std::string answer = AnswerTo(text, said.MessageId);
    if (size_t at = answer.find("NAME"); at != answer.npos)
        answer.replace(at, 4, name);
    // The speaker follows from the number too: for message 10 and four people it is index 50 % 4 =
    // 2. The time is the one worked out above, not that of the visit.
    Say(time, people[said.MessageId * 5 % people.Count()], answer);
}

// After a long absence only the last talks are there.
void ClanChatBook::Talk()
{
    constexpr int MOST = 4;
    int64_t next = NumberOf("SELECT next FROM clan_talk WHERE clan_id = ?", {clanId});
    const std::string key = std::to_string(clanId);
    // A clan without a row in clan_talk gives 0 and, like one without talks in the file, stays
    // silent.
    if (next == 0 || !Words()["talks"].contains(key))
        return;
    const json& talks = Words()["talks"][key];
    // Whoever comes back after three days finds the talks of the last 20 hours at most.
    next = std::max(next, visit.time - MOST * SECONDS_BETWEEN_TALKS);
    // A talk is written as a whole once 250 seconds have passed since its start, which leaves room
    // for ten lines without one in the future.
    for (; next + SECONDS_BETWEEN_LINES * 10 < visit.time; next += SECONDS_BETWEEN_TALKS) {
        // Lines are not dated before the newest message that is already there, so times don't run
        // back while the numbers rise.
        int64_t time = next, latest = NumberOf("SELECT MAX(time) FROM clan_chat WHERE clan_id = ?", {clanId});
        // The start time picks the talk, so they take turns. The first entry of a line counts the
        // speakers from 1, the second is what he says.
        for (const json& line : talks[next / SECONDS_BETWEEN_TALKS % talks.size()])
            Say(std::max(time += SECONDS_BETWEEN_LINES, latest), ::People::FIRST_VIEWER_ID - 1 + line[0].get<int>(),
                line[1]);
    }
    // Keeps the time of the first talk not yet written, so that the next visit doesn't repeat one.
    Do("UPDATE clan_talk SET next = ? WHERE clan_id = ?", {next, clanId});
}

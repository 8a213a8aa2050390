// What a clan tells each other. Each post is checked: others see it.
#include "core/time/DateTime.h"
#include "data/UnitDataForView.h"
#include "outgame/clan/chat/ClanChatRequests.h"
#include "player/InitSettingParameter.h"
#include "server/ChatWords.h"
#include "server/ClanChatBook.h"
#include "server/ClanHelpBattles.h"
#include "server/ClanHelpEquipment.h"
#include "server/Clans.h"
#include "server/Lobbies.h"
#include "server/News.h"
#include "server/People.h"


namespace {

// The part of the player's data that holds how long the game waits between two looks at the chat.
struct Pace {
    void Fields(FieldList& list);
    InitSettingParameter iniSetting;
};

}

FIELDS(Pace, iniSetting)

// The other kinds come from the server alone.
static void Post(Visit& visit, const ClanChatPostParam& request)
{
    // The clan is taken from the visitor's membership. A clan named in the request is not looked
    // at.
    int clanId = Clans(visit).Require(eClanRole::MEMBER);
    // The number comes from the client and may be anything. Whatever is not one of the three kinds
    // below ends in the refusal, such as JOIN, which a player may not announce by himself.
    auto type = static_cast<eClanChatMessageType>(request.type);
    if (type == eClanChatMessageType::MESSAGE)
        ChatWords::RequireText(request.message);
    else if (type == eClanChatMessageType::STAMP)
        ChatWords::RequireStamp(request.message, visit.time);
    else if (type == eClanChatMessageType::BATTLE_LOG)
        ShownBattles::Check(request.message, visit.player.viewerId);
    else
        throw Refusal("This can't be sent to a clan.");
    ClanChatBook chat(visit, clanId);
    // Before the new message is stored, for CatchUp answers only the newest one. Otherwise an
    // answer that was already due to an earlier message would be lost.
    chat.CatchUp();
    chat.Post(visit.player.viewerId, type, request.message);
}

// Also who has left since
static ChatMemberInfo Describe(Visit& visit, int viewerId)
{
    People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(viewerId));
    ChatMemberInfo member;
    member.ViewerId = viewerId;
    member.Name = person.user.UserName;
    member.Level = person.user.TeamLevel;
    member.FavoriteUnit = person.favorite;
    member.Emblem = person.user.Emblem;
    return member;
}

// Builds the answer around one list of messages: the page first, then those asked for by number,
// then the senders, requests and battles that belong to them. The caller must have checked the
// membership.
static ClanChatInfoListReceiveParam Tell(Visit& visit, int clanId, const ClanChatInfoListPostParam& request)
{
    ClanChatBook chat(visit, clanId);
    chat.CatchUp();
    bool isNewer = request.direction == ClanChatInfoListPostParam::NEWER;
    ClanChatInfoListReceiveParam answer;
    answer.ClanChatMessage = chat.Page(request.startMessageId, isNewer, request.count);
    answer.LatestCommentId = chat.LatestId();
    // If the newest is 10 and two are read from 5 on, the page holds 5 and 6 and the answer says
    // 6, so that 7 to 10 aren't taken for read. An empty page leaves the number of the newest.
    // This must come before AddRange, after which Last may be one of the messages asked for by
    // number.
    if (isNewer && !answer.ClanChatMessage.IsEmpty())   // after a full page there may be more
        answer.LatestCommentId = answer.ClanChatMessage.Last().MessageId;
    answer.ClanChatMessage.AddRange(chat.Messages(request.updateMessageIds));

    // Gathered after AddRange, so the senders of those messages are described too, each of them
    // once.
    List<int> senders;
    for (const ChatMessageInfo& message : answer.ClanChatMessage)
        senders.AddIfNoContains(message.ViewerId);
    for (int viewerId : senders)
        answer.Users.Add(Describe(visit, viewerId));
    EquipmentRequests requests(visit, clanId);
    // The stocks are looked up for the requests found here, so the order of these two lines
    // matters.
    answer.EquipRequests = requests.Describe(answer.ClanChatMessage);
    answer.UserEquipData = requests.StocksFor(answer.EquipRequests);
    answer.CooperationData = Lobbies::Describe(visit, answer.ClanChatMessage);
    answer.NextSearchDate = DateTime(visit.time).ToString("yyyy-MM-dd HH:mm:ss") + "Z";
    answer.WaitInterval = visit.player.Read<Pace>().iniSetting.ClanSetting->ChatPollingTime;
    return answer;
}

// With the news that the clan has given him something
static std::string TellAll(Visit& visit, const ClanChatInfoListPostParam& request)
{
    int clanId = Clans(visit).Require(eClanRole::MEMBER);
    ClanChatInfoListReceiveParam answer = Tell(visit, clanId, request);
    Notification news;
    // Asked for after Tell, whose CatchUp brings the clan's equipment requests up to date first.
    news.EquipDonation = EquipmentRequests(visit, clanId).News();
    return PackWithNews(answer, news);
}

void AddClanChatAnswers(Api& api)
{
    api.Add("clan/chat", Post);
    api.Add("clan/chat_info_list", TellAll);
}

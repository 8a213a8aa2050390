/*
 * Turns a message as received into a row the list can show, or into nothing if it can't be read.
 * Make copies what the kinds have in common, then Read goes by the type: a stamp or battle log is
 * parsed from the text, while a request or a lobby is looked up by message id in the lists that
 * are handed in. Take later brings a row of a request up to date from a newer list.
 */
#include "outgame/clan/chat/ClanChatRows.h"

#include "data/CoopRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/master/stamp/MasterStamp.h"
#include "engine/base/Log.h"
#include "outgame/clan/battlelog/BattleLogCard.h"
#include "player/Notification.h"

#include <charconv>

// The result points into the list, so it holds only as long as the list stays as it is. Null if no
// request belongs to the message.
static const EquipRequests* RequestOf(int messageId, const List<EquipRequests>& requests)
{
    for (int i = 0; i < requests.Count(); i++)
        if (requests[i].MessageId == messageId)
            return &requests[i];
    return nullptr;
}

static bool ReadStamp(ClanChatData& row, const std::string& text)
{
    // from_chars stops at the first character that doesn't fit, so "3a" leaves a rest and fails.
    // An empty text or a number too large for the field gives an error. "-3" does parse, and is
    // turned away only by the look into the master data.
    const char* end = text.data() + text.size();
    auto [rest, error] = std::from_chars(text.data(), end, row.StampId);
    return error == std::errc() && rest == end && MasterDataManager::Instance()->masterStamp->Get(row.StampId);
}

static bool ReadRequest(ClanChatData& row, const EquipRequests* request)
{
    if (!request)
        return false;
    row.ItemId = request->EquipId;
    row.RequestNum = request->RequestNum;
    row.DonationNum = request->DonationNum;
    row.UserDonationNum = request->UserDonationNum;
    // The view divides by RequestNum, so a request for nothing gets no row.
    return row.RequestNum > 0;
}

static bool ReadLobby(ClanChatData& row, const List<CooperationData>& lobbies)
{
    // The loop goes on after a match: of several lobbies for one message the last with a known
    // quest stays. The row gets its own copy.
    for (const CooperationData& lobby : lobbies)
        if (lobby.MessageId == row.MessageId && MasterDataManager::Instance()->masterCooperationQuestData->Get(lobby.QuestId))
            row.Lobby = MakeShared<CooperationData>(lobby);
    return bool(row.Lobby);
}

// Each kind has its line here, and its view in the template PartsClanChatTemplate.
static bool Read(ClanChatData& row, const std::string& text, const List<EquipRequests>& requests,
                 const List<CooperationData>& lobbies)
{
    switch (row.Type) {
        using enum eClanChatMessageType;
    case MESSAGE:
        row.NormalComment = text;
        return true;
    case STAMP:
        return ReadStamp(row, text);
    case DONATION:
        return ReadRequest(row, RequestOf(row.MessageId, requests));
    case COOP:
        return ReadLobby(row, lobbies);
    case BATTLE_LOG:
        row.clanChatBattleLog = ClanUtility::ReadBattleLog(text);
        return row.clanChatBattleLog && BattleLogCard::Of(*row.clanChatBattleLog);
    case JOIN:
    case LEAVE:
    case LEADER:
    case SUB_LEADER:
    case ORGANIZATION:
    case REMOVE:
        return true;
    // The type comes with the message, so it may also be a number that the enum doesn't name.
    default:
        return false;
    }
}

std::optional<ClanChatData> ClanChatRows::Make(const ChatMessageInfo& message, const ChatMemberInfo& sender,
                                               const List<EquipRequests>& requests,
                                               const List<CooperationData>& lobbies)
{
    ClanChatData row;
    row.Type = message.MessageType;
    row.MessageId = message.MessageId;
    row.Time = message.CreateTime;
    row.ViewerId = sender.ViewerId;
    row.Unit = sender.FavoriteUnit;
    row.Name = sender.Name;
    row.TeamLv = sender.Level;
    row.Emblem = sender.Emblem;
    // The id is tested first, so even a plain text without a positive id is left out.
    if (row.MessageId > 0 && Read(row, message.Message, requests, lobbies))
        return row;
    Log::Warning("message " + std::to_string(message.MessageId) + " of the clan's chat can't be read");
    return std::nullopt;
}

bool ClanChatRows::Take(ClanChatData& row, const List<EquipRequests>& requests)
{
    // Only the number given is compared: with 3 in the row and 3 in the list nothing is touched,
    // with 5 in the list the row is filled anew.
    const EquipRequests* request =
        row.Type == eClanChatMessageType::DONATION ? RequestOf(row.MessageId, requests) : nullptr;
    return request && request->DonationNum != row.DonationNum && ReadRequest(row, request);
}

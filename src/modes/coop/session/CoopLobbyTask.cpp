/*
 * Sends the lobby's messages and writes the server's into CoopTempData. Apply picks the handler by
 * message, and the handlers often decide by LobbyState, because the same news means a changed
 * party in the lobby but a lost player in a quest. Joining and reconnecting both refresh the party
 * first and then rebuild the members' units through updateUserPartyData.
 */
#include "modes/coop/session/CoopLobbyTask.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "modes/coop/session/CoopMessages.h"
#include "modes/coop/session/CoopUtility.h"
#include "network/ApiManager.h"
#include "outgame/party/DeckRequests.h"
#include "player/UserData.h"

using enum eSocketResponseUri;

CoopLobbyTask::CoopLobbyTask()
    : SocketIOBaseTask("lobby", {static_cast<int>(eSocketResultCode::LOBBY_ALREADY_JOINED)})
{
}

void CoopLobbyTask::EmitLobbyJoin() { Emit(COOP_LOBBY_JOIN); }
void CoopLobbyTask::EmitLobbyLeave() { Emit(COOP_LOBBY_LEAVE); }
void CoopLobbyTask::EmitLobbyBreakUp() { Emit(COOP_LOBBY_BREAKUP); }
void CoopLobbyTask::EmitLobbyReconnect() { Emit(COOP_LOBBY_GET_RECONNECT_INFO); }
void CoopLobbyTask::EmitSpeedSetting(bool isSpeedUp) { Emit(COOP_SPEED_SETTING, {{"speed_flag", isSpeedUp}}); }
void CoopLobbyTask::EmitQuestFinish() { Emit(COOP_QUEST_FINISH); }
void CoopLobbyTask::EmitEditBattleOrder(const List<int>& viewerIds)
{
    Emit(COOP_QUEST_EDIT_BATTLE_ORDER, {{"order", viewerIds}});
}

// On joining, the player's stored co-op party is sent to the API first, and the multicast follows
// only when that has succeeded. Later calls multicast straight away.
void CoopLobbyTask::EmitQuestEditParty(bool isOnJoin)
{
    if (!isOnJoin)
        return Emit(COOP_QUEST_MULTICAST_PARTY);
    auto party = UserData::Instance()->FindPartyUnitIdArray(ePartyType::COOP);
    auto api = ApiManager::Instance();
    // Five unit ids are passed, so the stored party must have five places.
    api->AddDeckUpdatePostParam(
        {static_cast<int>(ePartyType::COOP), party[0], party[1], party[2], party[3], party[4]});
    api->Exec(Bind(this, [this] { Emit(COOP_QUEST_MULTICAST_PARTY); }));
}

// Takes over what the avatar record knows; the other fields, such as health and energy, keep their
// defaults.
static UserCoopUnitParam UnitOf(const CoopAvatarUnitInfo& unit)
{
    UserCoopUnitParam param;
    param.UnitId = unit.UnitId;
    param.UnitLevel = unit.UnitLevel;
    param.UnitPower = unit.Power;
    param.UnitRarity = unit.UnitRarity;
    param.PromotionLevel = unit.PromotionLevel;
    param.SkinData = {.IconSkinId = unit.SkinData.IconSkinId,
                      .SdSkinId = unit.SkinData.SdSkinId,
                      .MotionId = unit.SkinData.MotionId};
    return param;
}

// STARTING_FIRST_WAVE, TIME_OVER and RESUME belong neither here nor to IsInLobby, so a handler
// that asks both has a third case.
static bool IsInQuest(eCoopLobbyState state)
{
    using enum eCoopLobbyState;
    return state == ON_PLAY || state == INTERVAL || state == ALL_CLEAR || state == FAILURE;
}

static bool IsInLobby(eCoopLobbyState state)
{
    using enum eCoopLobbyState;
    return state == JOINING || state == INITIALIZATION || state == IN_LOBBY;
}

void CoopLobbyTask::Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message)
{
    CoopTempData& coop = Coop();
    switch (uri) {
    case COOP_SPEED_SETTING:
        coop.IsSpeedUp = message.Read<CoopSpeedSettingReceiveParam>().SpeedFlag > 0;
        break;
    case COOP_LOBBY_BREAKUP:
        // Outside a quest a break-up changes no data here.
        if (IsInQuest(coop.LobbyState))
            coop.UpdateDisconnectInfo(viewerId);
        break;
    case COOP_LOBBY_JOIN:
        OnJoin(viewerId, message.Read<CoopLobbyJoinReceiveParam>());
        break;
    case COOP_LOBBY_LEAVE:
        OnLeave(viewerId, message.Read<CoopLobbyLeaveReceiveParam>());
        break;
    case COOP_LOBBY_ADMIN_NOTIFY:
        OnAdmin(message.Read<CoopLobbyAdminNotifyReceiveParam>().AdminViewerId);
        break;
    case COOP_LOBBY_PREPARED_USERS_NOTIFY:
        SetReady(message.Read<CoopLobbyPreparedUsersNotifyReceiveParam>().PreparedViewerIdList);
        break;
    case COOP_LOBBY_GET_RECONNECT_INFO:
        OnReconnectInfo(viewerId, message.Read<CoopLobbyGetReconnectInfoReceiveParam>());
        break;
    case COOP_QUEST_MULTICAST_PARTY:
        updateUserPartyData(message.Read<CoopQuestMulticastPartyReceiveParam>().AllParty);
        break;
    case COOP_QUEST_EDIT_BATTLE_ORDER:
        // Noted only while still in the lobby, and kept once set: a later message can't clear it,
        // but OnReconnectInfo does.
        coop.IsOrderBattleChange |= IsInLobby(coop.LobbyState);
        coop.UpdateBattleOrderByServerData(message.Read<CoopQuestEditBattleOrderReceiveParam>().Order, true, true);
        break;
    default:   // the others only reach whoever waits for them
        break;
    }
}

void CoopLobbyTask::OnJoin(int viewerId, const CoopLobbyJoinReceiveParam& lobby)
{
    CoopTempData& coop = Coop();
    coop.CreateTime = lobby.CreateTime;
    coop.AcceptTime = lobby.QuestAcceptTime;
    // A lobby without a code shows the text for "none" instead of an empty string.
    coop.LobbySearchCode = lobby.LobbySearchCode.empty() ? ConstText::Name(eTextId::NONE) : lobby.LobbySearchCode;
    CoopUtility::UpdatePartyDataInLobby(viewerId, lobby.Party, COOP_LOBBY_JOIN);
    coop.IsSpeedUp = lobby.SpeedFlag > 0;
    updateUserPartyData(lobby.AllParty);
}

// In the lobby the leaver's party data is updated. Elsewhere the party stays as it is, and only
// the turn is looked at; in a quest the leaver is also recorded as disconnected.
void CoopLobbyTask::OnLeave(int viewerId, const CoopLobbyLeaveReceiveParam& lobby)
{
    CoopTempData& coop = Coop();
    if (IsInQuest(coop.LobbyState))
        coop.UpdateDisconnectInfo(viewerId);
    if (!IsInLobby(coop.LobbyState)) {
        // Adds to a turn already lost rather than replacing it. If 10 is playing and 10 leaves,
        // the turn is lost; if 20 leaves, the flag stays as it was.
        coop.IsTurnLost |= viewerId == coop.CoopBattle->PlayingViewerId;
        return;
    }
    CoopUtility::UpdatePartyDataInLobby(viewerId, lobby.Party, COOP_LOBBY_LEAVE);
    // The party is updated while joining and initializing as well, but a change is flagged only
    // once the player is IN_LOBBY.
    coop.IsMemberChange |= coop.LobbyState == eCoopLobbyState::IN_LOBBY;
}

void CoopLobbyTask::OnAdmin(int viewerId)
{
    CoopTempData& coop = Coop();
    using enum eCoopLobbyState;
    // In the remaining states, such as JOINING or ON_PLAY, the notice is ignored and the known
    // admin stays.
    if (coop.LobbyState == INITIALIZATION || coop.LobbyState == IN_LOBBY || coop.LobbyState == RESUME)
        coop.AdminViewerId = viewerId;
}

void CoopLobbyTask::OnReconnectInfo(int viewerId, const CoopLobbyGetReconnectInfoReceiveParam& lobby)
{
    CoopTempData& coop = Coop();
    CoopUtility::UpdatePartyDataInLobby(viewerId, lobby.Party, COOP_LOBBY_GET_RECONNECT_INFO);
    updateUserPartyData(lobby.AllParty);
    // The data just received is complete, so earlier hints of changes are void.
    coop.IsOrderBattleChange = coop.IsMemberChange = false;
    coop.InitBattleOrder(false);
    // Must come before SetReady, which only adds marks: resetting afterwards would wipe those of
    // the members who are ready.
    coop.ResetAllUserOnlineState();
    SetReady(lobby.PreparedViewerIdList);
}

// Members who aren't in the list keep the state they have.
void CoopLobbyTask::SetReady(const List<int>& viewerIds)
{
    for (int viewerId : viewerIds)
        Coop().SetUserOnlineState(viewerId, eCoopUserOnlineState::WAVE_READY);
}

void CoopLobbyTask::updateUserPartyData(const List<CoopAvatarInfo>& allPartyInfoList)
{
    CoopTempData& coop = Coop();
    // Starts over, so that units of somebody who is no longer in the list don't linger.
    coop.ResetUserUnitInfo();
    for (const CoopAvatarInfo& member : allPartyInfoList) {
        // An empty party for the player himself means that the server doesn't have it in this
        // message, so his units are created on this side. Another member with an empty party is
        // stored with no units.
        if (member.Party.IsEmpty() && member.ViewerId == UserData::Instance()->UserInfo->ViewerId) {
            coop.CreateCoopUnitData();
            continue;
        }
        Dictionary<int, UserCoopUnitParam> units;
        // Keyed by unit id, like the entries that CoopBattle later updates with the battle's
        // status.
        for (const CoopAvatarUnitInfo& unit : member.Party)
            units.Set(unit.UnitId, UnitOf(unit));
        coop.UpdateUserUnitInfo(member.ViewerId, units);
    }
}

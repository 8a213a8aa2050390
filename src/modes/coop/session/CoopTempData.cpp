/*
 * Keeps the state of a co-op quest consistent while messages and screens change it. Most questions
 * are answered by walking PartyUserList, and the battle order, units and gauges refer to its
 * members by viewer id. At the start of a quest the order is made from the members, and its first
 * one gets the turn. The members must therefore be in the list before the order or the gauges are
 * made.
 */
#include "modes/coop/session/CoopTempData.h"

#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "data/ePartyType.h"
#include "engine/app/Clock.h"
#include "modes/coop/session/CoopMessages.h"
#include "outgame/profile/ProfileRecords.h"
#include "player/UserData.h"

// CoopBattle exists from the start, so ResetMainPlayer can write to it without a check. The
// leading colons pick the type, as the member has the same name.
CoopTempData::CoopTempData() : CoopBattle(MakeShared<::CoopBattle>()) {}
CoopTempData::~CoopTempData() = default;

float CoopTempData::ResumeElapsedTime() const { return static_cast<float>(Clock::Now()) - ResumeStartTime; }

// Returns a copy: to change a member, go through PartyUserList itself, as SetUserOnlineState does.
PartyUserInfo CoopTempData::GetPartyUserInfo(int viewerId) const
{
    for (const PartyUserInfo& member : PartyUserList)
        if (member.ViewerId == viewerId)
            return member;
    return {};
}

PartyUserInfo CoopTempData::GetHostUserInfo() const
{
    for (const PartyUserInfo& member : PartyUserList)
        if (member.IsHost())
            return member;
    return {};
}

bool CoopTempData::IsReadied(int viewerId) const
{
    return GetPartyUserInfo(viewerId).UserOnlineState == eCoopUserOnlineState::WAVE_READY;
}

// Pass the viewer id of the one who needn't be ready. With nobody else in the list the answer is
// true.
bool CoopTempData::IsAllPlayerReadied(int ignoreViewerId) const
{
    for (const PartyUserInfo& member : PartyUserList)
        if (member.ViewerId != ignoreViewerId && member.UserOnlineState != eCoopUserOnlineState::WAVE_READY)
            return false;
    return true;
}

bool CoopTempData::IsDead(const PartyUserInfo& member) const
{
    // A record of nobody is not dead, so a failed lookup can't end a battle.
    return member.IsInitialized && member.UserGameState == eCoopUserGameState::DEAD;
}

bool CoopTempData::IsAllOthersDead(int viewerId) const
{
    for (const PartyUserInfo& member : PartyUserList)
        if (member.ViewerId != viewerId && !IsDead(member))
            return false;
    return true;
}

// True as well for a party without units, which is why UpdateAliveness first checks that the
// member has brought one.
bool CoopTempData::IsAllUnitDied(int viewerId) const
{
    for (const auto& [unitId, unit] : CoopUnitDic[viewerId])
        if (unit.CurrentHp >= 1)
            return false;
    return true;
}

// Turns the order of viewer ids into places in the lobby: if 7 stands at position 2 and 5 at 0,
// the order 7, 5 gives 2, 0. Ids of nobody in the list are left out.
List<int> CoopTempData::GetBattleOrderIndex() const
{
    List<int> positions;
    for (int viewerId : BattleOrderViewerIdList)
        for (const PartyUserInfo& member : PartyUserList)
            if (member.ViewerId == viewerId)
                positions.Add(member.Position);
    return positions;
}

// Clears the quest but not the lobby: members, lobby id and admin stay. The player's units are
// taken afresh from his co-op party, with the damage of the last battle gone.
void CoopTempData::ResetQuestData(bool isKeepQuestId)
{
    if (!isKeepQuestId)
        QuestId = CoopDefine::COOP_QUEST_ID_INIT_VAL;
    LobbyState = eCoopLobbyState::NONE;
    IsSpeedUp = true;
    CreateCoopUnitData();
    InitBattleOrder(false);
}

void CoopTempData::CreateCoopUnitData()
{
    auto user = UserData::Instance();
    Dictionary<int, UserCoopUnitParam> units;
    for (int unitId : user->FindPartyUnitIdArray(ePartyType::COOP))
        if (auto unit = user->UnitParameterDictionary.Get(unitId, nullptr))
            units.Set(unitId, UserCoopUnitParam(*unit));
    UpdateUserUnitInfo(user->UserInfo->ViewerId, units);
}

void CoopTempData::InitQuestData(bool isResume)
{
    InitBattleOrder(isResume);
    createEnemyData(QuestId);
}

// Keeps each leader under the index of its wave. A 0 means no leader and leaves a gap: leaders 11,
// 0, 12 give entries for 0 and 2. The lobby state moves on even if the quest is unknown.
void CoopTempData::createEnemyData(int questId)
{
    CoopWaveStatusDic.Clear();
    if (auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(questId))
        for (int wave = 0; wave < quest->EnemyLeaderIds.Count(); wave++)
            if (int leader = quest->EnemyLeaderIds[wave])
                CoopWaveStatusDic.Add(wave, {leader});
    LobbyState = eCoopLobbyState::INITIALIZATION;
}

void CoopTempData::InitBattleOrder(bool isResume)
{
    // A chosen order stays, and makeBattleOrderList only appends those who are missing.
    if (!IsOrderBattleChange)
        BattleOrderViewerIdList.Clear();
    makeBattleOrderList(isResume);
    // Who comes back into a battle must not change whose turn it is.
    if (!isResume)
        ResetMainPlayer();
}

// A new battle takes only those who are online; a resume takes the others too, since they may have
// fought before. With 7, 5 chosen and 5, 7, 8 in the list, the result is 7, 5, 8.
void CoopTempData::makeBattleOrderList(bool isResume)
{
    for (const PartyUserInfo& member : PartyUserList)
        if (member.IsInitialized && (isResume || member.IsOnline()))
            BattleOrderViewerIdList.AddIfNoContains(member.ViewerId);
}

// Replaces the order, even a chosen one, with the server's. Ids that are not in the lobby are
// dropped, and with isOnlineOnly those who are offline too.
void CoopTempData::UpdateBattleOrderByServerData(const List<int>& party, bool isResetMainPlayer, bool isOnlineOnly)
{
    BattleOrderViewerIdList.Clear();
    for (int viewerId : party) {
        PartyUserInfo member = GetPartyUserInfo(viewerId);
        if (member.IsInitialized && (!isOnlineOnly || member.IsOnline()))
            BattleOrderViewerIdList.Add(viewerId);
    }
    if (isResetMainPlayer)
        ResetMainPlayer();
}

void CoopTempData::ResetMainPlayer()
{
    // With an empty order the turn stays with whoever had it.
    if (!BattleOrderViewerIdList.IsEmpty())
        CoopBattle->PlayingViewerId = BattleOrderViewerIdList[0];
}

void CoopTempData::SetUserOnlineState(int viewerId, eCoopUserOnlineState state)
{
    for (PartyUserInfo& member : PartyUserList)
        if (member.ViewerId == viewerId)
            member.UserOnlineState = state;
}

// Takes back everybody's readiness, so that the next handshake starts from nothing. Those who are
// out keep their state, or they would be waited for again.
void CoopTempData::ResetAllUserOnlineState()
{
    using enum eCoopUserOnlineState;
    for (PartyUserInfo& member : PartyUserList)
        if (member.UserOnlineState != DISCONNECTED && member.UserOnlineState != LEAVING &&
            member.UserOnlineState != KICKED)
            member.UserOnlineState = ONLINE;
}

void CoopTempData::UpdateUserUnitInfo(int viewerId, const Dictionary<int, UserCoopUnitParam>& units)
{
    CoopUnitDic.Set(viewerId, units);
}

// Moves the mark to one member and clears it on the others. Those who were dead before stay dead.
void CoopTempData::UpdatePartyMemberLastBeated(int viewerId)
{
    for (PartyUserInfo& member : PartyUserList) {
        member.IsLastBeated = member.ViewerId == viewerId;
        if (member.IsLastBeated)
            member.UserGameState = eCoopUserGameState::DEAD;
    }
}

// The index counts the entries of the dictionary, not the waves: with entries for waves 0 and 2,
// index 1 marks wave 2. A negative index or one past the end clears all marks.
void CoopTempData::UpdateCoopWaveLastBeated(int index)
{
    for (auto& [wave, status] : CoopWaveStatusDic)
        status.IsLastBeated = index-- == 0;
}

// Only ever marks members as dead, never as alive again. The animation counts as played, so that
// it isn't shown for those who fell earlier.
void CoopTempData::UpdateAliveness()
{
    for (PartyUserInfo& member : PartyUserList)
        if (CoopUnitDic.ContainsKey(member.ViewerId) && IsAllUnitDied(member.ViewerId)) {
            member.UserGameState = eCoopUserGameState::DEAD;
            member.IsPlayedDeadAnimation = true;
        }
}

Dictionary<int, float> CoopTempData::CreateSupportGaugeFloatValueDictionary()
{
    // The gauges are made at the first question, all at 0; this is why the method can't be const.
    if (coopSupportGaugeValueDictionary.Count() == 0)
        CreateSupportGaugeDictionary();
    Dictionary<int, float> values;
    for (const auto& [viewerId, value] : coopSupportGaugeValueDictionary)
        values.Add(viewerId, static_cast<float>(value) / CoopDefine::SUPPORT_GAUGE_VALUE_COEFFICIENT);
    return values;
}

List<SupportSkillGaugeInfo> CoopTempData::CreateSupportGaugeInfoList() const
{
    List<SupportSkillGaugeInfo> gauges;
    for (const auto& [viewerId, value] : coopSupportGaugeValueDictionary)
        gauges.Add({viewerId, value});
    return gauges;
}

void CoopTempData::CreateSupportGaugeDictionary()
{
    coopSupportGaugeValueDictionary.Clear();
    for (const PartyUserInfo& member : PartyUserList)
        coopSupportGaugeValueDictionary.Set(member.ViewerId, 0);
}

void CoopTempData::UpdateSupportGauge(int viewerId, int value)
{
    // A viewer id without a gauge is ignored and gets none.
    if (int* gauge = coopSupportGaugeValueDictionary.TryGet(viewerId))
        *gauge = value;
}

void CoopTempData::UpdateSupportGaugeValueDictionary(const Dictionary<int, float>& values)
{
    coopSupportGaugeValueDictionary.Clear();
    for (const auto& [viewerId, value] : values)
        coopSupportGaugeValueDictionary.Add(viewerId,
                                            static_cast<int>(value * CoopDefine::SUPPORT_GAUGE_VALUE_COEFFICIENT));
}

void CoopTempData::UpdateBaseTimeForChat() { BaseTimeForChat = UserData::Instance()->NowUnixTime(); }

void CoopTempData::SetResumeData(const CoopResumeNoticeReceiveParam& notice)
{
    ResumeFrame = notice.ResumeFrame;
    // ResumeElapsedTime counts from here, so this has to run when the notice arrives.
    ResumeStartTime = static_cast<float>(Clock::Now());
    CoopSkillHistoryRecordList = notice.SkillHistoryRecord;
    AdminViewerId = notice.AdminViewerId;
}

// The admin and the start time stay as the notice has set them.
void CoopTempData::ClearResumeData()
{
    ResumeFrame = CoopDefine::INVALID_RESUME_FRAME;
    IsInResume = false;
    CoopSkillHistoryRecordList.Clear();
}

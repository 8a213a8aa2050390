// Who comes and goes in a lobby, and what is set there.
#pragma once

#include "modes/coop/session/SocketIOBaseTask.h"

struct CoopAvatarInfo;
struct CoopLobbyGetReconnectInfoReceiveParam;
struct CoopLobbyJoinReceiveParam;
struct CoopLobbyLeaveReceiveParam;

class CoopLobbyTask final : public SocketIOBaseTask {
public:
    static constexpr eSocketTaskType TYPE = eSocketTaskType::COOP_LOBBY;
    CoopLobbyTask();

    void EmitLobbyJoin();
    void EmitLobbyLeave();
    void EmitLobbyBreakUp();    // the host's way out
    void EmitLobbyReconnect();  // who is there by now
    void EmitSpeedSetting(bool isSpeedUp);
    void EmitEditBattleOrder(const List<int>& viewerIds);
    void EmitQuestEditParty(bool isOnJoin);   // true: the player's party is saved first
    void EmitQuestFinish();

private:
    void Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message) override;
    void OnJoin(int viewerId, const CoopLobbyJoinReceiveParam& lobby);
    void OnLeave(int viewerId, const CoopLobbyLeaveReceiveParam& lobby);
    void OnAdmin(int viewerId);
    void OnReconnectInfo(int viewerId, const CoopLobbyGetReconnectInfoReceiveParam& lobby);
    void SetReady(const List<int>& viewerIds);
    void updateUserPartyData(const List<CoopAvatarInfo>& allPartyInfoList);
};

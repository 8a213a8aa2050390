// The lobbies that others have opened, and who waits in each. A tap leads over its details into it; a finger that rests on
// a player is told who he is.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/coop/session/CoopDefine.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UnitIcon;

// A place in a lobby: a player with his level, or room for one
class LobbyMemberSlot final : public Component {
public:
    void ShowNobody();
    void ShowMember(const UnitDataForView& favorite, int teamLevel);
    UnitIcon& Icon();   // whose taps and touches the row sets
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> unitNode, memberBase, gatheringLabel;
    Ref<CustomUILabel> teamLevelLabel;

    Ref<UnitIcon> icon;
};

class PartsLobbyPlate final : public CustomUIScrollContentObject {
public:
    void InitParam(const CoopListedLobbyInfo& lobby, Action<> onPress, Action<int> onHoldMember);
    void Fields(FieldList& list) override;

private:
    void OnEnable() override;
    void StartCountdown();

    Ref<CustomUILabel> questName, difficultyLabel, hostName, timeLabel, commentLabel, typeLabel;
    Ref<UISprite> difficultySprite, typeIcon;
    Ref<CustomUIButton> plateButton;
    List<Ref<LobbyMemberSlot>> members;

    int64_t endTime = 0;
    Routine remainingTimeIE;
};

class PartsLobbyPlateController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    // The first callback gets the lobby that the player wants to join, as the server has just told it.
    void Init(Action<const LobbyInfo&> onJoin, eCoopJoinType joinType, Action<int> onHoldMember);
    int GetLobbyCount() const { return localLobbyList.Count(); }

private:
    void Wake() override { FindManagers(); }
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void pushPlate(int lobbyId);

    List<CoopListedLobbyInfo> localLobbyList;
    Action<const LobbyInfo&> viewCallBack;
    Action<int> onLongPushIconCallback;
    eCoopJoinType joinType{};
};

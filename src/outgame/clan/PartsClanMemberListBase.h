// The members of a clan with their order, as the player's own clan and others show them. Each adds its own buttons.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/clan/ClanDefine.h"

class CustomUIButton;
class CustomUILabel;
class PartsClanMemberListController;
class PartsOrderButton;
enum class eTextId : int;

class PartsClanMemberListBase : public Component, protected ManagerReferences {
public:
    // The role of a player who isn't in it is INVALID_VALUE. Refreshing shows the clan anew, as the store has it.
    virtual void Initialize(eClanRole role, Shared<ClanInfo> clan, const List<Shared<ClanMemberInfo>>& members,
                            Action<> refresh);
    void Fields(FieldList& list) override;

protected:
    void Wake() override { FindManagers(); }
    void ShowMembers(bool isOn);   // with their order

    Shared<ClanInfo> clanInfo;
    Action<> refreshAction;

private:
    void ShowSort();
    void OpenSort();
    void TurnOrder();

    Ref<SceneObject> membersArea;
    Ref<CustomUIButton> sortButton;
    Ref<CustomUILabel> sortLabel, memberNumLabel;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsClanMemberListController> memberList;

    bool isOther = false;
};

// Of a clan that the player isn't in: how he can join it
class PartsOtherClanMemberList final : public PartsClanMemberListBase {
public:
    void Initialize(eClanRole role, Shared<ClanInfo> clan, const List<Shared<ClanMemberInfo>>& members,
                    Action<> refresh) override;
    void Fields(FieldList& list) override;

private:
    eTextId WhyClosed() const;   // NONE: he can join, or ask for it
    void onClickJoinClan();
    void Join();
    void onClickRefuseButton();
    void onClickRequestCancelButton();

    Ref<CustomUIButton> joinButton, refuseButton, requestCancelButton;
    Ref<CustomUILabel> joinButtonLabel;

    int invitedId = 0;                      // 0: it hasn't invited him
    bool isJoinEveryoneOrInvited = false;   // he needn't ask
};

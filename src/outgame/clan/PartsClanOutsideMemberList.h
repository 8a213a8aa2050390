// Players who aren't in the player's clan, for its officers: who asks to join, whom they have invited, and whom they have
// looked for. Each row has what can be done about him.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/clan/ClanDefine.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class PartsEmblemAndUserInfo;
class UnitIcon;
enum class eTextId : int;

class PartsClanOutsideMemberPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void Init(const ClanMemberCommonInfo& player, ClanDefine::eClanMemberViewType viewType, Action<> updateView);
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void ShowFavorite();
    void ShowButtons(ClanDefine::eClanMemberViewType viewType);
    void CancelInvitation();
    void Refuse();
    void Approve();
    void Tell(eTextId title, eTextId message, Action<> onClose);
    Action<int> UnlessAnswered();   // for refused requests: another officer was faster

    Ref<SceneObject> unitIconNode;
    Ref<PartsEmblemAndUserInfo> userInfo;
    Ref<CustomUILabel> commentLabel;   // what he says, or when he was here
    Ref<CustomUIButton> userProfileButton, inviteButton, inviteReleaseButton, inviteApprovalButton, inviteRefuseButton;

    Ref<UnitIcon> unitIcon;
    ClanMemberCommonInfo player;
    Action<> updateView;
};

class PartsClanOutsideMemberListController final : public CustomUIScrollContentController {
public:
    // Only the first page; the others come as the player scrolls. `updateView` loads the list anew.
    void CreateJoinRequestUserList(const List<Shared<JoinRequestUserInfo>>& players, Action<> updateView);
    void CreateInvitedUserList(const List<Shared<InvitedUserDetail>>& players, Action<> updateView);
    void CreateSearchUserLevelList(const List<Shared<ClanMemberInfo>>& players, Action<> updateView);
    void CreateSearchUserIDList(const ClanMemberCommonInfo& player, Action<> updateView);
    void CreateEmpty();

private:
    using eViewType = ClanDefine::eClanMemberViewType;

    void Begin(eViewType viewType, List<ClanMemberCommonInfo> players, Action<> updateView);
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void requestNextPage();
    void AddPage(const List<ClanMemberCommonInfo>& page, int64_t oldestTime);

    List<ClanMemberCommonInfo> playerList;
    eViewType clanMemberViewType{};
    Action<> updateView;
    int currentPage = 0;
    int64_t oldestDataTime = 0;   // of the pages that came later
    bool isWholeDataGot = false, isAsking = false;
};

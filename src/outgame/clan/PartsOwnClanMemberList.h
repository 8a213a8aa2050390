// The player's own clan: its members, and for its officers also who asks to join, whom they have invited, and a search for
// others.
#pragma once

#include "outgame/clan/PartsClanMemberListBase.h"

class PartsClanOutsideMemberListController;
class TabObject;

class PartsOwnClanMemberList final : public PartsClanMemberListBase {
public:
    void Initialize(eClanRole role, Shared<ClanInfo> clan, const List<Shared<ClanMemberInfo>>& members,
                    Action<> refresh) override;
    void Fields(FieldList& list) override;

    static int LevelGroupFor(int playerLevel);   // whom a clan looks for first: those like him

private:
    enum eArea { MEMBERS, JOIN_REQUESTS, INVITED_PLAYERS, PLAYER_SEARCH };

    void ShowArea(int area);
    void ShowNothing(eTextId message, int count);
    void LoadJoinRequests();
    void LoadInvitedPlayers();
    void SearchByLevel(int levelGroupId);
    void SearchById(int viewerId);
    void OpenSearchSetting();

    // PartsOwnClanMemberListLeaving.cpp
    void SetUpLeaving(bool isLeader);
    void Dissolve();
    void Leave();

    Ref<CustomUIButton> leaveOrDissolutionButton;
    Ref<CustomUILabel> leaveOrDissolutionLabel;

    Ref<TabObject> areaTab;
    Ref<SceneObject> joinRequestBadge;
    Ref<PartsClanOutsideMemberListController> clanOutsideMemberListCtrl;
    Ref<CustomUILabel> nothingLabel;
    Ref<SceneObject> searchArea;
    Ref<CustomUILabel> searchConditionLabel;
    Ref<CustomUIButton> searchSettingButton, searchReloadButton;

    ClanDefine::eClanMemberViewType searchViewType = ClanDefine::eClanMemberViewType::SEARCH_PLAYER_LEVEL_LIST;
    int levelGroupId = 0;    // that was sought last; 0: none yet
    Action<> reloadAction;   // the last search again
};

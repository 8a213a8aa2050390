// A list of clans: those that a search has found, or those that have invited the player. Each is greeted by its leader's
// favourite character.
#pragma once

#include "data/ClanRecords.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UIProgressBar;
class UISprite;
class UnitIcon;

class ClanInfomationContentObject final : public CustomUIScrollContentObject {
public:
    void Initialize(const ClanInfo& clan, Action<> onClick);
    void Initialize(const InviteClanDetail& clan, Action<> onClick);   // with the words of its invitation
    void Fields(FieldList& list) override;

private:
    void ShowLeader(const Shared<UnitDataForView>& favoriteUnit, int viewerId);
    void ShowGrade(int rank);
    void ShowMembers(int count);
    void SetButton(int clanId, Action<> onClick);

    Ref<SceneObject> unitIconNode;
    Ref<CustomUILabel> clanNameLabel, informationLabel, memberNumLabel;
    Ref<UIProgressBar> memberGauge;
    Ref<UISprite> activityPlate, conditionPlate;
    Ref<CustomUILabel> activityGuidelineLabel, joinConditionLabel;
    Ref<SceneObject> rankNode;
    Ref<UISprite> gradeSprite;
    Ref<CustomUILabel> gradeLabel;
    Ref<CustomUIButton> button;

    Ref<UnitIcon> unitIcon;
};

class ClanInfomationController final : public CustomUIScrollContentController {
public:
    // A tap selects the clan for the list of members, and then calls back.
    void Initialize(const List<Shared<ClanInfo>>& clans, Action<> onClick);
    void InitializeInvitations(Action<> onClick);   // from the store, which has the first page

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void FetchPage();

    List<Shared<ClanInfo>> itemParamList;
    bool isInvitations = false;
    int nowPage = 0;   // of the invitations: the last one that was asked for
    Action<> onClickEvent;
};

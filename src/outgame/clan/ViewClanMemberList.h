// A clan with all its members: the player's own, or one that he looks at.
#pragma once

#include "data/ClanRecords.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsClanGreeting;
class PartsClanMemberListBase;
struct ClanInformation;

class ViewClanMemberList final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void Show();   // what the store says
    void ShowList(eClanRole role, Shared<ClanInfo> clan, const List<Shared<ClanMemberInfo>>& members);
    void ShowInformation(const ClanInfo& clan);
    void onClickEdit();
    void Change(const ClanInformation& information);

    Ref<PartsClanGreeting> greeting;
    Ref<CustomUILabel> clanNameLabel, activityGuidelineLabel, joinConditionLabel;
    Ref<CustomUIButton> editButton;
    Ref<SceneObject> listNode;

    Ref<PartsClanMemberListBase> memberList;
    bool isOwn = false;
};

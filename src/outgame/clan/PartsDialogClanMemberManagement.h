// What a clan's leader can do with a member: hand over the lead, make him a sub-leader or an ordinary member, or send him
// away.
#pragma once

#include "data/ClanRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsEmblemAndUserInfo;
class UISprite;
class UnitIcon;

class ParamDialogClanMemberManagement final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogClanMemberManagement(Shared<ClanMemberInfo> member);

    const Shared<ClanMemberInfo> MemberInfo;
    int LeaderNum = 0, SubLeaderNum = 0;   // that the clan has
    Action<> OnClickExpulsionButton, OnClickLeaderReplacementButton;
    Action<> OnClickSubLeaderAppointmentButton, OnClickSubLeaderReleaseButton;
};

class PartsDialogClanMemberManagement final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void ShowMember(const ClanMemberInfo& member);
    void SetButtons(const ParamDialogClanMemberManagement& param);

    Ref<SceneObject> charaIconRoot;
    Ref<UISprite> roleIcon;
    Ref<PartsEmblemAndUserInfo> userInfo;
    Ref<CustomUILabel> totalPowerLabel, leaderNumLabel, subLeaderNumLabel;
    Ref<CustomUIButton> expulsionButton, leaderReplacementButton, subLeaderAppointmentButton, subLeaderReleaseButton;

    Ref<UnitIcon> charaIcon;
};

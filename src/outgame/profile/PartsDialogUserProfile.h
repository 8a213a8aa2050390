// Another player's profile, on two pages.
#pragma once

#include "outgame/profile/ProfileRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsPlayerProfileAchievement;
class PartsPlayerProfileStatus;
class PartsProfileClanButtons;
class TabObject;

class ParamDialogUserProfile final : public ParamDialogCommonAbstract {
public:
    ParamDialogUserProfile();

    // Held by value, so the dialog still has the profile when the caller's is gone, as with the
    // temporary one built from the server's answer.
    ProfileDataForView ProfileData;
    Shared<UnitDataForView> FavoriteUnit;
    Action<> OnRemoveCallback;   // for a member of the player's own clan: he was sent away
};

class PartsDialogUserProfile final : public PartsDialogAbstract {
public:
    // The order is that of the tabs: 0, where each opening starts, is STATUS, and 1 is ACHIVEMENT.
    NAMED_ENUM_IN_CLASS(eTabType, STATUS, ACHIVEMENT)

    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void onClickProfileTabButton(int tab);

    Ref<TabObject> tabButton;
    Ref<PartsPlayerProfileStatus> profileStatus;
    Ref<PartsPlayerProfileAchievement> profileAchievement;
    // Belongs to neither page, so the tab handler leaves it alone.
    Ref<PartsProfileClanButtons> clanButtons;
};

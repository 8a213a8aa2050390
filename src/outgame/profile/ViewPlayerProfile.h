// The player as others see him, and the way to change that.
#pragma once

#include "outgame/profile/ProfileRecords.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsPlayerProfileAchievement;
class PartsPlayerProfileStatus;
class PartsUnitPortrait;
class TabObject;

// The start is spread over two steps: StartView sends the request, and Begin goes on when the
// answer has arrived. Whatever needs profileData belongs in Begin or later.
class ViewPlayerProfile final : public ViewBase {
public:
    // Tab numbers are cast straight to this, so its order must be that of the buttons in
    // profileTabObject.
    NAMED_ENUM_IN_CLASS(eTabIndex, STATUS, ACHIEVEMENT)

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void ShowBirthDay();
    void OpenBirthDayInput();
    void Begin();
    void ShowFavoriteUnit(int unitId);
    void updateFavoriteUnit(int unitId);
    void onClickProfileTabButtons(int tab);

    Ref<TabObject> profileTabObject;
    Ref<PartsUnitPortrait> unitPortrait;   // the favourite's
    Ref<PartsPlayerProfileStatus> profileStatus;
    Ref<PartsPlayerProfileAchievement> profileAchievement;
    Ref<CustomUIButton> createButtonProfileCard;
    Ref<SceneObject> birthDayObject;
    Ref<CustomUILabel> birthDayLabel;
    Ref<CustomUIButton> setBirthDayButton;

    // The unit shown last, by which a repeated choice is recognised.
    int updateFavoriteUnitId = 0;
    ProfileDataForView profileData;
};

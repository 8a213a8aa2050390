// The picture of a countdown: how many days are left, who waits together with the player, and today's gift.
#pragma once

#include "outgame/login_bonus/LoginBonusLogo.h"
#include "outgame/login_bonus/LoginBonusUnitData.h"

class PartsNaviCharacterCommentPanel;
class UIPanel;
class UISprite;
class UiSkeletonController;
namespace Master {
struct LoginBonusData;
struct LoginBonusDetail;
}

class PartsCountDownLoginBonusLogo final : public LoginBonusLogo {
public:
    void SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                 const std::string& rewardMessage);

    void SetCommentPanel(int index, const std::string& name, const std::string& text);   // only this one is shown then
    void SetCommentPanelDeactive();

    // The main character, then the others
    const List<Ref<UiSkeletonController>>& UnitSkeletonControllers() const { return unitSkeletonControllers; }

    void Fields(FieldList& list) override;

private:
    void CreateUnit(int unitId, Ref<UIPanel> panel, const LoginBonusUnitLayoutData::UnitParam& layout);
    void ShowDaysLeft(int days);

    Ref<UIPanel> mainUnitParentPanel;
    List<Ref<UIPanel>> subUnitParentPanels;   // the first one is not used: that is the main character's number
    List<Ref<PartsNaviCharacterCommentPanel>> charaCommentPanels;

    List<Ref<SceneObject>> remainCountSpriteParents;             // for one digit, and for two
    List<Ref<UISprite>> remainCountSprites1, remainCountSprites2;
    List<Ref<UISprite>> remainCountDaySprites;
    List<std::string> remainCountSpriteNames, remainCountDaySpriteNames;   // usually, and on the last days
    int changeRemainCountSpriteDay = 3;                                    // from which on they are the last ones

    RewardInfo rewardInfo;
    Ref<CustomUILabel> itemInfoLabel;

    List<Ref<UiSkeletonController>> unitSkeletonControllers;
};

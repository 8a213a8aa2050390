// The main quests: the map of one area at a time, with ways to those beside it and to its hard quests. A quest that is
// tapped shows what waits there; from there the player goes to his party, and with it into battle.
#pragma once

#include "data/SystemIdDefine.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsHomeIcon;
class PartsQuestMap;
class UITexture;

class ViewQuestMap final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void NotifyChangeMissionInfo() override;
    void Fields(FieldList& list) override;

private:
    using AreaType = SystemIdDefine::AreaType;

    int FindStartArea();
    void setSelectAreaId(int areaId);
    void UpdateArrows();
    void ChangeArea(int areaId, float fromX);   // the figure comes from this side; 0: from above
    void onArrowButton(int step);
    void onDifficultyButton(AreaType type);
    bool isShowNextArrowButton(int areaId) const;

    void onPartsQuestPoint(int questId);
    void onDisablePartsQuestPoint(int questId);
    void CharacterPositionUpdate(int questId);
    void onSideArrow(int questId);   // the details show this quest now

    Ref<PartsQuestMap> partsQuestMap;
    Ref<UITexture> mapPicture;
    Ref<CustomUILabel> areaName;
    Ref<CustomUIButton> normalButton, hardButton;
    Ref<SceneObject> normalSelected, hardSelected, hardLock;
    Ref<CustomUIButton> leftArrow, rightArrow;
    Ref<PartsHomeIcon> missionIcon;

    List<int> areaList;   // that the player can reach, normal ones and hard ones
    AreaType selectedAreaType = AreaType::NORMAL;
    int selectedAreaId = -1;
};

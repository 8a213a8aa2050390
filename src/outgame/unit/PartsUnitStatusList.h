// What somebody will be at her best, on two pages: who she is and how strong, and her skills. Swipes and arrows turn them.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/UnitData.h"
#include "engine/base/Callback.h"

class CharaDetailUnitSkillInfo;
class CustomUIButton;
class CustomUILabel;
class UICenterOnChild;
class UIScrollView;
class UISprite;
class UIWrapContent;

class PartsUnitStatusPlate final : public Component {
public:
    void SetData(int pageType, int unitId);
    void Fields(FieldList& list) override;

private:
    void ShowValues();

    List<Ref<SceneObject>> objects;   // a group for each page, of which one is shown
    Ref<CustomUILabel> featureLabel, hpLabel, atkLabel, mAtkLabel, defLabel, mDefLabel;
    List<Ref<CharaDetailUnitSkillInfo>> skillInfos;   // by PartsCharacterDetail::eSkillType

    Shared<UnitData> unitData;
};

class PartsUnitStatusList final : public Component, private ManagerReferences {
public:
    void Init(int unitId);
    void SetDepth(int depth);
    void ResetScrollSpring();   // once its dialog is open, pages move softly
    void Fields(FieldList& list) override;

private:
    static constexpr int PLATE_MAX = 2;

    void MakePages();
    void ChangePage(int step);
    void onChangeScroll(Ref<SceneObject> centered);

    Ref<UICenterOnChild> uiCenterOnChild;
    Ref<UIScrollView> uiScrollView;
    Ref<UIWrapContent> uiWrapContent;
    Ref<SceneObject> indicatorSlider;   // holds the dots
    Ref<CustomUIButton> beforeArrowButton, nextArrowButton;

    List<Ref<PartsUnitStatusPlate>> statusPlateList;
    List<Ref<UISprite>> indicatorList;
    int scrollIndex = 0;
    float defaultSpringStrength = 0;
};

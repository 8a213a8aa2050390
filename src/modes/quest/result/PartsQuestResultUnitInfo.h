// What a quest has brought one of those who fought: experience first, then the bond with the player.
#pragma once

#include "data/ExpStatus.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "player/TempData.h"

class Animator;
class CustomUILabel;
class UIProgressBar;
struct GaugeRun;

class PartsQuestResultUnitInfo final : public Component {
public:
    void Initialize(int unitId, const ExpStatus& exp, const LoveStatus& love, const TempBeforeUnitLevelData& before);
    void SetSupportUnit();   // somebody else's: it gains nothing here

    void AddRuns(List<GaugeRun>& experience, List<GaugeRun>& bonds);   // of its gauges, as far as they can fill
    void FinishAnimation();   // at once
    Action<> onLevelUp;

    Ref<Animator> PlateAnimator() const { return plateAnimator; }
    void Fields(FieldList& list) override;

private:
    GaugeRun ExpRun();
    GaugeRun LoveRun();
    void ShowLevel(int level);
    void ShowLove(int level);

    Ref<Animator> plateAnimator, levelUpAnimator, unitLevelAnimator, unitLoveAnimator;
    Ref<CustomUILabel> unitLevel, unitLevelExpLabel, unitLove, unitLoveExpLabel;
    Ref<UIProgressBar> expProgressBar, loveProgressBar;
    Ref<SceneObject> loveMax, normalUnitInfoNode, supportUnitInfoNode;

    int unitId = 0;
    ExpStatus expStatus;
    LoveStatus loveStatus;
    TempBeforeUnitLevelData beforeParam;
    bool isLoveRankDefaultMax = false;   // the bond couldn't grow any more
};

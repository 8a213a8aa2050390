// The first page after a victory: stars, then what the player and those who fought have gained. A tap hurries it along. The
// tower has no stars, and nobody learns anything there: only the player himself is told of.
#pragma once

#include "data/UnitDefine.h"
#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;
class BattleManager;
class CustomUIButton;
class CustomUILabel;
class ParticleSystem;
class PartsQuestResultStar;
class PartsQuestResultUnitInfo;
class UIProgressBar;
class UnitCtrl;
struct GaugeRun;
struct LevelParameter;

class PartsQuestResultFormer final : public Component {
public:
    void Initialize(BattleManager& battle);
    void StartAnimation();

    Action<> onNext;   // once the page has left

    void Fields(FieldList& list) override;

private:
    void Forget();
    void ShowTeam();
    void CreatePlates(const BattleManager& battle);
    Routine Present();
    GaugeRun TeamRun();
    Routine Leave();
    void OnTouch();
    void OpenPlayerLevelUp();
    void ShowLevelUp(UnitCtrl& unit);
    Routine Jump(Ref<UnitCtrl> unit);
    void Finish();
    Routine ShowBonds();
    Routine ShowButtons();
    bool IsAnyRaised() const;

    Ref<Animator> userInfoAnimator, teamLvNumAnimator, buttonAnimator;
    Ref<PartsQuestResultStar> starObject;
    Ref<CustomUILabel> teamLvNum, getTeamExpNum, getGoldNum;
    Ref<UIProgressBar> teamExpProgressBar;
    Ref<SceneObject> teamLvMaxSprite, alertMax;
    Ref<ParticleSystem> teamLvUpParticle;
    List<Ref<SceneObject>> statusPlateParentObjects;   // one for each place of a party
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton, postToClanChatButton, touchArea;

    List<Ref<PartsQuestResultUnitInfo>> statusPlate;
    List<UnitDefine::UnitLoveData> unitLoveDataList;   // whose bond has grown
    Shared<LevelParameter> levelInfo;
    Shared<bool> isGaugeHeld = MakeShared<bool>(false);
    Routine presentation;
    int stars = 0;
    bool isUserOnly = false;
    bool isLevelUpShown = false;
};

// Who an enemy is: how much life it has left, what is told about it, and what its skills do.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class AnimatorSkeletonController;
class CustomUILabel;
class UIProgressBar;
class UnitIcon;
class UnitSkeletonController;
namespace Master {
struct EnemyParameter;
}

namespace Dialogs {

// -1: it hasn't been hurt yet. The gauge of a special boss belongs to his present round.
void OpenMonsterDetail(int enemyId, int currentHp = -1, int enemyColorId = 0, int spBattleMode = 0);
void OpenRoboLlamaDetail(int enemyId);   // the boss of a world raid, with what all players have left of it

}

class ParamDialogMonsterDetail final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogMonsterDetail(int enemyId);

    const int EnemyId;
    int CurrentHp = -1, EnemyColorId = 0, SpBattleMode = 0;
    bool IsRoboLlama = false;
};

class PartsMonsterDetailTextPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const std::string& text);
    std::string Wrap(const std::string& text) const;   // broken where its line ends
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> detailText;
};

class PartsMonsterDetailTextController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<std::string>& lines);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<std::string> monsterDetailTextList;
};

class PartsDialogMonsterDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void ShowHp(int64_t current, int64_t maximum);
    void ShowRound(int mode, int currentHp);
    void ShowIcon(Ref<const Master::EnemyParameter> enemy, int enemyColorId);
    void ShowFigure(int unitId, int enemyColorId);
    List<std::string> LinesAbout(const Master::EnemyParameter& enemy) const;
    void AddLines(List<std::string>& lines, const std::string& text) const;

    Ref<SceneObject> iconParent, figureParent;
    Ref<AnimatorSkeletonController> figureColor;
    Ref<CustomUILabel> monsterName, lvLabel, hpLabel;
    Ref<UIProgressBar> slider;
    List<std::string> plainGauge;   // its pictures; rounds of the special boss have others
    Ref<PartsMonsterDetailTextController> monsterDetailTextController;
    Ref<PartsMonsterDetailTextPlate> monsterDetailTextPlate;   // hidden; it measures

    Ref<UnitIcon> monsterIcon;
    Ref<UnitSkeletonController> figure;
    int figureDepth = 0;
};

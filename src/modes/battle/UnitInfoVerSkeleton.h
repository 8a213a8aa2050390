// An enemy of a coming fight on a card: it stands there itself, above its level and what it has left of its life and
// energy. Who is defeated stands still, under a stamp. A button tells more.
//
//     card->Init({.enemyKindId = 200101, .enemyParameterId = 2003013, .currentHp = 80, .maxHp = 320}, index);
//     card->LoadSkeleton();
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class TweenAlpha;
class TweenScale;
class UIPanel;
class UIProgressBar;
class UISprite;
class UnitSkeletonController;

struct UnitInfoVerSkeletonData {
    int enemyKindId = 0;        // what it looks like: an enemy, or a person's shadow
    int enemyParameterId = 0;   // whom the button tells about
    int level = 1;
    int currentHp = 0, maxHp = 0;
    float tpRate = 0;           // 0 to 1
    Vector2 LocalPos{};         // of the card; whoever lays them out reads it
    float skeletonLocalY = 0, size = 1;
    int enemyColor = 0;
};

class UnitInfoVerSkeleton final : public Component {
public:
    void Init(const UnitInfoVerSkeletonData& unitData, int index);
    void LoadSkeleton();   // appears at once, unless its files are missing
    bool IsSkeletonLoaded() const { return bool(unitSkeletonController); }

    void SetDepth(int depth);   // before the figure is loaded
    void SetPanelSortingOrder(int sortingOrder);
    void SetSpecialBattleMode(int mode);   // the gauge is that of this round of an event's special boss
    void SetHpGaugeSpriteName(const std::string& foregroundSpriteName);
    void SetGaugeActive(bool isHpActive, bool isTpActive);
    void SetSkeletonAlpha(float alpha);
    void EndTween();      // all is there now
    void OffSkeleton();   // only the card stays

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void OnLoaded(bool isMirrored);

    Ref<SceneObject> skeletonRoot;
    Ref<TweenAlpha> skeletonAlpha, panelAlpha;
    Ref<TweenScale> skeletonScale;
    Ref<UIPanel> panel;
    Ref<CustomUILabel> levelLabel;
    Ref<UIProgressBar> hpGauge, tpGauge;
    Ref<UISprite> clearedStamp;
    Ref<CustomUIButton> infoButton;

    UnitInfoVerSkeletonData data;
    Ref<UnitSkeletonController> unitSkeletonController;
    int skeletonSortingOrder = 0;
    int spBattleMode = 0;   // of a special boss
};

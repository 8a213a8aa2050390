/*
 * Shows an enemy on a card: Init fills in the labels and gauges from the data and keeps a copy,
 * and LoadSkeleton later builds the figure from that copy. The panel stays hidden between the two,
 * so that card and figure appear together. SetDepth and SetSpecialBattleMode change what Init has
 * set, and so have to come after it. While the figure fades in, Update carries the value of the
 * tween over to its colour.
 */
#include "modes/battle/UnitInfoVerSkeleton.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/quest/map/PartsMapBase.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UnitInfoVerSkeleton, skeletonRoot, skeletonAlpha, skeletonScale, panelAlpha, panel, levelLabel, hpGauge, tpGauge,
       clearedStamp, infoButton)

using Motion = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

void UnitInfoVerSkeleton::Init(const UnitInfoVerSkeletonData& unitData, int index)
{
    constexpr int FIRST_ORDER = 60, BOSS_SORT_OTFRT_OFFSET = 10;
    data = unitData;
    bool isDead = data.currentHp == 0;
    levelLabel->SetText(eTextId::NUM, data.level);
    // 80 of 320 fills a quarter; without a maximum the gauge is empty, and nothing is divided by
    // zero.
    hpGauge->SetValue(data.maxHp > 0 ? static_cast<float>(data.currentHp) / static_cast<float>(data.maxHp) : 0);
    tpGauge->SetValue(isDead ? 0 : data.tpRate);
    clearedStamp->SetActive(isDead);
    panel->SetActive(false);   // it comes with the figure
    // The data and the mode are read at the tap, so a mode set after Init still reaches the
    // dialog.
    infoButton->onClick = {Bind(this, [this] {
        Dialogs::OpenMonsterDetail(data.enemyParameterId, data.currentHp, data.enemyColor, spBattleMode);
    })};
    skeletonSortingOrder = FIRST_ORDER + index;
    // A boss at index 0 gets 50, while others begin at 60.
    if (UnitUtility::JudgeIsBoss(data.enemyKindId))
        skeletonSortingOrder -= BOSS_SORT_OTFRT_OFFSET;   // it stands behind the others
}

void UnitInfoVerSkeleton::LoadSkeleton()
{
    bool isShadow = !UnitUtility::IsEnemyUnit(data.enemyKindId);
    int figureId = data.enemyKindId;
    // A shadow borrows the figure of the unit's PrefabId; if the master data does not know the
    // unit, the id stays as it is.
    if (auto unit = MasterDataManager::Instance()->masterUnitData->Get(figureId); unit && isShadow)
        figureId = unit->PrefabId;
    // A colour goes before a shadow: a coloured one is loaded as a colour enemy whatever its kind.
    eSkeletonType type = data.enemyColor ? eSkeletonType::SD_COLOR_ENEMY
                         : isShadow      ? eSkeletonType::SD_SHADOW
                                         : eSkeletonType::SD_NORMAL;
    // Loading again replaces the figure, so the old one has to go first or two would stand on the
    // card.
    if (unitSkeletonController)
        unitSkeletonController->Destroy();
    unitSkeletonController =
        UnitSkeletonController::LoadCreateImmidiate(type, figureId, 1, skeletonRoot, nullptr, data.enemyColor);
    panel->SetActive(true);
    panelAlpha->ResetToBeginning();
    panelAlpha->PlayForward();
    // The panel is shown in any case; without a figure only the steps that need one are left out.
    if (unitSkeletonController)
        OnLoaded(isShadow);
}

void UnitInfoVerSkeleton::OnLoaded(bool isMirrored)
{
    constexpr Color DEAD_COLOR{0.345f, 0.321f, 0.505f, 0.6f};
    UnitSkeletonController& figure = *unitSkeletonController;
    figure.SetDepth(skeletonSortingOrder);
    figure.LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    figure.LoadAnimationIDImmediately(Motions::BATTLE);
    figure.PlayAnime(Motion::IDLE, true);
    for (Ref<UITweener> tween : {Ref<UITweener>(skeletonAlpha), Ref<UITweener>(skeletonScale)}) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    if (data.currentHp == 0) {
        // Paused only after the idle motion has begun, so that the defeated one stands still in
        // that pose.
        figure.Pause();
        figure.SetCurColorOffset(DEAD_COLOR);
        figure.ChangeShader(eShader::VERTEX_COLOR_PMA_LERP);
    }
    figure.sceneObject->SetLocalPosition({0, data.skeletonLocalY, 0});
    // A negative width turns a shadow to face the other way; its height stays positive.
    figure.sceneObject->SetLocalScale({isMirrored ? -data.size : data.size, data.size, 1});
}

void UnitInfoVerSkeleton::Update()
{
    if (unitSkeletonController && skeletonAlpha->IsEnabled())
        SetSkeletonAlpha(skeletonAlpha->CurrentValue());
}

void UnitInfoVerSkeleton::SetSkeletonAlpha(float alpha)
{
    if (unitSkeletonController)
        unitSkeletonController->SetCurColor(unitSkeletonController->CurColor().WithAlpha(alpha));
}

void UnitInfoVerSkeleton::EndTween()
{
    // Puts the tweens at their last value, those on hidden objects too.
    for (const auto& tween : sceneObject->GetComponentsInChildren<UITweener>(true)) {
        tween->SetFactor(1);
        tween->Sample(1);
    }
    // Set directly, so that the figure is opaque at once and does not wait for the next Update.
    SetSkeletonAlpha(1);
}

void UnitInfoVerSkeleton::OffSkeleton() { skeletonRoot->SetActive(false); }

void UnitInfoVerSkeleton::SetDepth(int depth)
{
    // A figure takes this order when it is loaded, so one that already stands there keeps its old
    // one. The panel goes one above, to lie over the figure.
    skeletonSortingOrder = depth;
    panel->SetDepth(depth + 1);
    SetPanelSortingOrder(depth + 1);
}

void UnitInfoVerSkeleton::SetPanelSortingOrder(int sortingOrder) { panel->SetSortingOrder(sortingOrder); }

void UnitInfoVerSkeleton::SetSpecialBattleMode(int mode)
{
    spBattleMode = mode;
    RizuzuzUtility::SetSpecialBattleGaugeColor(*hpGauge, mode);
    // Replaces the share of life that Init has shown; calling Init again would bring that back.
    hpGauge->SetValue(RizuzuzUtility::GetSpecialBattleGaugeValue(data.currentHp, mode));
    if (unitSkeletonController)
        PartsMapBase::Stand(*unitSkeletonController);
}

void UnitInfoVerSkeleton::SetHpGaugeSpriteName(const std::string& foregroundSpriteName)
{
    // The foreground has to be a UISprite: a cast to a reference throws when the type is another.
    dynamic_cast<UISprite&>(*hpGauge->foreground).SetSpriteName(foregroundSpriteName);
}

void UnitInfoVerSkeleton::SetGaugeActive(bool isHpActive, bool isTpActive)
{
    hpGauge->SetActive(isHpActive);
    tpGauge->SetActive(isTpActive);
}

/*
 * Shows attacks in a panel that a button folds and unfolds. A subclass passes its plate and
 * attacks to ShowAttacks; Show then builds the list for the current state, at once and again after
 * each tween.
 */
#include "modes/clan_battle/top/PartsAttackLog.h"

#include "engine/ui/UIWidget.h"
#include "engine/ui/tween/TweenSize.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(CustomUIScrollContentController, PartsAttackLog, alertLabel, scrollBarNode, bgNode, extendButton, buttonIcon)

static constexpr int GROWTH = 336;   // of the panel when it opens

void PartsAttackLog::ShowAttacks(eResourceId plate, const List<DamageHistory>& attacks)
{
    openPosition = curUIScrollContent->sceneObject->LocalPosition();
    plateResource = plate;
    damageHistoryList = attacks;
    bool isEmpty = damageHistoryList.IsEmpty();
    alertLabel->SetActive(isEmpty);
    scrollBarNode->SetActive(!isEmpty);
    extendButton->SetActive(!isEmpty);
    extendButton->onClick = {Bind(this, &PartsAttackLog::onClickStretchButton)};
    Show();
}

// It grows upwards; the list comes when it has its new size.
void PartsAttackLog::onClickStretchButton()
{
    constexpr float SECONDS = 0.15f;
    // A press during the tween is dropped; otherwise the new height would be reckoned from a panel
    // that is only half grown.
    if (std::exchange(isPlayAnimation, true))
        return;
    isExtend = !isExtend;
    curUIScrollContent->SetActive(false);
    int height = bgNode->Height() + (isExtend ? GROWTH : -GROWTH);
    BeginTween<TweenHeight>(bgNode->sceneObject, SECONDS, height)->SetOnFinished(Bind(this, [this] {
        isPlayAnimation = false;
        curUIScrollContent->SetActive(true);
        Show();
    }));
}

void PartsAttackLog::Show()
{
    // Folded, the list stands 336 below openPosition and its size offset is -336; unfolded, both
    // are 0.
    int foldedAway = isExtend ? 0 : -GROWTH;
    buttonIcon->SetLocalScale({isExtend ? -1.0f : 1.0f, 1, 1});
    curUIScrollContent->sceneObject->SetLocalPosition(openPosition + Vector3{0, float(foldedAway)});
    SetScrollViewSizeOffset(foldedAway);
    // Folded, an empty history gives 0 rows, not 1.
    Create(plateResource, isExtend ? damageHistoryList.Count() : std::min(damageHistoryList.Count(), 1), true);
}

/*
 * Builds a round button that opens the tower, with a small animated banner on it. Load makes and
 * initializes it; StartAnimation, called later, sets the banner moving. When the tower is closed
 * the button is hidden and gets no animator.
 */
#include "modes/tower/PartsTowerButtonCircle.h"

#include "data/eSystemId.h"
#include "engine/animator/Animator.h"
#include "outgame/home/ViewUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TowerUtility.h"
#include "ui/screen/UserNotices.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(PartsButtonCircle, PartsTowerButtonCircle, animationPos)

Ref<PartsTowerButtonCircle> PartsTowerButtonCircle::Load(Ref<SceneObject> parent)
{
    auto made = ResourceManager::Instance()->InstantiateAndGetComponent<PartsTowerButtonCircle>(
        eResourceId::PARTS_TOWER_BUTTON_CIRCLE, parent);
    made->Initialize();
    return made;
}

void PartsTowerButtonCircle::Initialize()
{
    FindManagers();
    SetActive(TowerUtility::IsTowerOpened());
    if (!TowerUtility::IsTowerOpened())
        return;
    animator = resourceMgr->InstantiateAndGetComponent<Animator>(eResourceId::PARTS_TOWER_MINI_BANNER, animationPos);
    // Disabled until StartAnimation, so that the entrance doesn't play before it is asked for.
    animator->SetEnabled(false);
    button->onClick = {[] {
        if (!UserUtil::NoticeUnreleaseContentsText(eSystemId::TOWER))
            ViewUtil::ChangeViewFromSystemId(eSystemId::TOWER);
    }};
}

void PartsTowerButtonCircle::StartAnimation()
{
    // Null when Initialize found the tower closed and returned early.
    if (!animator)
        return;
    animator->SetEnabled(true);
    animator->Play("TowerMiniBanner_in", 0, 0);
}

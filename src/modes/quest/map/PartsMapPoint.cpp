/*
 * Shows one point of a map, with an animation for falling or appearing, an icon and a lock; the
 * two animations make the object active first, while Hide only makes it transparent and leaves it
 * active.
 */
#include "modes/quest/map/PartsMapPoint.h"

#include "data/QuestDefine.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsMapPoint, pointWidget, icon, commonIconLock, fallAnimator, questPointButton)

void PartsMapPoint::FallAnimation()
{
    SetActive(true);
    fallAnimator->Play(QuestDefine::QUEST_POINT_START_SOUND_ANIMATION, 0, 0);
}

void PartsMapPoint::ShowPoint()
{
    SetActive(true);
    fallAnimator->Play(QuestDefine::SHOW_ANIMATION, 0, 0);
}

void PartsMapPoint::Hide() { pointWidget->SetAlpha(0); }

void PartsMapPoint::SetIcon(int iconId)
{
    // An id of 0 takes the picture away without loading anything.
    icon->SetMainTexture(iconId == 0 ? nullptr
                                     : ResourceManager::Instance()->LoadResourceImmediately<Texture>(
                                           eResourceId::QUEST_ICON_TEXTURE, iconId));
}

void PartsMapPoint::SetLocked(bool locked)
{
    commonIconLock->SetActive(locked);
    // The lock is more than a picture: the button is off as long as it shows.
    questPointButton->SetEnabled(!locked);
}

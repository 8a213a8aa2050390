#include "modes/rizuzuz/PartsEventButtonCircle.h"

#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(PartsButtonCircle, PartsEventButtonCircle, sdCharaPos, uiBgTexture, uiForwardTexture, textAnimation)

Ref<PartsEventButtonCircle> PartsEventButtonCircle::Load(const EventStatus& status, Ref<SceneObject> parent)
{
    if (status.EventType != eEventType::RIZUZUZ || RizuzuzUtility::CalcEventPeriod(status.EventId) != eEventPeriod::OPEN)
        return nullptr;
    auto made = ResourceManager::Instance()->InstantiateAndGetComponent<PartsEventButtonCircle>(
        eResourceId::PARTS_EVENT_BUTTON_CIRCLE, parent);
    made->SetEvent(status.EventId);
    return made;
}

void PartsEventButtonCircle::SetEvent(int eventId)
{
    constexpr int RARITY = 3;
    using Anime = eSkeletonCharacterAnimeId;
    FindManagers();
    textAnimation->SetEnabled(false);
    int unitId = masterDataMgr->masterRizuzuzSchedule->Get(eventId)->banner_unit_id;
    SetActive(unitId != 0);
    if (unitId == 0)
        return;
    character = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unitId, RARITY, sdCharaPos);
    if (character) {
        character->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::EVENT);
        character->PlayAnime(Anime::EVENT_BANNER_MOTION_CIRCLE, true);
        character->timeScale = 0;
    }
    uiBgTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_BTN_CIRCLE_BG, eventId));
    uiForwardTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_BTN_CIRCLE_FORWARD, eventId));
    button->onClick = {Bind(this, [this, eventId] {
        TempData::Instance()->RizuzuzTemp.SelectedEventId = eventId;
        viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    })};
}

void PartsEventButtonCircle::StartAnimation()
{
    if (character)
        character->timeScale = 1;
    textAnimation->SetEnabled(true);
}

/*
 * Builds the round button that leads to an open story event. Load refuses other event types and
 * events outside their open period, then SetEvent fills in the figure, the textures and the click.
 * The figure is loaded with its motion already chosen but held still, and StartAnimation lets it
 * and the text go.
 */
#include "modes/rizuzuz/PartsEventButtonCircle.h"

#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(PartsButtonCircle, PartsEventButtonCircle, sdCharaPos, uiBgTexture, uiForwardTexture, textAnimation)

Ref<PartsEventButtonCircle> PartsEventButtonCircle::Load(const EventStatus& status, Ref<SceneObject> parent)
{
    if (status.EventType != eEventType::RIZUZUZ ||
        RizuzuzUtility::CalcEventPeriod(status.EventId) != eEventPeriod::OPEN)
        return nullptr;
    auto made = ResourceManager::Instance()->InstantiateAndGetComponent<PartsEventButtonCircle>(
        eResourceId::PARTS_EVENT_BUTTON_CIRCLE, parent);
    made->SetEvent(status.EventId);
    return made;
}

// Each event has a motion of its own; the first ones share one.
static void BeginMotion(UiSkeletonController& character, int eventId)
{
    // FIRST_WITH_OWN is one above the last id that plays the shared motion. That last id already
    // loads the EVENT set, while those below it load PAST_EVENT.
    constexpr int FIRST_REPEATED = 10014, FIRST_WITH_OWN = RizuzuzDefine::OLD_SAVE_USER_EVENT_ID_LOWER + 1;
    using Motions = eSkeletonBinaryAnimationId;
    int shownId = RizuzuzDefine::ConvertReprintEventIdTable(eventId);
    // A changed id means that the table maps this event to another one. Such an event takes the
    // FUTURE_EVENT set, except where it maps to 10014.
    bool isFuture = shownId != eventId && shownId != FIRST_REPEATED;
    character.LoadAnimationIDImmediately(isFuture                       ? Motions::FUTURE_EVENT
                                         : shownId < FIRST_WITH_OWN - 1 ? Motions::PAST_EVENT
                                                                        : Motions::EVENT);
    std::string own = Format("event_banner_motion_circle_{0:D5}", shownId);
    // An id from FIRST_WITH_OWN on plays the motion named after it, so 10014 would give
    // event_banner_motion_circle_10014. If the figure doesn't have that motion, nothing is
    // started.
    if (shownId < FIRST_WITH_OWN)
        character.PlayAnime(eSkeletonCharacterAnimeId::EVENT_BANNER_MOTION_CIRCLE, false);
    else if (character.IsAnimation(own))
        character.PlayAnime(own, false);
}

void PartsEventButtonCircle::SetEvent(int eventId)
{
    constexpr int RARITY = 3;
    FindManagers();
    textAnimation->SetEnabled(false);
    int unitId = masterDataMgr->masterRizuzuzSchedule->Get(eventId)->banner_unit_id;
    SetActive(unitId != 0);
    // An event without a banner unit hides the button and gets no figure, textures or click; Load
    // still returns the object.
    if (unitId == 0)
        return;
    character = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, unitId, RARITY, sdCharaPos);
    if (character) {
        BeginMotion(*character, eventId);
        // Holds the motion at its start until StartAnimation sets the scale to 1.
        character->timeScale = 0;
    }
    uiBgTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_BTN_CIRCLE_BG, eventId));
    uiForwardTexture->SetMainTexture(
        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_BTN_CIRCLE_FORWARD, eventId));
    // The id is captured by value, as the click comes long after this method has ended. The event
    // is selected first because the checks after it are given no event id. The top screen opens on
    // the first visit or while no quest is unlocked, otherwise the map.
    button->onClick = {Bind(this, [eventId] {
        RizuzuzUtility::SelectedEvent().InitializeRizuzuzData(eventId);
        bool isFirst = RizuzuzUtility::CheckRizuzuzSave(RizuzuzUtility::eSaveType::FIRST_TRANSITION_RESERVE);
        RizuzuzUtility::MoveEventTop(eventId, isFirst || !RizuzuzUtility::IsUnlockQuest() ? eViewId::RIZUZUZ_TOP
                                                                                          : eViewId::RIZUZUZ_MAP);
    })};
}

void PartsEventButtonCircle::StartAnimation()
{
    if (character)
        character->timeScale = 1;
    textAnimation->SetEnabled(true);
}

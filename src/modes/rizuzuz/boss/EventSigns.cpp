/*
 * Puts up a sign made for the selected event, if there is one. Callers learn from null or false
 * that they have to show the common sign instead.
 */
#include "modes/rizuzuz/boss/EventSigns.h"

#include "data/eBattleCategory.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

Ref<SceneObject> EventSigns::Show(eResourceId sign, Ref<SceneObject> parent)
{
    int eventId = RizuzuzUtility::SelectedEvent().SelectedEventId;
    // Asked before loading, since most signs are optional and their absence is no error.
    if (!ResourceManager::IsExistResource(sign, eventId))
        return nullptr;
    Ref<SceneObject> shown = ResourceManager::Instance()->LoadImmediately(sign, parent, eventId);
    // The sign takes the parent's layer, otherwise another camera might draw it.
    if (shown)
        shown->ChangeChildObjectLayer(parent->layer);
    return shown;
}

bool EventSigns::ShowBoss(eBattleCategory category, Ref<SceneObject> view)
{
    bool isOfEvent =
        category == eBattleCategory::RIZUZUZ_BOSS_BATTLE || category == eBattleCategory::RIZUZUZ_SPECIAL_BATTLE;
    return isOfEvent && Show(eResourceId::ANIM_EVENT_BATTLE_BOSS, view);
}

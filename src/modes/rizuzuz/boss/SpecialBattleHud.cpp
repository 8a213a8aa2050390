/*
 * Puts the signs of the special boss's rounds on the battle screen: the announcement of a further
 * round, with its number and aim, and the counter of points. Both take the present round from the
 * event data, so its number has to be set before they are called.
 */
#include "modes/rizuzuz/boss/SpecialBattleHud.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/RizuzuzDefine.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

using namespace RizuzuzUtility;

std::string SpecialBattleHud::AimOf(int purposeType)
{
    switch (eRizuzuzSpecialPurpose(purposeType)) {
    case eRizuzuzSpecialPurpose::DEFEAT_OTHERS: return ConstText::Name(eTextId::RIZUZUZ_SPECIALBATTLE_DEFEAT_OTHERS);
    case eRizuzuzSpecialPurpose::GET_POINT: return ConstText::Name(eTextId::RIZUZUZ_SPECIALBATTLE_GET_POINT);
    // Also covers numbers that match no known aim.
    default: return ConstText::Name(eTextId::RIZUZUZ_SPECIALBATTLE_DEFEAT);
    }
}

bool SpecialBattleHud::ShowNextMode(Ref<SceneObject> view)
{
    // Reads the flag and clears it in one step, so one change of round is announced once.
    if (!std::exchange(SelectedEvent().PlayNextMode, false))
        return false;
    auto round = GetRizuzuzSpecialBattle();
    Ref<SceneObject> sign = ResourceManager::Instance()->LoadImmediately(eResourceId::ANIM_NEXT_MODE, view);
    // Still true: the answer says that a further round has begun, not that the sign could be
    // shown.
    if (!round || !sign)
        return true;
    sign->ChangeChildObjectLayer(view->layer);
    sign->FindDescendant("modeLabel")
        ->GetComponent<CustomUILabel>()
        ->SetText(eTextId::RIZUZUZ_SPECIALBATTLE_MODE, round->mode);
    sign->FindDescendant("aimLabel")->GetComponent<CustomUILabel>()->SetText(AimOf(round->purpose_type));
    return true;
}

Ref<PartsRuzederPointCounter> SpecialBattleHud::ShowPoints(Ref<SceneObject> parent, int points)
{
    auto counter = ResourceManager::Instance()->InstantiateAndGetComponent<PartsRuzederPointCounter>(
        eResourceId::ANIM_EVENT_POINT_COUNTER, parent, SelectedEvent().SelectedEventId);
    // Without a round the counter comes back with no target or number set; if it could not be
    // made, the caller gets null.
    if (auto round = GetRizuzuzSpecialBattle(); counter && round) {
        counter->sceneObject->ChangeChildObjectLayer(parent->layer);
        counter->purposeCount = round->purpose_count;
        counter->SetNum(points, false);
    }
    return counter;
}

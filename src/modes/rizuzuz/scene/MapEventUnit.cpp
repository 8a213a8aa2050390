/*
 * Holds one skeleton figure and poses, turns and walks it on the map. The figure is either handed
 * in or created here, and isLoadObject remembers which, so that Unload destroys only a created
 * one. A walk reads its goal from movePosition as it begins and its closing motion from moveEnd
 * when it is over, so the goal has to be set before the walk.
 */
#include "modes/rizuzuz/scene/MapEventUnit.h"

#include "data/QuestDefine.h"
#include "engine/scene/World.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"
#include "skeleton/UnitSkeletonController.h"

MapEventUnit::~MapEventUnit() { Unload(); }

void MapEventUnit::Unload()
{
    if (isLoadObject && unitSkeletonController)
        unitSkeletonController->Destroy();
    unitSkeletonController = nullptr;
}

void MapEventUnit::SetSDChara(Ref<::UnitSkeletonController> figure)
{
    // Has to come before isLoadObject changes, because Unload goes by the flag of the old figure.
    // A figure that this unit created itself mustn't be passed in, as it would be destroyed here
    // first.
    Unload();
    unitSkeletonController = figure;
    isLoadObject = false;
}

void MapEventUnit::LoadSDChara(int skinId, Ref<SceneObject> parent, int depth)
{
    using Motions = eSkeletonBinaryAnimationId;
    Unload();
    // A rarity below 1 is raised to 1.
    unitSkeletonController = ::UnitSkeletonController::LoadCreateImmidiate(
        eSkeletonType::SD_NORMAL, UnitUtility::SkinIdToUnitId(skinId), std::max(1, UnitUtility::SkinIdToRarity(skinId)),
        parent);
    isLoadObject = true;
    if (!unitSkeletonController)
        return;
    unitSkeletonController->SetDepth(depth);
    unitSkeletonController->LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    // An event needn't have motions of its own, so it is asked first whether they exist.
    // PlayEventAnime plays from the same selected event.
    if (int event = RizuzuzUtility::SelectedEvent().SelectedEventId;
        ResourceManager::IsExistResource(SkeletonDefine::GetResourceId(Motions::EVENT_STORY), event))
        unitSkeletonController->LoadAnimationIDImmediately(Motions::EVENT_STORY, event);
    charaObj()->SetLocalPosition(QuestDefine::QUEST_MAP_UINIT_OUT_POS);
    charaObj()->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
}

Ref<SceneObject> MapEventUnit::charaObj() const
{
    return unitSkeletonController ? unitSkeletonController->sceneObject : nullptr;
}

void MapEventUnit::SetActive(bool active)
{
    if (charaObj())
        charaObj()->SetActive(active);
}

void MapEventUnit::SetLocalPosition(Vector3 position)
{
    if (charaObj())
        charaObj()->SetLocalPosition(position);
}

Vector3 MapEventUnit::LocalPosition() const { return charaObj() ? charaObj()->LocalPosition() : Vector3(); }

// Sets the whole scale, so any other size that the figure had is lost.
static void Turn(SceneObject& figure, bool flip)
{
    figure.SetLocalScale(flip ? QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE_REVERSE
                              : QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
}

void MapEventUnit::PlayAnime(Motion motion, bool loop, bool flip)
{
    if (!charaObj())
        return;
    unitSkeletonController->PlayAnime(motion, loop);
    Turn(*charaObj(), flip);
}

void MapEventUnit::PlayEventAnime(const std::string& motionName, bool loop, bool flip)
{
    if (!charaObj())
        return;
    unitSkeletonController->PlayAnimeEventStory(RizuzuzUtility::SelectedEvent().SelectedEventId, motionName, loop);
    Turn(*charaObj(), flip);
}

// Whatever size he has stays.
void MapEventUnit::EntryAnime(Motion motion, bool loop, bool flip)
{
    if (!charaObj())
        return;
    // The motion is queued on track 0 behind the present one, but the turn below happens at once.
    unitSkeletonController->GetState().AddAnimation(0, unitSkeletonController->ConvertAnimeIdToAnimeName(motion), loop, 0);
    Vector3 scale = charaObj()->LocalScale();
    // Taking the absolute value first makes the result independent of the present direction: an x
    // of -0.5 stays -0.5 with flip and becomes 0.5 without.
    charaObj()->SetLocalScale({flip ? -std::abs(scale.x) : std::abs(scale.x), scale.y, scale.z});
}

// The unit is passed as a Shared by value, so it lives on while the walk is suspended between
// frames.
Routine MapEventUnit::MoveCoroutine(Shared<MapEventUnit> unit, float seconds)
{
    Vector3 from = unit->LocalPosition(), to = unit->movePosition;
    for (float elapsed = 0; elapsed < seconds;) {
        elapsed += World::Current().DeltaTime();
        // The cap makes the walk end exactly at its goal: with 1 second and frames of 0.4 the
        // shares are 0.4, 0.8 and 1, not 1.2.
        unit->SetLocalPosition(Lerp(from, to, std::min(elapsed / seconds, 1.0f)));
        co_await NextFrame();
    }
    // The exchange empties moveEnd, so a closing motion serves one walk, and the next ends without
    // one unless it is set again. One that is set during the walk still counts.
    if (MoveEnd end = std::exchange(unit->moveEnd, {}); end.isSet)
        unit->PlayAnime(end.motion, end.loop, end.flip);
}

/*
 * Draws the race as a short line on which dots and a face move by running distance. Init must come
 * first, as it keeps pointers to the course and the field, which have to outlive their use here.
 * ShowHurdles then puts up the chosen runner's face and marks, and UpdateUi moves the dots and the
 * face.
 */
#include "modes/race/top/PartsRaceProgress.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/race/rules/RaceFieldLogic.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"

FIELDS(PartsRaceProgress, dots, face, mark, length)

void PartsRaceProgress::Init(const RaceCourse& raceCourse, RaceFieldLogic& raceField)
{
    course = &raceCourse;
    field = &raceField;
    mark->SetActive(false);
    for (int rail = 0; rail < dots.Count(); rail++)
        dots[rail]->SetActive(rail < field->Runners().Count());
    ShowFace(0);   // made ready before they run, as is all else
}

void PartsRaceProgress::ShowFace(int rail)
{
    constexpr int RARITY = 3;
    int unitId = field->Runners()[rail]->UnitId();
    face->SetMainTexture(ResourceManager::LoadIconUnitImmediately(UnitUtility::GetSkinId(unitId, RARITY)));
}

Vector2 PartsRaceProgress::PlaceOf(float runningDistance) const
{
    // Centred on 0: with length 600 and a rail of 2200, distance 0 gives -300, 1100 gives 0, and
    // 2200 or more stays at 300.
    return {(Clamp01(runningDistance / course->track->railLength) - 0.5f) * length, 0};
}

void PartsRaceProgress::ShowHurdles()
{
    const RaceRunnerLogic& chosen = *field->Runners()[course->selectedRailNum];
    ShowFace(course->selectedRailNum);
    for (const Shared<RaceHurdleLogic>& hurdle : field->HurdlesOf(chosen.RailNum())) {
        // The mark itself stays hidden as the pattern, so its copy has to be switched on. A second
        // call would add a second set.
        Ref<SceneObject> copy = SceneObject::Instantiate(*mark->sceneObject, mark->sceneObject->Parent());
        // Taking off the start turns the place on the track into a running distance.
        copy->SetLocalPosition(PlaceOf(hurdle->Pos().x - chosen.StartPos().x));
        copy->GetComponent<UISprite>()->SetSpriteName("mark_" + NameOf(hurdle->HurdleKind()));
        copy->SetActive(true);
    }
}

void PartsRaceProgress::UpdateUi()
{
    if (!sceneObject->IsActive())
        return;
    for (int rail = 0; rail < std::min(dots.Count(), field->Runners().Count()); rail++)
        dots[rail]->sceneObject->SetLocalPosition(PlaceOf(field->Runners()[rail]->RunningDistance()));
    face->sceneObject->SetLocalPosition(PlaceOf(field->Runners()[course->selectedRailNum]->RunningDistance()));
}

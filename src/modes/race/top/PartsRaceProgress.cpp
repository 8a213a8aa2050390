#include "modes/race/top/PartsRaceProgress.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/race/rules/RaceFieldLogic.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"

FIELDS(PartsRaceProgress, faces, mark, chosen, crown, length)

void PartsRaceProgress::Init(const RaceCourse& raceCourse, RaceFieldLogic& raceField)
{
    constexpr int RARITY = 3;
    course = &raceCourse;
    field = &raceField;
    mark->SetActive(false);
    for (int rail = 0; rail < faces.Count(); rail++) {
        bool isThere = rail < field->Runners().Count();
        faces[rail]->SetActive(isThere);
        if (isThere)
            faces[rail]->SetMainTexture(
                ResourceManager::LoadIconUnitImmediately(UnitUtility::GetSkinId(field->Runners()[rail]->UnitId(), RARITY)));
    }
}

Vector2 PartsRaceProgress::PlaceOf(float runningDistance) const
{
    return {(Clamp01(runningDistance / course->track->railLength) - 0.5f) * length, 0};
}

void PartsRaceProgress::ShowHurdles()
{
    const RaceRunnerLogic& chosen = *field->Runners()[course->selectedRailNum];
    for (const Shared<RaceHurdleLogic>& hurdle : field->HurdlesOf(chosen.RailNum())) {
        Ref<SceneObject> copy = SceneObject::Instantiate(*mark->sceneObject, mark->sceneObject->Parent());
        copy->SetLocalPosition(PlaceOf(hurdle->Pos().x - chosen.StartPos().x));
        copy->GetComponent<UISprite>()->SetSpriteName("mark_" + NameOf(hurdle->HurdleKind()));
        copy->SetActive(true);
    }
}

void PartsRaceProgress::UpdateUi()
{
    if (!sceneObject->IsActive())
        return;
    for (const Shared<RaceRunnerLogic>& runner : field->Runners()) {
        int rail = runner->RailNum();
        if (rail < faces.Count())
            faces[rail]->sceneObject->SetLocalPosition(PlaceOf(runner->RunningDistance()));
    }
    crown->SetLocalPosition(PlaceOf(field->LifeCycle().TopRunner().RunningDistance()));
    chosen->SetLocalPosition(PlaceOf(field->Runners()[course->selectedRailNum]->RunningDistance()));
}

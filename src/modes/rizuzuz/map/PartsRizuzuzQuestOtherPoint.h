// A quiz on the map of a story event. Once it was answered it bears a mark, and can still be read.
#pragma once

#include "modes/rizuzuz/map/EventMapPoint.h"

class CustomUILabel;
class RizuzuzOtherPointClearAnime;

class PartsRizuzuzQuestOtherPoint final : public EventMapPoint {
public:
    NAMED_ENUM_IN_CLASS(RizuzuzOtherIconStatus, NONE, LOCK, UNLOCK, CLEAR)

    void Initialize(int quizId, Action<int> onTap);
    void UpdateStatus();

    void PlayClearAnime(Action<> onEnd);
    void PlayClearAnimeEnd();   // the mark as it stays

    int GetDataId() const { return quizId; }   // of the quiz
    RizuzuzOtherIconStatus CurIconStatus() const { return status; }

    void SetStageInfoActive(bool active) override;
    void Fields(FieldList& list) override;

private:
    int Id() const override { return quizId; }
    Ref<RizuzuzOtherPointClearAnime> ClearMark();

    Ref<UISprite> questPoint;
    Ref<SceneObject> newLight;
    Ref<SceneObject> stageNameParentObject, clearAnimeParent;
    Ref<CustomUILabel> stageNameLabel;
    Ref<RizuzuzOtherPointClearAnime> clearAnime;

    int quizId = 0;
    RizuzuzOtherIconStatus status = RizuzuzOtherIconStatus::NONE;
};

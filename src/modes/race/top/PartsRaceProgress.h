// The whole track in small, over the race: how far everybody has come, and what the player's runner is going to meet
#pragma once

#include "engine/scene/Component.h"

class RaceFieldLogic;
class UISprite;
class UITexture;
struct RaceCourse;

class PartsRaceProgress final : public Component {
public:
    void Init(const RaceCourse& course, RaceFieldLogic& field);
    void ShowHurdles();   // once they lie on the track
    void UpdateUi();

    void Fields(FieldList& list) override;

private:
    void ShowFace(int rail);
    Vector2 PlaceOf(float runningDistance) const;

    List<Ref<UISprite>> dots;         // everybody, by the rails
    Ref<UITexture> face;              // of the player's runner
    Ref<UISprite> mark;               // each hurdle has a copy
    float length = 600;

    const RaceCourse* course = nullptr;
    RaceFieldLogic* field = nullptr;
};

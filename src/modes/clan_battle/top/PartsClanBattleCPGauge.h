// The clan points that the player has earned in quests, on their way to his next challenge. It stands still, or shows
// how the last quest has filled it.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/scene/Routine.h"

class CustomUILabel;
class ParticleSystem;
class UIProgressBar;
struct ClanPoint;

class PartsClanBattleCPGauge final : public Component, private ManagerReferences {
public:
    static Ref<PartsClanBattleCPGauge> Create(Ref<SceneObject> parent);

    void Initialize();   // as the server has told last
    // The label counts the challenges, and the text comes at the end.
    void ShowGain(const ClanPoint& gain, int clanBattleId, Ref<CustomUILabel> challengeNumLabel, Ref<SceneObject> text);

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void Draw(int clanBattleId, int points);
    void ColourMarkers();
    void PopMarker();
    void Celebrate(CustomUILabel& challengeNumLabel);
    Routine Fill(int clanBattleId, int from, int to, int count, int lastCount, Ref<CustomUILabel> challengeNumLabel,
                 Ref<SceneObject> text);

    Ref<UIProgressBar> cpSlider;
    Ref<CustomUILabel> cpValueLabel;
    List<Ref<CustomUILabel>> upNumLabelList;   // one over each threshold
    Ref<ParticleSystem> challengeNumParticle;
    float rate = 0;
};

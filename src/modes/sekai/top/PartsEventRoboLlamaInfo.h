// The boss's life on the raid's screen, and the player's way to fight it: its details, his party, the server's leave.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/scene/Routine.h"

class CustomUIButton;
class CustomUILabel;
class PartsEventRoboLlamaHpGauge;
class UISprite;
struct SekaiStartReceiveParam;
namespace Master {
struct SekaiTopData;
}

class PartsEventRoboLlamaInfo final : public Component, private ManagerReferences {
public:
    void Initialize(int raidId);
    void Fields(FieldList& list) override;

private:
    void setEnabledChallengeButton();   // as long as the raid is held
    void onClickChallenge();
    void openEditParty();
    void OnPartyDecided();

    Ref<UISprite> roboLlamaIcon, roboLlamaName;
    Ref<CustomUILabel> challengeCount;
    Ref<PartsEventRoboLlamaHpGauge> currentHpGauge;
    Ref<CustomUIButton> informationButton, challengeButton;

    Ref<const Master::SekaiTopData> bossData;   // the stage that he looks at
    Routine periodCoroutine;
    int sekaiId = 0;
};

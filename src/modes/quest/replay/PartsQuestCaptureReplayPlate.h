// One victory in the list: its stars, who fought, and how strong they were. It can be watched, and the party be saved.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/quest/replay/QuestReplayRequests.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsPositionPlate;
class PartsStarControl;
class UnitIcon;

class PartsQuestCaptureReplayPlate final : public CustomUIScrollContentObject, private ManagerReferences {
public:
    void SetData(const QuestReplayData& replay, int questId);
    void Fields(FieldList& list) override;

private:
    void ShowParty();
    void onClickMyPartyButton();

    Ref<PartsStarControl> starCtrl;
    Ref<CustomUILabel> playerLevelLabel, totalPowerLabel;
    List<Ref<SceneObject>> unitIconTransforms;
    List<Ref<PartsPositionPlate>> positionPlates;
    Ref<CustomUIButton> replayButton, myPartyButton;

    List<Ref<UnitIcon>> unitIconList;
    QuestReplayData questReplayData;
    List<int> unitIdList;
};

// The missions screen.
#pragma once

#include "outgame/mission/MissionData.h"
#include "ui/screen/ViewBase.h"

class PartsMissionMain;
namespace TaskImplUtility {
struct ParamCommonMissionAccept;
}

// Makes the requests itself and leaves the display to missionParts, which gets them as callbacks.
class ViewMission final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;

    void Fields(FieldList& list) override;

private:
    // In the start tutorial finished is called at once, without a request; otherwise it goes along
    // with the request.
    void missionIndexApiExecFunc(Action<> finished);
    void missionAcceptApiExecFunc(eMissionType type, int missionId, int buyId,
                                  Action<const TaskImplUtility::ParamCommonMissionAccept&> onAccepted);
    void Show();

    Ref<PartsMissionMain> missionParts;
};

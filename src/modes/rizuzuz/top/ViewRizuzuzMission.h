// The missions of the chosen event, on the panel that all missions have.
#pragma once

#include "outgame/mission/MissionData.h"
#include "ui/screen/ViewBase.h"

// Declares the event's mission screen, which joins the common mission panel to the event's own
// requests.
class PartsMissionMain;
namespace TaskImplUtility {
struct ParamCommonMissionAccept;
}
enum class eNaviComment : int;

class ViewRizuzuzMission final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;

    void Fields(FieldList& list) override;

private:
    // StartView gives both handlers; the panel's reloads leave onRefused at its default.
    void Ask(Action<> onAnswer, Action<int> onRefused = nullptr);
    void Accept(eMissionType type, int missionId, int buyId,
                Action<const TaskImplUtility::ParamCommonMissionAccept&> onAccepted);
    void Show();
    static eNaviComment getNaviCharaComment();

    Ref<PartsMissionMain> missionParts;
};

// One battle against the boss of a world raid, in the list of them.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
struct SekaiHistoryReportReceiveParam;

class PartsEventRoboLlamaBattleLogPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const DamageHistory& battle, int sekaiId);

    void Fields(FieldList& list) override;

private:
    static void AskForReport(int sekaiId, int historyId, int viewerId);
    static void ShowReport(const SekaiHistoryReportReceiveParam& answer);

    Ref<CustomUILabel> mainLabel, damageaLabel, timeLabel;
    Ref<CustomUIButton> reportButton;
};

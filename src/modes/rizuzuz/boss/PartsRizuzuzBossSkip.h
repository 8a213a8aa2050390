// Short cuts past a boss whom the player has often defeated in a single fight: so many battles are over at once. They
// cost short cuts and boss tickets.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;

NAMED_ENUM(BossSkipCondition,
    None, Enable, Disable, DisableCondition, ShortageAllTicket, ShortageSkipTicket, ShortageBossTicket, NotBossHpFull,
    AttackNumNotZero)

// What decides about it
struct BossSkipState {
    int killsNeeded = 0, skipTicketPrice = 0;   // 0: no short cut leads past him
    int kills = 0;                              // in a single fight each
    int skipTickets = 0, bossTickets = 0, bossTicketPrice = 0;
    int hp = 0, fullHp = 0, attackNum = 0;

    BossSkipCondition ConditionFor(int count) const;
    bool CanPay(int count) const
    {
        return skipTickets >= count * skipTicketPrice && bossTickets >= count * bossTicketPrice;
    }
};

class PartsRizuzuzBossSkip final : public Component, private ManagerReferences {
public:
    // onChange is told how many battles are chosen, and once now.
    void Settings(int bossId, Action<int> onChange, Action<> onSkip);
    void AskForReset();

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void updateSkipTicketParam();
    bool ChangeCount(int step);
    void onSkipTicketClick();
    void onClickDisabledSkipDisable();
    void Skip();

    Ref<CustomUILabel> prevSkipTicketNumLabel, afterSkipTicketNumLabel, useMultiTicketLabel;
    Ref<CustomUIButton> skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton;

    int selectBossId = 0, execSkipCount = 1;
    BossSkipState state;
    Action<int> onChangeCallback;
    Action<> onSkipCallback;
};

// The grand arena: three parties fight three, and two battles win.
#pragma once

#include "modes/arena/ViewArenaTop.h"

// Fills in what ViewArenaTop leaves pure virtual and adds no fields of its own. The overrides are
// protected: the flow in the base calls them, not other classes.
class ViewGrandArenaTop final : public ViewArenaTop {
protected:
    const Kind& Arena() const override;
    ArenaParametersBase& Parameters() const override;
    const ArenaStanding& Standing() const override;
    int MaxBattleNumber() const override;
    int Coins() const override;
    List<RankingInfo> Opponents() const override;

    // Each of these needs an Exec by the caller before anything is sent.
    void AskInfo() override;
    void AskSearch() override;
    void AskApply(const RankingInfo& opponent) override;
    void AskCancel(int viewerId) override;
    void AskStart(const std::string& token, int viewerId) override;
    void AskTimeReward(Action<const InventoryInfo&, int> callback) override;

    // Opened only after the server has accepted the challenge.
    void OpenPartyEdit(Action<> decide, Action<> cancel) override;
    void OpenDefenceEdit() override;
    void OpenChallengeReset(Action<> onReset, Action<int> onRefused) override;
    void OpenIntervalCancel(Action<> onCancelled) override;

    bool IsTutorialSeen() const override;
    void SetTutorialSeen() override;
    bool IsYesterdayTold() const override;
    void SetYesterdayTold() override;
    bool IsNewRecord() const override;
    void SetNewRecord(bool isNew) override;
    // A reference despite the const, as the base writes through it.
    bool& IsVictory() const override;
};

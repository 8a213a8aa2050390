// Chooses a unit that the player lends to his clan.
#pragma once

#include "outgame/party/PartsPartyEditOneUnit.h"

class PartsPartyEditClanSupport final : public PartsPartyEditOneUnit {
public:
    void Init(Action<int> callback) { callbackExec = std::move(callback); }
    void SetIsClanBattle(bool isForClanBattle) { isClanBattle = isForClanBattle; }   // else for the dungeon

    void OnClickDecide() override;

protected:
    void onInit() override;
    int onSortScrollView(const UnitSort::Order& order) override;   // without those who are lent already
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;

private:
    Action<int> callbackExec;
    bool isClanBattle = false;
};

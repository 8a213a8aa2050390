// A battle without a screen, for people who want to know how it goes, and for tests: it tells its course, one event a line,
// and a hash of everything at the moment that decides each wave. Between two waves events have no time.
#pragma once

#include "battle/BattleManager.h"

class PlainBattle : public Object {
public:
    explicit PlainBattle(BattleOpening opening);
    ~PlainBattle() override;

    // In frames of this many seconds, at single, double or fourfold speed. False when it doesn't come to an end.
    bool Play(float frameSeconds = 1.0f / 60, float speed = 1);

    std::string course;
    eBattleResult result{-1};
    BattleManager& Battle() const { return *battle; }

private:
    void Tell(const BattleLogData& event);
    void TellDecision();

    Ref<BattleManager> battle;
};

// What all battles between the parties of two players have in common: where everybody stands.
#pragma once

#include "battle/BaseBattleProcessor.h"

class VersusBattleProcessor : public BaseBattleProcessor {
public:
    using BaseBattleProcessor::BaseBattleProcessor;

    void SortPosition(List<Ref<UnitCtrl>>& units) const override;
};

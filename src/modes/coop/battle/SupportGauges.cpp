#include "modes/coop/battle/SupportGauges.h"

void SupportGauges::Charge(const BattleManager&) {}
void SupportGauges::ConsumeSupportGauge(int, int) {}

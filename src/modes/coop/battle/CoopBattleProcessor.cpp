#include "modes/coop/battle/CoopBattleProcessor.h"

#include "data/eSystemId.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/UserData.h"

static CoopBattle& SharedBattle() { return *CoopTempData::Instance()->CoopBattle; }

BattleOpening OpenCoopBattle() { return {}; }

CoopBattleProcessor::CoopBattleProcessor(BattleManager& battle) : BaseBattleProcessor(battle) {}

CoopBattleProcessor* CoopBattleProcessor::Of(const BattleManager& battle)
{
    return dynamic_cast<CoopBattleProcessor*>(&battle.Processor());
}

bool CoopBattleProcessor::IsMainPlayer() const
{
    return SharedBattle().PlayingViewerId == UserData::Instance()->UserInfo->ViewerId;
}

bool CoopBattleProcessor::IsSupportSkillInactive() const { return true; }
void CoopBattleProcessor::RequestSupportSkill(UnitCtrl&) {}
void CoopBattleProcessor::ResumeCoopSameWave() {}

int CoopBattleProcessor::GetSeed() const { return SharedBattle().Seed; }
int CoopBattleProcessor::GetSystemId() const { return static_cast<int>(eSystemId::COOP_QUEST); }

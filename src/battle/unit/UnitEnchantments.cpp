/*
 * Keeps what a unit holds ready for later hits: strike backs, which answer damage it takes, and
 * life steals, which are used up by count. SetDamageImpl offers each hit to StrikeBack, which
 * spends at most one entry and strikes at once or after the attacker's burst. A spent entry is
 * marked Execed and may stay in its list for a while before RemoveStrikeBack takes it out.
 * Routines share ownership of the entry, so it outlives its list.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/ActionParameter.h"
#include "battle/effect/SkillEffect.h"
#include "battle/unit/UnitCtrl.h"

using enum StrikeBackData::eStrikeBackType;
using DamageType = DamageData::eDamageType;

bool StrikeBackData::Answers(DamageType damageType) const
{
    switch (StrikeBackType) {
    case PHYSICAL_GUARD:
    case PHYSICAL_DRAIN: return damageType == DamageType::ATK;
    case MAGIC_GUARD:
    case MAGIC_DRAIN: return damageType == DamageType::MGC;
    // These answer damage of type NONE as well, which the others let pass.
    case BOTH_GUARD:
    case BOTH_DRAIN: return true;
    }
    return false;
}

bool StrikeBackData::IsDrain() const
{
    return StrikeBackType == PHYSICAL_DRAIN || StrikeBackType == MAGIC_DRAIN || StrikeBackType == BOTH_DRAIN;
}

int UnitCtrl::StrikeBackCount(eStrikeBackEffectType effectType) const
{
    // Spent entries that haven't been removed yet are counted too, so they still take up room.
    auto waiting = StrikeBackDictionary.TryGet(effectType);
    return waiting ? waiting->Count() : 0;
}

void UnitCtrl::AddStrikeBacks(const StrikeBackData& data, int count)
{
    if (!StrikeBackDictionary.ContainsKey(data.EffectType))
        StrikeBackDictionary.Add(data.EffectType, {});
    for (int i = 0; i < count; i++) {
        // Each gets a copy of its own, because Execed is marked per entry: a count of 3 gives
        // three separate answers and three icons.
        StrikeBackDictionary[data.EffectType].Add(MakeShared<StrikeBackData>(data));
        battleManager->Screen().ChangeStateIcon(*this, eStateIconType::STRIKE_BACK, true);
    }
    if (count > 0)
        battleManager->Screen().AddStrikeBacks(*this, data.EffectType, count);
}

// The newest goes first. Whoever bursts is struck once the burst is over.
bool UnitCtrl::StrikeBack(const DamageData& hit, float damage)
{
    for (const auto& [effectType, waiting] : StrikeBackDictionary)
        for (int i = waiting.Count() - 1; i >= 0; i--) {
            // Held by a pointer of its own, since ExecStrikeBack may take the entry out of the
            // list while still using it.
            Shared<StrikeBackData> data = waiting[i];
            if (data->Execed || !data->Answers(hit.DamageType))
                continue;
            // Marked before anything else happens: while it waits for a burst to end, further hits
            // must not use it again.
            data->Execed = true;
            battleManager->Screen().ChangeStateIcon(*this, eStateIconType::STRIKE_BACK, false);
            int recovery = BattleUtil::FloatToInt(damage);
            if (hit.Source->CurrentState == ActionState::SKILL_1)
                AppendCoroutine(waitStateIdle(data, hit.Source, recovery), ePauseType::SYSTEM, this);
            else
                ExecStrikeBack(data, *hit.Source, recovery);
            // One hit uses up one strike back. Leaving at once also matters because the list may
            // just have changed under the loop.
            return true;
        }
    return false;
}

Routine UnitCtrl::waitStateIdle(Shared<StrikeBackData> data, Ref<UnitCtrl> attacker, int recovery)
{
    // The attacker may be gone before its burst ends. Then nobody is struck and the spent entry is
    // just removed.
    while (attacker && attacker->CurrentState == ActionState::SKILL_1)
        co_await NextFrame();
    if (attacker)
        ExecStrikeBack(data, *attacker, recovery);
    else
        RemoveStrikeBack(data);
}

void UnitCtrl::ExecStrikeBack(const Shared<StrikeBackData>& data, UnitCtrl& attacker, int recovery)
{
    // Type NONE keeps the attacker's defence out of it, so Damage isn't reduced by it.
    attacker.SetDamage({&attacker, nullptr, data->Damage, DamageType::NONE}, {.byAttack = false});
    if (data->IsDrain())
        SetRecovery(recovery, this);
    battleManager->Screen().ShowStrikeBack(*this, data->EffectType);
    if (data->action)
        for (const NormalSkillEffect& effect : data->action->ActionEffectList)
            battleManager->Screen().ShowEffect({effect, data->skill, *this, attacker});
    if (data->EndTime > 0)
        AppendCoroutine(RemoveStrikeBackLater(data), ePauseType::SYSTEM, this);
    else
        RemoveStrikeBack(data);
}

// Counted in the battle's steps: how fast it is drawn must not decide how many strike backs have room.
Routine UnitCtrl::RemoveStrikeBackLater(Shared<StrikeBackData> data)
{
    for (float time = 0; time < data->EndTime; time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    RemoveStrikeBack(data);
}

void UnitCtrl::RemoveStrikeBack(const Shared<StrikeBackData>& data)
{
    if (auto waiting = StrikeBackDictionary.TryGet(data->EffectType))   // all may have been taken from it meanwhile
        waiting->Remove(data);
}

void UnitCtrl::AddLifeSteal(LifeStealQueue queue)
{
    // An entry without uses would still be added to the sum once, as TakeLifeSteal adds before it
    // counts down.
    if (queue.uses < 1)
        return;
    LifeStealQueueList.Add(queue);
    battleManager->Screen().ChangeStateIcon(*this, eStateIconType::BUFF_ADD_LIFE_STEAL, true);
}

int UnitCtrl::TakeLifeSteal()
{
    int sum = 0;
    // From the back, so that RemoveAt doesn't shift entries still to come. With 10 for two uses
    // and 5 for one, the first call returns 15, the second 10, the third 0.
    for (int i = LifeStealQueueList.Count() - 1; i >= 0; i--) {
        sum += LifeStealQueueList[i].amount;
        if (--LifeStealQueueList[i].uses > 0)
            continue;
        LifeStealQueueList.RemoveAt(i);
        battleManager->Screen().ChangeStateIcon(*this, eStateIconType::BUFF_ADD_LIFE_STEAL, false);
    }
    return sum;
}

void UnitCtrl::ClearEnchantments()
{
    TakeLifeSteal();   // one use of each is lost
    if (StrikeBackDictionary.Count() == 0)
        return;
    // The dictionary is emptied before the walk. Spent entries lost their icon in StrikeBack, so
    // only the others give theirs back. One that is waiting for a burst to end still strikes.
    for (const auto& [effectType, waiting] : std::exchange(StrikeBackDictionary, {}))
        for (const Shared<StrikeBackData>& data : waiting)
            if (!data->Execed)
                battleManager->Screen().ChangeStateIcon(*this, eStateIconType::STRIKE_BACK, false);
    battleManager->Screen().HideStrikeBacks(*this);
}

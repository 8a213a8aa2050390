// In which order a unit attacks and uses its skills: an opening, then a loop for the rest of the wave. The entries are
// skill ids; 1 is the normal attack.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"

namespace Master {
struct UnitAttackPattern;
struct UnitSkillData;
}

constexpr int ATTACK_ID = 1;

struct AttackPattern {
    List<int> opening, loop;
    bool hasAttack = false;   // the normal one stands in it somewhere
};

// A skill that the unit hasn't learnt gives way to the normal attack, and a learnt evolution takes its skill's place.
AttackPattern CreateAttackPattern(const Master::UnitAttackPattern& row, const Master::UnitSkillData& skills,
                                  const Dictionary<int, int>& skillLevels);

// How far a unit has come in its pattern.
class AttackPatternPlace {
public:
    void Start(AttackPattern newPattern);      // at its first entry
    void ReturnTo(AttackPattern oldPattern);   // from another one; whoever is in its loop goes on in this one's

    bool HasLoop() const { return !pattern.loop.IsEmpty(); }
    bool IsAtStart() const { return !isLoop && index == 0 && !pattern.opening.IsEmpty(); }
    int Current() const { return Sequence()[index]; }
    int Advance();   // answers what comes after the current one, which is current from now on

private:
    const List<int>& Sequence() const { return isLoop ? pattern.loop : pattern.opening; }

    AttackPattern pattern;
    int index = 0;
    bool isLoop = false;
};

// How a fight against the boss of a world raid has ended: what the player has done to it, and how much of its whole life that
// is.
#pragma once

#include "modes/clan_battle/battle/DialogFightResult.h"

class BattleManager;
enum class eBattleResult : int;

class DialogSekaiResult final : public DialogFightResult {
public:
    void Initialize(BattleManager& battle);

protected:
    void Init() override;

private:
    void OnClickNextButton() override;
};

namespace SekaiUtility {

// In percent, with six places; even a boss with less than a million has a share.
std::string ShareOfLife(int64_t damage, int64_t fullLife);

}

namespace Dialogs {

void OpenSekaiResult(BattleManager& battle, eBattleResult result);

}

// Chooses the party of a quest and of all else that one party of five fights: story events, the arena's defence, quests
// with others.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"

class PartsPartyEditQuest final : public PartsCommonPartyEditAbstract {
public:
    using eType = ePartyEditQuest;

    PartsPartyEditQuest() : PartsCommonPartyEditAbstract(ePartyEdit::QUEST) {}
    void Init(eType type);

    void OnStartShow() override { OfferSameCharaSetting(); }
    void OnClickDecide() override;

protected:
    void onInit() override;
};

// Who welcomes the player to a clan: its leader's favourite character, with what the clan says of itself.
#pragma once

#include "core/ManagerSingleton.h"

class CustomUILabel;
class FacialCharacter;
class PartsClanRanking;
struct ClanInfo;

class PartsClanGreeting final : public Component {
public:
    void Show(const ClanInfo& clan);
    void ShowOwn();   // the player's, as the store has it
    void Fields(FieldList& list) override;

private:
    Ref<FacialCharacter> facialCharacter;
    Ref<PartsClanRanking> ranking;
    Ref<CustomUILabel> leaderNameLabel, descriptionLabel;
};

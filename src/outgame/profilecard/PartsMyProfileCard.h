// The player's card.
#pragma once

#include "outgame/profilecard/PartsProfileCard.h"
#include "outgame/profilecard/ProfileSetting.h"

class PartsEmblemContent;

class PartsMyProfileCard final : public PartsProfileCard {
public:
    void Initialize(const ProfileSetting& setting) override;
    // Has an effect just for a MyProfileSetting.
    void Setting(const ProfileSetting& setting) override;

    void Fields(FieldList& list) override;

private:
    void RegisterReactions();
    void ShowEmblem(int emblemId);
    void ShowFact(ProfileSetting::eDisplay fact, bool isShown);
    void ShowClanBattle(bool isShown);
    void ShowRanking(eLabelKind kind, int rank, bool isShown);
    void ShowTower(bool isShown);

    Ref<SceneObject> emblemParent;

    // Empty until the first Initialize; ShowEmblem relies on it.
    Ref<PartsEmblemContent> emblemContent;
    // Carries the score as well, from which ShowFact takes most of its numbers. The actions
    // registered on it capture this card.
    MyProfileSetting profileSetting;   // as it is drawn
};

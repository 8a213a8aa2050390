// A clan's card.
#pragma once

#include "outgame/profilecard/ClanProfileSetting.h"
#include "outgame/profilecard/PartsProfileCard.h"

class UIGrid;
class UISprite;

class PartsClanProfileCard final : public PartsProfileCard {
public:
    void Initialize(const ProfileSetting& setting) override;
    void Setting(const ProfileSetting& setting) override;
    void Fields(FieldList& list) override;

private:
    // Numbered apart from the base card's eLabelKind: 1 is CLAN_RANK here but PLAYER_LV there, so
    // a value of one enum must not be used where the other is meant.
    enum eClanLabel { CLAN_NAME, CLAN_RANK, CLAN_BATTLE_RECORD_MONTH_CLAN, CLAN_BATTLE_PERIOD, AVERAGE_LV, MEMBER_NUM, POLICY,
                      CONDITION, APPLICATION_REQUIRE, CLAN_COMMENT };
    void Tell(eClanLabel label, const std::string& text, bool isShown = true);

    void RegisterReactions();
    void ShowRequirement(const std::string& text);
    void ShowClan(const ClanProfileCardClanInfo& clan);
    void ShowRecord(const ClanProfileCardClanInfo& clan);
    void ShowFact(ProfileSetting::eDisplay fact, bool isShown);

    Ref<UISprite> gradeSprite;
    Ref<SceneObject> record;   // of the last clan battle
    Ref<UIGrid> rankTable;
    List<Ref<UISprite>> rankSprites;
    Ref<UISprite> rankUnitSprite;
    Ref<SceneObject> unsetLabel;   // in its place

    // Held by value: a setting that comes in by const reference stays the caller's, and the card
    // keeps its own state between calls.
    ClanProfileSetting profileSetting;   // as it is drawn
};

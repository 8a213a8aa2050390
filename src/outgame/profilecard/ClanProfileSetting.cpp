/*
 * Holds the design of a clan's card and translates it from and to the server's records. One
 * constructor reads an answer or falls back to a first design, and CreatePostParam goes the other
 * way. SetAllParam and CheckDiff add the clan's facts and the requirement for joining to what the
 * base class copies and compares.
 */
#include "outgame/profilecard/ClanProfileSetting.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "player/UserData.h"

using enum ProfileSetting::eLayout;

// SKIN is the last layout used, so its value plus one is their number. The 2 stands for the facts
// that can be shown or hidden, numbered 0 and 1.
ClanProfileSetting::ClanProfileSetting() : ProfileSetting(static_cast<int>(SKIN) + 1, 2) {}

// Before its leader has saved one, it begins with the favourite of whoever looks at it.
ClanProfileSetting::ClanProfileSetting(const ProfileMakerGetClanProfileReceiveParam& answer) : ClanProfileSetting()
{
    // The answer must contain the clan, even when no card has been saved; it is read without a
    // check.
    clan = *answer.Clan;
    if (!answer.Profile) {
        SetLayoutStatus(BASE, 1);
        SetLayoutStatus(CHARA, UserData::Instance()->UserInfo->FavoriteUnitId);
        SetLayoutStatus(SKIN, static_cast<int>(eState::CHARA));
        comment = ConstText::Name(eTextId::CLAN_PROFILE_CARD_DEFAULT_COMMENT);
        return;
    }
    const ClanProfileCardSetting& stored = *answer.Profile;
    SetLayoutStatus(BASE, stored.background);
    SetLayoutStatus(CHARA, stored.unitId);
    SetLayoutStatus(SKIN, static_cast<int>(StateOf(stored.skin)));
    // Without this part both facts keep the state that the base class gave them.
    if (stored.dispStatus) {
        SetDisplayStatus(AVERAGE_PLAYER_LEVEL, stored.dispStatus->level);
        SetDisplayStatus(MEMBER_NUM, stored.dispStatus->member);
    }
    applicationRequire = stored.inviteComment;
    comment = stored.comment;
}

void ClanProfileSetting::SetApplicationRequire(const std::string& value)
{
    // std::exchange stores the new text and returns the old one, so the action runs on a real
    // change only. Setting "A" over "A" does nothing.
    if (std::exchange(applicationRequire, value) != value)
        ApplicationRequireAction(applicationRequire);
}

void ClanProfileSetting::SetAllParam(const ProfileSetting& other)
{
    // Throws std::bad_cast if the other setting is not a clan's, so callers have to make sure of
    // the type.
    const auto& card = dynamic_cast<const ClanProfileSetting&>(other);
    // Copied before the base class takes over the rest, so that a reaction such as the card's
    // ShowFact finds the new clan's numbers.
    clan = card.clan;
    ProfileSetting::SetAllParam(other);
    SetApplicationRequire(card.applicationRequire);
}

// The clan's facts are not compared: they are not part of the design and CreatePostParam does not
// send them.
bool ClanProfileSetting::CheckDiff(const ProfileSetting& other) const
{
    return ProfileSetting::CheckDiff(other) ||
           applicationRequire != dynamic_cast<const ClanProfileSetting&>(other).applicationRequire;
}

ClanProfileCardSetting ClanProfileSetting::CreatePostParam() const
{
    ClanProfileCardDisplayStatus shown{GetDisplayStatus(AVERAGE_PLAYER_LEVEL), GetDisplayStatus(MEMBER_NUM)};
    return {.unitId = GetLayoutStatus(CHARA),
            .skin = static_cast<int>(StateOf(GetLayoutStatus(SKIN))),
            .background = GetLayoutStatus(BASE),
            .dispStatus = MakeShared<ClanProfileCardDisplayStatus>(shown),
            .inviteComment = applicationRequire,
            .comment = comment};
}

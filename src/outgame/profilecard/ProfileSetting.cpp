/*
 * Keeps what a card shows as numbers by layout, flags by display and a comment, and calls the
 * action registered for a piece when its value changes. SetAllParam sends another setting through
 * the same setters, so a drawn copy hears only of the pieces that differ. For the player's card it
 * also translates from and to the server's form: an answer is either taken over or, without a
 * stored card, replaced by a start with the favorite unit, and CreatePostParam leads back.
 */
#include "outgame/profilecard/ProfileSetting.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "player/UserData.h"

using enum ProfileSetting::eLayout;
using eDisplay = ProfileSetting::eDisplay;

// TakeOver and CreatePostParam both go through this table, so a fact is read and written by the
// same row. Its size is also the number of displays the card has, and the constructor counts them
// up from 0, so a new display before MYPROF_MAX needs a row here. The order of the rows doesn't
// matter.
static constexpr struct {
    eDisplay display;
    bool MyProfileCardDisplayStatus::*stored;
} FACTS[] = {
    {eDisplay::PLAYER_LEVEL, &MyProfileCardDisplayStatus::Level},
    {eDisplay::TOTAL_CHARA_POWER, &MyProfileCardDisplayStatus::Power},
    {eDisplay::PLAYER_ID, &MyProfileCardDisplayStatus::ViewerId},
    {eDisplay::CLAN_BATTLE, &MyProfileCardDisplayStatus::ClanBattle},
    {eDisplay::ARENA, &MyProfileCardDisplayStatus::Arena},
    {eDisplay::VESSA_ARENA, &MyProfileCardDisplayStatus::GrandArena},
    {eDisplay::TOWER, &MyProfileCardDisplayStatus::Tower},
};

ProfileSetting::ProfileSetting(int layoutCount, int displayCount)
{
    // MAX is 5, so the player's card gets the layouts 0 (START) to 4 (EMBLEM), all with value 0.
    for (int i = 0; i < layoutCount; i++)
        layoutStatus.Add(eLayout(i), 0);
    for (int i = 0; i < displayCount; i++)
        displayStatus.Add(eDisplay(i), true);
}

int ProfileSetting::GetLayoutStatus(eLayout layout) const { return layoutStatus.Get(layout, 0); }

void ProfileSetting::SetLayoutStatus(eLayout layout, int value)
{
    int* status = layoutStatus.TryGet(layout);
    // A layout that this card has no entry for is ignored. The new value is stored before the
    // action runs, so an action that asks the setting gets the new one; setting 3 over 3 tells
    // nobody.
    if (status && std::exchange(*status, value) != value)
        if (Action<int>* action = switchLayoutAction.TryGet(layout))
            (*action)(value);
}

bool ProfileSetting::GetDisplayStatus(eDisplay display) const { return displayStatus.Get(display, false); }

void ProfileSetting::SetDisplayStatus(eDisplay display, bool isShown)
{
    if (std::exchange(displayStatus[display], isShown) != isShown)
        if (Action<bool>* action = switchDisplayAction.TryGet(display))
            (*action)(isShown);
}

void ProfileSetting::SetComment(const std::string& value)
{
    if (std::exchange(comment, value) != value)
        CommentDisplayAction(comment);
}

void ProfileSetting::SetAllParam(const ProfileSetting& other)
{
    // The entries were added from 0 upwards, so an index is also a key. What the other card hasn't
    // got is taken over as 0 or false. Actions aren't copied; each copy keeps its own listeners.
    for (int i = 0; i < layoutStatus.Count(); i++)
        SetLayoutStatus(eLayout(i), other.GetLayoutStatus(eLayout(i)));
    for (int i = 0; i < displayStatus.Count(); i++)
        SetDisplayStatus(eDisplay(i), other.GetDisplayStatus(eDisplay(i)));
    SetComment(other.comment);
}

bool ProfileSetting::CheckDiff(const ProfileSetting& other) const
{
    // Goes by the entries of this card, so what only the other one has isn't noticed.
    for (const auto& [layout, value] : layoutStatus)
        if (value != other.GetLayoutStatus(layout))
            return true;
    for (const auto& [display, isShown] : displayStatus)
        if (isShown != other.GetDisplayStatus(display))
            return true;
    return comment != other.comment;
}

MyProfileSetting::MyProfileSetting() : ProfileSetting(static_cast<int>(MAX), std::size(FACTS)) {}

// The default constructor has to run first, because SetLayoutStatus ignores layouts without an
// entry.
MyProfileSetting::MyProfileSetting(const ProfileMakerGetMyProfileReceiveParam& answer) : MyProfileSetting()
{
    if (answer.Profile)
        TakeOver(*answer.Profile);
    else
        BeginWithFavorite();
    const MyProfileCardScore& told = *answer.Score;
    // Filled by position in the order of Score, where the arena ranks come before the clan battle,
    // unlike in the message. Clan id 0 means no clan.
    score = {told.TotalPower,      told.ArenaRank,   told.GrandArenaRank,       told.ClanBattleId,
             told.ClanBattleScore, told.ClanId != 0, told.TowerClearedFloorNum, told.TowerClearedExQuestCount};
    releaseEmblemList = told.EmblemIdList;
}

void MyProfileSetting::TakeOver(const MyProfileCardSetting& stored)
{
    SetLayoutStatus(BASE, stored.Background);
    SetLayoutStatus(CHARA, stored.UnitId);
    SetLayoutStatus(SKIN, static_cast<int>(StateOf(stored.Skin)));
    SetLayoutStatus(EMBLEM, stored.EmblemId);
    // Without stored flags every fact stays shown.
    if (stored.DispStatus)
        for (const auto& fact : FACTS)
            SetDisplayStatus(fact.display, (*stored.DispStatus).*fact.stored);
    comment = stored.Comment;
}

void MyProfileSetting::BeginWithFavorite()
{
    const UserInfo& user = *UserData::Instance()->UserInfo;
    SetLayoutStatus(BASE, 1);
    SetLayoutStatus(CHARA, user.FavoriteUnitId);
    SetLayoutStatus(SKIN, static_cast<int>(eState::CHARA));
    SetLayoutStatus(EMBLEM, user.Emblem ? user.Emblem->EmblemId : 0);
    comment = ConstText::Name(eTextId::MY_PROFILE_CARD_DEFAULT_COMMENT);
}

void MyProfileSetting::SetAllParam(const ProfileSetting& other)
{
    // Throws std::bad_cast for another kind of card. The score is taken first, so that the actions
    // called by the base already find the new one.
    score = dynamic_cast<const MyProfileSetting&>(other).score;
    ProfileSetting::SetAllParam(other);
}

MyProfileCardSetting MyProfileSetting::CreatePostParam() const
{
    auto shown = MakeShared<MyProfileCardDisplayStatus>();
    for (const auto& fact : FACTS)
        (*shown).*fact.stored = GetDisplayStatus(fact.display);
    return {.UnitId = GetLayoutStatus(CHARA),
            .Skin = static_cast<int>(StateOf(GetLayoutStatus(SKIN))),
            .EmblemId = GetLayoutStatus(EMBLEM),
            .Background = GetLayoutStatus(BASE),
            .DispStatus = shown,
            .Comment = comment};
}

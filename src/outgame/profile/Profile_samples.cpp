/*
 * Gives the dialogs around profiles example arguments, so that they can be opened as samples
 * without a server's answer. SampleProfile fills a profile by hand for the user dialog; the other
 * samples get by with plain texts, unit IDs and empty callbacks.
 */
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/profile/ProfileRecords.h"
#include "ui/dialog/DialogSamples.h"

static ProfileDataForView SampleProfile()
{
    ProfileDataForView profile;
    // Designated initializers must follow the order in which the struct declares its fields. Those
    // left out, such as TeamExp and the arena times, keep their defaults.
    profile.UserInfo = {.ViewerId = 204718365,
                        .UserName = "Quillfeather",
                        .UserComment = "Looking for lost things. Found some.",
                        .TeamLevel = 47,
                        .ArenaRank = 128,
                        .ArenaGroup = 3,
                        .GrandArenaRank = 64,
                        .GrandArenaGroup = 2,
                        .OpenStoryNum = 86,
                        .UnitNum = 19,
                        .TotalPower = 148230,
                        .TowerClearedFloorNum = 12,
                        .Emblem = MakeShared<EmblemData>(10000002, 0)};
    // A name is enough for IsClanJoin() to be true. The role stays MEMBER, and without quest
    // counts QuestsWithThreeStars gives 0.
    profile.ClanName = "Night Watch";
    // The pointer starts out empty, so the unit has to be made before its fields are set.
    profile.FavoriteUnit = MakeShared<UnitDataForView>();
    profile.FavoriteUnit->Id = 100801;
    profile.FavoriteUnit->UnitLevel = 45;
    profile.FavoriteUnit->UnitRarity = 3;
    profile.FavoriteUnit->PromotionLevel = 5;
    return profile;
}

SAMPLE_DIALOG(OpenUserProfile(SampleProfile(), nullptr));
SAMPLE_DIALOG(OpenRegistrationPlayerName(nullptr));
SAMPLE_DIALOG(OpenEditName(nullptr));
SAMPLE_DIALOG(OpenEditIntroduction(nullptr));
SAMPLE_DIALOG(OpenEditComment("Hello!", nullptr, true));
SAMPLE_DIALOG(OpenEditApplicationRequire("Everybody who likes tea.", nullptr));
SAMPLE_DIALOG(OpenUnitProfileDialog(100101));
SAMPLE_DIALOG(OpenUnitProfileDialog(100201, true));
SAMPLE_DIALOG(OpenNoHaveUnitProfile(100801, 3, true));

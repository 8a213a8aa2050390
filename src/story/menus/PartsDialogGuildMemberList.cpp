/*
 * Shows a guild's name, its description and the portraits of its members in a scrolling list.
 * OpenGuildMember copies the master data into a param, from which the dialog fills its labels and
 * its scroll controller. The controller cuts the members into lines and has a plate fill each line
 * when the list asks for it. The plate decides for every portrait whether it is there, greyed or
 * tappable, and which profile a tap opens.
 */
#include "story/menus/PartsDialogGuildMemberList.h"

#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "outgame/profile/ProfileDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "story/StoryReading.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGuildMemberPlate, unitIconPositions)
FIELDS(PartsDialogGuildMemberList, guildNameLabel, guildInfoLabel, guildMemberScrollController)

ParamDialogGuildMember::ParamDialogGuildMember()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GUILD_MEMBER_LIST)
{
    SetTitle(eTextId::GUILD_MEMBER_DIALOG_TITLE_TEXT);
    SetOneButtonParam(eTextId::OK, false);
}

void Dialogs::OpenGuildMember(int guildId)
{
    const auto* guild = MasterDataManager::Instance()->masterGuild->GetGuildData(guildId);
    // For an unknown guild no dialog opens.
    if (!guild)
        return;
    auto param = MakeShared<ParamDialogGuildMember>();
    param->GuildName = guild->GuildName;
    param->GuildInfo = guild->Description;
    param->GuildMemberIdList = guild->GuildMemberList;
    DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_GUILD_MEMBER_LIST, param);
}

void PartsDialogGuildMemberList::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogGuildMember>();
    guildNameLabel->SetText(param->GuildName);
    guildInfoLabel->SetText(param->GuildInfo);
    guildMemberScrollController->SetUp(param->GuildMemberIdList);
}

void PartsGuildMemberScrollController::SetUp(const List<int>& charaIds)
{
    constexpr int IN_LINE = PartsGuildMemberPlate::ONE_LINE_UNIT_ICON;
    // Kept before Create, because filling the lines reads it.
    guildMemberList = charaIds;
    // Rounded up: 9 members give (9 + 3) / 4 = 3 lines, the last with one portrait, and no members
    // give no line.
    Create(eResourceId::SCROLL_ITEM_PARTS_GUILD_MEMBER_PLATE, (charaIds.Count() + IN_LINE - 1) / IN_LINE, true);
}

void PartsGuildMemberScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsGuildMemberPlate>(contents, dataIndex, guildMemberList.Count(), [this](auto& plate, int line) {
        plate.SetUp(guildMemberList, line * PartsGuildMemberPlate::ONE_LINE_UNIT_ICON);
    });
}

// Some members are only told of so far.
static bool IsPlayable(int unitId)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // A unit without master data counts as playable; only a known one whose CutIn1 is 0 does not.
    return !unit || unit->CutIn1 != 0;
}

void PartsGuildMemberPlate::SetUp(const List<int>& charaIds, int first, bool isTappable)
{
    auto resources = ResourceManager::Instance();
    // Makes only the icons still missing, so a plate that is filled again keeps those it has.
    for (int i = icons.Count(); i < unitIconPositions.Count(); i++)
        icons.Add(resources->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconPositions[i]));
    for (int i = 0; i < icons.Count(); i++) {
        // With 9 members and `first` 8, only icon 0 stays and the other three are hidden.
        bool isThere = first + i < charaIds.Count();
        icons[i]->SetActive(isThere);
        if (!isThere)
            continue;
        icons[i]->SetScale(eUnitIconScale::MEDIUM);
        int unitId = UnitUtility::GetUnitId(charaIds[first + i], 1);
        bool isOwned = StoryUtility::SetStoryUnitIcon(*icons[i], unitId), isPlayable = IsPlayable(unitId);
        icons[i]->SetDisable(!isOwned || !isPlayable);
        Ref<CustomUIButton> button = icons[i]->ButtonObject();
        // Assigned and not added, so a plate filled again drops the handlers of its former
        // members. The id is captured by value, as it changes with every icon.
        button->onClick = {Bind(this, [unitId] { Dialogs::OpenUnitProfileDialog(unitId, true); })};
        button->onDisabledClick = {
            Bind(this, [=] { Dialogs::OpenNoHaveUnitProfile(unitId, 1, isPlayable); })};   // others have no voice yet
        // A member who isn't playable can be tapped only if there is a profile to show.
        button->SetCollider(isTappable &&
                            (isPlayable || MasterDataManager::Instance()->masterUnitProfile->Get(unitId)));
    }
}

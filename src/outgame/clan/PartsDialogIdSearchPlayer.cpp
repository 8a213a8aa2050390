/*
 * Asks an officer whom to look for, a player by ID or a group of levels, and hands the answer to a
 * callback. The toggles, the ID field and the level list all lead to SetCondition, which keeps the
 * toggles, the param and the OK button in step. The param carries the result, while the dialog
 * object remembers the condition from one opening to the next.
 */
#include "outgame/clan/PartsDialogIdSearchPlayer.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan/MasterClanInviteLevelGroup.h"
#include "engine/ui/input/UIToggle.h"
#include "outgame/clan/ClanDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

#include <charconv>

FIELDS(PartsDialogIdSearchPlayer, playerIdRadioButton, playerLevelRadioButton, idInput, levelBandButton, selectedLabel)

using namespace ClanDefine;

ParamDialogIdSearchPlayer::ParamDialogIdSearchPlayer(int levelGroupId, eClanMemberViewType viewType)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ID_SEARCH_PLAYER), FirstLevelGroupId(levelGroupId),
      ViewType(viewType), LevelBandIndex(levelGroupId)
{
}

void Dialogs::OpenIDSearchPlayer(Action<eClanPlayerSearchCondition, int, int> callback, int levelGroupId,
                                 eClanMemberViewType viewType)
{
    auto param = MakeShared<ParamDialogIdSearchPlayer>(levelGroupId, viewType);
    param->SetTitle(eTextId::SEARCH_PLAYER_ID);
    // OK reports the condition together with both numbers, whichever was chosen. The receiver must
    // look at the condition first to know which number counts.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(param.Get(), [param = param.Get(), callback] {
                                 callback(param->PlayerSearchCondition, param->LevelBandIndex, param->SearchId);
                             }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::ID_SEARCH_PLAYER, param);
}

static std::string NameOf(const Master::ClanInviteLevelGroup& group)
{
    return ConstText::Format(eTextId::TILED, group.team_level_from, group.team_level_to);
}

void PartsDialogIdSearchPlayer::InitOnAwake()
{
    playerIdRadioButton->onChange = {Bind(this, [this] {
        SetCondition(playerIdRadioButton->Value() ? eClanPlayerSearchCondition::PLAYER_ID
                                                  : eClanPlayerSearchCondition::PLAYER_LEVEL_BAND);
    })};
    // Going into the ID field is enough to choose the search by ID, without touching the toggle.
    idInput->SetOnSelectCallback(Bind(this, [this](bool isSelected) {
        if (isSelected)
            SetCondition(eClanPlayerSearchCondition::PLAYER_ID);
    }));
    idInput->onChange.Add(Bind(this, &PartsDialogIdSearchPlayer::onChangeIdSearchInput));
    levelBandButton->onClick = {Bind(this, &PartsDialogIdSearchPlayer::OpenLevels)};
}

void PartsDialogIdSearchPlayer::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Has to be set before SetCondition below, which otherwise stops after the toggles and leaves
    // the param without a condition.
    dialogParam = given.As<ParamDialogIdSearchPlayer>();
    if (!dialogParam)
        return;
    auto group = masterDataMgr->masterClanInviteLevelGroup->Get(dialogParam->FirstLevelGroupId);
    selectedLabel->SetText(group ? NameOf(*group) : "");
    // Other view types match neither branch, so the condition of the last opening stays.
    if (dialogParam->ViewType == eClanMemberViewType::SEARCH_PLAYER_LEVEL_LIST)
        playerSearchCondition = eClanPlayerSearchCondition::PLAYER_LEVEL_BAND;
    else if (dialogParam->ViewType == eClanMemberViewType::SEARCH_PLAYER_ID_LIST)
        playerSearchCondition = eClanPlayerSearchCondition::PLAYER_ID;
    SetCondition(playerSearchCondition);
}

void PartsDialogIdSearchPlayer::SetCondition(eClanPlayerSearchCondition condition)
{
    playerSearchCondition = condition;
    playerIdRadioButton->SetValue(condition == eClanPlayerSearchCondition::PLAYER_ID, false);
    playerLevelRadioButton->SetValue(condition == eClanPlayerSearchCondition::PLAYER_LEVEL_BAND, false);
    // Up to here the toggles alone have changed. The rest needs a param to write to.
    if (!dialogParam)
        return;
    dialogParam->PlayerSearchCondition = condition;
    // The text is the same, but whether OK may be pressed depends on the condition too, so it is
    // worked out again.
    onChangeIdSearchInput();
}

// Nobody is found by what is no number.
void PartsDialogIdSearchPlayer::onChangeIdSearchInput()
{
    if (!dialogParam)
        return;
    std::string text = idInput->Value();
    int id = 0;
    // The number must fill the whole field. "1234" gives 1234; "12x" stops at the x, "99999999999"
    // doesn't fit an int and an empty text has no digits, so those three give 0.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), id);
    dialogParam->SearchId = error == std::errc() && end == text.data() + text.size() ? id : 0;
    // A level group needs no ID. For a search by ID the number must be above 0, so "-5", though it
    // can be read, leaves OK disabled.
    dialogParam->SetRightButtonEnable(playerSearchCondition == eClanPlayerSearchCondition::PLAYER_LEVEL_BAND ||
                                      dialogParam->SearchId > 0);
}

// The first group is of beginners and the last one of all others: clans don't look among those.
void PartsDialogIdSearchPlayer::OpenLevels()
{
    constexpr int LEVEL_GROUP_ID_OFFSET = 2;
    // Opening the list already switches to the search by levels. LevelBandIndex keeps its former
    // group until a row is picked.
    SetCondition(eClanPlayerSearchCondition::PLAYER_LEVEL_BAND);
    List<Ref<const Master::ClanInviteLevelGroup>> groups;
    for (auto group : masterDataMgr->masterClanInviteLevelGroup->dictionary())
        groups.Add(group);
    List<std::string> names;
    // The bound drops the last group, the test below the ones with an ID under 2. Of the IDs 1 to
    // 5 the list shows 2, 3 and 4.
    for (int i = 0; i < groups.Count() - 1; i++)
        if (groups[i]->level_group_id >= LEVEL_GROUP_ID_OFFSET)
            names.Add(NameOf(*groups[i]));
    dialogMgr->OpenPullDown(selectedLabel, names, Bind(this, [this](int chosen) {
                                // Turns the row back into a group ID: row 1 becomes group 3. This
                                // holds as long as the table is in order of ID and has no gaps
                                // from 2 on.
                                dialogParam->LevelBandIndex = chosen + LEVEL_GROUP_ID_OFFSET;
                            }));
}

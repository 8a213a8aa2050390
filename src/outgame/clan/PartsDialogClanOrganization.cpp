/*
 * Edits a clan's name, description, join condition and activity guideline, both for founding a
 * clan and for changing one. The two openers differ in the layout, the texts and the values they
 * start from; Open adds what they have in common. The inputs and pulldowns write into the param's
 * Clan as the player goes along, and the OK button hands that Clan to the caller, who decides what
 * to do with it.
 */
#include "outgame/clan/PartsDialogClanOrganization.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanTempData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanOrganization, clanNameInput, clanDescriptionInput, pulldownCondition, pulldownActivityGuideline,
       conditionLabel, activityGuidelineLabel)

using namespace ClanDefine;

static void Open(eDialogId id, Shared<ParamDialogClanOrganization> param, eTextId title, eTextId okText,
                 Action<const ClanInformation&> onOk)
{
    param->SetTitle(title);
    // The callback lives inside param, so it holds a plain pointer; with a Shared one param would
    // own itself.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, okText,
                             Bind(param.Get(), [param = param.Get(), onOk = std::move(onOk)] { onOk(param->Clan); }));
    // The right button is disabled while the name is too short, and a click on it then says so.
    param->right.disabledCallback = [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::CLAN_NAME_ALERT); };
    DialogManager::Instance()->OpenBigCommon(id, param);
}

void Dialogs::OpenClanOrganization(Action<const ClanInformation&> onFound)
{
    auto param = MakeShared<ParamDialogClanOrganization>(eResourceId::PARTS_DIALOG_CLAN_ORGANIZATION);
    param->Clan.Information = ConstText::Name(eTextId::CLAN_DEFAULT_DESCRIPTION);
    param->SetAlert(eTextId::CLAN_CREATE_DESCRIPTION_2);
    Open(eDialogId::CLAN_ORGANIZATION, param, eTextId::CLAN_CREATED_TITLE, eTextId::CLAN_ORGANIZING,
         std::move(onFound));
}

void Dialogs::OpenEditClanSetting(Action<const ClanInformation&> onChange)
{
    const ClanInfo& clan = *ClanTempData::Instance()->InfoData;
    auto param = MakeShared<ParamDialogClanOrganization>(eResourceId::PARTS_DIALOG_EDIT_CLAN_SETTING);
    // A copy, so the stored clan data stays as it is while the player edits or if he cancels.
    param->Clan = {clan.ClanName, clan.Description, clan.JoinCondition, clan.Activity};
    Open(eDialogId::CLAN_EDIT_SETTING, param, eTextId::CLAN_EDIT, eTextId::OK, std::move(onChange));
}

void PartsDialogClanOrganization::InitOnAwake()
{
    for (const Ref<CustomUIInput>& input : {clanNameInput, clanDescriptionInput}) {
        input->onChange.Add(Bind(this, &PartsDialogClanOrganization::onChangeInput));
        // Captures the pointer by value, because the loop variable refers to a temporary list that
        // is gone after the loop.
        input->onSubmit.Add(Bind(this, [input = input.Get()] { DialogUtil::FormatInputText(*input); }));
    }
    pulldownCondition->onClick = {Bind(this, [this] {
        using enum eClanJoinCondition;
        dialogMgr->OpenPullDown(
            conditionLabel,
            {GetClanConditionText(EVERYONE), GetClanConditionText(ONLY_INVITATION), GetClanConditionText(DISABLE)},
            Bind(this, [this](int chosen) { dialogParam->Clan.Condition = eClanJoinCondition(chosen + 1); }));
    })};
    pulldownActivityGuideline->onClick = {Bind(this, [this] {
        dialogMgr->OpenPullDown(activityGuidelineLabel, GetActivityGuidelineTextArray(false),
                                Bind(this, [this](int chosen) {
                                    // Shifted by one like the condition above, as the list is
                                    // asked for with false; the search dialog asks with true and
                                    // takes the index as it is.
                                    dialogParam->Clan.ActivityGuideline = eClanActivityGuideline(chosen + 1);
                                }));
    })};
}

void PartsDialogClanOrganization::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    dialogParam = nullptr;   // what the fields held before isn't its
    auto param = given.As<ParamDialogClanOrganization>();
    if (!param)
        return;
    clanNameInput->SetLabelText(ConstText::Name(eTextId::CLAN_NAME_DESCRIBE));
    clanDescriptionInput->SetLabelText(ConstText::Name(eTextId::CLAN_DESCRIBE));
    // Filling one field may set off onChangeInput, which copies both. With dialogParam still null
    // it returns at once; otherwise the new name would come with the old description and overwrite
    // the one that is set next.
    clanNameInput->SetValue(param->Clan.Name);
    clanDescriptionInput->SetValue(param->Clan.Information);
    conditionLabel->SetText(GetClanConditionText(param->Clan.Condition));
    activityGuidelineLabel->SetText(GetActivityGuidelineText(param->Clan.ActivityGuideline));
    dialogParam = param;
    // From here on changes reach the param. This first call sets the OK button to suit the name it
    // starts with.
    onChangeInput();
}

void PartsDialogClanOrganization::onChangeInput()
{
    if (!dialogParam)
        return;
    dialogParam->Clan.Name = clanNameInput->Value();
    dialogParam->Clan.Information = clanDescriptionInput->Value();
    // Only the name decides whether OK can be pressed; the description may be empty.
    dialogParam->SetRightButtonEnable(IsNameLongEnough(clanNameInput->Value()));
}

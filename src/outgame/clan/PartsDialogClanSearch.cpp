/*
 * Collects what to look for when searching clans, either a name or a set of conditions. The param
 * holds one SearchConditionOfClan that the inputs change directly and that the search button gives
 * to the caller. SetNameSearch is the one place that switches between the two ways: it sets both
 * radio buttons, stores the choice and checks the name again. Touching the name field or opening a
 * pulldown switches to the way it belongs to.
 */
#include "outgame/clan/PartsDialogClanSearch.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/input/UIToggle.h"
#include "outgame/clan/ClanDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanSearch, clanNameRadioButton, clanConditionRadioButton, searchInput, assertObj,
       pulldownCondition, pulldownMember, pulldownActivityGuideline, conditionLabel, memberLabel, activityGuidelineLabel)

using namespace ClanDefine;

ParamDialogClanSearch::ParamDialogClanSearch(const SearchConditionOfClan& initCondition)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_SEARCH), Condition(initCondition)
{
}

void Dialogs::OpenClanSearch(const SearchConditionOfClan& initCondition, Action<const SearchConditionOfClan&> onSearch)
{
    auto param = MakeShared<ParamDialogClanSearch>(initCondition);
    param->SetTitle(eTextId::CLAN_SEARCH);
    // A plain pointer is enough, since the callback is stored in param; a Shared one would tie
    // param to itself.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SEARCH,
                             Bind(param.Get(), [param = param.Get(), onSearch] { onSearch(param->Condition); }));
    param->right.disabledCallback = [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::CLAN_NAME_ALERT); };
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::CLAN_SEARCH, param);
}

void PartsDialogClanSearch::InitOnAwake()
{
    // Listening to one radio button will do, as SetNameSearch gives the other the opposite value.
    clanNameRadioButton->onChange = {Bind(this, [this] { SetNameSearch(clanNameRadioButton->Value()); })};
    searchInput->SetOnSelectCallback(Bind(this, [this](bool isSelected) {
        if (isSelected)
            SetNameSearch(true);
    }));
    searchInput->onChange.Add(Bind(this, &PartsDialogClanSearch::onChangeSearchInput));
    searchInput->onSubmit.Add(Bind(this, [this] { DialogUtil::FormatInputText(*searchInput); }));
    pulldownCondition->onClick = {Bind(this, [this] {
        using enum eClanJoinCondition;   // who takes in nobody isn't looked for
        OpenChoice(conditionLabel,
                   {GetClanConditionText(CONDITION_NONE), GetClanConditionText(EVERYONE),
                    GetClanConditionText(ONLY_INVITATION)},
                   Bind(this, [this](int chosen) { dialogParam->Condition.Condition = eClanJoinCondition(chosen); }));
    })};
    pulldownMember->onClick = {Bind(this, [this] {
        using enum eClanSearchMemberRange;
        OpenChoice(memberLabel,
                   {GetMemberConditionText(CONDITION_NONE), GetMemberConditionText(UP_TO_TEN),
                    GetMemberConditionText(UP_TO_TWENTY), GetMemberConditionText(MORE_THAN_TWENTY)},
                   Bind(this, [this](int chosen) { dialogParam->Condition.Member = eClanSearchMemberRange(chosen); }));
    })};
    pulldownActivityGuideline->onClick = {Bind(this, [this] {
        OpenChoice(activityGuidelineLabel, GetActivityGuidelineTextArray(true), Bind(this, [this](int chosen) {
                       dialogParam->Condition.ActivityGuideline = eClanActivityGuideline(chosen);
                   }));
    })};
}

void PartsDialogClanSearch::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    dialogParam = given.As<ParamDialogClanSearch>();
    if (!dialogParam)
        return;
    // A copy, because setting the input's value may run onChangeSearchInput, which writes to the
    // param's Condition while the fields are still being filled.
    const SearchConditionOfClan condition = dialogParam->Condition;
    conditionLabel->SetText(GetClanConditionText(condition.Condition));
    memberLabel->SetText(GetMemberConditionText(condition.Member));
    activityGuidelineLabel->SetText(GetActivityGuidelineText(condition.ActivityGuideline));
    searchInput->SetLabelText(ConstText::Name(eTextId::CLAN_NAME_DESCRIBE));
    searchInput->SetValue(condition.Name);
    // Comes last, as it also checks the name that was just put into the field and sets the search
    // button by it.
    SetNameSearch(condition.IsNameSearch);
}

void PartsDialogClanSearch::SetNameSearch(bool isNameSearch)
{
    // The name button's onChange calls this method, so a value set from here mustn't be announced
    // as a new change.
    clanNameRadioButton->SetValue(isNameSearch, false);
    clanConditionRadioButton->SetValue(!isNameSearch, false);
    if (!dialogParam)
        return;
    dialogParam->Condition.IsNameSearch = isNameSearch;
    onChangeSearchInput();
}

void PartsDialogClanSearch::onChangeSearchInput()
{
    if (!dialogParam)
        return;
    dialogParam->Condition.Name = searchInput->Value();
    // A short name matters only when searching by name. With conditions the search button stays
    // enabled even if the field is empty, and the text is kept in case the player switches back.
    bool isTooShort = dialogParam->Condition.IsNameSearch && !IsNameLongEnough(searchInput->Value());
    dialogParam->SetRightButtonEnable(!isTooShort);
    assertObj->SetActive(isTooShort);
}

void PartsDialogClanSearch::OpenChoice(Ref<CustomUILabel> label, const List<std::string>& texts, Action<int> onChosen)
{
    // Opening a list is enough to switch to the search by conditions, even if the player then
    // chooses nothing.
    SetNameSearch(false);
    dialogMgr->OpenPullDown(label, texts, std::move(onChosen));
}

/*
 * Fills dialogs with made-up contents so that each kind can be looked at. The Sample functions
 * build a parameter and return it as the common base type that the opening methods take. The
 * SAMPLE_DIALOG lines at the end each hold one call that opens a dialog through DialogManager,
 * some with such a parameter and some with plain arguments. Most buttons get nullptr as their
 * action, as there is nothing to carry out.
 */
#include "core/text/TextId.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogCommonOneIconConfirm.h"
#include "ui/dialog/PartsDialogCommonRadio.h"
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"
#include "ui/widget/CustomUILabel.h"

// Samples of contents that features fill
static Shared<ParamDialogCommonAbstract> SampleListing()
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle("Title");
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    param->MainText = "What changes";
    // The rows show the ways to add one: two numbers under a text id, two numbers under plain
    // words, and a text with a colour of its own.
    param->AddItem(eTextId::GOLD, 12000, 9000, true);
    param->AddItem("Level", 3, 4, false);
    param->AddItem("Owner", "Lissel", eDialogTextColor::Gray);
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleRadio()
{
    auto param = MakeShared<ParamsDialogCommonRadio>();
    param->SetTitle("Title");
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    param->DescriptionLabel = "What do you choose?";
    param->SetLabels("This", "That", "Neither");
    // One of the three choices is marked from the start.
    param->SelectedNumber = 1;
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleIconConfirm()
{
    auto param = MakeShared<ParamDialogCommonOneIconConfirm>();
    param->SetTitle("Title");
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    param->ItemTitleDiscribe = "Will travel with others";
    param->ItemName = "Lissel";
    param->Id = 100101;
    param->ItemTitle = "Power";
    param->ItemNum = 12345;
    param->AlertText = "Beware!";
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleReward()
{
    auto param = MakeShared<ParamDialogCommonRewardGetSingle>();
    param->SetTitle("Title");
    param->SetOneButtonParam(eTextId::OK, false);
    param->HeaderTextID = eTextId::JEWEL;
    // Type tells what the Id belongs to; here it is a unit, the same one that the samples with
    // unit pictures use.
    param->RewardInfo = {.Id = 100101, .Type = eInventoryType::Unit, .Received = 1};
    param->IsPlayIconEffect = true;
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleNumber()
{
    // The size picks the body, so it has to agree with the id and the opening method below: Middle
    // in all three places.
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Middle);
    param->SetTitle("Title");
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetHeaderText("How many?");
    // Starts at 3, inside the range up to 40, and differs from ResetNumber so that the two can be
    // told apart. This plate goes to the center table, below the blank and the header in the top
    // one.
    param->SetTransaction({.ResetNumber = 1, .StartNumber = 3, .MaxNumber = 40});
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleRows()
{
    using enum ParamDialogBulkConfirm::TablePos;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Big);
    param->SetTitle("Title");
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    // The second look makes this a change from one state to another: two icons with an arrow
    // between them. Only the second has a level, so only that icon shows one.
    param->SetUnitId(100101, {.rarity = 3, .rank = 2},
                     ParamDialogBulkConfirm::UnitLook{.rarity = 4, .rank = 3, .level = 20});
    param->SetBlank(ParamDialogBulkConfirm::MINIMUM);
    param->SetCommonParam(PartsDialogCommonItems::USE_JEWEL, 1500, 12345);
    param->SetCommonParam(PartsDialogCommonItems::RARITY, 4, 3);
    // Leaves the second number at its default of 0.
    param->SetCommonParam(PartsDialogCommonItems::TOTAL_GOLD, 1234567);
    param->SetSkill("Full Sail", "common_star_on");
    // Two items fit on one plate. The action does nothing, but because it is set, the items get
    // their buttons.
    param->SetItems({{.Id = 20001, .Type = eInventoryType::Item, .Count = 12},
                     {.Id = 100023, .Type = eInventoryType::Equip, .Count = 2}},
                    Bind(DialogManager::Instance(), [](int) {}));
    // Goes to the bottom table, so it stays below the other plates wherever this call stands.
    param->SetAlertPlate("Beware!");
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleTexts()
{
    using enum ParamDialogBulkConfirm::PlateType;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Big);
    param->SetTitle("Title");
    param->SetOneButtonParam(eTextId::OK, true);
    param->SetPlate(DECORATED_TEXT, "Decorated");
    param->SetPlate(SUB_TITLE_CENTER, "Subtitle");
    // The line break is part of one text for one label; it isn't split into two.
    param->SetPlate(NAME_TWO_LINE, "A name that is told\non two lines");
    // Adds a plate without any text, to part the names from the information.
    param->SetLine();
    param->SetPlate(INFORMATION, "What matters less is told in a small text.");
    return param;
}

static Shared<ParamDialogCommonAbstract> SampleCharacter()
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Big);
    param->SetTitle("Title");
    param->SetOneButtonParam(eTextId::OK, true);
    // The empty action is there for the button, which is hidden when no action is set.
    param->SetCharaBg(100101, 3, Bind(DialogManager::Instance(), [] {}));
    return param;
}

static Ref<CustomUILabel> SampleLabel()
{
    // Stands in for the label that a pull-down belongs to. It hangs below the manager's object and
    // is switched off, so it doesn't show up on the screen itself.
    auto label = SceneObject::Create("label", DialogManager::Instance()->sceneObject)->AddComponent<CustomUILabel>();
    // Neither of the two lists offered below contains this value.
    label->SetText("15");
    label->SetActive(false);
    return label;
}

SAMPLE_DIALOG(DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::MOVIE_DOWNLOAD, nullptr));
SAMPLE_DIALOG(DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::NETWORK_ERROR_PLEASE_RETRY));
SAMPLE_DIALOG(DialogManager::Instance()->OpenFrontSubmit("Title", "Message", {.alert = "Alert"}));
// Method, id and parameter must fit each other in size, or the opening fails.
SAMPLE_DIALOG(DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, SampleListing()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenRadioDialog(eDialogId::COMMON_RADIO_BUTTON, SampleRadio()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenMiddleCommon(eDialogId::COMMON_ONE_ICON_CONFIRM, SampleIconConfirm()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_REWARD_ITEM_GET_SINGLE, SampleReward()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenMiddleCommon(eDialogId::BULK_CONFIRM_MIDDLE, SampleNumber()));
// This one and the next two share one id; only the plates in their parameters make them look
// different.
SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, SampleRows()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, SampleTexts()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, SampleCharacter()));
SAMPLE_DIALOG(DialogManager::Instance()->OpenPullDown(SampleLabel(), {"1", "10", "20", "30", "40", "50", "60"}));
SAMPLE_DIALOG(DialogManager::Instance()->OpenPullDownPrein(SampleLabel(), {"Yes", "No", "Maybe"}));
SAMPLE_DIALOG(DialogManager::Instance()->OpenFocus(nullptr, {}));
SAMPLE_DIALOG(DialogManager::Instance()->OpenGameExit());

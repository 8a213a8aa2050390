/*
 * Registers the component classes of the shared dialogs, from the frames and their contents to the
 * backdrop and the pull-down list, and then adds the script step of the dialog samples.
 */
#include "ui/dialog/RegisterDialogs.h"

#include "ui/dialog/DialogCommonAbstract.h"
#include "ui/dialog/DialogFocusObject.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogPullDownPrein.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogCommonOneIconConfirm.h"
#include "ui/dialog/PartsDialogCommonRadio.h"
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/dialog/PartsDialogDarkFilter.h"
#include "ui/dialog/PartsDialogInputText.h"
#include "ui/dialog/PartsPulldownElement.h"

// The parameter classes are not in the list, since openers make them directly, for example with
// MakeShared<ParamDialogCommonText>.
void RegisterDialogs()
{
    // The list is in alphabetical order, which makes a missing or double entry easy to spot.
    REGISTER(DialogCommonBig);
    REGISTER(DialogCommonFullSize);
    REGISTER(DialogCommonMiddle);
    REGISTER(DialogCommonSmall);
    REGISTER(DialogCommonWide);
    REGISTER(DialogCommonWideSmall);
    REGISTER(DialogFocusObject);
    REGISTER(DialogFundationObject);
    REGISTER(DialogManager);
    REGISTER(DialogPullDown);
    REGISTER(DialogPullDownPrein);
    REGISTER(PartsDialogBulkConfirm);
    REGISTER(PartsDialogCommonAlertOnly);
    REGISTER(PartsDialogCommonListing);
    REGISTER(PartsDialogCommonOneIconConfirm);
    REGISTER(PartsDialogCommonRadio);
    REGISTER(PartsDialogCommonRewardGetSingle);
    REGISTER(PartsDialogCommonText);
    REGISTER(PartsDialogDarkFilter);
    REGISTER(PartsDialogInputText);
    // No header of this name is included above, nor one for PartsDialogPlateObjectTransaction.
    // Both declarations come in through other headers, so dropping an include that seems needless
    // can break this function.
    REGISTER(PartsDialogListingObject);
    REGISTER(PartsDialogPlateObjectTransaction);
    REGISTER(PartsDialogUpAlertCommonText);
    REGISTER(PartsPulldownElement);
    REGISTER(PullDownScrollController);

    DialogSamples::AddScriptStep();
}

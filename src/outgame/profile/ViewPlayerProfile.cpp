/*
 * Runs the screen of the player's own profile. StartView wires the buttons and asks the server for
 * the profile; once the answer is in, Begin fills the two tabs and the portrait and reports the
 * start as done. From then on a change of favourite comes back through updateFavoriteUnit, and a
 * new birthday through the callbacks of its dialog. The favourite is taken from the user's data,
 * not from the answer.
 */
#include "outgame/profile/ViewPlayerProfile.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/UnitParameter.h"
#include "network/ApiManager.h"
#include "outgame/birthday/BirthdayDialogs.h"
#include "outgame/profile/PartsPlayerProfileAchievement.h"
#include "outgame/profile/PartsPlayerProfileStatus.h"
#include "outgame/profile/PartsUnitPortrait.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/UnitSkin.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewPlayerProfile, profileTabObject, unitPortrait, profileStatus, profileAchievement,
          createButtonProfileCard, birthDayObject, birthDayLabel, setBirthDayButton)

void ViewPlayerProfile::StartView()
{
    auto user = UserData::Instance();
    profileTabObject->SetTabButtonCallback(Bind(this, &ViewPlayerProfile::onClickProfileTabButtons));
    // Assigned and not added to, so that starting the view again does not leave two callbacks on
    // the button.
    setBirthDayButton->onClick = {Bind(this, &ViewPlayerProfile::OpenBirthDayInput)};
    createButtonProfileCard->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::MY_PROFILE_CARD); })};
    createButtonProfileCard->SetActive(user->IsReleaseTimeOfProfileCard());
    ShowBirthDay();
    // Asks for his own ID through the same request that serves for other players. It has to be
    // added before Exec, and its callback fills profileData, which Begin then reads.
    apiMgr->AddProfileGetPostParam(
        {.targetViewerId = user->UserInfo->ViewerId},
        Bind(this, [this](const ProfileGetReceiveParam& answer) { profileData.Initialize(answer); }));
    apiMgr->Exec(Bind(this, &ViewPlayerProfile::Begin));
}

void ViewPlayerProfile::Begin()
{
    int favorite = UserData::Instance()->UserInfo->FavoriteUnitId;
    profileStatus->Initialize(profileData, favorite, Bind(this, &ViewPlayerProfile::updateFavoriteUnit));
    profileAchievement->Initialize(profileData);
    ShowFavoriteUnit(favorite);
    profileTabObject->SetSelectedTab(0);
    // Called directly so that one panel is shown and the other hidden from the start, whether or
    // not selecting the tab runs the callback.
    onClickProfileTabButtons(0);
    // Comes last, so the view counts as started only when its panels are filled.
    callbackStartView();
}

// Without a favourite there is no picture.
void ViewPlayerProfile::ShowFavoriteUnit(int unitId)
{
    // Remembered even if the unit is not found, because updateFavoriteUnit compares with it.
    updateFavoriteUnitId = unitId;
    // An ID that is not among the user's units, such as one for no favourite, gives null: the
    // portrait is hidden and nothing is loaded into it.
    const Shared<UnitParameter>* unit = UserData::Instance()->UnitParameterDictionary.TryGet(unitId);
    unitPortrait->SetActive(unit);
    if (unit)
        unitPortrait->Show(unitId, UnitUtility::GetSetSkinNo(unitId, UnitDefine::eSkinType::Still),
                           (*unit)->UniqueData->UnitRarity >= UnitDefine::SKIN_CHANGE_RARITY);
}

// Called by the status panel with the unit that was chosen. Choosing the same one again changes
// nothing, so the portrait is not built anew.
void ViewPlayerProfile::updateFavoriteUnit(int unitId)
{
    if (unitId == updateFavoriteUnitId)
        return;
    ShowFavoriteUnit(unitId);
    profileStatus->UpdateUnitIcon(unitId);
}

void ViewPlayerProfile::onClickProfileTabButtons(int tab)
{
    profileStatus->SetActive(eTabIndex(tab) == eTabIndex::STATUS);
    profileAchievement->SetActive(eTabIndex(tab) == eTabIndex::ACHIEVEMENT);
}

void ViewPlayerProfile::ShowBirthDay()
{
    auto user = UserData::Instance();
    birthDayObject->SetActive(user->IsBirthDaySystemEnable());
    setBirthDayButton->SetActive(!user->IsBirthDayDateEnable());
    // The date is split by 100: 1231 gives month 12 and day 31, and 105 gives month 1 and day 5.
    if (user->IsBirthDayDateEnable())
        birthDayLabel->SetText(eTextId::USER_BIRTHDAY_FORMAT, DateTimeUtils::ToShortMonthName(user->BirthDay / 100),
                               user->BirthDay % 100);
    else
        birthDayLabel->SetText(eTextId::USER_BIRTHDAY_NOT_REGIST);
}

// He is asked once; after that there is the button.
void ViewPlayerProfile::FinishFadeIn()
{
    // The flag is kept in the save data, so the question does not come again by itself on a later
    // visit.
    if (UserData::Instance()->IsBirthDayInputPossible() && !saveDataMgr->UserBirthdayFirstInputProfile())
        OpenBirthDayInput();
}

// Opened by the button or by FinishFadeIn. Both callbacks given to the dialog set the flag and
// save it, but the first also redraws the date and refreshes the portrait's birthday voice.
void ViewPlayerProfile::OpenBirthDayInput()
{
    Action<> remember = Bind(this, [this] {
        saveDataMgr->SetUserBirthdayFirstInputProfile(true);
        saveDataMgr->Save();
    });
    Dialogs::OpenBirthDayInputDialog(Bind(this,
                                          [this, remember] {
                                              // The date is read afresh from the user's data,
                                              // which also hides the button once a date is there.
                                              // The lambda holds its own copy of remember, as it
                                              // runs after this function has returned.
                                              ShowBirthDay();
                                              unitPortrait->UpdateBirthDayVoice();
                                              remember();
                                          }),
                                     remember);
}

void ViewPlayerProfile::FinishView()
{
    callbackFinishView();
    unitPortrait->GiveBackVoices();
}

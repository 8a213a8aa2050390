/*
 * Fills the labels of a character's profile from the master and sets up the buttons that lead to
 * her bond, stories and album. Everything happens in SetData, which can be called again for
 * another character: the labels, the visibility and the handlers are all set anew.
 */
#include "outgame/profile/PartsUnitprofileInformation.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "outgame/album/person/PersonDialogs.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitprofileInformation, guildNameLabel, speciesLabel, heightLabel, weightLabel, birthdayLabel,
       bloodtypeLabel, hobbyLabel, cvLabel, Optional(ageLabel), cvObject, eventMemoryButton, storyButton,
       albumButton)

void PartsUnitprofileInformation::SetData(int unitId, bool isViewCharaDetail, bool isSupportUnit)
{
    auto master = MasterDataManager::Instance();
    // Takes the place of a missing row, so the labels below need no check of their own. It is
    // static because the reference outlives the choice, and one empty row serves every call.
    static const Master::UnitProfile NOTHING_KNOWN;
    auto row = master->masterUnitProfile->Get(unitId);
    const Master::UnitProfile& profile = row ? *row : NOTHING_KNOWN;
    guildNameLabel->SetText(master->masterGuild->GetGuildName(profile.guild_id));
    speciesLabel->SetText(profile.race);
    heightLabel->SetText(eTextId::UNIT_PROFILE_PARAM_HEIGHT, profile.height);
    weightLabel->SetText(eTextId::UNIT_PROFILE_PARAM_WEIGHT, profile.weight);
    birthdayLabel->SetText(eTextId::UNIT_PROFILE_PARAM_BIRTHDAY, DateTimeUtils::ToShortMonthName(profile.birth_month),
                           profile.birth_day);
    bloodtypeLabel->SetText(eTextId::UNIT_PROFILE_PARAM_BLOOD, profile.blood_type);
    hobbyLabel->SetText(profile.favorite);
    cvLabel->SetText(profile.voice);
    // The only label that a layout may lack, as its Optional field says; the others must be there.
    if (ageLabel)
        ageLabel->SetText(eTextId::UNIT_PROFILE_PARAM_AGE, profile.age);
    cvObject->SetActive(!profile.voice.empty());

    // Hidden by default, as both flags start as false: the buttons need the character's own screen
    // and a unit that isn't lent.
    for (const auto& button : {eventMemoryButton, storyButton, albumButton})
        button->SetActive(isViewCharaDetail && !isSupportUnit);
    eventMemoryButton->onClick = {Bind(this, [unitId] { Dialogs::OpenLoveRankDialog(unitId); })};
    // The id is taken by value for the later click, and stored before the view changes so that the
    // new screen can read it.
    storyButton->onClick = {Bind(this, [unitId] {
        TempData::Instance()->SelectedUnitId = unitId;
        ViewManager::Instance()->ChangeView(eViewId::STORY_CHARACTER_DETAIL);
    })};
    albumButton->onClick = {Bind(this, [unitId] { UnitUtility::GotoMemoryAlbum(unitId); })};
}

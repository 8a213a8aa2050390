/*
 * Fills one plate of the list with a clear. SetData keeps a copy of it, sizes the plate by the
 * number of its rows, and sets the labels, the replay button and each party. SetUpSaving then
 * wires a party's save button from that copy, so the copy has to be made before. Height and rows
 * come from the same helpers, so whoever asks HeightOf beforehand gets the height that SetData
 * sets.
 */
#include "modes/tower/replay/PartsTowerClearPartyPlate.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "data/eBattleCategory.h"
#include "engine/ui/UISprite.h"
#include "modes/tower/replay/PartsClearedParty.h"
#include "modes/tower/replay/TowerReplay.h"
#include "outgame/party/MyPartyUtility.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTowerClearPartyPlate, bgSprite, contentsParent, playerLevelLabel, modeLabel, modeSprite, parties,
       myPartyButtonArray, replayButton)

static constexpr int MOST_PARTIES = 3, SINGLE_PARTY_BG_HEIGHT = 174, HEIGHT_PER_PARTY = 146;

// On an extra floor each listed party gets a row, elsewhere as many as it took to win. The clamp
// leaves one row even for a clear without parties.
static int RowsOf(const TowerReplaySummary& clear, bool isExtra)
{
    return std::clamp(isExtra ? clear.PartyList.Count() : clear.WinParty, 1, MOST_PARTIES);
}

int PartsTowerClearPartyPlate::HeightOf(const TowerReplaySummary& clear, bool isExtra)
{
    // The first party is already within the 174, so one, two or three rows make 174, 320 or 466.
    return SINGLE_PARTY_BG_HEIGHT + (RowsOf(clear, isExtra) - 1) * HEIGHT_PER_PARTY;
}

void PartsTowerClearPartyPlate::SetData(const TowerReplaySummary& clear, int questId, bool isExtra)
{
    FindManagers();
    summary = clear;
    int rows = RowsOf(clear, isExtra);
    bgSprite->SetHeight(HeightOf(clear, isExtra));
    // Half of what the further rows add: 0, 73 or 146.
    contentsParent->SetLocalPosY(static_cast<float>((rows - 1) * HEIGHT_PER_PARTY) / 2);
    playerLevelLabel->SetTextNum(clear.TeamLevel, eColorGradation::ParamEmphasisGreen);

    bool isAuto = !clear.EncKey.empty();
    modeSprite->SetSpriteName(isAuto ? "common_texticon_light-blue" : "common_texticon_blue");
    modeLabel->SetText(isAuto ? eTextId::MODE_AUTO : eTextId::MODE_MANUAL);
    modeLabel->SetEffectColor(ColorUtil::Color(isAuto ? eColor::OUTLINE_MODE_AUTO : eColor::OUTLINE_MODE_MANUAL));
    replayButton->SetActive(isAuto);
    // Takes the member and not the parameter, as the caller's reference may be gone when the
    // button is pressed.
    replayButton->onClick = {Bind(this, [this, questId] { TowerReplay::Watch(summary, questId); })};

    for (int i = 0; i < parties.Count(); i++) {
        bool isThere = i < clear.PartyList.Count();
        parties[i]->SetActive(i < rows);
        // WinParty counts from 1: with 2, the first row gets true and false, the second true
        // twice, the third false twice.
        parties[i]->SetFate(i < clear.WinParty, i + 1 == clear.WinParty);
        parties[i]->Show(isThere ? clear.PartyList[i].UnitInfo : List<Shared<ReplayUnitDataForView>>(),
                         isThere ? clear.PartyList[i].Power : 0);
        myPartyButtonArray[i]->SetActive(i < rows);
        SetUpSaving(i, isExtra);
    }
}

// Whom he doesn't have stays out.
void PartsTowerClearPartyPlate::SetUpSaving(int party, bool isExtra)
{
    auto category = isExtra ? eBattleCategory::TOWER_EX_REPLAY : eBattleCategory::TOWER_REPLAY;
    List<int> own;
    int power = 0;
    if (party < summary.PartyList.Count())
        for (const Shared<ReplayUnitDataForView>& unit : summary.PartyList[party].UnitInfo)
            if (auto mine = UserData::Instance()->UnitParameterDictionary.Get(unit->Id, nullptr)) {
                own.Add(unit->Id);
                // The player's own characters count here with their present power, not with that
                // of the clear.
                power += mine->UniqueData->Power;
            }
    CustomUIButton& button = *myPartyButtonArray[party];
    button.SetEnabled(!own.IsEmpty());
    button.onClick = {Bind(this, [=] { MyPartyUtility::SaveMyPartyCommon(own, category, power, nullptr, true); })};
    button.onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::MY_PARTY_NOT_POSSESSION_NOTIFICATION); })};
}

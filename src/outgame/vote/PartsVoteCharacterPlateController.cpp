/*
 * Lists the candidates of one tab and lets the player pick one. SwitchCharaList filters and sorts
 * them and creates the scroll list, which comes back through callbackContentSetData to have a
 * plate filled for an index. The plate draws the unit, while the controller hooks its button to
 * onClickAction with the unit's id.
 */
#include "outgame/vote/PartsVoteCharacterPlateController.h"

#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "outgame/vote/VoteUtility.h"
#include "resource/ResourceId.h"
#include "rules/PromotionDefine.h"
#include "rules/UnitSkin.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

#include <cstring>

FIELDS(CharacterVotePlate, buttonPlate, preVoteIcon, plateFrameSprite, unitTexture, unitNameLabel, starIcon)

using VoteDefine::eVoteStatus;

static constexpr char CMN_STAR_ON[] = "icon_chara_rarity_on", CMN_STAR_OFF[] = "icon_chara_rarity_off";

void CharacterVotePlate::SetUpPlate(int unitId, eVoteStatus status)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    preVoteIcon->SetActive(status == eVoteStatus::PRE_VOTE);
    starIcon->SetStars(unit->Rarity, CMN_STAR_ON, CMN_STAR_OFF);
    plateFrameSprite->SetSpriteName(PromotionDefine::GetRankBgPlateSpriteName(1));
    unitNameLabel->SetText(unit->UnitName);
    // Made at the first set-up and kept, for a plate may be set up again for another unit.
    if (!textureAutoLoader)
        textureAutoLoader.emplace(unitTexture, eResourceId::ICON_UNIT_PLATE_TEXTURE);
    textureAutoLoader->Load(UnitUtility::GetSkinId(unitId, unit->Rarity));
    // Both cases dim the picture; the button isn't touched here, so a press still reports the
    // unit.
    bool isVoteImpossible = status == eVoteStatus::OTHER_PRE_VOTE || status == eVoteStatus::END_VOTE;
    unitTexture->SetColor(isVoteImpossible ? ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR) : WHITE);
}

void PartsVoteCharacterPlateController::SwitchCharaList(int selectTab, const List<VoteUnitData>& voteUnitData)
{
    dispUnitList.Clear();
    for (const VoteUnitData& candidate : voteUnitData)
        if (candidate.Rarity == VoteUtility::GetConvertToRarity(selectTab))
            dispUnitList.Add(candidate);
    // strcoll goes by the current C locale, so the order of the names depends on it.
    dispUnitList.Sort([](const VoteUnitData& a, const VoteUnitData& b) {
        return std::strcoll(a.CharaName.c_str(), b.CharaName.c_str()) < 0;
    });
    Create(eResourceId::SCROLL_ITEM_PARTS_CHARACTER_VOTE_LIST_PLATE, dispUnitList.Count(), true);
}

void PartsVoteCharacterPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<CharacterVotePlate>(
        contents, dataIndex, dispUnitList.Count(), [this](CharacterVotePlate& plate, int index) {
            const VoteUnitData& candidate = dispUnitList[index];
            plate.SetUpPlate(candidate.UnitId, candidate.Status);
            // Assigned, not added, so a plate that is filled again keeps a single handler. It
            // holds its own action and id, and so doesn't look into dispUnitList when pressed.
            plate.ButtonPlate()->onClick = {
                Bind(&plate, [action = onClickAction, id = candidate.UnitId] { action(id); })};
        });
}

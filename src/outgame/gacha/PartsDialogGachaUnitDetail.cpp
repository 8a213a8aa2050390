/*
 * Lists characters in a scrolling column, a row for each, with the character's detail view inside
 * the row. The parameter carries the characters to the scroll controller, which fills the rows and
 * remembers the look chosen for a character. The cue sheets that the rows report are collected in
 * the dialog and removed when it has closed.
 */
#include "outgame/gacha/PartsDialogGachaUnitDetail.h"

#include "data/UnitUtility.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(PartsDialogGachaUnitDetail, charaDataScrollController)

ParamDialogGachaUnitDetail::ParamDialogGachaUnitDetail()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GACHA_UNIT_DETAIL)
{
}

void ParamDialogGachaUnitDetail::SetPickUpUnitData(const Dictionary<int, List<RecommendUnit>>& byCharacter)
{
    characters.Clear();
    // The key is dropped; the scroll controller finds the character's id again from the first
    // form.
    for (const auto& [charaId, forms] : byCharacter)
        characters.Add(forms);
}

void PartsGachaDischargeCharacterDetail::SetData(const List<RecommendUnit>& forms,
                                                 Action<const std::string&> cueSheetName, int selectThumbnail,
                                                 Action<int, int> switchThumbnail)
{
    // Created on first use and kept, so a row that gets another character changes its data and not
    // its objects.
    if (!partsCharacterDetail)
        partsCharacterDetail = ResourceManager::Instance()->InstantiateAndGetComponent<PartsCharacterDetail>(
            eResourceId::PARTS_CHARACTER_DETAIL, sceneObject);
    partsCharacterDetail->SetData(forms, std::move(cueSheetName), selectThumbnail, std::move(switchThumbnail));
}

void GachaDischargeCharacterScrollController::Create(const List<List<RecommendUnit>>& charactersToShow,
                                                     Action<const std::string&> cueSheetChangeAction)
{
    characters = charactersToShow;
    // Looks chosen in an earlier list must not carry over to this one.
    thumbnailNumberDic.Clear();
    onCueSheet = std::move(cueSheetChangeAction);
    // Named in full because this class's own Create hides the one it inherits. It comes last, as
    // filling the rows needs the members above.
    CustomUIScrollContentController::Create(eResourceId::SCROLL_ITEM_PARTS_GACHA_DISCHARGE_CHARACTER_DETAIL,
                                            characters.Count(), true);
}

void GachaDischargeCharacterScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsGachaDischargeCharacterDetail>(
        contents, dataIndex, characters.Count(), [this](auto& row, int index) {
            // Needs at least one form per character, since the id is taken from the first.
            int charaId = UnitUtility::GetCharaId(characters[index][0].UnitId);
            row.SetData(characters[index], onCueSheet, thumbnailNumberDic.Get(charaId, 0),
                        Bind(this, &GachaDischargeCharacterScrollController::switchThumbnail));
        });
}

void PartsDialogGachaUnitDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (auto detail = param.As<ParamDialogGachaUnitDetail>())
        charaDataScrollController->Create(detail->characters,
                                          Bind(this, [this](const std::string& name) { cueSheetNameList.AddIfNoContains(name); }));
}

void PartsDialogGachaUnitDetail::SetDepth(int depth) { charaDataScrollController->SetSortOrder(depth); }

void PartsDialogGachaUnitDetail::FinishHide()
{
    for (const std::string& name : cueSheetNameList)
        SoundManager::Instance()->RemoveCueSheet(name);
    // Forgotten after removal, so that the next showing starts with an empty set and nothing is
    // removed twice.
    cueSheetNameList.Clear();
}

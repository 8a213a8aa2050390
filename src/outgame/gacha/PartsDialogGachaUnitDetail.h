// Who can be met in a gacha, one character below the other.
#pragma once

#include "data/GachaInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsCharacterDetail;

class ParamDialogGachaUnitDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogGachaUnitDetail();

    // Makes a row per character, in the order in which the dictionary yields them.
    void SetPickUpUnitData(const Dictionary<int, List<RecommendUnit>>& byCharacter);
    // Makes a single row, for forms that all belong to one character.
    void SetPickUpUnitDataSingle(const List<RecommendUnit>& forms) { characters = {forms}; }

    // The outer list holds the rows, the inner ones the forms of a character; an inner one mustn't
    // be empty.
    List<List<RecommendUnit>> characters;   // with their forms
};

class PartsGachaDischargeCharacterDetail final : public CustomUIScrollContentObject {
public:
    void SetData(const List<RecommendUnit>& forms, Action<const std::string&> cueSheetName, int selectThumbnail,
                 Action<int, int> switchThumbnail);

private:
    // Null until the first SetData, which creates it.
    Ref<PartsCharacterDetail> partsCharacterDetail;
};

class GachaDischargeCharacterScrollController final : public CustomUIScrollContentController {
public:
    void Create(const List<List<RecommendUnit>>& charactersToShow, Action<const std::string&> cueSheetChangeAction);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    // The row reports a newly chosen look through this. The choice is kept here and not in the
    // row, so it outlasts the row's being filled with someone else.
    void switchThumbnail(int charaId, int selectRarity) { thumbnailNumberDic.Set(charaId, selectRarity); }

    List<List<RecommendUnit>> characters;
    // A character who isn't in it gets 0.
    Dictionary<int, int> thumbnailNumberDic;   // the looks that were chosen, by character
    Action<const std::string&> onCueSheet;
};

class PartsDialogGachaUnitDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<GachaDischargeCharacterScrollController> charaDataScrollController;
    // A set, so a sheet that is reported twice is removed once.
    HashSet<std::string> cueSheetNameList;   // of the voices that were heard, to be given back
};

// The choice of an emblem for something else than the player's name: his profile card.
#pragma once

#include "data/master/emblem/MasterEmblemData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsEmblemListScrollController;
class PartsOrderButton;
class PartsEmblemSortButton;
class UITexture;

class ParamDialogSelectEmblem final : public ParamDialogCommonAbstract {
public:
    ParamDialogSelectEmblem();

    int CurrentId = 0;             // changes with each tap
    List<int> ReleaseEmblemList;   // the player's
    bool ReleaseOnly = false;      // the others aren't listed
};

class PartsDialogSelectEmblem final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    struct Shown {
        void Fields(FieldList& list);
        void Show(int emblemId, bool isOwned);

        Ref<UITexture> texture;
        Ref<CustomUILabel> name;
    };

    void SetUpButtons();
    void onClickEmblem(int emblemId);

    Ref<PartsEmblemSortButton> filterButton;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsEmblemListScrollController> emblemList;
    Shown current, selected;
    Shared<ParamDialogSelectEmblem> param;
};

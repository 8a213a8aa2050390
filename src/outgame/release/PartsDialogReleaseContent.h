// Announces what has opened, each on a card: one, two side by side, or a row that can be dragged.
#pragma once

#include "outgame/release/ReleaseContentPlate.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Carries what one dialog announces. There is a single kind for the whole list, so areas and
// stories can't share a dialog.
class ParamDialogReleaseContent final : public ParamDialogCommonAbstract {
public:
    using ContentType = ReleaseContentPlate::ContentType;

    ParamDialogReleaseContent();

    ContentType Type = ContentType::CONTENT;
    List<int> Contents;   // their ids
};

// Wraps a ReleaseContentPlate so that the same card can be an entry of the scroll row or be placed
// by ShowPlate on its own.
class PartsReleaseContentPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(ReleaseContentPlate::ContentType type, int id, Action<> closeCallback)
    {
        plate->Initialize(type, id, std::move(closeCallback));
    }
    void Fields(FieldList& list) override;

private:
    Ref<ReleaseContentPlate> plate;
};

// Fills the cards of the row by index. Kind, ids and callback are members because
// callbackContentSetData is told only which entry is wanted.
class PartsReleaseContentListConroller final : public CustomUIScrollContentController {
public:
    void Initialize(const ParamDialogReleaseContent& param, Action<> onClose);
    // One above the dialog, so that the row is sorted over it: a dialog at depth 10 puts the row
    // at 11.
    void SetDepth(int depth) { SetSortOrder(depth + 1); }

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    ReleaseContentPlate::ContentType type{};
    List<int> contentList;
    Action<> closeCallback;
};

class PartsDialogReleaseContent final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // Goes to the row whichever layout is shown, so controller must be assigned even when one or
    // two cards are enough.
    void SetDepth(int depth) override { controller->SetDepth(depth); }
    void Fields(FieldList& list) override;

private:
    void ShowPlate(Ref<PartsReleaseContentPlate>& plate, Ref<SceneObject> place, int index);

    Ref<SceneObject> singleObject, singleContentObject1;
    Ref<SceneObject> doubleObject, doubleContentObject1, doubleContentObject2;
    Ref<SceneObject> multiObject;
    Ref<PartsReleaseContentListConroller> controller;

    // Empty until ShowPlate first needs them.
    Ref<PartsReleaseContentPlate> contentPlate1, contentPlate2;
    Shared<ParamDialogReleaseContent> parameter;
};

// Dialogs that warn: one only names what to beware of, the other says something below its warning.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;

enum class eTextId : int;

class ParamDialogCommonAlertOnly final : public ParamDialogCommonAbstract {
public:
    ParamDialogCommonAlertOnly();

    // Three or more count as two here, too: the question is only which layout is used.
    bool IsTwoAlert() const { return AlertTextIdList.Count() > 1; }

    eTextId HeaderTextID{};
    // Shown in this order. An empty list is allowed and leaves just the header.
    List<eTextId> AlertTextIdList;
};

class PartsDialogCommonAlertOnly final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> headerText, singleAlertLabel;
    Ref<SceneObject> singleAlertObject, doubleAlertObject;
    // Matched with AlertTextIdList by index.
    List<Ref<CustomUILabel>> doubleAlertLabels;
};

class ParamDialogUpAlertCommonText final : public ParamDialogCommonAbstract {
public:
    static constexpr int BASE_TEXT_FONT_SIZE = 22;

    ParamDialogUpAlertCommonText();

    // An empty AlertText hides both the warning and its sign.
    std::string MainText, AlertText;
    int MainTextFontSize = BASE_TEXT_FONT_SIZE, AlertTextFontSize = BASE_TEXT_FONT_SIZE;
};

// Doesn't override SetDepth, so its widgets keep the depths they already have.
class PartsDialogUpAlertCommonText final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    // Moved at every opening with an alert, since its place depends on the width of alertText.
    Ref<UISprite> alertSprite;
    Ref<CustomUILabel> alertText, mainText;
};

// How a vote goes, in sections with titles.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Declares the help dialog and the rows it is built from. A list of HowToVoteTextInfo goes from
// the param to the dialog and on to the controller, which keeps it while the plates draw single
// rows.
class CustomUILabel;

// A default one is an empty body row, which serves as a gap between sections.
struct HowToVoteTextInfo {
    std::string Text = {};
    bool IsTitle = false;
};

List<HowToVoteTextInfo> HowToVoteTexts(int voteId);

class ParamDialogHowToVoteDetail final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogHowToVoteDetail(const List<HowToVoteTextInfo>& howToTextList);

    const List<HowToVoteTextInfo> HowToTextList;
};

class PartsHowToVoteTextPlate final : public CustomUIScrollContentObject {
public:
    void SetUpPlate(const HowToVoteTextInfo& info);
    // Static, because the heights are needed before there is a plate to ask.
    static int GetTextHeight(const HowToVoteTextInfo& info);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> titleObject, bodyObject;
    Ref<CustomUILabel> titleTexLabel, bodyTextLabel;
};

class PartsHowToVoteController final : public CustomUIScrollContentController {
public:
    void SetHowToVoteData(const List<HowToVoteTextInfo>& list);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<HowToVoteTextInfo> howToTextList;
};

class PartsDialogHowToVoteDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // Puts the list one above the dialog's own depth.
    void SetDepth(int depth) override { partsHowToVoteController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsHowToVoteController> partsHowToVoteController;
};

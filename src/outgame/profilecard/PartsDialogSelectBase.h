// The designs of profile cards, to choose one.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

// Shared by the dialog and the action behind its confirm button: the list writes the choice into
// it, and the action reads it from there.
class ParamDialogSelectBase final : public ParamDialogCommonAbstract {
public:
    struct Content {
        int ID;
        std::string Name;
        // Sort key, lowest first.
        int DispOrder;
        eResourceId ResourceId;   // of its small picture
    };
    struct Pictures {
        eResourceId thumb, background, frame;
    };

    explicit ParamDialogSelectBase(const Pictures& pictures);

    // Fixed at construction; each newly chosen design is loaded from its background and frame.
    const Pictures Large;   // with the small one

    // The design in use at first, then the one tapped last.
    int SelectId = 0;
    List<Content> ContentList;
};

class PartsProfileCardSelectBasePlate final : public CustomUIScrollContentObject {
public:
    void Initialize(bool selected, const ParamDialogSelectBase::Content& content, Action<int> callback);
    void Select(bool active);
    int CurrentId() const { return currentId; }
    bool IsSelected() const;

    void Fields(FieldList& list) override;

private:
    Ref<UITexture> baseTexture;
    Ref<CustomUILabel> nameLabel;
    Ref<SceneObject> selectMark;
    Ref<CustomUIButton> button;
    // The design that the plate was last filled with; the click action reads it at the time of the
    // tap.
    int currentId = 0;
};

class PartsProfileCardBaseScrollController final : public CustomUIScrollContentController {
public:
    void Create(Shared<ParamDialogSelectBase> param);
    void Fields(FieldList& list) override;

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void onClickPlate(int id);

    // The background at 0 and the frame at 1, both replaced at each new choice.
    List<Ref<UITexture>> picturesAhead;
    // Empty until Create, which has to come before any plate is filled or tapped.
    Shared<ParamDialogSelectBase> currentParam;
};

class PartsDialogSelectBase final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsProfileCardBaseScrollController> scrollController;
};

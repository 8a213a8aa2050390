// The dialog in which every party is chosen. A mode has a variant, which knows its rules, and a layout, which says what
// is shown and where; the dialog only relays between the two. The dialog manager's OpenPartyEdit... open it.
#pragma once

#include "outgame/party/PartyEditDefine.h"
#include "ui/dialog/DialogBase.h"
#include "ui/widget/CustomUIButton.h"

class CustomUILabel;
class PartsCommonPartyEditAbstract;
class PartsPartyEditScrollController;
struct PartyEditParts;
enum class eResourceId : int;
enum class eTextId : int;

class DialogCommonPartyEdit final : public DialogBase {
public:
    // The variant is made at the first opening and set up at each.
    template <class Variant>
    void Init(const std::function<void(Variant&)>& setUp)
    {
        if (!commonPartyEdit)
            commonPartyEdit = MakeShared<Variant>();
        setUp(dynamic_cast<Variant&>(*commonPartyEdit));
        InitVariant();
    }
    void SetDecideCallback(Action<> callback) { decideCallback = std::move(callback); }
    void SetCancelCallback(Action<> callback) { cancelCallback = std::move(callback); }
    void SetFinishHideCallback(Action<> callback) { finishHideCallback = std::move(callback); }
    Shared<PartsCommonPartyEditAbstract> PartyEditIns() const { return commonPartyEdit; }

    // For the variant
    void Decide();   // tells the caller, and closes
    void Cancel();
    void SetTitleText(eTextId text);
    void SetDecideButtonText(const std::string& text, CustomUIButton::eButtonSE sound = CustomUIButton::eButtonSE::OK);
    void SetDecideButtonText(eTextId text, CustomUIButton::eButtonSE sound = CustomUIButton::eButtonSE::OK);
    void SetCancelButtonText(const std::string& text,
                             CustomUIButton::eButtonSE sound = CustomUIButton::eButtonSE::CANCEL);
    void SetDecideButtonEnable(bool isEnabled);

    void OnBackKey() override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;
    void finishShow() override;
    void finishHide() override;
    void onDestroy() override;

private:
    using Node = Vector2 DialogCommonPartyEdit::*;   // one of the places below
    struct Scroll;
    struct Layout;
    static const Layout& LayoutOf(ePartyEdit mode);

    void InitVariant();
    void setupParts(const Layout& layout, PartyEditParts& parts);
    template <class Parts>
    void Load(Ref<Parts>& parts, eResourceId resource, Node node);
    void Load(Ref<PartsPartyEditScrollController>& list, const Scroll* scroll, int sortOrder);

    Ref<CustomUILabel> labelTitle;
    Ref<CustomUIButton> btnDecide, btnCancel;
    Ref<CustomUILabel> labelDecide, labelCancel;
    Ref<SceneObject> commonButtonNode, contentNode;
    Vector2 selectPlateNode, enemyPlateNode, topFilterlingButtonNode, bottomFilterlingButtonNode, topPlateNode,
        bottomPlateNode, topScrollViewNode, bottomScrollViewNode, topButtonNode, paymentButtonNode, buttonTopLabelNode,
        buttonBottomLabelNode, partyEditTimer, topPartyEditCost, bottomPartyEditCost;

    Shared<PartsCommonPartyEditAbstract> commonPartyEdit;
    Action<> decideCallback, cancelCallback, finishHideCallback;
    int baseDepth = 0;
    bool isInit = false;
};

/*
 * Builds the party edit dialog from parts that differ by mode and passes its events on to
 * commonPartyEdit. InitVariant picks a Layout by PartyEditType, setupParts loads the parts it
 * names and stores them in commonPartyEdit, and InitCommon follows. Clicks, the back key, showing
 * and hiding are forwarded there too, while Decide, Cancel and the text setters act on the dialog
 * itself. commonPartyEdit must be set before InitVariant, and so should the depth be, because the
 * lists take their sort order from baseDepth as they load.
 */
#include "outgame/party/DialogCommonPartyEdit.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "outgame/party/PartsCommonPartyEditAbstract.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "outgame/party/PartsPartyEditEnemyPlate.h"
#include "outgame/party/PartsPartyEditLabel.h"
#include "outgame/party/PartsPartyEditPaymentButton.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartsPartyEditSelectPlate.h"
#include "outgame/party/PartsPartyEditTimer.h"
#include "outgame/party/PartsPartyEditTopicLabel.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogCommonPartyEdit, labelTitle, btnDecide, btnCancel, labelDecide, labelCancel,
          commonButtonNode, contentNode, selectPlateNode, enemyPlateNode, topFilterlingButtonNode,
          bottomFilterlingButtonNode, topPlateNode, bottomPlateNode, topScrollViewNode, bottomScrollViewNode,
          topButtonNode, paymentButtonNode, buttonTopLabelNode, buttonBottomLabelNode, partyEditTimer, topPartyEditCost,
          bottomPartyEditCost)

struct DialogCommonPartyEdit::Scroll {
    // The list itself, and what goes into its resourceId. The node is a pointer to member, so the
    // constant tables below can name a place without having a dialog.
    eResourceId list, row;
    Node node;
};

// What a mode shows, and where. What is left out isn't loaded.
struct DialogCommonPartyEdit::Layout {
    Node commonButton = &DialogCommonPartyEdit::topButtonNode;
    Node selectPlate = nullptr, enemyPlate = nullptr;
    // No layout sets this to null, and none may: setupParts calls Init on the filter button
    // without a check.
    Node filterButton = &DialogCommonPartyEdit::topFilterlingButtonNode;
    Node editPlate = &DialogCommonPartyEdit::bottomPlateNode;
    // Where a mode has a support list, it sits on the same node as the main one, so the two need
    // different sort orders.
    const Scroll *scroll = nullptr, *supportScroll = nullptr;
    Node rentalCost = nullptr;
    Node timer = nullptr;
    Node buttonTopLabel = nullptr, buttonTopTopicLabel = nullptr;
    Node paymentButton = nullptr;
};

// The tables are static, so the returned reference and the Scroll pointers in it stay valid for
// good. A mode without a case of its own gets SIMPLE, which has a list, a filter button and an
// edit plate but no further parts.
const DialogCommonPartyEdit::Layout& DialogCommonPartyEdit::LayoutOf(ePartyEdit mode)
{
    using Self = DialogCommonPartyEdit;
    using enum eResourceId;
    static constexpr Scroll L{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_L, PARTS_PARTY_EDIT_UNIT_ICON_ARRAY,
                              &Self::topScrollViewNode};
    static constexpr Scroll S{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_S, PARTS_PARTY_EDIT_UNIT_ICON_ARRAY,
                              &Self::bottomScrollViewNode};
    static constexpr Scroll GAUGE{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_GAUGE, PARTS_PARTY_EDIT_UNIT_ICON_GAUGE_ARRAY,
                                  &Self::topScrollViewNode};
    static constexpr Scroll SUPPORT_L{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_SUPPORT_L,
                                      PARTS_PARTY_EDIT_UNIT_ICON_SUPPORT_ARRAY, &Self::topScrollViewNode};
    static constexpr Scroll SUPPORT_S{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_SUPPORT_S,
                                      PARTS_PARTY_EDIT_UNIT_ICON_SUPPORT_ARRAY, &Self::topScrollViewNode};
    static constexpr Scroll SUPPORT_TINY{PARTS_PARTY_EDIT_SCROLL_CONTROLLER_SUPPORT_TINY,
                                         PARTS_PARTY_EDIT_UNIT_ICON_SUPPORT_ARRAY, &Self::bottomScrollViewNode};
    static constexpr Layout SIMPLE{.scroll = &L};
    static constexpr Layout ROOM{.selectPlate = &Self::selectPlateNode, .scroll = &L};
    static constexpr Layout DUNGEON{.editPlate = &Self::topPlateNode, .scroll = &GAUGE, .supportScroll = &SUPPORT_S,
                                    .rentalCost = &Self::topPartyEditCost};
    static constexpr Layout TOWER{.editPlate = &Self::topPlateNode, .scroll = &GAUGE, .supportScroll = &SUPPORT_S,
                                  .rentalCost = &Self::topPartyEditCost, .buttonTopLabel = &Self::buttonBottomLabelNode,
                                  .buttonTopTopicLabel = &Self::buttonTopLabelNode};
    static constexpr Layout CLAN{.scroll = &L, .supportScroll = &SUPPORT_L, .rentalCost = &Self::bottomPartyEditCost,
                                 .buttonTopLabel = &Self::buttonBottomLabelNode};
    // The two layouts with an enemy plate, this one and TOWER_EX, put their lists and the filter
    // button on the bottom nodes.
    static constexpr Layout ARENA{.selectPlate = &Self::selectPlateNode, .enemyPlate = &Self::enemyPlateNode,
                                  .filterButton = &Self::bottomFilterlingButtonNode, .scroll = &S,
                                  .timer = &Self::partyEditTimer, .buttonTopLabel = &Self::buttonBottomLabelNode};
    static constexpr Layout TOWER_EX{.selectPlate = &Self::selectPlateNode, .enemyPlate = &Self::enemyPlateNode,
                                     .filterButton = &Self::bottomFilterlingButtonNode, .scroll = &S,
                                     .supportScroll = &SUPPORT_TINY, .rentalCost = &Self::bottomPartyEditCost};
    switch (mode) {
    case ePartyEdit::ROOM:        return ROOM;
    case ePartyEdit::DUNGEON:     return DUNGEON;
    case ePartyEdit::TOWER:       return TOWER;
    case ePartyEdit::CLAN:
    case ePartyEdit::GLOBAL_RAID: return CLAN;
    case ePartyEdit::ARENA:       return ARENA;
    case ePartyEdit::TOWER_EX:    return TOWER_EX;
    default:                      return SIMPLE;
    }
}

void DialogCommonPartyEdit::Init()
{
    // The lambdas look up commonPartyEdit at the click and not here, so Init may run before it is
    // set.
    btnDecide->onClick = {Bind(this, [this] { commonPartyEdit->OnClickDecide(); })};
    btnDecide->onDisabledClick = {Bind(this, [this] { commonPartyEdit->OnDisabledClickDecide(); })};
    btnCancel->onClick = {Bind(this, [this] { commonPartyEdit->OnClickCancel(); })};
}

void DialogCommonPartyEdit::InitVariant()
{
    // The parts are loaded only once, so the PartyEditType of the first call fixes the layout.
    // InitCommon runs on each call.
    if (!isInit)
        setupParts(LayoutOf(commonPartyEdit->PartyEditType), *commonPartyEdit);
    commonPartyEdit->InitCommon();
    isInit = true;
}

void DialogCommonPartyEdit::setupParts(const Layout& layout, PartyEditParts& parts)
{
    parts.dialog = this;
    commonButtonNode->SetLocalPosition(this->*layout.commonButton);
    Load(parts.selectPlate, eResourceId::PARTS_PARTY_EDIT_SELECT_PLATE, layout.selectPlate);
    Load(parts.enemyPlate, eResourceId::PARTS_PARTY_EDIT_ENEMY_PLATE, layout.enemyPlate);
    Load(parts.filterlingButton, eResourceId::PARTS_FILTERLING_BUTTON, layout.filterButton);
    // The pointer only tells whether the mode has a support list.
    parts.filterlingButton->Init({eUnitBattlePos::ALL}, layout.supportScroll, commonPartyEdit->PartyEditType);
    Load(parts.editPlate, eResourceId::PARTS_PARTY_EDIT_PLATE, layout.editPlate);
    Load(parts.scrollController, layout.scroll, baseDepth);
    // One above the main list: a dialog depth of 10 makes baseDepth 11, and the lists get 11 and
    // 12.
    Load(parts.supportScrollController, layout.supportScroll, baseDepth + 1);
    Load(parts.paymentButton, eResourceId::PARTS_PARTY_EDIT_PAYMENT_BUTTON, layout.paymentButton);
    Load(parts.buttonTopLabel, eResourceId::PARTS_PARTY_EDIT_BUTTON_TOP_LABEL, layout.buttonTopLabel);
    Load(parts.buttonTopTopicLabel, eResourceId::PARTS_PARTY_EDIT_BUTTON_TOP_TOPIC_LABEL, layout.buttonTopTopicLabel);
    Load(parts.timer, eResourceId::PARTS_PARTY_EDIT_TIMER, layout.timer);
    Load(parts.cost, eResourceId::PARTS_PARTY_EDIT_COST, layout.rentalCost);
}

// A null node means that the mode does without the part: nothing is loaded and the reference stays
// as it was. Otherwise the part is created under contentNode and moved to the node's place.
template <class Parts>
void DialogCommonPartyEdit::Load(Ref<Parts>& parts, eResourceId resource, Node node)
{
    if (!node)
        return;
    parts = resourceMgr->InstantiateAndGetComponent<Parts>(resource, contentNode);
    parts->sceneObject->SetLocalPosition(this->*node);
}

// Here a null scroll means that there is no list. The scroll must name a node, because the list is
// used right after loading.
void DialogCommonPartyEdit::Load(Ref<PartsPartyEditScrollController>& list, const Scroll* scroll, int sortOrder)
{
    if (!scroll)
        return;
    Load(list, scroll->list, scroll->node);
    list->resourceId = scroll->row;
    list->SetSortOrder(sortOrder);
}

// The callback comes before the hiding starts; finishHide reports separately when it is over.
void DialogCommonPartyEdit::Decide()
{
    decideCallback();
    Hide();
}

void DialogCommonPartyEdit::Cancel()
{
    cancelCallback();
    Hide();
}

void DialogCommonPartyEdit::SetTitleText(eTextId text) { labelTitle->SetText(text); }

void DialogCommonPartyEdit::SetDecideButtonText(const std::string& text, CustomUIButton::eButtonSE sound)
{
    labelDecide->SetText(text);
    btnDecide->ChangeEnabledSE(sound);
}
void DialogCommonPartyEdit::SetDecideButtonText(eTextId text, CustomUIButton::eButtonSE sound)
{
    SetDecideButtonText(ConstText::Name(text), sound);
}
void DialogCommonPartyEdit::SetCancelButtonText(const std::string& text, CustomUIButton::eButtonSE sound)
{
    labelCancel->SetText(text);
    btnCancel->ChangeEnabledSE(sound);
}
// A disabled button still reacts: its clicks go to OnDisabledClickDecide.
void DialogCommonPartyEdit::SetDecideButtonEnable(bool isEnabled) { btnDecide->SetEnabled(isEnabled); }

// Takes the same way as the cancel button, so commonPartyEdit decides what happens and the dialog
// doesn't hide by itself here.
void DialogCommonPartyEdit::OnBackKey() { commonPartyEdit->OnClickCancel(); }

// Before InitVariant there are no parts to tell, so only baseDepth is kept for loading them.
// Afterwards the new order is passed on: a depth of 10 gives 12.
void DialogCommonPartyEdit::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    baseDepth = depth + 1;
    if (isInit)
        commonPartyEdit->SetSortOrder(depth + 2);
}

void DialogCommonPartyEdit::startShow() { commonPartyEdit->OnStartShow(); }

// The first tutorial has its units put into the party one by one.
void DialogCommonPartyEdit::finishShow()
{
    using namespace TutorialDefine;
    if (!TutorialState::IsStartTutorial())
        return;
    // Registers the button of each icon that shows the unit. Only icons that exist under
    // contentNode by now are found; for a unit that isn't among them nothing is registered.
    auto choose = [this](SceneID scene, int unitId) {
        for (const Ref<UnitIcon>& icon : contentNode->GetComponentsInChildren<UnitIcon>())
            if (icon->UnitId() == unitId)
                tutorialMgr->SetTutorialButtonInfo({scene, icon->ButtonObject()});
    };
    if (TutorialUtility::CheckCurrentStep(TutorialStep::QUEST_1)) {
        choose(SceneID::QUEST_1_UNIT_SELECT_1, TUTORIAL_PARTY_MEMBER_4);
        choose(SceneID::QUEST_1_UNIT_SELECT_2, TUTORIAL_PARTY_MEMBER_2);
        choose(SceneID::QUEST_1_UNIT_SELECT_3, TUTORIAL_PARTY_MEMBER_1);
        choose(SceneID::QUEST_1_UNIT_SELECT_4, TUTORIAL_PARTY_MEMBER_3);
        tutorialMgr->SetTutorialButtonInfo({SceneID::QUEST_1_PARTYEDIT, btnDecide});
    } else if (TutorialUtility::CheckCurrentStep(TutorialStep::QUEST_2)) {
        // The fifth unit comes from the tutorial's gacha, so its id is read at run time and isn't
        // a constant like the four before.
        choose(SceneID::QUEST_2_UNIT_SELECT_5, TempData::Instance()->TutorialGachaGetUnitId);
        tutorialMgr->SetTutorialButtonInfo({SceneID::QUEST_2_PARTYEDIT, btnDecide});
    }
}

// The callback runs first, before commonPartyEdit hears of the hiding.
void DialogCommonPartyEdit::finishHide()
{
    finishHideCallback();
    commonPartyEdit->OnHide();
}

// The click handlers and the back key go through this pointer, so none of them may run after this.
void DialogCommonPartyEdit::onDestroy() { commonPartyEdit = nullptr; }

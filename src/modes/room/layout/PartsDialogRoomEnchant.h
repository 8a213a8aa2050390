// Everything in the player's house that has an effect, on all floors, with what it does.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/screen/UIScrollThumbnailLoadManager.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UITexture;

struct ParamDialogRoomEnchant final : ParamDialogCommonAbstract {
    // One row of the list. Level may lie below the first level.
    struct ItemParam {
        int ItemId, Level;
    };

    ParamDialogRoomEnchant();

    // Filled by the constructor, so it shows the house as it was when the dialog was asked for.
    List<ItemParam> EnchantItemParamList;
};

// One row on the screen, given to other items as the list scrolls; whatever depends on the item
// must be set again in Initialize.
class PartsRoomEnchantItemPlate final : public UIScrollThumbnailPlateBase, private ManagerReferences {
public:
    void Initialize(const ParamDialogRoomEnchant::ItemParam& param, int dataIndex);
    void SetThumbnail() override;
    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<CustomUILabel> itemName;
    Ref<UITexture> itemThumbnail;
    Ref<CustomUIButton> buttonInfomation;
    Ref<CustomUILabel> enchantDescription;

    // Id and level are zero until the first Initialize.
    ParamDialogRoomEnchant::ItemParam itemParam{};
};

class RoomEnchantItemScrollController final : public CustomUIScrollContentController {
public:
    void InitScroll(const List<ParamDialogRoomEnchant::ItemParam>& itemList);
    void UnloadAll() { thumbnails.UnloadAll(); }

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    // Thumbnail loading moves on from here, frame by frame.
    void Update() override { thumbnails.UpdateProcess(); }

    // A copy of its own, read whenever scrolling fills plates again.
    List<ParamDialogRoomEnchant::ItemParam> scrollItemParamList;
    UIScrollThumbnailLoadManager thumbnails;
};

class PartsDialogRoomEnchant final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // One above the dialog, so the list is sorted over its background: depth 20 gives 21.
    void SetDepth(int depth) override { itemScroll->SetSortOrder(depth + 1); }
    // The thumbnails are let go only once the dialog has finished hiding, so they stay visible
    // until then.
    void FinishHide() override { itemScroll->UnloadAll(); }
    void Fields(FieldList& list) override;

private:
    Ref<RoomEnchantItemScrollController> itemScroll;
    Ref<CustomUILabel> emptyLabel;
};

namespace Dialogs {

void OpenRoomEnchantDialog();

}

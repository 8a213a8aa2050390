// The base of every screen's or dialog's list. It stands beside its CustomUIScrollContent, or names it, and fills what
// comes into view:
//
//     void PartsRankingList::Show() { Create(eResourceId::SCROLL_ITEM_RANKING_PLATE, ranking.Count(), true); }
//     void PartsRankingList::callbackContentSetData(const ScrollContents& contents, int dataIndex)
//     {
//         FillContents<PartsRankingPlate>(contents, dataIndex, ranking.Count(), [this](auto& plate, int index) {
//             plate.SetData(ranking[index]);
//         });
//     }
#pragma once

#include "ui/widget/CustomUIScrollContent.h"
#include "ui/widget/CustomUIScrollContentObject.h"

enum class eResourceId : int;

class CustomUIScrollContentController : public Component {
public:
    using eIndexPos = CustomUIScrollContent::eIndexPos;

    void SetSortOrder(int sortOrder);
    void ForceItemUpdate() { curUIScrollContent->ForceItemUpdate(); }
    void SetScrollViewSizeOffset(int offset) { curUIScrollContent->SetScrollViewSizeOffset(offset); }
    Vector3 GetScrollPosition() const;
    void SetScrollPosition(Vector3 position);
    bool IsActiveScrollBar() const { return curUIScrollContent->IsActiveScrollBar(); }
    Ref<CustomUIScrollContent> CurUIScrollContent() const { return curUIScrollContent; }

    void Fields(FieldList& list) override;

protected:
    virtual void callbackContentSetData(const ScrollContents& contents, int dataIndex) = 0;

    // `itemID` is the plate. See CustomUIScrollContent for the kinds.
    void Create(eResourceId itemID, int dataNum, bool resetPos);
    void CreateVariable(eResourceId itemID, int dataNum, const List<int>& itemSizeList, bool resetPos);
    void CreateFront(eResourceId itemID, int dataNum);
    void CreateFrontVariable(eResourceId itemID, int dataNum, const List<int>& itemSizeList);
    void CreateIndex(eResourceId itemID, int dataNum, int index, eIndexPos position);
    void CreateIndexVariable(eResourceId itemID, int dataNum, const List<int>& itemSizeList, int index,
                             eIndexPos position);

    // Shows the items from `dataIndex` on, and hides the contents that are left over in the last line.
    template <class Plate, class Fill>
    static void FillContents(const ScrollContents& contents, int dataIndex, int count, Fill fill)
    {
        for (int i = 0; i < contents.Count(); i++) {
            bool isUsed = dataIndex + i < count;
            contents[i]->SetActive(isUsed);
            if (isUsed)
                fill(dynamic_cast<Plate&>(*contents[i]), dataIndex + i);
        }
    }

    Ref<CustomUIScrollContent> curUIScrollContent;

private:
    CustomUIScrollContent::CALLBACK_CONTENT_SETDATA Prepare(eResourceId itemID);
};

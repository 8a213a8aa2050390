// A list of any length with a few plates: as many as can be seen, filled anew as they come round. A plate is one line
// and shows an item, or several side by side. Screens don't use this itself but a CustomUIScrollContentController; its
// parts come from the template common/SCROLL_LIST.
#pragma once

#include "engine/base/Callback.h"
#include "engine/ui/UIRect.h"

class BoxCollider;
class CustomUIScrollContentManager;
class CustomUIScrollContentObject;
class UIPanel;
class UIScrollBar;
class UIScrollView;
class UIWrapContent;

using ScrollContents = List<Ref<CustomUIScrollContentObject>>;

class CustomUIScrollContent final : public Component {
public:
    enum class eIndexPos : int { TOP, CENTER, BOTTOM };

    // The contents of one plate, and the item that the first of them shows.
    using CALLBACK_CONTENT_SETDATA = Action<const ScrollContents&, int>;

    // Plates are made of CreatePrefab. Each call fits the list to a new number of items; with their lengths, where
    // these differ (the list then needs a UIWrapVariableContent).
    void Init(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData, bool resetPos);
    void InitVariable(int maxContentNum, const List<int>& itemSizeList, CALLBACK_CONTENT_SETDATA setContentSetData,
                      bool resetPos);
    // Items came before the first one, or the first ones went: what is seen stays where it is.
    void InitFront(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData);
    void InitFrontVariable(int maxContentNum, const List<int>& itemSizeList,
                           CALLBACK_CONTENT_SETDATA setContentSetData);
    // Shows a certain line.
    void InitIndex(int maxContentNum, CALLBACK_CONTENT_SETDATA setContentSetData, int index, eIndexPos position);
    void InitIndexVariable(int maxContentNum, const List<int>& itemSizeList, CALLBACK_CONTENT_SETDATA setContentSetData,
                           int index, eIndexPos position);

    void ForceItemUpdate();                     // fills every plate again
    void SetScrollViewSizeOffset(int offset);   // makes the first view that much longer, at its end
    bool IsActiveScrollBar() const;             // false while everything fits

    Ref<SceneObject> CreatePrefab() const { return createPrefab; }
    void SetCreatePrefab(Ref<SceneObject> plate) { createPrefab = plate; }
    Ref<UIPanel> CurUIPanel() const { return curUIPanel; }
    Ref<UIScrollView> CurUIScrollView() const { return curUIScrollView; }
    Ref<UIScrollBar> CurUIScrollBar() const { return curUIScrollBar; }
    Ref<UIWrapContent> CurUIWrapContent() const { return curUIWrapContent; }
    int ContentSize() const { return contentSize; }
    int ContentOffset() const { return contentOffset; }
    int ColumnNum() const { return columnNum; }
    int CacheContentNum() const { return gameObjList.Count(); }   // how many plates there are
    const List<Ref<CustomUIScrollContentManager>>& GameObjList() const { return gameObjList; }
    const Dictionary<int, ScrollContents>& ContentDic() const { return contentDic; }   // by plate
    int LineOf(const CustomUIScrollContentManager& plate) const;

    void TakeSize(Vector2 size) override;   // of the view, with all its parts
    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

private:
    bool SetUp(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill);
    void Reset(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill, bool resetPos);
    void KeepInPlace(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill);
    void JumpTo(int count, const List<int>* lengths, CALLBACK_CONTENT_SETDATA fill, int line, eIndexPos position);
    int MeasureLines(const List<int>* lengths);
    void FitPlates(int count);
    void AddPlate();
    void ShowScrollBar(float length);
    void FillPlate(SceneObject& plate, int index, int line);
    void FillAllPlates();
    bool IsVertical() const;
    float ViewLength() const;
    void SetRegion(Vector2 center, Vector2 size);

    Ref<SceneObject> createPrefab;
    Ref<UIPanel> curUIPanel;
    Ref<UIWrapContent> curUIWrapContent;
    Ref<UIScrollView> curUIScrollView;
    Ref<UIScrollBar> curUIScrollBar;
    Ref<BoxCollider> dragArea;
    int contentSize = 100;   // of one plate, along the list
    int contentOffset = 0;   // between two

    CALLBACK_CONTENT_SETDATA callbackContentSetData;
    Dictionary<int, ScrollContents> contentDic;
    List<Ref<CustomUIScrollContentManager>> gameObjList;
    int columnNum = 1;
    int lineCount = 0;
    bool isFirstCreate = true;
    Vector2 defaultClipCenter, defaultClipSize;
};

// The memories of story events and of the tower. Each has a header that opens and closes it: the tower shows all of them
// at once, the events first their banners.
#pragma once

#include "outgame/album/memory/PartsMemoryPlates.h"

class PartsMemoryLogoPlate;

struct ExtraPlateItemData {
    NAMED_ENUM_IN_CLASS(ePlateType, HEADER, LOCK_HEADER, MEMORY_ITEMS, EVENT_LOGOS, FOOTER, SPACER)
    NAMED_ENUM_IN_CLASS(eHeaderCategory, TOWER, STORY_EVENT_LOGO, STORY_EVENT)   // the last one: a single event
    NAMED_ENUM_IN_CLASS(eHeaderType, CLOSE, OPEN, BACK_BUTTON)

    ePlateType PlateType{};
    eHeaderCategory HeaderCategory{};
    eHeaderType HeaderType{};
    List<MemoryItemData> MemoryItemList{};   // a row of them
    List<int> EventLogoIdList{};
};

class PartsMemoryExtraPlateHeader final : public Component {
public:
    void SetUp(const ExtraPlateItemData& item, const std::string& eventTitle, Action<> onTapped, Action<> onBack);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> button;
    Ref<CustomUILabel> label;
    Ref<UISprite> icon;
    Ref<SceneObject> openIcon;         // points down while the section is open
    Ref<CustomUIButton> backButton;    // a locked header has none
};

class PartsMemoryExtraPlate final : public CustomUIScrollContentObject {
public:
    struct Answers {
        Action<ExtraPlateItemData::eHeaderCategory> onHeader;
        Action<> onBack;
        Action<int> onEvent;
        MemoryTapped onMemory;
    };

    void SetUp(const ExtraPlateItemData& item, const std::string& eventTitle, const Answers& answers);
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> typeObjects;   // by ePlateType
    Ref<PartsMemoryExtraPlateHeader> header, lockHeader;
    List<Ref<PartsMemoryPlates>> memoryPlates;
    List<Ref<PartsMemoryLogoPlate>> logoPlates;
};

// The banner of an event
class PartsMemoryLogoPlate final : public Component {
public:
    void SetupPlateData(int eventId, Action<int> onTapped);
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> thumbnail;
    Ref<CustomUIButton> plateButton;
};

class PartsMemoryExtraPlateController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<MemoryGroup>& tower, const List<MemoryGroup>& events, MemoryTapped onTapped);

private:
    using eHeaderCategory = ExtraPlateItemData::eHeaderCategory;

    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void onClickHeaderButton(eHeaderCategory category);
    void createClosedScrollContents();
    void createTowerOpenScrollContents();
    void createStoryEventLogoOpenScrollContents();
    void createStoryEventOpenScrollContents(int eventId);
    Routine scrollToIndexPos(int index);

    void addCloseHeader(eHeaderCategory category);
    void addOpenHeader(eHeaderCategory category, bool useBackButton = false);
    void addMemories(const List<MemoryItemData>& items);
    void addFooter();
    void addItemData(const ExtraPlateItemData& item);
    void clearItemDataList();
    void ShowItems();

    List<MemoryItemData> towerMemories;
    List<MemoryGroup> storyEvents;
    PartsMemoryExtraPlate::Answers answers;
    bool isUnlockedTower = false, isUnlockedStoryEvent = false;
    bool isOpenedTower = false, isOpenedStoryEvent = false;

    List<ExtraPlateItemData> itemDataList;   // now shown, and how high each is
    List<int> itemSizeList;
    std::string selectedEventTitle;
    Routine scrolling;
};

// The list of the widgets' test asset with entries, for one test.
#pragma once

#include "motion/ui/TestWidgets.h"
#include "motion/ui/VxObjectScrollList.h"

struct ListEntry : VxScrollItemInfo {
    std::string name;
};

class ListItem final : public VxScrollItemObject {
    void UpdateValue() override
    {
        Root()->Find<VxText>(RootObject(), "TXT_name")->SetText(Info<ListEntry>().name);
    }
};

// Fill has to come first in a test: it sets the list that Shown and UsedItems read.
struct ListStage : WidgetStage {
    // Every fifth one is of another kind, and half as high.
    void Fill(int count, int items = 10, int otherItems = 4)
    {
        PlaceAll();
        list = Widget<VxObjectScrollList>("OBJ_list");
        std::string line = ReadMotion("Widgets_item"), head = line;
        // The head is the line's text with the half height cut from 40 to 20. A text that isn't
        // found makes replace throw, so these have to match the asset to the letter.
        head.replace(head.find("position=0,40"), 13, "position=0,20");
        head.replace(head.find("position=0,-40"), 14, "position=0,-20");
        head.replace(head.find("scale=3,0.7"), 11, "scale=3,0.3");
        head.replace(head.find("size=312,72"), 11, "size=312,32");
        list->CreateItemObject<ListItem>(*Original(lineAsset, line), items, 200);
        list->AddItemObject<ListItem>(*Original(headAsset, head), 1, otherItems, 200);
        List<Shared<ListEntry>> entries;
        for (int i = 0; i < count; i++) {
            auto entry = MakeShared<ListEntry>();
            // True becomes 1, the kind under which the head is added below; the others are of kind
            // 0.
            entry->objectID = i % 5 == 0;
            entry->name = (entry->objectID ? "Part " : "Entry ") + std::to_string(i);
            entries.Add(entry);
        }
        list->SetItemInfoList(entries);
        Frames(2);
    }

    Ref<SceneObject> Original(std::unique_ptr<VxAsset>& kept, const std::string& text)
    {
        // SetAsset gets a bare pointer, so the asset has to live on in a member. Each kind needs
        // its own, as a second call with the same one destroys the asset before.
        kept = std::make_unique<VxAsset>("item", text);
        Ref<SceneObject> top = SceneObject::Create("item", world.Originals());
        SceneObject::Create(VxCommon::RootName, top)->AddComponent<VxRoot>()->SetAsset(kept.get());
        return top;
    }

    // Those that are to be seen, from above
    std::string Shown()
    {
        // Sorted by the height turned negative, so the uppermost comes first: 240 as -240, then
        // 180 as -180. Items in use count if their position lies within the window, from 260 down
        // to -240.
        std::map<float, std::string> names;
        for (const auto& item : list->ItemObjectList())
            if (float y = item->RootObject().Position().y * 360; !item->IsFree() && y < 260 && y > -240)
                names[-y] = item->Info<ListEntry>().name + " ";
        std::string all;
        for (const auto& [y, name] : names)
            all += name;
        return all;
    }
    int UsedItems()
    {
        int used = 0;
        for (const auto& item : list->ItemObjectList())
            used += !item->IsFree();
        return used;
    }

    std::unique_ptr<VxAsset> lineAsset, headAsset;
    Ref<VxObjectScrollList> list;
};

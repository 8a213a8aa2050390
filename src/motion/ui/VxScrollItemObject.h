// What a long list is made of: an entry for each line, and a few items that show those which are to be seen.
//
//     struct Friend : VxScrollItemInfo { std::string name; };
//     class FriendItem : public VxScrollItemObject {
//         void UpdateValue() override { Root()->Find<VxText>(RootObject(), "TXT_name")->SetText(Info<Friend>().name); }
//     };
#pragma once

#include "engine/base/Shared.h"
#include "motion/runtime/VxRoot.h"

class VxScrollItemInfo {
public:
    virtual ~VxScrollItemInfo() = default;

    int objectID = 0;   // the kind of item that shows it
    int index = 0;
    float startPosition = 0, centerPosition = 0, endPosition = 0;   // in the list; the item's own place is its centre
};

class VxScrollItemObject : public Object {
public:
    SceneObject& RootObject() const { return *rootObject; }
    Ref<VxRoot> Root() const { return root; }   // null: it isn't made of a motion
    int ObjectID() const { return objectID; }
    float ObjectWidth() const { return objectWidth; }     // along the list
    float ObjectOffset() const { return objectOffset; }   // from its beginning to its own place

    bool IsFree() const { return !itemInfo; }
    int ExtendedIndex() const { return extendedIndex; }   // of the place; an endless list goes on in both ways
    template <class T>
    T& Info() const
    {
        return dynamic_cast<T&>(*itemInfo);
    }

protected:
    virtual void UpdateValue() {}   // it shows another entry
    virtual void UpdateEnd() {}     // after each update of the list

private:
    friend class VxObjectScrollList;

    void SetVisible(bool visible);

    Ref<SceneObject> rootObject;
    Ref<VxRoot> root;
    int objectID = 0;
    float objectWidth = 0, objectOffset = 0;
    Shared<VxScrollItemInfo> itemInfo;
    int extendedIndex = 0;
};

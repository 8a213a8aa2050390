// A fixed tree of classes. Each node holds instances for the class itself and all below it, so that the tower's state,
// say, is one object for the tower's screens and the battle, and nobody else finds it:
//     Shared<TowerTempData> temp = CreateSingletonTree<PartsTowerBanner>().Get<TowerTempData>();
// The game initializer builds the tree anew at every boot.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Shared.h"

#include <any>

// Names a class without needing its definition.
using TypeKey = uintptr_t;
template <class T>
inline constexpr char typeMark = 0;
template <class T>
TypeKey KeyOf()
{
    return reinterpret_cast<TypeKey>(&typeMark<T>);
}

// Records are shared; scene components belong to their scene.
template <class T>
using Held = std::conditional_t<std::is_base_of_v<Object, T>, Ref<T>, Shared<T>>;

class SingletonNode final : public Object {
public:
    void SetParent(Ref<SingletonNode> node) { parent = node; }
    void AddChild(TypeKey key, Shared<SingletonNode> child);   // whose parent this becomes
    void RemoveChild(TypeKey key) { children.Remove(key); }
    Shared<SingletonNode> FindChild(TypeKey key) const;   // depth first

    // A second instance of a class in one node is an error.
    template <class T>
    void AddInstance(Shared<T> instance)
    {
        instances.Add(KeyOf<T>(), instance);
    }
    template <class T>
    void AddInstance(Ref<T> instance)
    {
        instances.Add(KeyOf<T>(), instance);
    }
    template <class T>
    void RemoveInstance()
    {
        instances.Remove(KeyOf<T>());
    }

    // From this node or the nearest one above that holds it; empty when none does.
    template <class T>
    Held<T> Get() const
    {
        for (const SingletonNode* node = this; node; node = node->parent.Get())
            if (const std::any* found = node->instances.TryGet(KeyOf<T>()))
                return std::any_cast<Held<T>>(*found);
        return nullptr;
    }

private:
    Ref<SingletonNode> parent;   // which owns this one
    Dictionary<TypeKey, Shared<SingletonNode>> children;
    Dictionary<TypeKey, std::any> instances;
};

// One class's view of the tree.
class SingletonTree {
public:
    static void Clear();
    static void OnceInit();   // builds the tree

    static SingletonTree For(TypeKey owner);

    template <class T>
    Held<T> Get() const
    {
        return currentNode->Get<T>();
    }
    // Through it the owner adds and removes instances of its own.
    Shared<SingletonNode> GetCurrentNodeForInstanceEditing() const { return currentNode; }

    static Shared<SingletonNode> AddNode(Shared<SingletonNode> parent, TypeKey key);
    static void RemoveNode(Shared<SingletonNode> parent, TypeKey key);

private:
    static void setupTree(Shared<SingletonNode> rootNode);   // Yggdrasil.cpp

    Shared<SingletonNode> currentNode;   // empty for a class without a node
};

template <class Owner>
SingletonTree CreateSingletonTree()
{
    return SingletonTree::For(KeyOf<Owner>());
}

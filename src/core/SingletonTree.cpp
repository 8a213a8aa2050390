/*
 * Keeps a tree of nodes, each under the key of a class, together with nodeOfClass, which holds the
 * added nodes without their order. AddNode and RemoveNode change both. For looks up the node of an
 * owner in the tree.
 */
#include "core/SingletonTree.h"

static Shared<SingletonNode> rootNode;
static Dictionary<TypeKey, Shared<SingletonNode>> nodeOfClass;

void SingletonNode::AddChild(TypeKey key, Shared<SingletonNode> child)
{
    children.Add(key, child);
    child->SetParent(this);
}

// Looks at its own children first, then goes down into the subtree of each; a node doesn't find
// itself.
Shared<SingletonNode> SingletonNode::FindChild(TypeKey key) const
{
    if (const Shared<SingletonNode>* child = children.TryGet(key))
        return *child;
    for (auto& [childKey, child] : children)
        if (Shared<SingletonNode> found = child->FindChild(key))
            return found;
    return nullptr;
}

void SingletonTree::Clear()
{
    rootNode = nullptr;
    nodeOfClass.Clear();
}

void SingletonTree::OnceInit()
{
    rootNode = MakeShared<SingletonNode>();
    setupTree(rootNode);
}

SingletonTree SingletonTree::For(TypeKey owner)
{
    SingletonTree tree;
    // Before OnceInit or after Clear there is no root, and the node is empty.
    tree.currentNode = rootNode ? rootNode->FindChild(owner) : nullptr;
    return tree;
}

Shared<SingletonNode> SingletonTree::AddNode(Shared<SingletonNode> parent, TypeKey key)
{
    auto node = MakeShared<SingletonNode>();
    nodeOfClass.Add(key, node);   // a class has one place in the tree
    parent->AddChild(key, node);
    return node;
}

void SingletonTree::RemoveNode(Shared<SingletonNode> parent, TypeKey key)
{
    nodeOfClass.Remove(key);
    parent->RemoveChild(key);
}

/*
 * Gives each reason a collider of its own on one of two panels, all switched off at first.
 * SetEnabled flips one collider and then keeps its panel active only while some collider on it is
 * on, so IsOverDialogs need only ask for the front panel. TouchBlock ties a reason to the life of
 * an object.
 */
#include "ui/screen/BlockLayerManager.h"

#include "engine/input/BoxCollider.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"

FIELDS(BlockLayerManager, backPanel, frontPanel, backTexture)

static constexpr Vector3 BLOCK_COLLIDER_SIZE{4000, 4000, 0};

static bool LiesOverDialogs(BlockLayerManager::eColliderType type)
{
    using enum BlockLayerManager::eColliderType;
    return type == DIALOG || type == BUTTON || type == SNS || type == CLAN_BATTLE || type == GAME_EXIT ||
           type == PERMISSION;
}

void BlockLayerManager::onInit()
{
    // Added in the order of the enum, so that a type's number is its index in colliderArray. MAX
    // only marks the end.
    for (int type = 0; type < static_cast<int>(eColliderType::MAX); type++) {
        auto collider = LayerOf(static_cast<eColliderType>(type)).AddComponent<BoxCollider>();
        collider->size = BLOCK_COLLIDER_SIZE;
        collider->SetEnabled(false);
        colliderArray.Add(collider);
    }
}

SceneObject& BlockLayerManager::LayerOf(eColliderType type) const
{
    return *(LiesOverDialogs(type) ? frontPanel : backPanel)->sceneObject;
}

void BlockLayerManager::SetEnabled(eColliderType type, bool on)
{
    colliderArray[static_cast<int>(type)]->SetEnabled(on);
    SceneObject& layer = LayerOf(type);
    bool isNeeded = false;
    // With LOAD and CONNECT both on, taking LOAD off leaves the lower panel active for CONNECT.
    for (const auto& collider : colliderArray)
        isNeeded |= collider->sceneObject == &layer && collider->IsEnabled();
    layer.SetActive(isNeeded);
}

void BlockLayerManager::SetEnabledAll(bool on)
{
    for (const auto& collider : colliderArray)
        collider->SetEnabled(on);
    backPanel->SetActive(on);
    frontPanel->SetActive(on);
}

bool BlockLayerManager::IsColliderEnabled(eColliderType type) const
{
    return colliderArray[static_cast<int>(type)]->IsEnabled();
}

bool BlockLayerManager::IsColliderEnabled() const
{
    for (const auto& collider : colliderArray)
        if (collider->IsEnabled())
            return true;
    return false;
}

bool BlockLayerManager::IsOverDialogs() const { return frontPanel->sceneObject->IsActive(); }

TouchBlock::TouchBlock(BlockLayerManager::eColliderType type) : type(type) { layer->SetEnabled(type, true); }

void TouchBlock::Lift()
{
    // The exchange makes a second Lift do nothing, so the destructor can't switch off a reason
    // that somebody else has set since.
    if (Ref<BlockLayerManager> held = std::exchange(layer, nullptr))
        held->SetEnabled(type, false);
}

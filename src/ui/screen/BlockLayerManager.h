// Swallows touches while something must not be interrupted: invisible colliders over the whole screen, one for each
// reason, on a layer below the dialogs and one above them. A reason is a flag, not a count: its last caller decides.
#pragma once

#include "core/ManagerSingleton.h"

class BoxCollider;
class UIPanel;
class UITexture;

class BlockLayerManager final : public ManagerSingleton<BlockLayerManager> {
public:
    NAMED_ENUM_IN_CLASS(eColliderType, COMMON_MAIN, COMMON_SUB, TUTORIAL, CONTENT_RELEASE, LOAD, CONNECT, DIALOG,
                        DOWNLOAD, BUTTON, SNS, CLAN_BATTLE, GAME_EXIT, PERMISSION, MAX)

    void SetEnabled(eColliderType type, bool on);
    void SetEnabledAll(bool on);
    bool IsColliderEnabled(eColliderType type) const;
    bool IsColliderEnabled() const;   // any of them
    bool IsOverDialogs() const;       // any of those that keep dialogs from being touched, too

    void SetBlockCommon(bool on) { SetEnabled(eColliderType::COMMON_MAIN, on); }
    void SetBlockCommonSub(bool on) { SetEnabled(eColliderType::COMMON_SUB, on); }
    void SetBlockTutorial(bool on) { SetEnabled(eColliderType::TUTORIAL, on); }
    void SetBlockContentRelease(bool on) { SetEnabled(eColliderType::CONTENT_RELEASE, on); }
    void SetBlockLoad(bool on) { SetEnabled(eColliderType::LOAD, on); }
    void SetBlockConnect(bool on) { SetEnabled(eColliderType::CONNECT, on); }
    void SetBlockDialog(bool on) { SetEnabled(eColliderType::DIALOG, on); }
    void SetBlockDownload(bool on) { SetEnabled(eColliderType::DOWNLOAD, on); }
    void SetBlockButton(bool on) { SetEnabled(eColliderType::BUTTON, on); }
    void SetBlockSns(bool on) { SetEnabled(eColliderType::SNS, on); }
    void SetBlockClanBattle(bool on) { SetEnabled(eColliderType::CLAN_BATTLE, on); }
    void SetGameExit(bool on) { SetEnabled(eColliderType::GAME_EXIT, on); }
    void SetPermission(bool on) { SetEnabled(eColliderType::PERMISSION, on); }

    // Covers the screen while a reason of the lower layer holds. Clear, unless somebody fades it in.
    Ref<UITexture> CurUITexture() const { return backTexture; }

    void Fields(FieldList& list) override;

private:
    void onInit() override;
    SceneObject& LayerOf(eColliderType type) const;

    Ref<UIPanel> backPanel, frontPanel;
    Ref<UITexture> backTexture;
    List<Ref<BoxCollider>> colliderArray;   // by type
};

// Holds a reason as long as it lives: a routine that fails lets go, too.
class TouchBlock {
public:
    explicit TouchBlock(BlockLayerManager::eColliderType type = BlockLayerManager::eColliderType::COMMON_MAIN);
    ~TouchBlock() { Lift(); }
    TouchBlock(const TouchBlock&) = delete;

    void Lift();   // earlier

private:
    const BlockLayerManager::eColliderType type;
    Ref<BlockLayerManager> layer = BlockLayerManager::Instance();
};

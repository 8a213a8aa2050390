// Who stands on the stage of a lobby: its members as their favourite characters, and the leader of each wave that waits for
// them.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/CoopPartyRecords.h"
#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

class CustomUIButton;
class CustomUILabel;
class UILabel;
class UISprite;
class UITexture;
class UnitSkeletonController;
enum class eSkeletonCharacterAnimeId : int;
struct LobbyChatDetail;

// A member, with his name and whether he is ready. What he says last stays above his head.
class CoopUnit final : public Component, private ManagerReferences {
public:
    using Motion = eSkeletonCharacterAnimeId;

    void Init(const PartyUserInfo& member, Vector3 position, Ref<UISprite> point, int index);
    void InitPos(Vector3 position, Ref<UISprite> point, int index);   // the first one stands in front
    void ShowInfo(bool showInfo, bool isInterval = false);   // in an interval the name alone

    void ShowStamp(const LobbyChatDetail& said);
    void ShowChatObject();   // again, if he has said something
    void HideChatObject();

    void ChangeMotion(Motion motion, bool loop);
    void ChangeMotionDie();
    void ChangeReady(bool isReadied);

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void LoadFigure(const NodeFavoriteUnitInfo& unit);
    Routine StandByAfterMotion();

    Ref<CustomUIButton> buttonInfo;
    Ref<CustomUILabel> labelName;
    Ref<UISprite> readySprite;
    Ref<SceneObject> figureParent, stampObj;
    Ref<UITexture> stampIcon;
    Ref<UILabel> labelStamp;

    Ref<UnitSkeletonController> unitSkeletonController;
    Ref<UISprite> questPoint;   // that he stands on
    int viewerId = 0;
    bool hasSpoken = false;
    Motion motion{};
    Routine standingBy;
};

class CoopEnemy final : public Component {
public:
    using Motion = eSkeletonCharacterAnimeId;

    void Init(int unitId, Vector3 position, int index);
    void ChangeMotion(Motion motion, bool loop);
    void ChangeMotionDie();

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> figureParent;

    Ref<UnitSkeletonController> unitSkeletonController;
};

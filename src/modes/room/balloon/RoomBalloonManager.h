// What characters and items say stands in balloons above them. A pool lends these, remembers who has which, and lets new
// ones stand before older ones. Owners are named by the unit's id, items by the id of their setup row.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Dictionary.h"
#include "modes/room/balloon/PartsRoomBalloon.h"

class RoomItemBase;

class RoomBalloonManager final : public Singleton<RoomBalloonManager> {
public:
    using eEmotionBalloonType = PartsRoomBalloon::eEmotionBalloonType;

    static constexpr Vector3 DEFAULT_SPEAKING_POS{0, 150, 0};   // above owners without a "balloon" bone

    void Init();                           // destroys all
    void RegisterCommentBalloonByLoad();   // one more, ahead of time

    void OpenSpeakingBalloon(const std::string& text, Ref<RoomCharacter> character);
    void OpenSpeakingBalloon(int unitId, const std::string& text, Ref<RoomItemBase> roomItem);
    void OpenSpeakingBalloon(int unitId, const std::string& text, Ref<SceneObject> parent);
    // Closes by itself after a second
    void OpenEmotionIconBalloon(int emotionId, Ref<RoomCharacter> character, eEmotionBalloonType balloonType);

    // How fond a character is of the player, and how much is missing for the next rank
    void OpenLikeBallon(int currentLike, int maxLike, int likeRank, bool isLoveRankMax, Ref<RoomCharacter> character);
    void SetLikeParam(int unitId, int currentLike, int maxLike, int likeRank, bool isLoveRankMax);

    void CloseBalloon(int unitId, bool isFadeClose);   // all that this owner has
    void ForceCloseAll();

    void Forget(int unitId, int listIdx);   // a balloon has closed

private:
    struct OpenPlayBack {
        Ref<PartsRoomBalloon> Balloon;
        int ListIdx = -1;
    };

    OpenPlayBack Lend(int unitId, Ref<SceneObject> parent);
    void ShowSpeaking(Ref<PartsRoomBalloon> balloon);

    int depth = 0;
    List<Ref<PartsRoomBalloon>> commentBalloonList;   // a balloon keeps its place
    Dictionary<int, List<int>> useBalloonDic;         // places in the list above, by owner
};

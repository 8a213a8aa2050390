// What a battle shows only when several players share it: who they are and whose turn it is, what they say, and who helps.
#pragma once

#include "engine/scene/Component.h"

class BattleManager;
class CoopBattleChatController;
class EffectObject;
class PartsCoopStampChat;
class TweenAlpha;

class CoopBattleHud final : public Component {
public:
    void Begin();
    bool ShowsTurn() const;   // no new quest begins here, but somebody's turn
    void DispMyTurn();

    void ShowUnionBurst();                   // of the party that fights
    void ShowSupportSkill(int viewerId);     // somebody else sends a unit

    Ref<PartsCoopStampChat> StampChat() const { return stampChat; }   // also over the result

    void Fields(FieldList& list) override;

private:
    Routine HideTurn();

    Ref<CoopBattleChatController> chat;
    Ref<SceneObject> chatParent;
    Ref<TweenAlpha> myTurnNotice;
    Ref<EffectObject> supportSkillOn;   // at the plate of whoever helps
    Ref<PartsCoopStampChat> stampChat;
};

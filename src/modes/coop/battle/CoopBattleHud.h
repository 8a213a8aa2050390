// What a battle shows only when several players share it: who they are, whose turn it is, what they say, and who helps.
#pragma once

#include "core/Singleton.h"

class BattleManager;
class CoopBattleChatController;
class DialogBase;
class EffectObject;
class PartsCoopStampChat;
class TweenAlpha;

class CoopBattleHud final : public SingletonComponent<CoopBattleHud> {
public:
    void Begin(BattleManager& battle);
    bool ShowsTurn() const;   // no new quest begins here, but somebody's turn
    void DispMyTurn();

    void ShowUnionBurst();                   // of the party that fights
    void ShowSupportSkill(int viewerId);     // somebody else sends a unit

    static void ResumeCoopChat();                // hears stamps again, after somebody else heard all messages
    void MoveStampChat(const DialogBase& result);   // which covers the battle
    void End();                                  // nobody can hear the others any more

    void Fields(FieldList& list) override;

private:
    void Update() override;
    Routine HideTurn();
    void OnDestroy() override;

    Ref<CoopBattleChatController> chat;
    Ref<SceneObject> chatParent, waiting;   // for whoever is slower
    Ref<TweenAlpha> myTurnNotice;
    Ref<EffectObject> supportSkillOn;   // at the plate of whoever helps
    Ref<PartsCoopStampChat> stampChat;
    Ref<BattleManager> battleManager;
    float heldTime = 0;
};

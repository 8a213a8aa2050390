// The card of a battle in the clan's chat.
#pragma once

#include "outgame/clan/battlelog/BattleLogCard.h"
#include "outgame/clan/chat/ClanChatView.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UnitIcon;

// A fight: both parties, how it ended, and the way to its report
class ClanChatOneTimeBattleLogIcons final : public Component {
public:
    void Show(const BattleLogCard::Fight& fight);
    void SetButtons(Action<> onReport, Action<> onCopy, bool canCopy);
    void Fields(FieldList& list) override;

private:
    void SetIcons(bool isPlayer, const BattleLogCard::Fight& fight);
    void ShowResult(std::optional<bool> isWon);

    List<Ref<SceneObject>> leftUnitIconParentList, rightUnitIconParentList;
    List<Ref<UnitIcon>> leftUnitIconList, rightUnitIconList;   // made when they are first needed
    Ref<SceneObject> victory, defeat;
    Ref<CustomUILabel> damageLabel, autoLabel, notFoughtLabel;
    Ref<CustomUIButton> reportButton, copyButton;
};

class ClanChatOneTimeBattleLog final : public ClanChatView {
public:
    bool Shows(const ClanChatData& row) const override { return row.Type == eClanChatMessageType::BATTLE_LOG; }
    int HeightOf(const ClanChatData& row) override;
    void Show(const ClanChatData& row) override;
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> ownerBg, otherBg;
    Ref<SceneObject> content;
    Ref<CustomUILabel> logContentsName, nameLabel;
    Ref<SceneObject> totalVictory, totalDefeat;
    Ref<SceneObject> questClearStarParent;
    List<Ref<SceneObject>> questClearStarSprites;
    List<Ref<ClanChatOneTimeBattleLogIcons>> battleLogIcons;   // one for each fight
};

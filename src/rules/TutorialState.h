// Which tutorial runs, for all who behave otherwise meanwhile:
//
//     if (TutorialState::IsStartTutorial()) ...
//
// The tutorial manager says it here (outgame/tutorial/TutorialManager.cpp).
#pragma once

#include "data/TutorialDefine.h"

// Keeps one value for the whole program, the tutorial that runs now, and answers yes-or-no
// questions about it. The named questions each hand one constant to isTutorialExec, which compares
// it with that value, so tutorials can't overlap: setting a new one ends the one before. A second
// flag, independent of the first, tells whether input is narrowed to one button. Everything is
// static, so readers need no object. The two values are protected, which leaves writing them to
// derived classes, while everyone else can only ask.
class TutorialState {
public:
    // Rules out NONE and nothing else, so it is also true for a tutorial that has no question of
    // its own below.
    static bool IsActive() { return !isTutorialExec(eTutorial::NONE); }
    static bool IsStartTutorial() { return isTutorialExec(eTutorial::GAME_START); }   // the first one of all
    static bool IsGuildStoryTutorial() { return isTutorialExec(eTutorial::GUILD_STORY); }
    static bool IsMainStoryTutorial() { return isTutorialExec(eTutorial::MAIN_STORY); }
    static bool IsTrainingQuestTutorial() { return isTutorialExec(eTutorial::TRAINING_QUEST); }
    static bool IsHardQuestTutorial() { return isTutorialExec(eTutorial::HARD_QUEST); }
    static bool IsSkillEnhanceTutorial() { return isTutorialExec(eTutorial::UNIT_SKILL_ENHANCE); }
    static bool IsMemoryPieceTutorial() { return isTutorialExec(eTutorial::UNIT_MEMORY_PIECE); }
    static bool IsEquipEnhanceTutorial() { return isTutorialExec(eTutorial::UNIT_EQUIP_ENHANCE); }
    static bool IsEvolutionTutorial() { return isTutorialExec(eTutorial::UNIT_EVOLUTION); }
    static bool IsFirstDungeonTutorial() { return isTutorialExec(eTutorial::FIRST_DUNGEON); }
    static bool IsRoom1FTutorial() { return isTutorialExec(eTutorial::ROOM_RELEASE); }
    static bool IsRoom2FTutorial() { return isTutorialExec(eTutorial::ROOM_2F_RELEASE); }
    static bool IsRoom3FTutorial() { return isTutorialExec(eTutorial::ROOM_3F_RELEASE); }
    static bool IsLogin2DayTutorial() { return isTutorialExec(eTutorial::LOGIN_2DAY); }
    static bool IsShopFirstTimeTutorial() { return isTutorialExec(eTutorial::SHOP_FIRST_TIME); }
    static bool IsShopMemoryPieceCoinTutorial() { return isTutorialExec(eTutorial::SHOP_MEMORY_PIECE_COIN); }
    static bool IsDungeonCoinGetTutorial() { return isTutorialExec(eTutorial::DUNGEON_COIN_GET); }
    static bool IsClanReleaseTutorial() { return isTutorialExec(eTutorial::CLAN); }
    static bool IsCoopReleaseTutorial() { return isTutorialExec(eTutorial::COOP); }
    static bool IsArenaReleaseTutorial() { return isTutorialExec(eTutorial::ARENA); }
    static bool IsGrandArenaReleaseTutorial() { return isTutorialExec(eTutorial::GRAND_ARENA); }
    static bool IsLimitedShopReleaseTutorial() { return isTutorialExec(eTutorial::LIMITED_SHOP); }
    static bool IsClanBattleFirstMoveTutorial() { return isTutorialExec(eTutorial::CLAN_BATTLE); }
    static bool IsClanBattleSimulatedTutorial() { return isTutorialExec(eTutorial::CLAN_BATTLE_SIMULATED); }
    static bool IsEventBoxGachaTutorial() { return isTutorialExec(eTutorial::EVENT_BOX_GACHA); }
    static bool IsTowerRecoveryTutorial() { return isTutorialExec(eTutorial::TOWER_FIRST_RECOVERY); }
    static bool IsTowerReachingTutorial() { return isTutorialExec(eTutorial::TOWER_REACHING); }
    static bool IsUniqueEquipQuestTutorial() { return isTutorialExec(eTutorial::UNIQUE_EQUIP_QUEST); }
    static bool IsWorldMap2Tutorial() { return isTutorialExec(eTutorial::WORLD_MAP_02_RELEASE); }

    static bool FocusButtonExist() { return hasFocusButton; }   // only one thing can be pressed now

protected:
    using eTutorial = TutorialDefine::eTutorial;
    static bool isTutorialExec(eTutorial tutorial) { return currentTutorial == tutorial; }

    // The empty braces give it the enum's value 0, so IsActive is false at program start only as
    // long as NONE is 0. Being inline, it is one variable shared by all sources that include this
    // header.
    static inline eTutorial currentTutorial{};
    // Not tied to currentTutorial: a change of tutorial doesn't clear it, so whoever sets it also
    // has to take it back.
    static inline bool hasFocusButton = false;
};

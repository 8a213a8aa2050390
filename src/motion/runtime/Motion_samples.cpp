/*
 * Lists calls that open dialogs built on motions, each handed to SAMPLE_DIALOG as one expression.
 * Most name a VexelType for the plain player, while the others go through an opener of their own
 * with fixed sample arguments.
 */
#include "data/UnitDefine.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BATTLE_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GACHA_POSTER));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GACHA_MOVING));
SAMPLE_DIALOG(OpenGachaNormalResult(nullptr));
SAMPLE_DIALOG(OpenGachaEventRizuzuzResult(nullptr));
SAMPLE_DIALOG(OpenAlbumGachaAnimation(102401, nullptr));
SAMPLE_DIALOG(OpenTreasureBoxRewardAnimation(VexelType::TREASURE_CHEST_01, nullptr));
SAMPLE_DIALOG(OpenRarityUp(nullptr, 100101, 3));
// OpenDearLevelUp comes in two forms. This one takes a single entry spelled out as arguments, here
// with a pair of numbers in third place that the later sample leaves empty.
SAMPLE_DIALOG(OpenDearLevelUp(100101, 3, {0.4f, 0}, nullptr));
// The other form takes a list, here of two entries, so that more than one is shown by a single
// call.
SAMPLE_DIALOG(OpenDearLevelUp({{100401, 4, {}, nullptr}, {100201, 5, {}, nullptr}}, nullptr, true));
SAMPLE_DIALOG(OpenDearLevelUp(100101, 8, {}, nullptr));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::TIME_UP));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BATTLE_WIN));
SAMPLE_DIALOG(OpenBattleWin(VexelType::BATTLE_RESULT_WIN_LOOP));
SAMPLE_DIALOG(OpenBattleWin(VexelType::BATTLE_RESULT_WIN_WAIT_UP_LOOP));
SAMPLE_DIALOG(OpenBattleWin(VexelType::BATTLE_TOWER_WIN));
SAMPLE_DIALOG(OpenBattleWin(VexelType::BATTLE_TOWER_EX_WIN));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BATTLE_LOSE_CENTER));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BATTLE_LOSE_TOP));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GRANDARENA_FIRST_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GRANDARENA_SECOND_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GRANDARENA_FINAL_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::TOWER_EX_SECOND_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::TOWER_EX_FINAL_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BUY_MANA_SET));

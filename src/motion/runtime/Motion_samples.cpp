#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenVexelPlayer(VexelType::BATTLE_START));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GACHA_POSTER));
SAMPLE_DIALOG(OpenVexelPlayer(VexelType::GACHA_MOVING));
SAMPLE_DIALOG(OpenGachaNormalResult(nullptr));
SAMPLE_DIALOG(OpenAlbumGachaAnimation(102401, nullptr));
SAMPLE_DIALOG(OpenTreasureBoxRewardAnimation(VexelType::TREASURE_CHEST_01, nullptr));
SAMPLE_DIALOG(OpenRarityUp(nullptr, 100101, 3));

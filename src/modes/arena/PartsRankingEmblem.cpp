#include "modes/arena/PartsRankingEmblem.h"

#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankingEmblem, emblemSprite, rankSprites, rankUnitSprite, rankGrid, newRecord, particle)

void ShowRankNumber(int rank, bool isGrand, const List<Ref<UISprite>>& digits, UISprite& ending)
{
    const std::string PREFIX = isGrand ? "common_num_gold_" : "common_num_silver_";
    std::string number = std::to_string(std::max(0, rank));
    int hidden = std::max(0, digits.Count() - static_cast<int>(number.size()));
    for (int i = 0; i < digits.Count(); i++) {
        digits[i]->SetActive(i >= hidden);
        if (i >= hidden)
            digits[i]->SetSpriteName(PREFIX + number[static_cast<size_t>(i - hidden)]);
    }
    ending.SetActive(rank > 0);
    ending.SetSpriteName(PREFIX + "unit" + EngRankingUtility::GetRankingSpriteSuffix(rank));
}

void PartsRankingEmblem::Initialize(bool isBattleArena, int rank, bool isNewRecord)
{
    emblemSprite->SetSpriteName(isBattleArena ? "ranking_info_bg_arena" : "ranking_info_bg_vArena");
    ShowRankNumber(rank, !isBattleArena, rankSprites, *rankUnitSprite);
    rankGrid->Reposition();
    newRecord->SetActive(isNewRecord);
    SetParticleActive(false);
}

void PartsRankingEmblem::SetParticleActive(bool isOn) { particle->SetActive(isOn); }

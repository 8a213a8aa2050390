#include "modes/arena/PartsRankingEmblem.h"

#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRankingEmblem, emblemSprite, rankSprites, rankUnitSprite, rankGrid, newRecord, particle)

void PartsRankingEmblem::ShowRankNumber(int rank, bool isGrand)
{
    constexpr float ROOM = 3;   // in digits; more of them are smaller
    const std::string PREFIX = isGrand ? "common_num_gold_" : "common_num_silver_";
    std::string number = std::to_string(std::max(0, rank));
    int hidden = std::max(0, rankSprites.Count() - static_cast<int>(number.size()));
    for (int i = 0; i < rankSprites.Count(); i++) {
        rankSprites[i]->SetActive(i >= hidden);
        if (i >= hidden)
            rankSprites[i]->SetSpriteName(PREFIX + number[static_cast<size_t>(i - hidden)]);
    }
    rankGrid->Reposition();
    float size = std::min(1.0f, ROOM / static_cast<float>(number.size()));
    rankGrid->sceneObject->SetLocalScale({size, size, 1});
    rankUnitSprite->SetActive(rank > 0);
    rankUnitSprite->SetSpriteName(PREFIX + "unit" + EngRankingUtility::GetRankingSpriteSuffix(rank));
}

void PartsRankingEmblem::Initialize(bool isBattleArena, int rank, bool isNewRecord)
{
    emblemSprite->SetSpriteName(isBattleArena ? "ranking_info_bg_arena" : "ranking_info_bg_vArena");
    ShowRankNumber(rank, !isBattleArena);
    newRecord->SetActive(isNewRecord);
    SetParticleActive(false);
}

void PartsRankingEmblem::SetParticleActive(bool isOn) { particle->SetActive(isOn); }

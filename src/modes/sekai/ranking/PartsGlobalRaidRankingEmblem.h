// The player's rank in a world raid in large digits, on a shield: gold among all players, silver in his clan.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/List.h"

class CustomUILabel;
class UIGrid;
class UISprite;
enum class eColorGradation : int;

class PartsGlobalRaidRankingEmblem final : public Component {
public:
    void Initialize(bool isInClan, int rank);
    void SetParticleActive(bool isAll, bool isInClan, int rank);   // only for whoever has a rank
    void Fields(FieldList& list) override;

private:
    void SetRankNum(int rank, bool isInClan);
    void setTermText(eColorGradation gradation);

    Ref<CustomUILabel> rankingTitleLabel, termLabel;
    List<Ref<UISprite>> rankSprites;   // from the left
    Ref<UISprite> rankUnitSprite, emblemSprite;
    Ref<CustomUILabel> exceptionLabel;   // without a rank
    Ref<UIGrid> rankGrid;
    Ref<SceneObject> particleAll, particleInClan;
};

/*
 * Draws clan points as a slider with a label and markers above it. Initialize shows the standing
 * from the shared top info, with each marker coloured by whether it has been reached. ShowGain
 * hides the markers and starts Fill, which calls Draw with a rising number frame by frame and, for
 * each challenge gained on the way, counts the label up, plays the effect and pops a marker.
 */
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ClanRecords.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/GaugeSound.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsClanBattleCPGauge, cpSlider, cpValueLabel, upNumLabelList)

Ref<PartsClanBattleCPGauge> PartsClanBattleCPGauge::Create(Ref<SceneObject> parent)
{
    return ResourceManager::Instance()->InstantiateAndGetComponent<PartsClanBattleCPGauge>(
        eResourceId::PARTS_CLAN_BATTLE_CLAN_POINT_GAUGE, parent);
}

void PartsClanBattleCPGauge::Initialize()
{
    const ClanBattleTopInfo& top = ClanBattleTempData::CreateInstance()->ClanBattleTopInfo;
    Draw(top.ClanBattleId, top.Point);
    ColourMarkers();
}

void PartsClanBattleCPGauge::Draw(int clanBattleId, int points)
{
    ClanPointGauge gauge = ClanBattleUtil::UpdateClanPointGaugeParam(clanBattleId, points);
    // Kept for ColourMarkers and PopMarker, which go by the last rate drawn, so Draw has to run
    // before them.
    rate = gauge.SliderValue();
    cpSlider->SetValue(rate);
    cpValueLabel->SetEffectColor(WHITE);
    if (gauge.NowGaugeCp >= gauge.MaxGaugeCp)
        cpValueLabel->SetText(
            ColorUtil::EnchantCode(eColorGradation::Alert, ConstText::Name(eTextId::CLAN_BATTLE_MAX_TODAY)));
    else
        cpValueLabel->SetText(ColorUtil::EnchantCode(
            eColor::GRAY, ConstText::Format(eTextId::PROGRESS_PARAM, gauge.NowGaugeCp, gauge.MaxGaugeCp)));
}

static void Colour(CustomUILabel& marker, eColor color)
{
    marker.SetText(eTextId::PLUS_NUMBER, 1);
    marker.SetTextColor(ColorUtil::Color(color));
    marker.SetActive(true);
}

// Those that have been earned are grey.
void PartsClanBattleCPGauge::ColourMarkers()
{
    int count = upNumLabelList.Count();
    // Marker i stands for the share (i + 1) / count. With three markers and a rate of 0.5, the
    // first (0.33) is grey and the second (0.67) orange.
    for (int i = 0; i < count; i++)
        Colour(*upNumLabelList[i], rate >= float(i + 1) / float(count) ? eColor::CLANBATTLE_CP_GAUGE_UP_GRAY
                                                                       : eColor::CLANBATTLE_CP_GAUGE_UP_ORANGE);
}

// Only the last threshold that has been reached
void PartsClanBattleCPGauge::PopMarker()
{
    int count = upNumLabelList.Count();
    // Without markers, std::clamp would get an upper bound of -1 under a lower one of 0, which is
    // undefined.
    if (count == 0)
        return;
    // With three markers a rate of 0.7 gives 2.1, cut to 2, so place 1, the second marker. A rate
    // below the first threshold is held at place 0.
    int place = std::clamp(static_cast<int>(rate * float(count)) - 1, 0, count - 1);
    Colour(*upNumLabelList[place], eColor::CLANBATTLE_CP_GAUGE_UP_ORANGE);
    for (Ref<UITweener> tween : upNumLabelList[place]->sceneObject->GetComponentsInChildren<UITweener>()) {
        // Set back first, so that a tween that has already run plays from its start.
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void PartsClanBattleCPGauge::ShowGain(const ClanPoint& gain, int clanBattleId, Ref<CustomUILabel> challengeNumLabel,
                                      Ref<SceneObject> text)
{
    // They stay hidden during the filling until PopMarker shows the one that is due.
    for (Ref<CustomUILabel> marker : upNumLabelList)
        marker->SetActive(false);
    text->SetActive(false);
    StartRoutine(Fill(clanBattleId, gain.BeforePoint, gain.AfterPoint, gain.BeforeCount, gain.AfterCount,
                      challengeNumLabel, text));
}

Routine PartsClanBattleCPGauge::Fill(int clanBattleId, int from, int to, int count, int lastCount,
                                     Ref<CustomUILabel> challengeNumLabel, Ref<SceneObject> text)
{
    constexpr float POINTS_PER_SECOND = 300, REST = 0.3f;
    // Lives as long as the routine, so through the filling and the rest after it.
    TouchBlock untilFilled(BlockLayerManager::eColliderType::CLAN_BATTLE);
    // The number of points at which the label counts up next; it is looked up again after each
    // step.
    int next = ClanBattleUtil::GetCurrentCp(clanBattleId, from).NeedCost;
    {
        // The inner block ends the sound's life with the filling, before the rest.
        GaugeSound sound;
        // The step follows the frame time, so 300 points take about a second at any frame rate.
        // With no gain the loop still draws once.
        for (float now = float(from); now <= float(to); now += POINTS_PER_SECOND * World::Current().DeltaTime()) {
            Draw(clanBattleId, static_cast<int>(now));
            challengeNumLabel->SetTextNum(count);
            // At most one challenge is counted in a frame, and never more than lastCount.
            if (now >= float(next) && count < lastCount) {
                challengeNumLabel->SetTextNum(++count);
                next = ClanBattleUtil::GetCurrentCp(clanBattleId, static_cast<int>(now)).NeedCost;
                Celebrate(*challengeNumLabel);
                PopMarker();
            }
            co_await NextFrame();
        }
    }
    // The steps need not land on the last value, and fast filling may leave challenges uncounted,
    // so both ends are set outright.
    Draw(clanBattleId, to);
    challengeNumLabel->SetTextNum(lastCount);
    co_await Seconds(REST);
    text->SetActive(true);
}

void PartsClanBattleCPGauge::Celebrate(CustomUILabel& challengeNumLabel)
{
    if (auto animator = challengeNumLabel.sceneObject->GetComponent<Animator>())
        animator->SetTrigger("play");
    // Made at the first celebration and used again for later ones; Clear removes what is left of
    // the burst before.
    if (!challengeNumParticle)
        challengeNumParticle = resourceMgr->InstantiateAndGetComponent<ParticleSystem>(
            eResourceId::FX_CLAN_BATTLE_CHALLENGE_RECOVERY, challengeNumLabel.sceneObject);
    challengeNumParticle->Clear();
    challengeNumParticle->Play();
}

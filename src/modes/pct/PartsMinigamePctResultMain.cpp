/*
 * Presents the result of a round in steps timed by an animation. Initialize stores the values,
 * creates cake, stars and badge hidden, and draws the comment that decides between a navigator and
 * a still picture. SetDepth comes after it, since the navigator must exist to get its place. Show
 * starts the voice and the first count; the animation then calls for the stars and for a second
 * count up to the points with bonuses.
 */
#include "modes/pct/PartsMinigamePctResultMain.h"

#include "core/text/TextUtil.h"
#include "core/util/Random.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/pct/MasterPctResult.h"
#include "data/master/unit/MasterNaviComment.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "modes/pct/MinigameDefine.h"
#include "modes/pct/PctRequests.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/StillDisplayOffsetAsset.h"
#include "rules/UnitSkin.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/screen/UITextureFitting.h"
#include "ui/screen/ViewAnimationManager.h"
#include "ui/widget/AnimatorFunction.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsMinigamePctResultMain, animatorFunction, pointLabel, countLabels, comboBadgeParent, cakeParent,
       naviParent, starParents, stillTexture, frontPanels, nameLabel, textLabel, commentButton)

static void PlaySe(const std::string& cueName)
{
    SoundManager::Instance()->PlaySeFromName(MinigameDefine::PCT_SE_SHEET_NAME, cueName);
}

void PartsMinigamePctResultMain::Initialize(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                                            const List<PctGradeInfo>& gradeInfoList, int level)
{
    FindManagers();
    pointValue = point;
    pointValueAddBunus = receiveParam.FinalPctPoint;
    cakeLevel = level;
    pointLabel->SetTextNum(0);
    // The combo comes first and the grades follow in the order given, which has to be that of
    // countLabels. Show pairs them by index and ignores what is left over on either side.
    countValues = {maxCombo};
    for (const PctGradeInfo& grade : gradeInfoList)
        countValues.Add(grade.gradeCount);
    for (Ref<CustomUILabel> label : countLabels)
        label->SetTextNum(0);
    CreateStars(receiveParam);
    // The callbacks are added in the order in which the animation calls for them: stars, second
    // count and, from Show, the end.
    animatorFunction->Init(Bind(this, &PartsMinigamePctResultMain::startStarAnimation));
    animatorFunction->Add(Bind(this, &PartsMinigamePctResultMain::startSecondCountUp));
    cakeAnimator = resourceMgr->InstantiateAndGetComponent<Animator>(eResourceId::ANIM_PCT_RESULT_CAKE, cakeParent);
    cakeAnimator->SetActive(false);
    // The last grade counts the misses, so the badge is for a round with a combo and no miss:
    // grades 30, 8, 2, 0 earn it, 30, 8, 2, 1 do not. The test for an empty list must stand before
    // Last.
    if (maxCombo > 0 && !gradeInfoList.IsEmpty() && gradeInfoList.Last().gradeCount == 0) {
        comboBadgeAnimator = resourceMgr->InstantiateAndGetComponent<Animator>(eResourceId::ANIM_PCT_RESULT_COMBO_BADGE,
                                                                               comboBadgeParent);
        comboBadgeAnimator->SetActive(false);
    }
    LoadComment();
}

void PartsMinigamePctResultMain::CreateStars(const PctFinishReceiveParam& receiveParam)
{
    // Stops at the shorter list: five bonuses on three places make three stars. Animators and
    // values are added in pairs, as startStarAnimation reads both by one index.
    for (int i = 0; i < std::min(receiveParam.BonusList.Count(), starParents.Count()); i++) {
        auto star =
            resourceMgr->InstantiateAndGetComponent<Animator>(eResourceId::ANIM_PCT_RESULT_STAR, starParents[i]);
        star->SetActive(false);
        starAnimators.Add(star);
        starValues.Add(receiveParam.BonusList[i].BonusCount);
    }
}

// The comments for such a score; one of them is said.
static Ref<const Master::NaviComment> DrawComment(int unitId, int points)
{
    List<int> comments;
    for (auto row : MasterDataManager::Instance()->masterPctResult->GetListWithCharacterId(unitId))
        if (comments.IsEmpty() && row->score_from <= points && (row->score_to >= points || row->score_to < 0))
            for (int comment : row->comment_id)
                if (comment > 0)
                    comments.Add(comment);
    if (comments.IsEmpty())
        return nullptr;
    return MasterDataManager::Instance()->masterNaviComment->Get(comments[Random::Global().Int(0, comments.Count())]);
}

void PartsMinigamePctResultMain::LoadComment()
{
    constexpr int KINDS = 10, WITH_PICTURE = 2;
    // Judged by the points with bonuses, not by those of the round alone.
    auto comment = DrawComment(TempData::Instance()->MinigamePctTemp.UnitId, pointValueAddBunus);
    commentButton->SetActive(bool(comment));
    // The last digit of the comment's unitId decides: 0 and 1 bring a navigator in front of the
    // common background, 2 to 9 a still picture that fills the place itself. Without a comment
    // there is just the background, and the button stays hidden.
    if (!comment || comment->unitId % KINDS < WITH_PICTURE) {
        stillTexture->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG, MinigameDefine::PCT_BG_ID));
        UITextureFitting::FitBG(*stillTexture);
    }
    if (!comment)
        return;
    if (comment->unitId % KINDS < WITH_PICTURE)
        ShowNavigator(comment);
    else
        ShowStill(*comment);
    nameLabel->SetText(comment->unitName);
    textLabel->SetText(comment->description);
    commentButton->onClick = {Bind(this, &PartsMinigamePctResultMain::PlayVoice)};
}

void PartsMinigamePctResultMain::ShowNavigator(Ref<const Master::NaviComment> comment)
{
    naviCharacter =
        resourceMgr->InstantiateAndGetComponent<PartsNaviCharacter>(eResourceId::PARTS_NAVI_CHARA, naviParent);
    naviCharacter->Init();
    naviCharacter->Load(comment);
}

void PartsMinigamePctResultMain::ShowStill(const Master::NaviComment& comment)
{
    constexpr int RARITY = 3;
    int unitId = TempData::Instance()->MinigamePctTemp.UnitId;
    int skinId = UnitUtility::GetSkinId(unitId, RARITY);
    stillTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::UNIT_STILL, skinId));
    UITextureFitting::FitBGStillUnit(*stillTexture, StillDisplayOffsetAsset::LoadAndGetOffsetY(skinId));
    // These names are needed only beside a still picture; with a navigator PlayVoice leaves the
    // voice to him.
    auto names = SoundTables::GetVoiceCueParam(eVoiceType::NAVI);
    voiceCueSheet = Format(names.CueSheetNameFormat, unitId);
    voiceCueName = Format(names.CueNameFormat, unitId, "pctresult", comment.voice_id);
}

void PartsMinigamePctResultMain::PlayVoice() const
{
    if (naviCharacter)
        naviCharacter->PlayVoice(eViewId::MINIGAME_PCT);
    else
        soundMgr->PlayVoice(voiceCueSheet, voiceCueName);
}

// The navigator goes in first and so lies lowest. With depth 20 and two front panels he gets 21
// and they get 22 and 23, so the page takes up a depth for each of them.
void PartsMinigamePctResultMain::SetDepth(int depth)
{
    List<Ref<UIPanel>> panels = frontPanels;
    if (naviCharacter)
        panels.Insert(0, naviCharacter->GetComponent<UIPanel>());
    for (Ref<UIPanel> panel : panels) {
        panel->SetDepth(++depth);
        panel->SetSortingOrder(depth);
    }
}

void PartsMinigamePctResultMain::Show(const Action<>& onToldAll)
{
    animatorFunction->Add(onToldAll);
    if (naviCharacter)
        naviCharacter->SlideIn();
    viewAnimationMgr->Play(ViewAnimationManager::eStartTiming::ON_START_NAVI_CHARA_SLIDE_IN);
    // LoadComment has hidden the button if there is nothing to say, so it also tells whether there
    // is a voice to play.
    if (commentButton->sceneObject->IsActiveSelf())
        PlayVoice();
    // Counts to the points without bonuses; startSecondCountUp goes on from there once the stars
    // have been shown.
    StartRoutine(CountUp(pointLabel, 0, pointValue, true));
    for (int i = 0; i < std::min(countLabels.Count(), countValues.Count()); i++)
        StartRoutine(CountUp(countLabels[i], 0, countValues[i], false));
    cakeAnimator->SetActive(true);
    // Active before Play, as it has been hidden since Initialize; the badge below is switched on
    // for the same reason.
    cakeAnimator->Play("PCTResultCake_" + std::to_string(cakeLevel));
    if (comboBadgeAnimator)
        comboBadgeAnimator->SetActive(true);
}

void PartsMinigamePctResultMain::startStarAnimation()
{
    int most = 0;
    for (int i = 0; i < starAnimators.Count(); i++) {
        starAnimators[i]->SetActive(true);
        starAnimators[i]->Play("PCTResultStar_" + std::to_string(starValues[i]));
        most = std::max(most, starValues[i]);
    }
    // One sound for the best star instead of one for each: 1, 3 and 2 play that of 3. If no star
    // has a value above 0, there is none.
    if (most >= 1)
        PlaySe("se_10006500_star_" + std::to_string(most));
}

void PartsMinigamePctResultMain::startSecondCountUp()
{
    StartRoutine(CountUp(pointLabel, pointValue, pointValueAddBunus, true));
}

// The label is taken by value, so it lives as long as the routine and the reference held by show
// stays valid across the waits.
Routine PartsMinigamePctResultMain::CountUp(Ref<CustomUILabel> label, int from, int to, bool isCurrency)
{
    constexpr float COUNT_WAIT_TIME = 0.1f, COUNT_UP_TIME = 0.5f, VISIBLE = 0.01f;
    auto show = [&label, isCurrency](int value) {
        isCurrency ? label->SetTextCurrency(value) : label->SetTextNum(value);
    };
    co_await Seconds(COUNT_WAIT_TIME);
    // The page's animation may bring the label in later; counting before that would go unseen.
    while (!label->sceneObject->IsActive() || label->sceneObject->LocalScale().x < VISIBLE)
        co_await NextFrame();
    // Only points that rise are heard. The combo and the grades count silently, and so does the
    // second count if there was no bonus.
    if (isCurrency && from < to)
        PlaySe("se_10006500_result_score");
    for (float time = 0; time < COUNT_UP_TIME; time += World::Current().DeltaTime()) {
        // Even steps over half a second, cut to whole numbers: from 0 to 500, 250 is shown after
        // 0.25 seconds.
        show(static_cast<int>(Lerp(static_cast<float>(from), static_cast<float>(to), time / COUNT_UP_TIME)));
        co_await NextFrame();
    }
    // The loop ends before the full value is certain to have been shown, so it is set exactly
    // here.
    show(to);
}

// A bond has grown: something happens where the character stands, then she says what that means to her.
#include "core/text/TextUtil.h"
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIPanel.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/PartsSkipButton.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxText.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/widget/CustomUIButton.h"

// Queues two presentations for a grown bond, an effect at the character's position and then her
// words, and fills them once loaded. OpenDearLevelUp builds the chain, and the level stored with
// the words picks their text animation and voices. Two ways lead ahead: GotoDearWords jumps from
// the opening to the first line, and DearAllSkip leaps to the closing whiteout. The second has a
// button that is kept between presentations and hidden again at that same label.
static constexpr char DEAR_ALL_SKIP_TARGET[] = "whiteout";

void DialogVexelPlayer::InitializeDearEffect(PlayData& data)
{
    if (!data.controller)
        return;
    data.controller->sceneObject->SetLocalPosition(data.playInfo->drawPosition);
    data.controller->SetParticleScale(data.playInfo->particleScale);
}

void DialogVexelPlayer::SwitchDearLevel(PlayData& data)
{
    data.player->PlayEach("dear_text_animation", Format("dear_level_{0:D2}", data.playInfo->dearLv));
}

void DialogVexelPlayer::ShowDearSkipButton(const std::string& layer)
{
    constexpr int DEAR_SKIP_BTN_SORT_OFFSET = 215;
    constexpr float DEAR_SKIP_BUTTON_POS_X = 557;
    // Made at the first use and kept, so the click handler and place are set once. Depth and layer
    // follow below on each call, as they depend on the dialog and presentation of the moment.
    if (!partsSkip) {
        partsSkip = resourceMgr->InstantiateAndGetComponent<PartsSkipButton>(eResourceId::PARTS_SKIP_BUTTON, sceneObject);
        partsSkip->CurUiAnchor()->side = Pivot::TOP;
        partsSkip->CurUiButton()->onClick = {Bind(this, &DialogVexelPlayer::DearAllSkip)};
        partsSkip->CurUiButton()->sceneObject->SetLocalPosX(DEAR_SKIP_BUTTON_POS_X);
    }
    partsSkip->SetDepth(CurUIPanel()->Depth() + DEAR_SKIP_BTN_SORT_OFFSET);
    VxCommon::SetLayerFromName(*partsSkip->sceneObject, layer);   // that of the presentation
    partsSkip->SetActive(true);
}

void DialogVexelPlayer::HideDearSkipButton()
{
    if (partsSkip)
        partsSkip->SetActive(false);
}

void DialogVexelPlayer::InitializeDearLevelUp(PlayData& data)
{
    ShowDearSkipButton(data.playInfo->layer);
    // Reaching the whiteout hides the button however it is reached, by playing through or by
    // DearAllSkip. loadFlashIndex ties the action to this presentation's place in the chain.
    RegisterAction({loadFlashIndex, DEAR_ALL_SKIP_TARGET, Bind(this, &DialogVexelPlayer::HideDearSkipButton)}, true);
    skipInfo = {{.startSkipLabel = "start", .endSkipLabel = "chara_in",
                 .skipAction = Bind(this, &DialogVexelPlayer::GotoDearWords)}};

    // The voices are those of the level before.
    int character = UnitUtility::GetCharaId(data.playInfo->unitId);
    List<std::string> voices;
    if (data.controller)
        voices = data.controller->NameVoices(SoundInfo::SoundType::LOVE, [&](int number) {
            // Character 12 reaching level 5 gives "001200401" for voice 1: four digits of
            // character, three for level 4, two for the number.
            return Format("{0:D4}{1:D3}{2:D2}", character, data.playInfo->dearLv - 1, number);
        });
    auto comments = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_LOVE, character, false);
    // PutCharacter sets the skeleton, so the planes have to be filled before this for her mouth to
    // follow the voices.
    if (comments && data.skeleton)
        data.controller->SetupLipSync(data.skeleton, voices, comments);
    // Cuts count from 1: voices[0] belongs to "TXT_txt_cut1_00" and "OBJ_bubble1". A voice without
    // a record leaves its text as it was and hides its bubble.
    for (int i = 0; i < voices.Count(); i++) {
        const auto* record = comments ? comments->GetRecord(voices[i]) : nullptr;
        if (Ref<VxText> text = data.player->GetText(Format("TXT_txt_cut{0}_00", i + 1)); text && record)
            text->SetText(TextUtil::ReplaceNewLine(record->lines));
        if (Ref<VxObject> bubble = data.player->Find<VxObject>(Format("OBJ_bubble{0}", i + 1)))
            bubble->SetVisible(record != nullptr);
    }
}

// Who can't wait for her to come hears at least what she says.
void DialogVexelPlayer::GotoDearWords()
{
    if (std::string label = FindNextLabel("txt_cut01_in"); !label.empty())
        currentPlayData.player->Play(label, nullptr);
    // Cleared even if no label was found, so the jump is offered once.
    skipInfo.Clear();
}

void DialogVexelPlayer::DearAllSkip()
{
    if (isStartEnd || !currentPlayData.player)
        return;
    VexelPlayer& player = *currentPlayData.player;
    // From the whiteout on there is nothing left to skip, and playing it again would start the
    // ending over.
    if (std::string label = player.GetCurrentLabel(); label == DEAR_ALL_SKIP_TARGET || label == "end")
        return;
    // The range set by InitializeDearLevelUp has to go too, or a later skip could lead back to her
    // words.
    skipInfo.Clear();
    HideDearSkipButton();
    player.Play(DEAR_ALL_SKIP_TARGET, nullptr);
    // The level text is a motion of its own and doesn't follow the jump, so it is sent to its
    // closing label, "dear_level_05_end" for level 5.
    player.SetObjectMotion("MOT_dear_text_animation", Format("dear_level_{0:D2}_end", currentPlayData.playInfo->dearLv));
}

static int BondOf(const UnitDefine::UnitLoveData& bond)
{
    // Level 0 means that the caller gave none. Then the player's own data decides, looked up by
    // character and not by unit, and an unknown character or a level below 1 counts as 1.
    if (bond.LoveLevel)
        return bond.LoveLevel;
    const auto* character = UserData::Instance()->CharaParameterDictionary.TryGet(UnitUtility::GetCharaId(bond.UnitId));
    return character ? std::max((*character)->LoveLevel, 1) : 1;
}

// Plays the bonds one after the other in a single dialog: with two of them, effect, words, effect,
// words. An empty list calls closeCallback at once, while a refused duplicate returns without
// calling it.
void Dialogs::OpenDearLevelUp(const List<UnitDefine::UnitLoveData>& data, Action<> closeCallback,
                              bool checkDuplicatePlay, float particleScale)
{
    constexpr int DEAR02_ANIMATION_CONDITION_1 = 4, DEAR02_ANIMATION_CONDITION_2 = 8;
    using enum VexelType;
    if (checkDuplicatePlay && DialogVexelPlayer::IsPlayed())
        return;
    if (data.IsEmpty())
        return closeCallback();
    Ref<DialogVexelPlayer> dialog;
    for (const UnitDefine::UnitLoveData& bond : data) {
        auto effect = MakeShared<VexelPlayInfo>(), words = MakeShared<VexelPlayInfo>();
        effect->unitId = words->unitId = bond.UnitId;
        effect->drawPosition = bond.position;
        effect->particleScale = particleScale;
        words->dearLv = BondOf(bond);
        // Levels 4 and 8 have their own pair of presentations: level 4 takes DEARLEVELUP_EFFECT02
        // and DEARLEVELUP02, level 5 the two ending in 01.
        bool isSpecial = words->dearLv == DEAR02_ANIMATION_CONDITION_1 || words->dearLv == DEAR02_ANIMATION_CONDITION_2;
        VexelType effectType = isSpecial ? DEARLEVELUP_EFFECT02 : DEARLEVELUP_EFFECT01;
        // The first effect opens the dialog and hands over closeCallback. Later ones join its
        // queue, so the callback is passed on once for the whole list.
        if (dialog)
            dialog->PushNextType(effectType, effect);
        else
            dialog = OpenVexelPlayer(effectType, closeCallback, effect);
        dialog->PushNextType(isSpecial ? DEARLEVELUP02 : DEARLEVELUP01, words);
    }
}

void Dialogs::OpenDearLevelUp(int unitId, int dearLv, Vector2 position, Action<> closeCallback, float particleScale)
{
    // A single bond is a list of one, with the check for duplicates on. A dearLv of 0 is looked up
    // by BondOf.
    OpenDearLevelUp({{.UnitId = unitId, .LoveLevel = dearLv, .position = position, .object = nullptr}},
                    std::move(closeCallback), true, particleScale);
}

#include "story/player/StoryLogContainer.h"

#include "core/util/Text.h"
#include "data/player/UserData.h"
#include "engine/ui/UITexture.h"
#include "sound/SoundManager.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "ui/text/TextUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryLogContainer, charaParts, narratorParts, hasVoiceParts, noVoiceParts, charaIcon, nameLabel, textLabel,
       playVoiceButton)

void StoryLogContainer::Wake() { playVoiceButton->onClick = {Bind(this, &StoryLogContainer::onclickVoice)}; }

// As scripts have it: perhaps in quotes, and with {0} for the player.
static std::string WithoutQuotesAndNames(std::string text)
{
    if (text.size() >= 2 && text.starts_with('"') && text.ends_with('"'))
        text = text.substr(1, text.size() - 2);
    return ReplaceAll(text, "{0}", UserData::Instance()->UserInfo->UserName);
}

void StoryLogContainer::SetupLogData(const StoryLogInfo& info, const List<Ref<Texture>>& icons, Action<> onVoicePlay)
{
    voicePlayCallback = std::move(onVoicePlay);
    charaIcon->SetMainTexture(icons.IsEmpty() ? nullptr : icons[0]);
    bool isCharacter = StoryManager::SplitCharaIds(info.CharaID)[0] != 0;
    charaParts->SetActive(isCharacter);
    narratorParts->SetActive(!isCharacter);
    nameLabel->SetText(WithoutQuotesAndNames(info.Name));
    textLabel->SetText(ReplaceAll(TextUtil::ReplaceNewLine(WithoutQuotesAndNames(info.Text)), "\\\"", "\""));

    voiceCueName = info.PlayVoiceName;
    voEffectValue = info.VoEffectValue;
    bool hasVoice = !voiceCueName.empty() && !StoryManager::Instance()->NoVoice;
    hasVoiceParts->SetActive(hasVoice);
    noVoiceParts->SetActive(!hasVoice);
}

void StoryLogContainer::onclickVoice()
{
    if (!voiceCueName.empty()) {
        auto sound = SoundManager::Instance();
        auto story = StoryManager::Instance();
        sound->StopStory();
        story->IsBackLogVoicePlaying = true;
        sound->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, voEffectValue);
        std::string cueSheet = voiceCueName.substr(0, voiceCueName.rfind('_'));
        sound->PlayStoryVoice(cueSheet, voiceCueName, 1, Bind(story, [story, sound] {   // this page may be gone by then
                                  story->IsBackLogVoicePlaying = false;
                                  sound->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, story->VoEffectValue);
                              }));
    }
    voicePlayCallback();
}

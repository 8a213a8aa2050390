/*
 * Fills one scroll item with a logged page and replays its voice on a tap. SetupLogData copies the
 * cue name and echo value into the item, so onclickVoice works from these copies and not from the
 * log entry. A replay changes the echo that the running story also uses, and gives it back when
 * the cue ends.
 */
#include "story/player/StoryLogContainer.h"

#include "engine/ui/UITexture.h"
#include "sound/SoundManager.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/script/StoryText.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryLogContainer, charaParts, narratorParts, hasVoiceParts, noVoiceParts, charaIcon, nameLabel, textLabel,
       playVoiceButton)

void StoryLogContainer::Wake() { playVoiceButton->onClick = {Bind(this, &StoryLogContainer::onclickVoice)}; }

void StoryLogContainer::SetupLogData(const StoryLogInfo& info, const List<Ref<Texture>>& icons, Action<> onVoicePlay)
{
    voicePlayCallback = std::move(onVoicePlay);
    charaIcon->SetMainTexture(icons.IsEmpty() ? nullptr : icons[0]);
    // Only the first id decides: "100111:100211" yields 100111 and shows the character parts,
    // while an id that isn't a number counts as 0 and shows the narrator's.
    bool isCharacter = StoryManager::SplitCharaIds(info.CharaID)[0] != 0;
    charaParts->SetActive(isCharacter);
    narratorParts->SetActive(!isCharacter);
    nameLabel->SetText(StoryText::Name(info.Name));
    textLabel->SetText(StoryText::Line(info.Text));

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
        // The sheet is the cue name up to its last underscore: "a_01_005" is looked for in "a_01".
        // A name without one is used whole.
        std::string cueSheet = voiceCueName.substr(0, voiceCueName.rfind('_'));
        sound->PlayStoryVoice(cueSheet, voiceCueName, 1, Bind(story, [story, sound] {   // this page may be gone by then
                                  story->IsBackLogVoicePlaying = false;
                                  // Read when the cue ends, so the echo returns to what the story
                                  // has by then.
                                  sound->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, story->VoEffectValue);
                              }));
    }
    voicePlayCallback();
}

/*
 * Shows a text panel that fades in, is typed out, waits for a tap, fades out and destroys itself.
 * Create fills in the text, and Play starts the Present routine, which awaits Fade and Type in
 * turn. The button and the routine meet in two flags: isTapAwaited says whether a tap counts,
 * isTap that one came. The pair serves twice, first to cut the typing short and then to close the
 * panel.
 */
#include "modes/rizuzuz/scene/PartsRizuzuzSummary.h"

#include "core/dispatch/Answer.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzDescription.h"
#include "engine/base/Format.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRizuzuzSummary, labelSummary, tweenAlpha, tapButton, Optional(seCueSheetName), Optional(seCueName),
       Optional(isSeLoop))

// "{0}" in the text is the player's name.
Ref<PartsRizuzuzSummary> PartsRizuzuzSummary::Create(int descriptionId, Ref<SceneObject> parent)
{
    auto description = MasterDataManager::Instance()->masterRizuzuzDescription->Get(descriptionId);
    auto summary = description ? ResourceManager::Instance()->InstantiateAndGetComponent<PartsRizuzuzSummary>(
                                     eResourceId::PARTS_RIZUZUZ_SUMMARY, parent)
                               : nullptr;
    if (summary)
        summary->labelSummary->SetText(
            Format(TextUtil::ReplaceNewLine(description->description), UserData::Instance()->UserInfo->UserName));
    return summary;
}

void PartsRizuzuzSummary::Play(Action<> onFinish)
{
    // Cleared before the fade, or the whole text could be seen while the panel comes in.
    labelSummary->SetShownCount(0);
    tapButton->onClick = {Bind(this, [this] { isTap = isTapAwaited; })};   // until then it only covers the map
    StartRoutine(Present(std::move(onFinish)));
}

Routine PartsRizuzuzSummary::Fade(bool isIn)
{
    // The tween's callback fills the Answer, and it is set before Play so that the end of the fade
    // cannot be missed.
    Answer<> hasFaded;
    tweenAlpha->SetOnFinished(hasFaded);
    tweenAlpha->Play(isIn);
    co_await hasFaded;
}

void PartsRizuzuzSummary::WaitForTap()
{
    // Cleared again at the second call, or the tap that cut the typing short would close the panel
    // as well.
    isTap = false;
    isTapAwaited = true;
}

Routine PartsRizuzuzSummary::Present(Action<> onFinish)
{
    constexpr float TAP_WAIT_DERAY = 0.5f, BEFORE_LAST_TAP = 0.1f;
    co_await Fade(true);
    StartRoutine(Timer(TAP_WAIT_DERAY, Bind(this, &PartsRizuzuzSummary::WaitForTap)));
    AudioPlayback writing;
    if (!seCueSheetName.empty() && !seCueName.empty())
        writing = SoundManager::Instance()->PlaySeFromName(seCueSheetName, seCueName, isSeLoop);
    co_await Type();
    // Type shows what stands before a letter and then pauses, so the last letter appears only
    // here, as does the rest of the text after a tap.
    labelSummary->SetShownCount(UILabel::ALL);
    SoundManager::Instance()->StopSe(writing);
    co_await Seconds(BEFORE_LAST_TAP);
    WaitForTap();
    while (!isTap)
        co_await NextFrame();
    co_await Fade(false);
    sceneObject->Destroy();
    onFinish();
}

// Each line takes a breath first.
float PartsRizuzuzSummary::PauseBefore(int letter) const
{
    constexpr float CAPTION_SPEED = 0.05f, LINE_CHANGE_CAPTION_SPEED = 0.5f;
    const TextLayout& layout = labelSummary->Layout();
    // Letter 0 waits 0.05 s, like one within a line. The first letter of a later line has a caret
    // with another y than its predecessor and waits 0.5 s.
    bool isNewLine = letter > 0 && layout.CaretAt(layout.OffsetOfLetter(letter)).y !=
                                       layout.CaretAt(layout.OffsetOfLetter(letter - 1)).y;
    return isNewLine ? LINE_CHANGE_CAPTION_SPEED : CAPTION_SPEED;
}

Routine PartsRizuzuzSummary::Type()
{
    for (int letter = 0; letter < labelSummary->Layout().LetterCount(); letter++) {
        labelSummary->SetShownCount(labelSummary->Layout().OffsetOfLetter(letter));
        co_await Seconds(PauseBefore(letter));
        if (isTap)
            co_return;
    }
}

/*
 * Counts letters up with time and tells the label how far to show its text. ResetToBeginning
 * starts the count, Update advances it, and Finish shows the rest and calls the listeners.
 */
#include "engine/ui/TypewriterEffect.h"

#include "engine/scene/World.h"
#include "engine/ui/UILabel.h"

void TypewriterEffect::ResetToBeginning(int shownLetters)
{
    isActive = true;
    shown = shownLetters;
    Ref<UILabel> label = GetComponent<UILabel>();
    // A count at or past the last letter has no offset to ask for, so the whole text is shown.
    label->SetShownCount(shownLetters < label->Layout().LetterCount() ? label->Layout().OffsetOfLetter(shownLetters)
                                                                      : UILabel::ALL);
}

void TypewriterEffect::Finish()
{
    if (!isActive)
        return;
    // Cleared before the listeners run, so that one of them can start the next text.
    isActive = false;
    GetComponent<UILabel>()->SetShownCount(UILabel::ALL);
    // A copy, because listeners may remove themselves from the list while it is being walked.
    auto listeners = onFinished;
    for (int i = 0; i < listeners.Count(); i++)
        listeners[i]();
}

void TypewriterEffect::Update()
{
    if (!isActive)
        return;
    // The fraction is kept between frames: 20 letters a second at 60 frames add a third of a
    // letter each time.
    shown += charsPerSecond * World::Current().DeltaTime();
    Ref<UILabel> label = GetComponent<UILabel>();
    if (shown < label->Layout().LetterCount())
        label->SetShownCount(label->Layout().OffsetOfLetter(static_cast<int>(shown)));
    else
        Finish();
}

/*
 * Draws one emblem plate from an id and a State, and reports taps with that id.
 */
#include "outgame/emblem/PartsEmblemContent.h"

#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceIcons.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsEmblemContent, emblemTexture, button, checkSprite, borderSprite, newSprite)

void PartsEmblemContent::Initialize(int id, State state, Action<int> callback)
{
    constexpr int INVALID_EMBLEM_ID = 0;
    emblemId = id;
    onClickEmblemCallback = std::move(callback);
    // An emblem that isn't owned is drawn with the picture for id 0, but emblemId keeps the real
    // id, so a tap still reports it.
    emblemTexture->SetMainTexture(ResourceIcons::LoadEmblemImmediately(state.isRelease ? id : INVALID_EMBLEM_ID));
    checkSprite->SetActive(state.isCurrent);
    borderSprite->SetActive(state.isSelected);
    newSprite->SetActive(state.isNewAppear);
    button->onClick = {Bind(this, &PartsEmblemContent::onClick)};
}

void PartsEmblemContent::ChangeSelectedEmblem(int selectedEmblemId)
{
    // Run on every plate, this also takes the frame off the one chosen before.
    borderSprite->SetActive(emblemId == selectedEmblemId);
}

void PartsEmblemContent::SetCollider(bool on) { button->SetCollider(on); }

void PartsEmblemContent::onClick()
{
    borderSprite->SetActive(true);
    onClickEmblemCallback(emblemId);
}

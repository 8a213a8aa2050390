/*
 * Loads a web page and shows it as a column of scene objects copied from four samples. Load starts
 * a request, Update polls it, and ShowAnswer follows a redirect, shows the blocks read from the
 * body or reports the failure. Pictures have requests of their own, so the text can be read before
 * they arrive, and the column is arranged anew when one does. A redirect or a link is offered to
 * onFollow before it is loaded.
 */
#include "outgame/web/WebViewScreen.h"

#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/scroll/UIScrollBar.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/web/WebPage.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(WebViewScreen, scrollView, text, heading, link, picture, notice)

WebViewScreen::WebViewScreen() = default;
// Defined here, where Texture is a complete type: the header only declares it, and the unique_ptr
// in Picture needs the whole type to delete it.
WebViewScreen::~WebViewScreen() = default;

void WebViewScreen::Load(const std::string& url)
{
    Clear();
    address = url;
    request = HttpRequest::Get(url);
    notice->SetText(eTextId::WEB_PAGE_LOADING);
}

// Leaves redirects alone, because ShowAnswer sets that count just before the Load that comes
// through here.
void WebViewScreen::Clear()
{
    request.Dispose();
    pictures.clear();
    for (Ref<SceneObject> block : blocks)
        if (block)
            block->Destroy();
    blocks.Clear();
    // The samples stay hidden; Show activates the copies.
    for (Ref<SceneObject> sample : {text, heading, link, picture})
        sample->SetActive(false);
    notice->SetText("");
}

void WebViewScreen::SetDepth(int depth)
{
    Ref<UIPanel> panel = scrollView->GetComponent<UIPanel>();
    panel->SetDepth(depth);
    panel->SetSortingOrder(depth);
}

void WebViewScreen::TakeSize(Vector2 size)
{
    constexpr float BAR_MARGIN = 24;
    scrollView->GetComponent<UIPanel>()->SetClipRegion({}, size);
    Ref<UIScrollBar> bar = scrollView->verticalScrollBar;
    Rect full = bar->FullRect();
    // A view 524 high gets a bar 500 high, with y at -250.
    full.height = size.y - BAR_MARGIN;
    full.y = -full.height / 2;
    bar->SetFullRect(full);
    bar->background->SetRect(full);
}

void WebViewScreen::Update()
{
    if (request && request.Update())
        ShowAnswer();
    for (Picture& next : pictures)
        if (next.request && next.request.Update())
            ShowPicture(next);
}

void WebViewScreen::ShowAnswer()
{
    constexpr int MOST_REDIRECTS = 10;
    // Taken out of the member first, because Load and the callbacks may start a new request there
    // while this answer is still being read.
    HttpRequest answer = std::move(request);
    request.Dispose();
    std::string next = answer.Redirect(), error = answer.Error();
    // Back to 0 with every answer, so only redirects in a row add up. Ten are followed; the
    // eleventh finds before at 10 and ends as a missing page.
    int before = std::exchange(redirects, 0);
    if (!next.empty() && before < MOST_REDIRECTS) {
        if (onFollow(next))
            return;
        redirects = before + 1;
        return Load(next);
    }
    if (answer.IsOk() && next.empty())
        return Show(ReadWebPage(answer.Body()));
    Log::Warning("no page at " + WithoutQuery(address) + ": " + (next.empty() ? error : "it leads in a circle"));
    notice->SetText(eTextId::WEB_PAGE_MISSING);
    onError(error);   // whoever hears it may close the page
}

void WebViewScreen::Show(const List<WebBlock>& page)
{
    notice->SetText("");
    for (const WebBlock& block : page) {
        // A message goes to the game at once and leaves no block in the column.
        if (block.kind == WebBlock::MESSAGE) {
            onMessage(block.text);
            continue;
        }
        Ref<SceneObject> sample = block.kind == WebBlock::HEADING   ? heading
                                  : block.kind == WebBlock::LINK    ? link
                                  : block.kind == WebBlock::PICTURE ? picture
                                                                    : text;
        Ref<SceneObject> copy = SceneObject::Instantiate(*sample, scrollView->sceneObject);
        copy->SetActive(true);
        blocks.Add(copy);
        // The request starts now and Update picks up its answer. Until then the copy keeps the
        // sample's size in the column.
        if (block.kind == WebBlock::PICTURE)
            pictures.push_back({copy->GetComponent<UITexture>(),
                                HttpRequest::Get(ResolveWebAddress(address, block.address)), nullptr, block.height});
        else
            copy->GetComponentInChildren<CustomUILabel>()->SetText(block.text);
        if (block.kind == WebBlock::LINK)
            copy->GetComponent<CustomUIButton>()->onClick = {Bind(this, &WebViewScreen::Follow, block.address)};
    }
    Arrange();
    scrollView->ResetPosition();
}

void WebViewScreen::ShowPicture(Picture& shown)
{
    try {
        if (!shown.request.IsOk())
            throw std::runtime_error(shown.request.Error());
        shown.texture = std::make_unique<Texture>(std::move(shown.request.Body()));
        auto ownWidth = static_cast<float>(shown.texture->Width()),
             ownHeight = static_cast<float>(shown.texture->Height());
        // Read before SetSize, which changes the widget's width: the sample's width is the room
        // there is.
        auto room = static_cast<float>(shown.widget->Width());
        // The wanted height sets the width, but never beyond the room. A 400x200 picture with
        // height 90 becomes 180x90; in a room of 150 it becomes 150x75.
        float width = std::min(shown.height ? static_cast<float>(shown.height) * ownWidth / ownHeight : ownWidth, room);
        shown.widget->SetMainTexture(shown.texture.get());
        shown.widget->SetSize(static_cast<int>(width), static_cast<int>(width * ownHeight / ownWidth));
        SceneObject& object = *shown.widget->sceneObject;
        // Centres it: 180 wide in a room of 600, it moves 210 to the right.
        object.SetLocalPosX(object.LocalPosition().x + (room - width) / 2);
        Arrange();
    } catch (const std::exception& error) {   // the rest of the page can be read without it
        Log::Warning("a picture of " + WithoutQuery(address) + " can't be shown: " + error.what());
    }
    // Done after a failure too, so that Update doesn't come back to this picture.
    shown.request.Dispose();
}

// Places the blocks from the top down, by their present heights: 40 and 30 high, they lie at 0 and
// -54, and a third at -98. The scroll position isn't reset here, as a picture may arrive while
// somebody is reading.
void WebViewScreen::Arrange()
{
    constexpr float GAP = 14;
    float top = 0;
    for (Ref<SceneObject> block : blocks) {
        Ref<UIWidget> widget = block->GetComponent<UIWidget>();
        block->SetLocalPosY(top);
        top -= static_cast<float>(widget->Height()) + GAP;
    }
    scrollView->UpdateScrollbars();
}

void WebViewScreen::Follow(const std::string& target)
{
    constexpr std::string_view MESSAGE = "message:";
    if (target.starts_with(MESSAGE)) {
        onMessage(target.substr(MESSAGE.size()));
        return;
    }
    std::string next = ResolveWebAddress(address, target);
    if (onFollow(next))
        return;
    if (next.starts_with(ResolveWebAddress(address, "/")))   // on the same server
        Load(next);
    else
        Application::OpenURL(next);
}

// The place in a dialog or screen where a page of the game's web is read. It shows simple pages: texts, pictures and
// links. Whoever wants one there asks the WebViewManager.
#pragma once

#include "engine/base/Callback.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Component.h"

#include <memory>

class CustomUILabel;
class Texture;
class UIScrollView;
class UITexture;
struct WebBlock;

class WebViewScreen final : public Component {
public:
    WebViewScreen();
    ~WebViewScreen() override;

    void Load(const std::string& url);
    void Reload() { Load(std::string(address)); }
    void Clear();
    void SetDepth(int depth);
    void TakeSize(Vector2 size) override;   // of the part that shows the page
    void Fields(FieldList& list) override;

    // What a page says to the game: at once, or by a link to "message:dialog,help/index"
    Action<const std::string&> onMessage;
    Func<bool, const std::string&> onFollow;   // who takes an address himself answers true, and it isn't loaded
    Action<const std::string&> onError;

private:
    struct Picture {
        Ref<UITexture> widget;
        HttpRequest request;
        std::unique_ptr<Texture> texture;
        int height;   // that the page wants; 0: its own
    };

    void Update() override;
    void ShowAnswer();
    void Show(const List<WebBlock>& page);
    void ShowPicture(Picture& picture);
    void Arrange();
    void Follow(const std::string& link);

    Ref<UIScrollView> scrollView;
    Ref<SceneObject> text, heading, link, picture;   // one of each, to be copied; the first three hold a label
    Ref<CustomUILabel> notice;                       // instead of a page

    std::string address;
    HttpRequest request;
    int redirects = 0;   // in a row
    List<Ref<SceneObject>> blocks;
    std::vector<Picture> pictures;
};

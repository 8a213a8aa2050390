/*
 * Reads a text file from the assets, marks up its headings and puts it into a scrolling label.
 * Show also moves the view back to its start, so a new document isn't opened where the last one
 * was left.
 */
#include "outgame/support/PartsDocument.h"

#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDocument, scrollView, text)

static std::string WithHeadings(const std::string& document)
{
    std::string marked = "[3c404e]";
    for (size_t start = 0; start < document.size();) {
        // A last line without a line break ends at the document's size. For "# A\nb" the lines are
        // 0 to 3 and 4 to 5; then start is 6 and the loop ends.
        size_t end = std::min(document.find('\n', start), document.size());
        std::string line = document.substr(start, end - start);
        marked += line.starts_with("# ") ? "[2f5887][b]" + line.substr(2) + "[/b][-]" : line;
        marked += '\n';
        start = end + 1;
    }
    return marked + "[-]";
}

void PartsDocument::Show(const std::string& name)
{
    std::string place = "documents/" + name + ".txt";
    std::optional<std::string> document = Assets::ReadContent(place);
    // A missing document is only logged; the view then stays empty.
    if (!document)
        Log::Error("there is no document: write content/" + place);
    text->SetText(WithHeadings(document.value_or("")));
    scrollView->ResetPosition();
}

void PartsDocument::SetDepth(int depth)
{
    Ref<UIPanel> panel = scrollView->GetComponent<UIPanel>();
    panel->SetDepth(depth);
    panel->SetSortingOrder(depth);
}

/*
 * Turns HTML into a flat list of blocks and works out where links lead. ReadWebPage cuts the page
 * into text and tags and feeds both to a PageReader, which collects text in one current block.
 * Tags that start a new line finish that block and begin another, while bold and line breaks
 * become part of its text. The address functions at the end work on strings alone and don't need a
 * page that has been read.
 */
#include "outgame/web/WebPage.h"

#include "engine/base/Text.h"

#include <algorithm>

// Goes through the text once, so what it has replaced isn't read again: "&amp;lt;" becomes "&lt;"
// and not "<". Entities that aren't in the table stay as they are.
static std::string WithoutEntities(std::string_view html)
{
    static constexpr std::pair<std::string_view, std::string_view> ENTITIES[] = {
        {"&amp;", "&"}, {"&lt;", "<"}, {"&gt;", ">"}, {"&quot;", "\""}, {"&#39;", "'"}, {"&nbsp;", "\u00a0"}};
    std::string text;
    while (!html.empty()) {
        auto entity = std::ranges::find_if(ENTITIES, [&](auto& pair) { return html.starts_with(pair.first); });
        bool isEntity = entity != std::end(ENTITIES);
        text += isEntity ? entity->second : html.substr(0, 1);
        html.remove_prefix(isEntity ? entity->first.size() : 1);
    }
    return text;
}

// From a tag like `a href="help/index"`.
static std::string AttributeOf(std::string_view tag, std::string_view name)
{
    // Finds only attributes in double quotes with a space before them. The space also keeps a name
    // from matching the end of a longer one.
    size_t start = tag.find(" " + std::string(name) + "=\"");
    if (start == tag.npos)
        return "";
    // Skips the space, the equals sign and the quote. In the example above, href is found at 1, so
    // the value starts at 1 + 4 + 3 = 8.
    start += name.size() + 3;
    return WithoutEntities(tag.substr(start, tag.find('"', start) - start));
}

namespace {

struct PageReader {
    List<WebBlock> blocks;
    WebBlock block;

    // Finishes the current block and starts the next. Blocks without text are dropped, except for
    // pictures, so calling this several times in a row adds no empty lines.
    void Begin(WebBlock next)
    {
        while (block.text.ends_with(' ') || block.text.ends_with('\n'))
            block.text.pop_back();
        if (!block.text.empty() || block.kind == WebBlock::PICTURE)
            blocks.Add(block);
        block = std::move(next);
    }

    // Runs of white space shrink to one space, and none is kept at the start of a block or after a
    // line break. The check looks at the block and not at the piece of text, so it also holds
    // across tags.
    void ReadText(std::string_view html)
    {
        for (char letter : WithoutEntities(html)) {
            bool isSpace = letter == ' ' || letter == '\n' || letter == '\r' || letter == '\t';
            if (!isSpace)
                block.text += letter;
            else if (!block.text.empty() && !block.text.ends_with(' ') && !block.text.ends_with('\n'))
                block.text += ' ';
        }
    }

    void ReadTag(std::string_view tag)
    {
        // The search starts at 1, so the slash of a closing tag stays in the name: "/b" remains
        // "/b", while "br/" becomes "br".
        std::string name = LowerCase(std::string(tag.substr(0, tag.find_first_of(" \n/", 1))));
        if (name == "b" || name == "strong")
            block.text += "[b]";
        else if (name == "/b" || name == "/strong")
            block.text += "[/b]";
        else if (name == "br")
            block.text += '\n';
        else if (name == "a")
            Begin({WebBlock::LINK, "", AttributeOf(tag, "href")});
        else if (name == "img") {
            // The second Begin stores the picture at once, as the text after it would otherwise
            // land in the picture's block.
            Begin({WebBlock::PICTURE, "", AttributeOf(tag, "src"), ParseInt(AttributeOf(tag, "height")).value_or(0)});
            Begin({});
        } else if (name == "meta") {
            Begin({WebBlock::MESSAGE, AttributeOf(tag, "content"), ""});
            Begin({});
        } else if (name == "li")
            Begin({WebBlock::TEXT, "• ", ""});
        else if (name.size() == 2 && name[0] == 'h' && name[1] >= '1' && name[1] <= '6')
            Begin({WebBlock::HEADING, "", ""});
        else if (name != "span" && name != "/span" && name != "i" && name != "/i" && name != "em" && name != "/em")
            Begin({});   // all others stand on lines of their own
    }
};

}

List<WebBlock> ReadWebPage(std::string_view html)
{
    PageReader reader;
    while (!html.empty()) {
        size_t tag = std::min(html.find('<'), html.size());
        reader.ReadText(html.substr(0, tag));
        html.remove_prefix(tag);
        // Most tags end at the next ">". Comments, the head, scripts and styles are skipped up to
        // their own end, since they may contain ">" or text that nobody should see. "<header"
        // begins like "<head" but is shown.
        std::string_view end = ">";
        for (auto [unseen, itsEnd] :
             {std::pair{"<!--", "-->"}, {"<head", "</head>"}, {"<script", "</script>"}, {"<style", "</style>"}})
            if (html.starts_with(unseen) && !html.starts_with("<header"))
                end = itsEnd;
        size_t length = html.find(end);
        if (end == ">" && html.size() > 1)
            reader.ReadTag(html.substr(1, std::min(length, html.size()) - 1));
        // A tag or comment that never ends takes the rest of the page with it, so the loop comes
        // to an end on broken HTML too.
        html.remove_prefix(length == html.npos ? html.size() : length + end.size());
    }
    // Stores the last block, which no further tag has finished.
    reader.Begin({});
    return reader.blocks;
}

std::string WithoutQuery(const std::string& address) { return address.substr(0, address.find('?')); }

bool IsWebAddress(const std::string& link) { return link.starts_with("http://") || link.starts_with("https://"); }

std::string ResolveWebAddress(const std::string& page, const std::string& link)
{
    if (IsWebAddress(link))
        return link;
    // root is where the path begins, or the end of an address without a path. On the page
    // help/index, the link "rights" leads to help/rights, but "/rights" to rights at the top of
    // the server.
    size_t host = page.find("://") + 3, root = std::min(page.find('/', host), page.size());
    if (link.starts_with('/'))
        return page.substr(0, root) + link;
    size_t folder = page.rfind('/');
    // Without a path, the last slash belongs to "://" and lies before root, so root is taken
    // instead.
    return page.substr(0, folder == page.npos || folder < root ? root : folder) + "/" + link;
}

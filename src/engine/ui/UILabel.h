// A text. Its size is known at once after every change, also while it is hidden.
#pragma once

#include "engine/text/TextLayout.h"
#include "engine/ui/UIFont.h"
#include "engine/ui/UIWidget.h"

class UILabel : public UIWidget {
public:
    UILabel();

    // With markup: [RRGGBB], [RRGGBBAA], [top,bottom] for a gradient, each ended by [-]; [b] and [/b].
    const std::string& Text() const { return text; }
    virtual void SetText(const std::string& value);

    int FontSize() const { return fontSize; }
    void SetFontSize(int value);
    Vector2 Spacing() const { return spacing; }   // between characters and between lines
    void SetSpacing(Vector2 value);
    TextAlignment Alignment() const { return alignment; }
    void SetAlignment(TextAlignment value);
    TextOverflow Overflow() const { return overflow; }
    void SetOverflow(TextOverflow value);
    int MaxLineCount() const { return maxLineCount; }   // 0: no limit
    void SetMaxLineCount(int value);
    bool HasEllipsis() const { return ellipsis; }   // a cut text ends in "…"
    void SetEllipsis(bool value);
    void SetMarkup(bool value);
    Ref<UIFont> Font() const { return font; }
    void SetFont(Ref<UIFont> value);

    TextEffect Effect() const { return effect; }
    void SetEffect(TextEffect value);
    Color EffectColor() const { return effectColor; }
    void SetEffectColor(Color value);
    Vector2 EffectDistance() const { return effectDistance; }
    void SetEffectDistance(Vector2 value);

    Vector2 PrintedSize() const;                        // of the text itself
    std::string ProcessedText() const;                  // with "\n" where its lines break
    WrappedText Wrap(const std::string& other) const;   // any text, broken for this label's size
    const TextLayout& Layout() const;                   // for carets; its (0, 0) is the object

    // A typewriter shows the characters before this offset; the whole text has its size all the time.
    int ShownCount() const { return shownCount; }
    void SetShownCount(int utf16Units);
    static constexpr int ALL = 1 << 30;

    void SetSize(int width, int height) override;
    void SetPivot(Pivot value) override;
    void MakePixelPerfect() override;   // takes the size of the text

    void Fields(FieldList& list) override;
    Vector2 MakePlain(const std::string& fieldName) override;

protected:
    void Wake() override;
    void OnFill(std::vector<Vertex>& vertices) override;

    std::string text;
    int fontSize = 24;
    Vector2 spacing;
    TextAlignment alignment = TextAlignment::AUTO;
    TextOverflow overflow = TextOverflow::SHRINK_CONTENT;
    int maxLineCount = 0;
    bool ellipsis = false;
    bool markup = true;
    TextEffect effect = TextEffect::NONE;
    Color effectColor = BLACK;
    Vector2 effectDistance{1, 1};
    Ref<UIFont> font;
    int shownCount = ALL;

private:
    template <class T>
    void Set(T& field, T value);
    void TextChanged();   // it is laid out again, and takes the new size if its overflow mode says so
    TextStyle Style() const;
    Vector2 Box() const;

    mutable TextLayout layout;
    mutable bool isLaidOut = false;
};

// The small icons that tell which states, buffs and debuffs somebody has. Several causes may switch the same icon on; it goes
// with the last of them. Two rows take turns when one isn't enough, and when two aren't either, they go through all pages.
#pragma once

#include "battle/eStateIconType.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

#include <array>

class TweenAlpha;
class UISprite;

class AbromalStateIconController final : public Component {
public:
    // Rows have their middle at the object, or begin `colNum` places to the right of it and grow towards it; reversed, to
    // the left.
    void Initialize(int colNum, bool isCentering, bool isReverse = false);
    void AddIcon(eStateIconType state);
    void DeleteIcon(eStateIconType state);
    bool HasIcons() const { return !statusList.IsEmpty(); }

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void SetFading(bool isFading);
    void ShowPage(int row, int page);

    Ref<UISprite> sprite;                // one icon, from which the others are made
    List<Ref<TweenAlpha>> tweenAlphas;   // fade the two rows: one is seen while the other is not

    std::array<int, static_cast<int>(eStateIconType::NUM)> statusCount{};
    List<eStateIconType> statusList;   // shown, in their order
    bool changePulse = false;
    int colNum = 0;
    bool isCentering = false, isReverse = false;
    std::array<List<Ref<UISprite>>, 2> sprites;   // of each row
    int pageCount = 0;
    int nextPage = 0, fadingRow = 0;   // which shows it as soon as nobody sees the change
};

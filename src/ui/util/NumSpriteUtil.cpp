/*
 * Turns a number into text and gives each letter to a sprite, whose picture is named by a prefix
 * and that letter. The public functions differ in where the text and the prefix come from;
 * ShowOnSprites does the rest for them.
 */
#include "ui/util/NumSpriteUtil.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/base/Text.h"
#include "engine/ui/UISprite.h"

using NumSpriteUtil::NUMBER_SPRITE_TYPE;

static const std::string& PrefixOf(NUMBER_SPRITE_TYPE type)
{
    // In the order of NUMBER_SPRITE_TYPE, whose value is the index.
    static const List<std::string> PREFIXES = {"num_floor_g_", "num_floor_w_", "common_num_gold_"};
    return PREFIXES[static_cast<int>(type)];
}

static void ShowOnSprites(const std::string& letters, const std::string& prefix, const List<Ref<UISprite>>& sprites,
                          bool isAdjustTex)
{
    // "42" on four sprites leaves two blanks, so the sprites 2 and 3 show 4 and 2. "1234" on three
    // has none, and shows 123.
    int count = static_cast<int>(letters.size()), blanks = std::max(sprites.Count() - count, 0);
    for (int i = 0; i < sprites.Count(); i++) {
        sprites[i]->SetActive(i >= blanks);
        if (i < blanks)
            continue;
        sprites[i]->SetSpriteName(prefix + letters[i - blanks]);
        // After the name is set, as the size comes from the new picture.
        if (isAdjustTex)
            sprites[i]->MakePixelPerfect();
    }
}

void NumSpriteUtil::SetNumSprite(int number, NUMBER_SPRITE_TYPE spriteType, const List<Ref<UISprite>>& sprites,
                                 bool isAdjustTex)
{
    ShowOnSprites(std::to_string(number), PrefixOf(spriteType), sprites, isAdjustTex);
}

void NumSpriteUtil::SetNumSprite(int number, const std::string& prefix, const List<Ref<UISprite>>& sprites)
{
    ShowOnSprites(std::to_string(number), prefix, sprites, false);
}

void NumSpriteUtil::SetFloorNumSprite(int number, NUMBER_SPRITE_TYPE spriteType, bool isFloorDisp,
                                      const List<Ref<UISprite>>& sprites, bool isAdjustTex)
{
    // Lowered because the picture of the floor letter is named with a small one.
    std::string letters = isFloorDisp ? ConstText::Format(eTextId::DUNGEON_LABEL_FLOOR, number) : std::to_string(number);
    ShowOnSprites(LowerCase(letters), PrefixOf(spriteType), sprites, isAdjustTex);
}

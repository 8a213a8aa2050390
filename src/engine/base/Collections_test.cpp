#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"

#include <gtest/gtest.h>

TEST(Dictionary, IsWalkedInTheOrderOfInsertionAndFillsTheLastGapFirst)
{
    Dictionary<std::string, int> stock{{"potion", 1}, {"sword", 2}, {"cape", 3}};
    stock.Remove("potion");
    stock.Remove("sword");
    stock.Add("ring", 4);
    stock.Add("hat", 5);
    stock.Add("boots", 6);
    std::string order;
    for (auto& [key, value] : stock)
        order += key + " ";
    EXPECT_EQ("hat ring cape boots ", order);
}

TEST(Dictionary, RaisesAnErrorWhereCallersRelyOnOne)
{
    Dictionary<int, int> numbers{{1, 10}};
    EXPECT_THROW(numbers[2], ReferenceError);
    EXPECT_THROW(numbers.Add(1, 11), ReferenceError);
    EXPECT_THROW(
        {
            for (auto& entry : numbers)
                numbers.Add(entry.key + 1, 0);
        },
        ReferenceError);
}

TEST(List, MayChangeUnderALoop)
{
    List<int> numbers{1, 2, 3};
    int sum = 0;
    for (int number : numbers) {
        sum += number;
        if (number == 1)
            numbers.Add(10);
        if (number == 2)
            numbers.Clear();
    }
    EXPECT_EQ(3, sum);
    EXPECT_THROW(numbers[0], ReferenceError);
}

TEST(List, KeepsEqualOnesInOrderAndSurvivesAContradictingOrder)
{
    List<int> numbers{31, 12, 32, 11};
    numbers.Sort([](int a, int b) { return a / 10 < b / 10; });
    EXPECT_EQ((List<int>{12, 11, 31, 32}), numbers);
    numbers.Sort([](int, int) { return true; });
    EXPECT_EQ(4, numbers.Count());
}

namespace {

struct Shop : Object {
    void OnBuy(int slot, int count) { bought += slot * count; }
    int bought = 0;
};

}

TEST(Callback, IsSkippedOnceItsOwnerIsGone)
{
    auto shop = std::make_unique<Shop>();
    Action<int> onClick = Bind(shop.get(), &Shop::OnBuy, 3);
    onClick(2);
    EXPECT_EQ(6, shop->bought);
    shop.reset();
    onClick(2);   // the sanitizer would tell
}

TEST(Callback, CallsSeveralTargetsInOrderAndAnswersWithTheLast)
{
    Func<int> count = [] { return 1; };
    count += Func<int>([] { return 2; });
    Func<int> both = [] { return 0; };
    both += count;
    EXPECT_EQ(2, both());
    EXPECT_EQ((std::vector{0, 1, 2}), both.GetAllFuncCallResults());
    EXPECT_EQ(0, Func<int>()());
}

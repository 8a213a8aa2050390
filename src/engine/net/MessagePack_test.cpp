/*
 * Checks the packing and reading of records against nlohmann::json as an independent second
 * implementation. Most cases go through ReadBack, which packs JSON with the library, reads it into
 * an Owner, packs that again and shows it as JSON, or gives the error's text instead. Other tests
 * cover the borders between number forms, cut and damaged bytes, long lists and the lookup of
 * single members.
 */
#include "engine/net/MessagePack.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace {

// 300 needs more than one byte, so the enumeration is tested with a number that has a form byte of
// its own.
enum class eColour : int { RED = 1, BLUE = 300 };

struct Pet {
    void Fields(FieldList& list);

    // The one field here that isn't Optional: a pet with some member but no name is an error,
    // while an empty pet is not.
    std::string Name;
    int Age = 7;
};
FIELDS(Pet, Name, Optional(Age))

struct Owner {
    void Fields(FieldList& list);

    // Differs from 0, so that a kept default can be told from a map read as 0.
    int level = 5;
    int64_t time = 0;
    float share = 0;
    bool isNew = false;
    std::string text;
    eColour colour{};
    // Not empty, to show that a list in the answer replaces the default items.
    List<int> numbers{1, 2};
    Pet pet;
    Shared<Pet> second;
    List<Pet> others;
};
// With all of them Optional, a case can give just the member it is about.
FIELDS(Owner, Optional(level), Optional(time), Optional(share), Optional(isNew), Optional(text), Optional(colour),
       Optional(numbers), Optional(pet), Optional(Named("2nd", second)), Optional(others))

std::string PackJson(const std::string& json)
{
    std::string bytes;
    // Packed by the library and not by Packer, so that a mistake made alike in Packer and Reader
    // can't hide.
    nlohmann::json::to_msgpack(nlohmann::json::parse(json), bytes);
    return bytes;
}

// Answers the record as JSON, or what was wrong.
std::string ReadBack(const std::string& json)
{
    Owner owner;
    try {
        Packed(PackJson(json)).Read(owner);
    } catch (const MessagePackError& error) {
        return error.what();
    }
    // The library sorts members by key, which is why "age" stands before "name" in the expected
    // texts, against the order of the fields.
    return nlohmann::json::from_msgpack(Pack(owner)).dump();
}

}

TEST(MessagePack, TakesWhatServersMakeOfTheirValues)
{
    struct Case {
        std::string answer, expected;
    };
    // The result holds all fields of Owner, so only a piece of it is looked for. The comma in
    // "level":12, keeps 120 from passing as 12.
    for (const auto& [answer, expected] : {
             Case{R"({"level":12})", R"("level":12,)"},
             Case{R"({"level":" +12 "})", R"("level":12,)"},
             Case{R"({"level":2.5})", R"("level":2,)"},
             Case{R"({"level":true})", R"("level":1,)"},
             Case{R"({"level":{"a":[1,2]},"text":"after"})", R"("level":0,)"},
             Case{R"({"level":{"a":[1,2]},"text":"after"})", R"("text":"after")"},
             Case{R"({"time":-9000000000})", R"("time":-9000000000)"},
             Case{R"({"share":"0.5"})", R"("share":0.5)"},
             Case{R"({"is_new":1})", R"("is_new":true)"},
             Case{R"({"is_new":"True"})", R"("is_new":true)"},
             Case{R"({"text":12})", R"("text":"12")"},
             Case{R"({"colour":300})", R"("colour":{"value__":300})"},
             Case{R"({"colour":{"value__":300}})", R"("colour":{"value__":300})"},
             Case{R"({"numbers":["3",4]})", R"("numbers":[3,4])"},
             Case{R"({"numbers":{"no":"list"}})", R"("numbers":[])"},
             Case{R"({"pet":null})", R"("pet":{"age":7,"name":""})"},
             Case{R"({"pet":[]})", R"("pet":{"age":7,"name":""})"},
             Case{R"({"2nd":{"age":3,"name":"Tom","unknown":{"deep":[{}]}}})", R"("2nd":{"age":3,"name":"Tom"})"},
             Case{R"({"others":[{"name":"a"},{"age":1,"name":"b"}]})",
                  R"("others":[{"age":7,"name":"a"},{"age":1,"name":"b"}])"},
             Case{"{}", R"("level":5,"numbers":[1,2],"others":[])"}})
        EXPECT_NE(std::string::npos, ReadBack(answer).find(expected)) << answer << " gives " << ReadBack(answer);
}

TEST(MessagePack, NamesWhatCannotBeRead)
{
    struct Case {
        std::string answer, expected;
    };
    for (const auto& [answer, expected] : {
             // The messages are compared whole, with the path to the value. 3000000000 is a good
             // int64_t but comes back changed from an int, so it is refused as one that doesn't
             // fit.
             Case{R"({"level":"high"})", R"(level is "high", no whole number)"},
             Case{R"({"level":3000000000})", "level is 3000000000, no number that fits"},
             Case{R"({"level":null})", "level is null, no whole number"},
             Case{R"({"numbers":null})", "numbers is null, no list"},
             Case{R"({"text":{}})", "text is a record, no text"},
             Case{R"({"pet":3})", "pet is 3, no record"},
             Case{R"({"pet":{"age":3}})", "pet has no 'name'"},
             Case{R"({"others":[{"name":"a"},{"name":"b","age":"x"}]})", R"(others[1].age is "x", no whole number)"}})
        EXPECT_EQ(expected, ReadBack(answer));
}

TEST(MessagePack, KeepsNumbersOfEverySize)
{
    // Powers of two and their neighbours lie where the form changes: shift 7 gives 128, 127, -128
    // and -129, and shift 5 gives -32, the last negative number in a single byte, and -33.
    for (int shift = 0; shift < 64; shift++)
        for (int64_t number : {int64_t(1) << shift, (int64_t(1) << shift) - 1, -(int64_t(1) << shift),
                               -(int64_t(1) << shift) - 1}) {
            Packer packer;
            packer.Integer(number);
            EXPECT_EQ(number, Packed(packer.bytes).ToInteger());
            // Reading back would also succeed with a needlessly long form. Equal bytes show that
            // the shortest was chosen.
            EXPECT_EQ(nlohmann::json::to_msgpack(nlohmann::json(number)),
                      std::vector<uint8_t>(packer.bytes.begin(), packer.bytes.end()));
        }
}

TEST(MessagePack, SurvivesCutAndDamagedData)
{
    Owner owner;
    // 300 bytes of text and 20 pets are too many for the short heads, so longer ones get cut and
    // damaged too.
    owner.text.assign(300, 'x');
    owner.others = List<Pet>(20, {"a pet", 4});
    std::string whole = Pack(owner);
    auto tryToRead = [](const std::string& bytes) {
        Owner read;
        try {
            Packed(bytes).Read(read);
            return true;
        } catch (const MessagePackError&) {
            return false;
        }
    };
    // A record that lacks even its last byte must be refused, and so must no bytes at all.
    for (size_t size = 0; size < whole.size(); size++)
        EXPECT_FALSE(tryToRead(whole.substr(0, size)));
    for (size_t i = 0; i < whole.size(); i++)
        for (int bit = 0; bit < 8; bit++) {
            std::string damaged = whole;
            damaged[i] = static_cast<char>(damaged[i] ^ (1 << bit));
            // The result isn't looked at, because a changed letter in a text still reads well.
            // What counts is that nothing but a MessagePackError is thrown and no read leaves the
            // bytes.
            tryToRead(damaged);
        }
    // Nesting this deep has to end in an error, not in a stack that runs over.
    EXPECT_THROW(PackJsonText(std::string(100'000, '[') + std::string(100'000, ']')), MessagePackError);
}

TEST(MessagePack, ReadsLongLists)
{
    Owner owner, read;
    // More items than the first room of 4096, so the list grows while it is read. The indices
    // below lie on both sides of the first growth and at the two ends.
    for (int i = 0; i < 20'000; i++)
        owner.others.Add({std::to_string(i), 4});
    Packed(Pack(owner)).Read(read);
    ASSERT_EQ(owner.others.Count(), read.others.Count());
    for (int i : {0, 4095, 4096, 19'999})
        EXPECT_EQ(std::to_string(i), read.others[i].Name);
}

TEST(MessagePack, FindsAMemberWithoutReadingTheRest)
{
    // An inner member is called "data" as well and comes first in the bytes. It is found by
    // mistake if the list before isn't skipped whole.
    std::string bytes = PackJson(R"({"a":[1,{"data":2}],"data":{"x":"found"},"none":null})");
    Packed answer(bytes);
    EXPECT_EQ("found", answer["data"]["x"].ToText());
    EXPECT_FALSE(answer["data"]["y"]["z"].IsThere());
    // Null is there but counts as false, which sets it apart from an absent member.
    EXPECT_TRUE(answer["none"].IsThere());
    EXPECT_FALSE(answer["none"]);
}

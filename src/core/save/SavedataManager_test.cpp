// The forms in which values are stored: later versions must read what earlier ones wrote.
#include "core/save/SavedataManager.h"

#include "engine/app/Preferences.h"
#include "engine/app/TestFolder.h"
#include "engine/base/Base64.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// The members are built in the order they are declared: the folder comes before the Preferences
// that take its path, and the world before the store's object. The tests write through `store` and
// look at the raw result through `disk`, or the other way round.
struct SaveStore : testing::Test {
    TestFolder folder;
    Preferences disk{folder.path};
    TestWorld world;
    Ref<SavedataManager> store = SceneObject::Create("store")->AddComponent<SavedataManager>();
    const SaveKey key = eSaveKey::RES_VER;

    // Decodes what lies under the plain key, so that a case can compare the type byte and all that
    // follows it. A value that isn't Base64 turns into a text that equals none of the expected
    // bytes.
    std::string Bytes() { return FromBase64(disk.GetString("RES_VER")).value_or("no Base64"); }
};

TEST_F(SaveStore, KeepsEachKindOfValueInItsOwnForm)
{
    store->SetBool(key, true);
    EXPECT_EQ(1, disk.GetInt("RES_VER"));
    // The bool lies under the plain key. Left there, it would make HasKey true below, where the
    // int64 must leave that key empty.
    disk.DeleteKey("RES_VER");

    // As 64 bits, -2 is 0xFFFFFFFFFFFFFFFE: the low half read as an int is -2, the high half -1.
    store->SetLong(key, -2);
    EXPECT_EQ(-2, disk.GetInt("RES_VER_lowBits"));
    EXPECT_EQ(-1, disk.GetInt("RES_VER_highBits"));
    EXPECT_FALSE(store->HasKey(key));

    struct Case {
        std::function<void()> set;
        std::string bytes;
    };
    using namespace std::string_literals;
    // The expected bytes need the `s` suffix, since a plain literal would end at its first zero.
    // Numbers have their lowest byte first: 256 is 0 1 0 0, and 1.0f, which is 0x3f800000, is 0 0
    // 80 3f. The bools true, false, true give the count 3 and the bits 101, which is 5; nine of
    // them need a second byte.
    for (const auto& [set, bytes] : {
             Case{[&] { store->SetIntArray(key, {1, 256, -1}); }, "\1\1\0\0\0\0\1\0\0\xff\xff\xff\xff"s},
             Case{[&] { store->SetIntArray(key, {}); }, "\1"s},
             Case{[&] { store->SetFloatArray(key, {1}); }, "\0\0\0\x80\x3f"s},
             Case{[&] { store->SetVector2(key, {0, 1}); }, "\0\0\0\0\0\0\0\x80\x3f"s},
             Case{[&] { store->SetVector2Array(key, {{0, 1}}); }, "\4\0\0\0\0\0\0\x80\x3f"s},
             Case{[&] { store->SetVector3Array(key, {{0, 1, 0}}); }, "\5\0\0\0\0\0\0\x80\x3f\0\0\0\0"s},
             Case{[&] { store->SetQuaternionArray(key, {{}}); }, "\6\0\0\0\0\0\0\0\0\0\0\0\0\0\0\x80\x3f"s},
             Case{[&] { store->SetColorArray(key, {BLACK}); }, "\7\0\0\0\0\0\0\0\0\0\0\0\0\0\0\x80\x3f"s},
             Case{[&] { store->SetBoolArray(key, {true, false, true}); }, "\2\3\0\0\0\5"s},
             Case{[&] { store->SetBoolArray(key, {}); }, "\2\0\0\0\0"s},
             Case{[&] { store->SetBoolArray(key, List<bool>(9, true)); }, "\2\x9\0\0\0\xff\1"s},
         }) {
        set();
        EXPECT_EQ(bytes, Bytes());
    }

    // The header holds the type byte and then the lengths 2, 0, 1 and 2. The last letter counts
    // twice, as it takes two units in UTF-16, though it has four bytes in UTF-8.
    EXPECT_TRUE(store->SetStringArray(key, {"ab", "", "日", "𝄞"}));
    EXPECT_EQ(ToBase64("\3\2\0\1\2"s) + "|ab日𝄞", disk.GetString("RES_VER"));
}

TEST_F(SaveStore, ReadsBackWhatItWrote)
{
    // This number is 1 in the high half and 5 in the low one, so losing or swapping a half would
    // show.
    store->SetLong(key, (1ll << 32) + 5);
    EXPECT_EQ((1ll << 32) + 5, store->GetLong(key));
    store->SetColor(key, {0.1f, 0.2f, 0.3f, 0.4f});
    EXPECT_EQ((Color{0.1f, 0.2f, 0.3f, 0.4f}), store->GetColor(key));
    store->SetVector3Array(key, {{1, 2, 3}, {4, 5, 6}});
    EXPECT_EQ((List<Vector3>{{1, 2, 3}, {4, 5, 6}}), store->GetVector3Array(key));
    List<bool> bits(20);
    // These bits are the first and last of the first byte, the first of the second byte and the
    // very last one, which lies in a third byte that isn't full.
    bits[0] = bits[7] = bits[8] = bits[19] = true;
    store->SetBoolArray(key, bits);
    EXPECT_EQ(bits, store->GetBoolArray(key));
    // One text holds the "|" itself, so reading must go by the lengths and not look for another
    // separator. 255 is the greatest length that fits into its byte.
    List<std::string> texts{"ab", "", "日本|", "𝄞", std::string(255, 'x')};
    EXPECT_TRUE(store->SetStringArray(key, texts));
    EXPECT_EQ(texts, store->GetStringArray(key));

    // The first text would fit, yet nothing of the new array may be stored: the old one must still
    // read back whole.
    EXPECT_FALSE(store->SetStringArray(key, {"new", std::string(256, 'x')})) << "its length doesn't fit into a byte";
    EXPECT_EQ(texts, store->GetStringArray(key));
}

TEST_F(SaveStore, AnswersTheDefaultOnlyWhereNothingIsStored)
{
    EXPECT_EQ(-7, store->GetLong(key, -7));
    EXPECT_EQ(Quaternion(), store->GetQuaternion(key));
    EXPECT_EQ(Vector3(1, 2, 3), store->GetVector3(key, {1, 2, 3}));
    EXPECT_EQ((List<int>{7, 7, 7}), store->GetIntArray(key, 7, 3));
    EXPECT_EQ((List<std::string>{"a", "a"}), store->GetStringArray(key, "a", 2));

    // Here the key exists, so the default no longer counts. Two floats are 8 bytes and a Vector3
    // needs 12, so GetFloats returns a newly made Vector3 instead of {1, 2, 3}.
    store->SetVector2(key, {1, 2});
    EXPECT_EQ(Vector3(), store->GetVector3(key, {1, 2, 3}));
    EXPECT_TRUE(store->GetIntArray(key, 7, 3).IsEmpty()) << "they are floats";
    EXPECT_TRUE(store->GetBoolArray(key, true, 3).IsEmpty());

    for (std::string damaged : {"", "|", "no Base64", "AwIA|a", "AwI=|x", "AwI="}) {   // the lengths 2 and 0, or 2
        store->SetString(key, damaged);
        EXPECT_TRUE(store->GetStringArray(key, "a", 2).IsEmpty()) << damaged;
        EXPECT_TRUE(store->GetIntArray(key, 7, 3).IsEmpty()) << damaged;
    }
    store->SetString(key, "AgAAAH8=");   // two billion answers, and none of them there
    EXPECT_TRUE(store->GetBoolArray(key).IsEmpty());
}

TEST_F(SaveStore, TellsWhenNothingCanBeSaved)
{
    EXPECT_TRUE(store->ReadWriteCheck());
    EXPECT_FALSE(store->HasKey(eSaveKey::CHECKKEY));

    // A folder in the file's place refuses even root.
    std::filesystem::remove(folder.path + "/preferences");
    // The file must be removed first, as create_directories fails while a file has that name.
    std::filesystem::create_directories(folder.path + "/preferences/x");
    testing::internal::CaptureStderr();
    EXPECT_FALSE(store->ReadWriteCheck());
    EXPECT_FALSE(store->Save());
    EXPECT_NE("", testing::internal::GetCapturedStderr());
}

/*
 * Checks that a load answer survives being read and packed again, and that a missing key gives its
 * default or an error that names the place. WholeAnswer puts together one sample that should have
 * every key. Collect and CollectRecord walk through it along the field tables and choose one
 * object for each kind of record. The test then takes the keys out of these objects one at a time
 * and reads the answer anew.
 */
#include "player/LoadRequests.h"

#include "engine/net/MessagePack.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

// The sample player, with what he hasn't got: every key that the server may send.
const char* const MORE = R"({
    "user_info": {"arena_rank": 7},
    "login_bonus_list": {
        "normal": [{"campaign_id": 1, "total_count": 2, "count_num": 3, "type": "normal", "reward_type": 2,
                    "reward_id": 20001, "reward_count": 5, "lottery_type": 6}],
        "lottery": [], "adv": [], "countdown": []},
    "campaign_list": [11, 12], "read_story_ids": [2001001], "unlock_story_ids": [5001000], "tips_id_list": [1],
    "dispatch_units": [{"unit_id": 100101, "position": 1, "evolution": 2, "level": 3, "promotion_level": 4,
                        "dispatch_count": 5, "dispatch_status": 1, "dispatch_start_time": 7,
                        "current_dispatch_bonus": 8,
                        "skin_data": {}, "unique_equipped_list": [9]}],
    "clan_battle": {"now_open": 1, "is_interval": 2, "next_open_time": 5000000000},
    "event_statuses": [{"event_type": 1, "event_id": 10001, "period": 2}],
    "tower_status": {"cleared_floor_num": 5, "last_login_schedule_id": 6},
    "bgm": [{"bgm_key": 200, "music_id": 5}],
    "cf": {"fortune_id": 1, "rank": 2, "seed": 3, "unit_list": [4]},
    "drj": {"start_time": "2018/04/01 00:00:00", "end_time": "2018/05/01 00:00:00"},
    "gacha_point_info": {"exchange_id": 1, "current_point": 2, "max_point": 3},
    "cooperation_quest_resume": {"lobby_id": 1, "quest_id": 2},
    "maintenance_status": {"from": 5000000000, "to": 5000000001},
    "daily_reset_time": 5000000002, "present_count": 3, "can_free_gacha": 1, "can_campaign_gacha": 1,
    "can_receive_clan_battle_reward": 1, "can_guarantee_gacha": 1, "clan_like_count": 2, "bv": 1, "as": 2, "gs": 3,
    "sv": 4, "ue": 5, "tq": 5000000003, "sdg_start": 6, "sdg_end": 7, "jb": 8, "tf": 9, "gl": 10, "tt": 11, "ccb": 12,
    "em": 13, "pfm": 14, "ns": 15, "ex": 16,
    "ini_setting": {"battle_log_type": {
        "miss": 1, "set_damage": 2, "set_abnormal": 3, "set_recovery": 4, "set_buff_debuff": 5, "set_state": 6,
        "button_tap": 7, "set_energy": 8, "damage_charge": 9, "give_value_additional": 10, "give_value_multiply": 11,
        "wave_end_hp": 12, "wave_end_damage_amount": 13}}})";
// For the first unit only. The hp is more than 32 bits can hold, so a narrower field wouldn't
// bring it back unchanged.
const char* const MORE_OF_A_UNIT = R"({
    "resist_status_id": 1, "power": 1234, "identify_num": 2,
    "unique_equip_slot": [{"id": 1, "is_slot": true, "enhancement_level": 2, "enhancement_pt": 3, "rank": 4}],
    "skin_data": {"icon_skin_id": 1, "sd_skin_id": 2, "still_skin_id": 3, "motion_id": 4},
    "bonus_param": {"hp": 5000000000, "atk": 2, "def": 3, "matk": 4, "mdef": 5, "crt": 6, "mcrt": 7, "hrec": 8,
                    "erec": 9,
                    "hrec_rate": 10, "pnt": 11, "mpnt": 12, "life_steal": 13, "dodge": 14, "erec_rate": 15,
                    "ered_rate": 16, "accuracy": 17}})";
// Inserted as a whole and not merged, since a merge patch takes null as the order to delete a key,
// and unit_data would be lost.
const char* const REWARD = R"({"id": 20001, "type": 2, "count": 1, "received": 2, "stock": 3, "unit_data": null,
                               "exchange_data": {"unit_id": 1, "rarity": 2, "count": 3}})";

json WholeAnswer()
{
    json answer;
    // The path is relative, so the test must run in the directory that holds content. A file's
    // name without its extension is the key that it fills.
    for (const auto& file : std::filesystem::directory_iterator("content/player")) {
        std::string key = file.path().stem().string();
        std::ifstream stream(file.path());
        // The last two arguments let a syntax error throw and allow comments in the files.
        if (FieldsOf<LoadIndexReceiveParam>().FindKey(key))   // others answer other requests
            answer[key] = json::parse(stream, nullptr, true, true);
    }
    // A merge patch joins objects key by key but replaces lists whole. Lists in MORE therefore
    // oust those from the files, and the first unit needs a patch of its own.
    answer.merge_patch(json::parse(MORE));
    answer["unit_list"][0].merge_patch(json::parse(MORE_OF_A_UNIT));
    answer["item_list"].insert(answer["item_list"].begin(), json::parse(REWARD));
    return answer;
}

void SimplifyEnums(json& value)
{
    // An enum may come back as an object whose sole key is value__. The number in it takes its
    // place, to compare equal with the plain number in the sample.
    if (value.is_object() && value.size() == 1 && value.contains("value__"))
        value = json(value["value__"]);
    else if (value.is_structured())
        for (json& member : value)
            SimplifyEnums(member);
}

// Takes the way of a real answer, from MessagePack into the record, and then back to JSON for
// comparison. A MessagePackError from Read passes through to the caller, which the test relies on.
json ReadAndPackAgain(const json& answer)
{
    std::string packed;
    json::to_msgpack(answer, packed);
    LoadIndexReceiveParam record;
    Packed(packed).Read(record);
    json read = json::from_msgpack(Pack(record));
    SimplifyEnums(read);
    return read;
}

// One object of the answer for each kind of record, the one with the most keys.
struct Sample {
    // The path from the root; an empty one is the answer itself.
    json::json_pointer place;
    size_t keyCount = 0;
};
using Samples = std::map<const FieldTable*, Sample>;

// Declared ahead because the two functions call each other: a record's fields may hold further
// records, directly or in lists.
void Collect(const ValueType& type, const json& value, const json::json_pointer& place, Samples& samples);

void CollectRecord(const FieldTable& table, const json& value, const json::json_pointer& place, Samples& samples)
{
    // Of objects with equally many keys the last one wins. An empty object is no use as a sample,
    // but still leaves an entry for its table, whose place stays the root until a filled object
    // comes.
    if (Sample& sample = samples[&table]; value.size() >= sample.keyCount && value.size() > 0)
        sample = {place, value.size()};
    for (const auto& [key, member] : value.items()) {
        const FieldTable::Field* field = table.FindKey(key);
        // ASSERT_TRUE returns from this call only, so the caller goes on with its other members
        // after the failure.
        ASSERT_TRUE(field) << place << " has a key that its record doesn't know: " << key;
        Collect(*field->type, member, place / key, samples);
    }
}

void Collect(const ValueType& type, const json& value, const json::json_pointer& place, Samples& samples)
{
    // A shared record that is null ends here: it is no object, so nothing is collected for it. A
    // list that is null has size 0.
    if (type.kind == ValueType::RECORD && value.is_object())
        CollectRecord(type.fields(), value, place, samples);
    else if (type.kind == ValueType::SHARED)
        Collect(*type.item, value, place, samples);
    else if (type.kind == ValueType::LIST)
        for (size_t i = 0; i < value.size(); i++)
            Collect(*type.item, value[i], place / i, samples);
}

// Every default that isn't 0, empty or null
const std::map<std::string, json> DEFAULTS{
    {"love_level", 1},     {"gold_id_pay", -1}, {"gold_id_free", -1}, {"deck_number", -1}, {"bgm_key", -1},
    {"reward_type", -1},   {"type", -1},        {"count", -1},        {"received", -1},    {"stock", -1},
    {"promotion_level", -1}, {"power", -1}};

bool IsDefault(const std::string& key, const json& value)
{
    // Only the key decides which other default is allowed, not the record. For type, both 0 and -1
    // pass in any record.
    bool isNothing = value.is_null() || value == 0 || value == "" || value == false ||
                     (value.is_structured() && value.empty());
    auto other = DEFAULTS.find(key);
    return isNothing || (other != DEFAULTS.end() && other->second == value);
}

// As errors name a place: unit_list[0].skin_data
std::string NameOf(json::json_pointer place)
{
    std::string name;
    // Built from the end to the front. For /unit_list/0/skin_data it becomes .skin_data, then
    // [0].skin_data, then unit_list[0].skin_data; the first piece gets no dot, since its parent is
    // the root.
    for (; !place.empty(); place = place.parent_pointer()) {
        const std::string& piece = place.back();
        bool isIndex = std::isdigit(static_cast<unsigned char>(piece[0]));
        name = (isIndex ? "[" + piece + "]" : (place.parent_pointer().empty() ? "" : ".") + piece) + name;
    }
    return name.empty() ? "the answer" : name;
}

}

TEST(LoadAnswer, IsReadWholeOrRefusedByRecordAndKey)
{
    json whole = WholeAnswer();
    // In the diff, add stands for a key that only the packed record has. A value that came back
    // changed fails, unless it has become null.
    for (const json& change : json::diff(whole, ReadAndPackAgain(whole)))   // what wasn't sent has its default
        EXPECT_TRUE(change["op"] == "add" || change["value"].is_null()) << change;

    Samples samples;
    CollectRecord(FieldsOf<LoadIndexReceiveParam>(), whole, json::json_pointer(), samples);
    // Guards the loop below, which would pass without testing much if the walk had found only a
    // few records.
    EXPECT_GT(samples.size(), 40u);
    for (const auto& [table, sample] : samples) {
        const json::json_pointer& place = sample.place;
        json emptied = whole;
        // An empty object is accepted even for a record with required keys. What comes back for it
        // shows the defaults to expect when single keys are missing.
        emptied[place] = json::object();
        json defaults = ReadAndPackAgain(emptied)[place];
        for (const FieldTable::Field& field : table->fields) {
            EXPECT_TRUE(whole[place].contains(field.key)) << "the sample lacks " << field.key << " of " << place;
            EXPECT_TRUE(IsDefault(field.key, defaults[field.key])) << place << " " << field.key;

            json lacking = whole;
            lacking[place].erase(field.key);
            // If the required key was the only one, an empty object is left, and that isn't
            // refused.
            bool isRefused = !field.isOptional && !lacking[place].empty();
            try {
                // A refusal throws before either expectation is checked, so the catch judges it
                // instead. Without the shop, for instance, the text must be: the answer has no
                // 'shop'.
                EXPECT_EQ(defaults[field.key], ReadAndPackAgain(lacking)[place][field.key])
                    << place << " " << field.key;
                EXPECT_FALSE(isRefused) << place << " must have " << field.key;
            } catch (const MessagePackError& error) {
                EXPECT_TRUE(isRefused) << error.what();
                EXPECT_EQ(NameOf(place) + " has no '" + field.key + "'", error.what());
            }
        }
    }
}

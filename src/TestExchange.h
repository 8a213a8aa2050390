// A game that asks, and what a server answers, written out by hand. Our own server reads and writes the game's records: a
// wrong key in one of them agrees with that server, and with no other.
//
//     apiMgr->AddUnitEquipPostParam({.unitId = 100101, .equipSlotNum = 2});
//     Exchange<UnitEquipReceiveParam>("unit/equip", R"({"unit_id": 100101, "equip_slot_num": 2})",
//                                     R"({"unit_data": )" + UNIT + R"(, "equip_data": {"id": 101011, "stock": 3}})");
//     EXPECT_EQ(3, user->SearchPossession(eInventoryType::Equip, 101011));
#pragma once

#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "network/ApiManager.h"
#include "network/BaseTask.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

struct Exchanges : testing::Test, PlayingGame {
    using json = nlohmann::json;

    // The request that was queued last must go there and say that. Then its answer is read and applied.
    template <class ReceiveParam>
    void Exchange(const std::string& path, const std::string& sent, const std::string& answer)
    {
        Shared<BaseTask> task = apiMgr->CurrentTask();
        ASSERT_TRUE(task);
        apiMgr->TaskClear();
        Talk(*task, path, sent, answer);
        if constexpr (requires(ReceiveParam& record, FieldList& list) { record.Fields(list); })
            ExpectWhole(FieldsOf<ReceiveParam>(), json::parse(answer), path);
        task->deliver(*task);
    }

    // The same for the tasks that the framework sends itself
    void Exchange(NetworkTask& task, const std::string& path, const std::string& sent, const std::string& answer,
                  const std::string& headers = "{}")
    {
        Talk(task, path, sent, answer, headers);
        task.CheckResultCode();
    }

    // A unit with all that is told of it
    const std::string UNIT = R"({
        "id": 100101, "get_time": 1522540800, "start_rarety": 1, "unit_rarity": 3, "unit_level": 20, "unit_exp": 6000,
        "promotion_level": 3, "union_burst": [{"skill_id": 1001001, "skill_level": 10, "slot_number": 101}],
        "main_skill": [], "ex_skill": [], "free_skill": [], "power": 1234, "resist_status_id": 0, "identify_num": 0,
        "equip_slot": [{"id": 100022, "is_slot": true, "enhancement_level": 1, "enhancement_pt": 20}],
        "unique_equip_slot": [{"id": 130011, "is_slot": false, "enhancement_level": 0, "enhancement_pt": 0, "rank": 1}],
        "skin_data": {"icon_skin_id": 1, "sd_skin_id": 2, "still_skin_id": 3, "motion_id": 4}})";

    Ref<ApiManager> apiMgr = ApiManager::Instance();
    Shared<UserData> user = UserData::Instance();

private:
    static void Talk(NetworkTask& task, const std::string& path, const std::string& sent, const std::string& answer,
                     const std::string& headers = "{}")
    {
        task.Prepare(false, true);
        EXPECT_EQ(path, task.Path());
        json request = json::parse(task.Body());
        request.erase("viewer_id");
        EXPECT_EQ(json::parse(sent), request) << path;
        json response{{"data_headers", {{"result_code", 1}}}, {"data", json::parse(answer)}};
        response["data_headers"].update(json::parse(headers));
        task.SetResponseData(response.dump());
    }

    // What an answer has is known to its record, and what the record knows is in the answer.
    static void ExpectWhole(const FieldTable& record, const json& answer, const std::string& place)
    {
        json own = answer;
        own.erase("notification");   // which any may bring
        ExpectKnown(record, own, place);
        for (const FieldTable::Field& field : record.fields)
            EXPECT_TRUE(answer.contains(field.key)) << place << " is read with a key " << field.key;
    }
    static void ExpectKnown(const FieldTable& record, const json& value, const std::string& place)
    {
        for (const auto& [key, member] : value.items()) {
            const FieldTable::Field* field = record.FindKey(key);
            EXPECT_TRUE(field) << place << " is read without its key " << key;
            if (field)
                ExpectKnown(*field->type, member, place + "." + key);
        }
    }
    static void ExpectKnown(const ValueType& type, const json& value, const std::string& place)
    {
        if (type.kind == ValueType::RECORD && value.is_object())
            ExpectKnown(type.fields(), value, place);
        else if (type.kind == ValueType::SHARED)
            ExpectKnown(*type.item, value, place);
        else if (type.kind == ValueType::LIST)
            for (const json& item : value)
                ExpectKnown(*type.item, item, place);
    }
};

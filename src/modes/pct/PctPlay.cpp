/*
 * Runs a round by time and taps alone. Load turns the tables into PctRules, Advance moves the
 * clock, the fruit and the heart, and Tap judges the heart's place and passes the result on to
 * combo, points, fever and cake. A fever stops the clock and the heart until its own time is over.
 * The seed decides all that is left to chance, so the same rules, seed, frames and taps give the
 * same round.
 */
#include "modes/pct/PctPlay.h"

#include "data/master/MasterDataManager.h"
#include "data/master/pct/MasterPctComboCoefficient.h"
#include "data/master/pct/MasterPctEvaluation.h"
#include "data/master/pct/MasterPctSystem.h"
#include "data/master/pct/MasterPctTapSpeed.h"

#include <algorithm>
#include <charconv>
#include <cmath>

using namespace PctTrack;

static constexpr int JUDGMENTS = static_cast<int>(eJudgment::MAX);

static void LoadZones(PctRules& rules)
{
    // Rows 1 to 4 of the table belong to the judgements; the width of the fruit has a row after
    // them.
    constexpr int FRUIT = 5;
    auto evaluation = MasterDataManager::Instance()->masterPctEvaluation;
    int width = 0;
    for (int i = 0; i < JUDGMENTS; i++)
        if (auto row = evaluation->Get(i + 1)) {
            rules.addPoint[i] = row->evaluation_point;
            rules.addGauge[i] = row->fever_point;
            // Widths add up, so each zone contains the narrower ones: rows of 50 and 80 give
            // ranges of 36 and 93.6 on a track of 720.
            width += row->meet_width;
            // A miss has points and gauge but no zone; judgmentRange ends before it.
            if (i < static_cast<int>(eJudgment::MISS))
                rules.judgmentRange[i] = static_cast<float>(width) * MOVE_WIDTH * VALUE_MAGNIFICATION;
        }
    if (auto row = evaluation->Get(FRUIT))
        rules.fruitsWidthHalf = static_cast<float>(row->meet_width) * MOVE_WIDTH * VALUE_MAGNIFICATION * 0.5f;
}

PctRules PctRules::Load(int unitId)
{
    auto master = MasterDataManager::Instance();
    PctRules rules;
    LoadZones(rules);
    if (auto system = master->masterPctSystem->Get(1)) {
        rules.timeLimit = static_cast<float>(system->pct_time);
        rules.feverTime = static_cast<float>(system->fever_time);
        rules.feverGaugeMax = system->fever_point_max;
        rules.tapInvalidTime = static_cast<float>(system->fever_revention_time) * VALUE_MAGNIFICATION;
        rules.initialSpeed = static_cast<float>(system->pct_base_speed);
        int track = unitId == system->chara1   ? system->chara1_gauge_choice
                    : unitId == system->chara2 ? system->chara2_gauge_choice
                                               : 1;
        rules.gameType = track == 2 ? eGameType::CIRCLE : eGameType::HORIZONTAL;
    }
    // Needs initialSpeed from the system row above: 720 with a magnification of 1250 gives 900.
    for (auto row : master->masterPctTapSpeed->dictionary())
        rules.comboSpeedTable.Set(row->combo_count, rules.initialSpeed * static_cast<float>(row->speed_magnification) *
                                                        VALUE_MAGNIFICATION);
    for (auto row : master->masterPctComboCoefficient->dictionary())
        rules.comboMagnification.Add({row->combo_min, row->combo_max, row->combo_coefficient});
    for (auto row : master->masterPctSystemFruits->dictionary())
        rules.fruits.Add(*row);
    for (auto row : master->masterPctGamingMotion->dictionary())
        rules.levels.Add(*row);
    return rules;
}

PctPlay::PctPlay(const PctRules& rules, int seed) : moveSpeed(rules.initialSpeed), rules(rules), random(seed)
{
    // Types run against the judgements: entry 0, perfect, gets type 4, and entry 3, a miss, gets
    // type 1. Tap relies on this order when it counts by index.
    for (int type = JUDGMENTS; type > 0; type--)
        gradeInfoList.Add({type, 0});
    if (!rules.fruits.IsEmpty())
        pctSystemFruits = rules.fruits[random.Int(0, rules.fruits.Count())];
}

PctPlay::eStep PctPlay::Advance(float seconds)
{
    if (inFever) {
        feverElapsedTime += seconds;
        // What a frame has left over after the fever is dropped and not charged to the round.
        if (feverElapsedTime >= rules.feverTime) {
            EndFever();
            return eStep::FEVER_END;
        }
        // The gauge runs down with the fever: 2 of 5 seconds gone leave 18 of 30.
        feverGaugeValue = static_cast<int>(FeverRest() * static_cast<float>(rules.feverGaugeMax));
        return eStep::RUNNING;
    }
    elapsedTime += seconds;
    if (elapsedTime >= rules.timeLimit) {
        // Held at the limit, so that RemainingTime ends at 0 and not below.
        elapsedTime = rules.timeLimit;
        return eStep::TIME_UP;
    }
    PlaceFruits();
    Move(seconds);
    return eStep::RUNNING;
}

float PctPlay::FeverRest() const
{
    return inFever && rules.feverTime > 0 ? (rules.feverTime - feverElapsedTime) / rules.feverTime : 0;
}

// In a very long frame the heart turns more than once.
void PctPlay::Move(float seconds)
{
    // Twice the track brings the heart back to the same place and direction, so whole round trips
    // can be left out: a way of 1500 becomes 60. This keeps the loop below short.
    float way = std::fmod(moveSpeed * seconds, 2 * MOVE_WIDTH);
    // A whole pass contains a turn, but the remainder may hide it: a way of 1440 becomes 0 and the
    // loop never runs.
    if (moveSpeed * seconds >= MOVE_WIDTH)
        canTap = true;
    iconPos += way * moveDirection;
    while (std::abs(iconPos) > END) {
        float beyond = std::abs(iconPos) - END;
        // Mirrored at the end it passed: 400 on the way right becomes 320 on the way left.
        iconPos = moveDirection > 0 ? END - beyond : beyond - END;
        moveDirection = -moveDirection;
        canTap = true;
    }
}

eJudgment PctPlay::JudgeTiming() const
{
    if (inFever)
        return eJudgment::PERFECT;
    // From the narrowest zone outwards. Ranges are full widths, hence the doubled distance: with a
    // range of 40, 19.9 is inside and 20 is not.
    for (int i = 0; i < static_cast<int>(eJudgment::MISS); i++)
        if (2 * std::abs(iconPos) < rules.judgmentRange[i])
            return static_cast<eJudgment>(i);
    return eJudgment::MISS;
}

bool PctPlay::CatchFruit()
{
    if (inFever)
        return false;
    // Fruit on the ring is placed by the way run in this pass. At iconPos -297.5 on the way back,
    // Progress is 297.5, and that is where the heart is seen.
    float place = rules.gameType == eGameType::CIRCLE ? Progress() : iconPos;
    for (int i = 0; i < remainingFruits.Count(); i++) {
        if (std::abs(remainingFruits[i].position - place) > rules.fruitsWidthHalf)
            continue;
        (remainingFruits[i].kind == SPECIAL ? specialItemCount : fruitsCount)++;
        remainingFruits.RemoveAt(i);
        catchTime = elapsedTime;
        // The wait starts with the last fruit of a batch: caught at 40.5 with a wait of 1500, the
        // next may come from 42 on.
        if (remainingFruits.IsEmpty())
            fruitsReplaceTime = elapsedTime + static_cast<float>(pctSystemFruits.wait_time) * VALUE_MAGNIFICATION;
        return true;
    }
    return false;
}

PctTap PctPlay::Tap()
{
    PctTap tap;
    tap.judgment = JudgeTiming();
    bool isHit = tap.judgment != eJudgment::MISS;
    // Not taken are taps shortly after a fever, a second hit before the heart turns, and a miss at
    // the very time of a catch. The exact comparison works because catchTime is a copy of
    // elapsedTime, which stands still between two calls of Advance.
    if (elapsedTime < tapInvalidTime || (isHit ? !canTap : elapsedTime == catchTime))
        return tap;
    tap.isTaken = true;
    tap.isInFever = inFever;
    tap.isCaught = CatchFruit();
    int grade = static_cast<int>(tap.judgment);
    if (inFever)
        feverBarrageCount++;
    if (!tap.isCaught)
        gradeInfoList[grade].gradeCount++;
    // Fruit caught outside the zones still carries the combo on, though it brings no points.
    if (isHit || tap.isCaught)
        CountUpCombo();
    else
        LoseCombo();
    if (!isHit)
        return tap;

    constexpr int ROUND_UP = NORMAL - 1;
    // Rounds up, at the rate of the combo this tap has just reached: 21 at 1500 is 31.5 and pays
    // 32, while 100 pays exactly 150. The product is taken in 64 bits so that it can't overflow.
    point += static_cast<int>((int64_t{rules.addPoint[grade]} * comboMagnification + ROUND_UP) / NORMAL);
    if (!inFever) {
        canTap = false;
        // The cap also lets the next line test for equality.
        feverGaugeValue = std::min(feverGaugeValue + rules.addGauge[grade], rules.feverGaugeMax);
        tap.isFeverStart = rules.feverGaugeMax > 0 && feverGaugeValue == rules.feverGaugeMax;
        if (tap.isFeverStart)
            StartFever();
    }
    // Comes last, because it reads the points and the grades counted above.
    tap.isLevelUp = RaiseCake();
    return tap;
}

void PctPlay::CountUpCombo()
{
    comboCount++;
    maxComboCount = std::max(maxComboCount, comboCount);
    // The table only holds the steps; at counts between them the speed stays as it is.
    if (const float* speed = rules.comboSpeedTable.TryGet(comboCount))
        moveSpeed = *speed;
    for (const PctRules::ComboMagnification& row : rules.comboMagnification)
        if (comboCount >= row.ComboMin && comboCount <= row.ComboMax) {
            comboMagnification = row.Magnification;
            return;
        }
}

void PctPlay::LoseCombo()
{
    comboCount = 0;
    comboMagnification = NORMAL;
    moveSpeed = rules.initialSpeed;
}

void PctPlay::StartFever()
{
    inFever = true;
    feverCount++;
    feverElapsedTime = 0;
    // Tap has just cleared it for the hit that began the fever. Nothing clears it during one, so
    // every tap is taken.
    canTap = true;
}

// The heart comes back in the middle; who still taps as fast as he can isn't heard for a moment.
void PctPlay::EndFever()
{
    inFever = false;
    feverGaugeValue = 0;
    iconPos = 0;
    moveDirection = 1;
    tapInvalidTime = elapsedTime + rules.tapInvalidTime;
}

// One level for a tap, at most
bool PctPlay::RaiseCake()
{
    auto count = [this](eJudgment judgment) { return gradeInfoList[static_cast<int>(judgment)].gradeCount; };
    // Each row tells what leads out of its level, and one of its four conditions is enough.
    // Without a row for the current level the cake stays as it is.
    for (const Master::PctGamingMotion& needed : rules.levels)
        if (needed.motion_id == cakeLevel) {
            bool isHigher = count(eJudgment::PERFECT) >= needed.perfect_count ||
                            count(eJudgment::GOOD) >= needed.good_count ||
                            count(eJudgment::NICE) >= needed.nice_count || point >= needed.point;
            cakeLevel += isHigher;
            return isHigher;
        }
    return false;
}

// Which places along the track get fruit: as the pattern says, or by chance when it doesn't fit.
List<bool> PctPlay::DrawSlots()
{
    const std::string& pattern = pctSystemFruits.appearance_pattern;
    const int count = pctSystemFruits.bar_split;
    List<bool> slots;
    // The end itself counts as a beginning, so an empty pattern gives one empty slot and "1-0-"
    // gives three.
    for (size_t begin = 0; begin <= pattern.size();) {
        size_t end = std::min(pattern.find('-', begin), pattern.size());
        int number = 0;
        // Text that isn't a number leaves 0, an empty slot.
        std::from_chars(pattern.data() + begin, pattern.data() + end, number);
        slots.Add(number > 0);
        begin = end + 1;
    }
    if (slots.Count() == count)
        return slots;
    slots.Clear();
    for (int i = 0; i < count; i++)
        slots.Add(i < pctSystemFruits.appearance);
    // Shuffles the filled slots: each one changes places with itself or a later one.
    for (int i = 0; i < count; i++) {
        int other = random.Int(i, count);
        bool moved = slots[i];
        slots[i] = slots[other];
        slots[other] = moved;
    }
    return slots;
}

// A gap in the middle keeps them out of the zones.
void PctPlay::PlaceFruits()
{
    constexpr int PERCENT = 100;
    const Master::PctSystemFruits& row = pctSystemFruits;
    // A new batch comes only in the last seconds, when the old one is all caught and the wait is
    // over. A split below 1 must stop here, as the width is divided by it.
    if (RemainingTime() > static_cast<float>(row.last_time) || !remainingFruits.IsEmpty() ||
        elapsedTime < fruitsReplaceTime || row.bar_split < 1 || row.appearance < 1)
        return;
    List<bool> slots = DrawSlots();
    // Counts the fruit placed, not the slots; -1 matches none of them.
    int special = -1;
    if (specialItemCount == 0 && random.Int(0, PERCENT) < row.appearance_chara_odds)
        special = random.Int(0, row.appearance);
    // With a nice zone of 160 and fruit 60 wide the gap is 220, and four places are 125 wide each.
    // Their centers are -297.5, -172.5, 172.5 and 297.5.
    const float gap = rules.judgmentRange[static_cast<int>(eJudgment::NICE)] + 2 * rules.fruitsWidthHalf;
    const float width = (MOVE_WIDTH - gap) / static_cast<float>(row.bar_split);
    for (int i = 0; i < slots.Count(); i++) {
        int number = remainingFruits.Count();
        if (!slots[i] || number >= row.appearance)
            continue;
        float center = width * (static_cast<float>(i) + 0.5f) - END + (i >= row.bar_split / 2 ? gap : 0);
        remainingFruits.Add({center, number == special ? SPECIAL : random.Int(0, FRUITS)});
    }
}

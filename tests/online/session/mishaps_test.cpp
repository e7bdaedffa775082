// Matches that are broken off at the worst moments, or played against a forger.
#include "battle/fighter/fighters.h"
#include "battle/fighter/player_root.h"
#include "battle/round/game_begin.h"
#include "engine/network/link.h"
#include "online/match/fusion_game_begin.h"
#include "support/forger.h"
#include "support/online_test.h"
#include "support/tapped_line.h"

namespace {

using engine::the;
using State = GameState::EGameState;

class Mishaps : public OnlineTest {
protected:
    Game& game(int seat) { return seat == 0 ? ada : bo; }

    // Lists the views instead of asking shown(), so that two messages at once can be told from
    // one.
    static std::vector<engine::Object*> errorViews() {
        std::vector<engine::Object*> views = ui::dialogLayer()->children();
        std::erase_if(views, [](const engine::Object* view) { return view->name != "OnlineErrorView"; });
        return views;
    }
    // Brings both games home from whatever state they are in, checks that nothing of the last
    // match is left, and starts a new one with Ada as host and as the picked game. The tips are
    // cleared and the menus loaded anew so that messages of an earlier match are not counted in
    // this one.
    void startAfresh() {
        for (Game* const each : {&ada, &bo}) {
            use(*each);
            matchmaker().TryShutDown();
            wait(0.1f);
            ASSERT_TRUE(online::isInMenus());
            ASSERT_FALSE(PlayerObject::Local() || the<engine::Link>().isOpen());
            matchmaker().tips.clear();
            ui::loadEmptyMenus();
        }
        meet(ada, bo);
        matchmaker().StartGame();
    }

    Game &ada = addGame("Ada"), &bo = addGame("Bo");
};

/// The seat whose line is lost, and whether that is at the match's end or at its start.
class LostLine : public Mishaps, public testing::WithParamInterface<std::tuple<int, bool>> {
protected:
    void playUntilJustBeforeTheRoom() {
        ASSERT_TRUE(waitUntil([] { return GameBegin::GetInstance() && Fighters::roundRuns(); }));
        // Each game keeps its own score, so both are set, Ada last because the next lines are
        // hers. At 4, the guest needs just the round that the death of fighter 0 gives him to end
        // the match.
        for (Game* const each : {&bo, &ada}) use(*each), PlayerRegistry::GetPlayer(1)->playerScore = 4;
        Fighters::Instance().withIndex(0)->die();
        ASSERT_TRUE(waitUntil([] { return FusionGameManager::State().Current == State::BackToMain; }));
        // Stops just short of the scene change; the test then cuts the line at later and later
        // steps across it.
        wait(2.84f);
    }
};

class ForgingLine : public test::TappedLine {
public:
    ForgingLine(std::shared_ptr<net::Stream> line, test::Forger& forger)
        : TappedLine(std::move(line)), forger_(forger) {}

    // After what the game says comes the same or something earlier, damaged behind the envelope and the round.
    bool send(net::Lane lane, std::span<const std::uint8_t> bytes) override {
        const bool isSent = line_->send(lane, bytes);
        const bool isCall = lane == net::Lane::sure;
        const std::size_t head = isCall ? 2 : 1;
        if (isCall && !hub::isVisit(bytes[0])) return isSent;
        if (isCall) round_ = {bytes[0], bytes[1]}, calls_.emplace_back(bytes.begin() + head, bytes.end());
        else
            line_->send(lane,
                        net::Writer().u8(bytes[0]).append(forger_.damaged({bytes.begin() + head, bytes.end()})).bytes);
        // The empty check comes first because there is no earlier call to choose from until one
        // was sent. An old call goes out under the newest round_, so it is stale in its content
        // but not in its head.
        if (!calls_.empty() && forger_.below(3) == 0)
            line_->send(net::Lane::sure,
                        net::Writer{round_}.append(forger_.damaged(calls_[forger_.below(calls_.size())])).bytes);
        return isSent;
    }

private:
    test::Forger& forger_;
    net::Bytes round_;
    std::vector<net::Bytes> calls_;
};

using Forgery = Mishaps;

}  // namespace

TEST_P(LostLine, InAnyStepAroundAChangeOfSceneLeadsHomeOnceWithOneMessage) {
    const auto [seat, atTheEnd] = GetParam();
    std::array<int, 2> loads{};
    engine::Thing listening;
    for (const int each : {0, 1})
        game(each).device.the<engine::Scenes>().onLoaded.add(&listening,
                                                             [&, each] { loads[each] += online::isInMenus(); });

    for (int steps = 0; steps < 16; ++steps) {
        SCOPED_TRACE(steps);
        startAfresh();
        if (atTheEnd) playUntilJustBeforeTheRoom();
        // Getting both games started can load the menus too, so counting begins only now.
        loads = {};
        wait(steps * engine::stepSeconds);
        game(seat).machine.cut();
        wait(5);
        for (const int each : {0, 1}) {
            use(game(each));
            ASSERT_TRUE(online::isInMenus());
            EXPECT_LE(loads[each], 1);
            // Only the host may keep his room, and only if the guest was the one cut off. Whoever
            // is no longer in a room must have exactly one message and the home page.
            const bool hostStays = each == 0 && seat == 1;
            EXPECT_EQ(errorViews().size(), matchmaker().isInRoom() ? 0 : 1);
            EXPECT_EQ(shown("HomePage"), !matchmaker().isInRoom());
            EXPECT_LE(PlayerRegistry::CountPlayers(), hostStays ? 1 : 0);
        }
    }
}
INSTANTIATE_TEST_SUITE_P(Moments, LostLine, testing::Combine(testing::Values(0, 1), testing::Bool()));

TEST_F(Forgery, AGameOutlastsAPartnerWhoForges) {
    test::Forger forger;
    int refusals = 0, fights = 0;
    engine::Thing listening;
    for (Game* const each : {&ada, &bo}) {
        each->device.the<engine::Log>().onLine.add(
            &listening, [&](const engine::LogLine& line) { refusals += line.text.find("dropped") != line.text.npos; });
    }
    for (int match = 0; forger.goesOn(6) && !HasFailure(); ++match) {
        // Set before startAfresh, as the new lines are wrapped when they are opened. Even matches
        // have Ada forge, odd ones Bo.
        game(match % 2).tapLine = [&](auto line) { return std::make_shared<ForgingLine>(std::move(line), forger); };
        game(1 - match % 2).tapLine = nullptr;
        startAfresh();
        // Two seats at half a second each make one second per pass, 20 per match. fights counts
        // the half seconds that began with a round running, not the matches.
        for (int second = 0; second < 20; ++second)
            for (const int seat : {0, 1}) {
                use(game(seat));
                if (auto* const own = dynamic_cast<PlayerRoot*>(Fighters::Instance().withIndex(seat)))
                    own->playAsComputer(9);
                fights += GameBegin::GetInstance() && Fighters::roundRuns();
                wait(0.5f);
            }
    }
    // Without these two the test would also pass if no forgery had been refused or no round had
    // ever run.
    EXPECT_GT(refusals, 100);
    EXPECT_GT(fights, 10);

    ada.tapLine = bo.tapLine = nullptr;
    startAfresh();
    EXPECT_TRUE(waitUntil([] { return GameBegin::GetInstance() && Fighters::roundRuns(); }));
}

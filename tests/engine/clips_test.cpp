/*
 * Checks the clip player frame by frame: clips are added with deeds and keys, played, and the test
 * compares what the deeds have logged or where the nodes stand. A frame is a sixtieth of a second,
 * and the first one after Play shows time 0, so 0.05 seconds are reached in the fourth frame. The
 * actor sits on the node above the player, and its methods are the deeds that clips call. Reading
 * the log empties it, so each expectation covers only the frames since the last.
 */
#include "engine/motion/clips.h"

#include "engine/draw/sprite.h"
#include "tests/engine/world.h"

namespace orbitfall {

// The letters tell which deeds ran and in what order. The other methods interfere with the player
// from inside a deed, where it is in the middle of its work.
struct ClipsActor : Component {
    std::string log;
    Ref<Clips> clips;
    void A() { log += "a"; }
    void B() { log += "b"; }
    void Number(int n) { log += std::to_string(n); }
    void Name(std::string_view name) { log += name; }
    void HideIt() { node.Hide(); }
    void HideAndShowIt() { node.Hide(), node.Show(); }
    void DestroyIt() { node.Destroy(); }
    void PlayOther() { clips->Play("Other"); }
    void PlayAgain() { clips->Play("Clip"); }
    void StopIt() { clips->Stop(); }
    void SwitchOff() { clips->Enable(false); }
    Routine Wait(std::string clip) {
        // Nobody calls Play for this: Played starts the clip itself and then waits.
        co_await clips->Played(clip);
        log += "!";
    }
};

class ClipsTest : public World {
protected:
    ClipsTest() {
        // The player gets a node of its own below the actor, so a test can hide or destroy it
        // while the actor and its routines go on. The name "player" turns up in the death test's
        // message.
        actor = root.AddChild().Add<ClipsActor>();
        clips = actor->node.AddChild("player").Add<Clips>();
        actor->clips = clips;
    }
    std::string Log() { return std::exchange(actor->log, {}); }
    std::string LogAfter(int frames) { return Run(frames), Log(); }
    Ref<ClipsActor> actor;
    Ref<Clips> clips;
};

TEST_F(ClipsTest, DeedsHappenAtTheirFrameInOrderAndOnce) {
    // Added out of order on purpose: time decides first, and at equal times the order of adding,
    // hence "7n".
    clips->Add("Once", 0.1f)
        .Call(0.1f, &ClipsActor::B)
        .Call(0, &ClipsActor::A)
        .Call(0.05f, &ClipsActor::Number, 7)
        .Call(0.05f, &ClipsActor::Name, "n");
    clips->Play("Once");
    EXPECT_EQ(Log(), "") << "never inside the starting call";
    EXPECT_EQ(LogAfter(1), "a");
    EXPECT_EQ(LogAfter(2), "");
    EXPECT_EQ(LogAfter(1), "7n");
    EXPECT_EQ(LogAfter(2), "");
    EXPECT_EQ(clips->Playing(), "Once");
    EXPECT_EQ(LogAfter(1), "b");
    EXPECT_EQ(LogAfter(20), "");
    // Playing is empty once the clip is over, while Current still names it.
    EXPECT_EQ(clips->Playing(), "");
    EXPECT_EQ(clips->Current(), "Once");

    clips->Add("Round", 0.05f).Call(0, &ClipsActor::A).Call(0.05f, &ClipsActor::B).Loop();
    clips->Play("Round");
    // A round is three frames: "a" in the first, then "ba" in the fourth, seventh and tenth, as
    // the end of one round and the start of the next share a frame.
    EXPECT_EQ(LogAfter(10), "abababa");
    clips->speed = 12;
    // Twelve frames' worth in one are four rounds, and each must still tell both deeds.
    EXPECT_EQ(LogAfter(1), "babababa") << "a long frame leaves none out";

    clips->speed = 1;
    Clip& ticks = clips->Add("Ticks", 1);
    // One deed for each frame, at times that floats can't hold exactly: a deed that slips into a
    // neighbouring frame shows at once.
    for (int frame = 0; frame < 60; ++frame) ticks.Call(float(frame) / 60, &ClipsActor::Number, frame);
    clips->Play("Ticks");
    for (int frame = 0; frame < 60; ++frame) EXPECT_EQ(LogAfter(1), std::to_string(frame)) << "whatever the rounding";
}

TEST_F(ClipsTest, NothingMoreHappensOnceADeedHasEndedTheClip) {
    // The log expected after each deed: "o" from the other clip, "f" from the first clip that
    // showing starts again. The case that destroys must be last, as no actor is left after it.
    const struct {
        void (ClipsActor::*deed)();
        std::string log;
    } cases[] = {
        {&ClipsActor::PlayOther, "o"},     {&ClipsActor::PlayAgain, ""}, {&ClipsActor::StopIt, ""},
        {&ClipsActor::HideIt, ""},         {&ClipsActor::SwitchOff, ""}, {&ClipsActor::HideAndShowIt, "f"},
        {&ClipsActor::DestroyIt, "gone"},
    };
    clips->Add("Other", 0.05f).Call(0.05f, &ClipsActor::Name, "o");
    clips->Add("First", 0.05f).Call(0.05f, &ClipsActor::Name, "f");
    clips->first = "First";
    // Reports only the natural end of "Clip"; a clip that a deed has cut short must not count as
    // ended.
    clips->onEnded.Add(*actor, [log = &actor->log](std::string_view name) {
        if (name == "Clip") *log += "ended";
    });
    for (const auto& c : cases) {
        clips->Add("Clip", 0.05f).Call(0.03f, c.deed).Call(0.03f, &ClipsActor::A).Call(0.05f, &ClipsActor::B);
        // At this speed a frame covers a sixth of a second, so the deed, the calls behind it and
        // the clip's end are all due in the same frame. What follows the deed must be dropped even
        // so.
        clips->speed = 10;
        clips->Play("Clip");
        Run(2);
        if (!actor) {
            EXPECT_EQ(c.log, "gone");
            return;
        }
        clips->speed = 1;
        // This clip would start itself again for ever, so it is stopped before the log is
        // compared.
        if (c.deed == &ClipsActor::PlayAgain) clips->Stop();
        EXPECT_EQ(LogAfter(10), c.log) << &c - cases;
        // Undoes hiding and switching off for the next case. A first clip that starts here is
        // replaced by the next Play.
        actor->node.Show();
        clips->Enable();
    }
    ADD_FAILURE() << "the last case destroys the player";
}

TEST_F(ClipsTest, TheLastStartOfAFrameWins) {
    clips->Add("Attack", 0.1f).Call(0, &ClipsActor::A).Call(0.1f, &ClipsActor::A);
    clips->Add("Die", 0.1f).Call(0, &ClipsActor::B).Call(0.1f, &ClipsActor::B);
    clips->Play("Attack");
    clips->Play("Die");
    clips->Play("Attack");
    clips->Play("Die");
    // Four starts within a frame leave one clip: neither the deeds of "Attack" nor a second "Die"
    // may show.
    EXPECT_EQ(LogAfter(20), "bb");
    clips->Play("Attack");
    Run(3);
    clips->Play("Die");
    EXPECT_EQ(LogAfter(20), "abb") << "what was cut short tells nothing more";
}

TEST_F(ClipsTest, FlagsChooseWhatFollows) {
    // The follower with a flag is named before the one without, which takes over when the flag is
    // not set.
    clips->Add("Mix", 0.05f).Call(0.05f, &ClipsActor::A).Then("IdleMix", "IsMix").Then("Idle");
    clips->Add("Idle", 0.05f).Call(0, &ClipsActor::Name, "i").Loop().Then("Mix", "Again");
    clips->Add("IdleMix", 0.05f).Call(0, &ClipsActor::Name, "m");
    clips->Play("Mix");
    // "Mix" ends in the fourth frame, where "Idle" also begins, and the seventh starts its second
    // round: "a", "i", "i".
    EXPECT_EQ(LogAfter(7), "aii") << "what follows takes over the rest of the frame";
    clips->Set("IsMix");
    clips->Set("Again");
    // A follower whose flag is set goes before the loop: "Idle" finishes its round, then "Mix"
    // leads on to "IdleMix", which has no follower.
    EXPECT_EQ(LogAfter(20), "am");
    clips->Set("IsMix", false);
    clips->Play("Mix");
    // Six frames stop just before "Idle" completes its round, where "Again" would lead back to
    // "Mix".
    EXPECT_EQ(LogAfter(6), "ai");
    clips->Play("IdleMix");
    EXPECT_EQ(LogAfter(20), "m");
}

TEST_F(ClipsTest, WaitingEndsWithTheClipHoweverItEnds) {
    clips->Add("Short", 0.05f);
    clips->Add("Round", 0.05f).Loop();
    clips->Add("Long", 10);
    // Without an end of its own a case must finish by itself; a looping clip counts as finished
    // after one round. "Long" lasts ten seconds, so only the deed can end the wait.
    const struct {
        const char* clip;
        void (ClipsActor::*end)();
    } cases[] = {
        {"Short", nullptr},
        {"Round", nullptr},
        {"Long", &ClipsActor::StopIt},
        {"Long", &ClipsActor::PlayOther},
        {"Long", &ClipsActor::SwitchOff},
    };
    clips->Add("Other", 10);
    for (const auto& c : cases) {
        actor->Start(actor->Wait(c.clip));
        // The clip ends in the fourth frame, but the routine goes on only in the one after it.
        EXPECT_EQ(LogAfter(4), "") << c.clip;
        if (c.end) (*actor.*c.end)();
        EXPECT_EQ(LogAfter(1), "!") << c.clip;
        clips->Enable();
    }
    // Destroying comes second, as there is no player left afterwards. The routine belongs to the
    // actor, which stays visible both times.
    for (bool isDestroyed : {false, true}) {
        actor->Start(actor->Wait("Long"));
        if (isDestroyed) clips->node.Destroy();
        else clips->node.Hide();
        EXPECT_EQ(LogAfter(1), "!");
        if (clips) clips->node.Show();
    }
}

TEST_F(ClipsTest, RealTimeGoesOnWhileGameTimeStandsStill) {
    Clips& popup = actor->node.AddChild().Add<Clips>();
    popup.isRealTime = true;
    popup.Add("Hide", 0.1f).Call(0.1f, &ClipsActor::A);
    clips->Add("Fire", 0.1f).Call(0, &ClipsActor::B);
    // At scale 0 even a deed at time 0 has to wait, while the player on real time goes on.
    Time::SetScale(0);
    popup.Play("Hide");
    clips->Play("Fire");
    EXPECT_EQ(LogAfter(20), "a");
    // Game time runs again before the speed is set to 0, so each reason for standing still is
    // tested alone.
    Time::SetScale(1);
    clips->speed = 0;
    EXPECT_EQ(LogAfter(20), "");
    clips->speed = 1;
    EXPECT_EQ(LogAfter(1), "b");
}

struct ClipsSibling : Component {
    void Shown() override { node.Get<Clips>()->Play("Appear"); }
};

TEST_F(ClipsTest, StartsAnewWhenShownAgain) {
    clips->Add("Show", 0.2f).Scale(clips->node, {{0, 0.5f}, {0.2f, 1}});
    clips->Add("Appear", 0.2f);
    clips->first = "Show";
    // The second time the node is hidden in the middle of the clip, and must show its first key
    // before a frame has run.
    for (int times = 0; times < 2; ++times) {
        clips->node.Hide();
        clips->node.Show();
        EXPECT_FLOAT_EQ(clips->node.LocalScale().x, 0.5f) << "no flash at full size";
        Run(8);
    }
    Node& node = root.MakeHidden([](Node& n) {
        // Added before the player, so that its Shown comes first; the player's first clip must not
        // replace what it chose.
        n.Add<ClipsSibling>();
        Clips& c = n.Add<Clips>();
        c.Add("Show", 1);
        c.Add("Appear", 1);
        c.first = "Show";
    });
    node.Show();
    Run();
    EXPECT_EQ(node.Get<Clips>()->Playing(), "Appear") << "whoever was shown before may have chosen";
}

TEST_F(ClipsTest, WhoeverWasHiddenInAClipComesBackAsItWasBuilt) {
    Node& arm = clips->node.AddChild({}, {1, 0});
    // None of these tracks has a key at 0, so each starts from what it finds. If hiding left the
    // arm where it was, every life would begin further off.
    clips->Add("Reach", 0.2f).MoveBy(arm, {{0.1f, {0, 0}}, {0.2f, {0, 3}}}).TurnBy(arm, {{0.2f, 90}}).Scale(arm, {{0.2f, 2}}).Fade(arm, {{0.1f, 0}});
    clips->first = "Reach";
    for (int life = 0; life < 3; ++life) {
        clips->node.Hide();
        arm.opacity = 0.5f;  // a caller's wish for this life
        clips->node.Show();
        EXPECT_EQ(arm.opacity, 0.5f);
        EXPECT_EQ(Vec2(arm.LocalPosition()), Vec2(1, 0));
        EXPECT_EQ(arm.LocalAngle(), 0);
        EXPECT_EQ(arm.LocalScale(), Vec2(1, 1));
        // Nine of twelve frames: the arm is under way when the next turn hides it.
        Run(9);
    }
    clips->Enable(false);
    EXPECT_NE(arm.LocalAngle(), 0) << "a player that is switched off leaves all as it is";
}

TEST_F(ClipsTest, GoesBackToAPoseThatWasKept) {
    Node *arm = &root.AddChild(), *wheel = &root.AddChild(), *lost = &root.AddChild(), *lamp = &root.AddChild();
    clips->Add("Rise", 0.1f).Move(*arm, {{0, {0, 0}}, {0.1f, {2, 0}}});
    clips->Add("Attack", 0.2f).Move(*arm, {{0.2f, {2, 6}}}).Turn(*wheel, {{0, 0}, {0.2f, 720 + 100}}).Move(*lost, {{0.2f, {4, 0}}})
        .Fade(*lamp, {{0, 0}, {0.1f, 1}});
    clips->Add("Next", 0.6f).Fade(*lamp, {{0, 0.3f}, {0.6f, 0.3f}});
    clips->Play("Rise");
    Run(10);
    clips->Keep();
    clips->Play("Attack");
    Run(13);
    // The kept pose has the wheel at 0. From 820, two full turns and 100 degrees, the short way
    // back ends at 720, so half of it gives 770.
    clips->ToKept(0.2f);
    // The lamp has keys here, so the way back must leave it alone, while the arm and the wheel go
    // on moving.
    clips->Play("Next");
    Run(6);
    EXPECT_NEAR(arm->LocalPosition().y, 3, 0.01f) << "half way";
    EXPECT_NEAR(wheel->LocalAngle(), 820 - 50, 1) << "the short way round";
    lost->SetLocalPosition(Vec2{9, 9});
    Run(12);
    EXPECT_NEAR(arm->LocalPosition().x, 2, 1e-4f);
    EXPECT_NEAR(arm->LocalPosition().y, 0, 1e-4f);
    EXPECT_EQ(Vec2(lost->LocalPosition()), Vec2(9, 9)) << "somebody else has it now";
    EXPECT_EQ(lamp->opacity, 0.3f) << "so has the next clip";
}

TEST_F(ClipsTest, MovesEverythingAndWhatIsLeft) {
    Node& part = root.AddChild({}, {3, 4, 5});
    Node& lost = root.AddChild();
    Sprite& sprite = part.Add<Sprite>();
    part.SetLocalAngle(30);
    clips->Add("All", 1)
        .MoveBy(part, {{0, {0, 0}}, {1, {2, -2}}})
        .TurnBy(part, {{0, 0}, {1, 90}})
        .Stretch(part, {{0, {1, 1}}, {1, {3, 2}}})
        .Fade(part, {{0, 1}, {1, 0}})
        .Tint(sprite, {{0, White}, {1, Colour(0, 0.5f, 1, 0)}})
        .Change(sprite, &Look::flash, {{0.5f, 0}, {1, 1}})
        .Change(sprite, &Sprite::size, {{0, {1, 1}}, {1, {2, 3}}})
        .Move(lost, {{0, {0, 0}}, {1, {1, 1}}})
        .Show(0.5f, lost, false)
        .Enable(0.5f, sprite, false)
        .Picture(0.5f, sprite, "claw");
    clips->Play("All");
    Run(16);
    // Its tracks still have keys to come and a deed at 0.5, which the player must pass over.
    lost.Destroy();
    // 31 frames in all, the first at time 0, so everything stands at half a second: MoveBy adds
    // (1, -1) to where the part was, TurnBy 45 to its 30 degrees.
    Run(15);
    EXPECT_LT(Distance(Vec2(part.LocalPosition()), {4, 3}), 1e-4f);
    EXPECT_EQ(part.LocalPosition().z, 5);
    EXPECT_NEAR(part.LocalAngle(), 75, 1e-3f);
    EXPECT_NEAR(part.LocalScale().y, 1.5f, 1e-4f);
    EXPECT_NEAR(part.opacity, 0.5f, 1e-4f);
    EXPECT_NEAR(sprite.look.tint.g, 0.75f, 1e-4f);
    EXPECT_NEAR(sprite.look.flash, 0, 1e-4f);
    EXPECT_NEAR(sprite.size.y, 2, 1e-4f);
    EXPECT_FALSE(sprite.IsEnabled());
    EXPECT_EQ(sprite.picture->name, "claw");
    Run(30);
    EXPECT_EQ(part.LocalScale(), Vec2(3, 2)) << "the last key, to the bit";

    // A single key at the end: the start is the place left by "All", (5, 2), and half way is (2.5,
    // 1).
    clips->Add("Back", 1).Move(part, {{1, {0, 0}}});
    clips->Play("Back");
    Run(31);
    EXPECT_LT(Distance(Vec2(part.LocalPosition()), {2.5f, 1}), 1e-4f) << "from where it was";
    EXPECT_EQ(part.LocalScale(), Vec2(3, 2)) << "what is not named stays";
}

TEST_F(ClipsTest, KeysMayComeInSeveralPieces) {
    Node& part = root.AddChild({}, {1, 0, 0});
    Clip& clip = clips->Add("Hop", 1);
    // The last piece comes first, so the keys must be sorted by time. Between pieces the part
    // glides: from 1 at 0.2 to 0 at 0.4, which makes 0.5 at 0.3.
    clip.MoveBy(part, {{0.8f, {0, 0}}, {1, {0, 4}}});
    for (const float at : {0.2f, 0.6f}) clip.MoveBy(part, {{at - 0.2f, {0, 0}}, {at, {0, 1}}});
    clips->Play("Hop");
    constexpr float heights[] = {0.5f, 1, 0.5f, 0, 0.5f, 1, 0.5f, 0, 2, 4};  // every tenth of a second
    // One frame for time 0; from there six frames are a tenth of a second.
    Run();
    for (const float height : heights) {
        Run(6);
        EXPECT_NEAR(part.LocalPosition().y, height, 1e-3f);
        EXPECT_EQ(part.LocalPosition().x, 1);
    }
}

TEST_F(ClipsTest, HigherTracksGiveBackWhatTheyChanged) {
    Node& wing = root.AddChild();
    Node& gun = root.AddChild({}, {1, 0});
    clips->Add("Lean", 0.1f).Turn(wing, {{0.1f, 10}});
    clips->Add("Swing", 0.2f).Turn(wing, {{0, 90}}).Move(gun, {{0, {5, 0}}});
    clips->Add("Spin", 0.2f).Turn(wing, {{0, 45}}).Loop();
    clips->Play("Lean");
    Run(10);
    clips->Play("Swing", 1);
    Run(5);
    EXPECT_EQ(wing.LocalAngle(), 90);
    EXPECT_EQ(gun.LocalPosition().x, 5);
    // Three tracks hold the wing now, and the highest one wins, even though "Lean" is started
    // after it.
    clips->Play("Spin", 2);
    clips->Play("Lean");
    Run(5);
    EXPECT_EQ(wing.LocalAngle(), 45);
    Run(10);
    // "Swing" is over by now: its track is empty, and the gun, which no other track moves, is back
    // where it was built. The wing still follows "Spin".
    EXPECT_EQ(clips->Current(1), "");
    EXPECT_EQ(gun.LocalPosition().x, 1);
    EXPECT_EQ(wing.LocalAngle(), 45);
    clips->Stop(2);
    EXPECT_EQ(wing.LocalAngle(), 10) << "the lowest track keeps its last pose";
}

TEST_F(ClipsTest, AMissingClipStopsATestBuild) { EXPECT_DEATH(clips->Play("Nothing"), "player has no clip Nothing"); }

}  // namespace orbitfall

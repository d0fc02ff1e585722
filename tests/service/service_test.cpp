// One table of questions and answers.
#include <gtest/gtest.h>

#include "service/answer/service.h"
#include "service/rules/rules.h"

using namespace orbitfall;

static int64_t now = 1'700'000'000;
static int64_t Now() { return now; }

struct Talk {
    Service service{"", Now};
    std::string token;
    Json Ask(const Json& question) { return Json::parse(service.Answer(question.dump(), token)); }
};

TEST(Service, SignsInAndKeepsASave) {
    Talk talk;
    talk.service.Run(Seed);
    EXPECT_EQ(talk.Ask({{"do", "read"}, {"path", "GameConfig"}})["value"]["LastestVersionCode"], 52);
    const Json in = talk.Ask({{"do", "sign-in"}, {"with", {{"provider", "play"}, {"secret", "0123456789abcdef"}}}});
    ASSERT_EQ(in["is"], "value") << in;
    talk.token = in["value"]["token"];
    const std::string path = "Data-Users/" + in["value"]["account"].get<std::string>();
    EXPECT_EQ(talk.Ask({{"do", "read"}, {"path", path}})["is"], "empty");
    const Json done = talk.Ask({{"do", "change"}, {"path", path}, {"value", {{"coins", 5}}}, {"tag", ""}, {"id", "1"}});
    EXPECT_EQ(done["is"], "done");
    EXPECT_EQ(talk.Ask({{"do", "change"}, {"path", path}, {"value", {{"coins", 6}}}, {"tag", ""}, {"id", "1"}})["tag"], done["tag"]);
    EXPECT_EQ(talk.Ask({{"do", "change"}, {"path", path}, {"value", {{"coins", 6}}}, {"tag", ""}, {"id", "2"}})["is"], "changed");
    EXPECT_EQ(talk.Ask({{"do", "read"}, {"path", path}})["value"], Json({{"coins", 5}}));
    now += 24 * 3600;
    EXPECT_EQ(talk.Ask({{"do", "read"}, {"path", path}})["ended"], true);
}

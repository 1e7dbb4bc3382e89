/*
 * Checks how players reach their accounts and lose access to them: routes and proofs, links,
 * preparation, replaced logins, operators' orders and display names. Devices act through the
 * client's calls, while a BackendServer opened on the same services plays the platform or the
 * operator. A login changes the account for which a device acts, so the order of logins matters.
 * Refusals are compared by Code(), which is -1 on success, so a call that wrongly succeeds fails
 * the test as well.
 */
#include "ServiceFixture.h"

class SigningIn : public ServiceTest {};

TEST_F(SigningIn, EveryRouteLeadsToTheSameAccountOnceItIsLinked) {
    Device device = NewDevice("a");
    const auto first = device.Login(Credential::CustomId("guest"));
    ASSERT_TRUE(first.reply);
    EXPECT_TRUE(first->newlyCreated);

    BackendServer platform = OpenServer();
    const auto proof = [&](Credential::Route route, const char* who, const char* context = "") {
        std::string secret;
        // Stands in for the platform: the proof is issued on the server, and the device then shows
        // it like one it was given.
        platform.Carry("Proof", [&] { secret = platform.accounts.IssueProof(route, who, context); });
        return secret;
    };
    // The routes are functions because a proof is good for one login. The loop below calls its
    // route three times and needs a new proof each time.
    const auto gamesAccount = [&] { return Credential::GamesAccount(proof(Credential::kGamesAccount, "games-7")); };
    const auto social = [&] { return Credential::Social(proof(Credential::kSocial, "friend-7")); };
    const auto gameCenter = [&] {
        // The context joins the salt, 99 and the key's address, the same values that the
        // credential also carries one by one.
        return Credential::GameCenter("G:7", "https://key", 99,
                                      proof(Credential::kGameCenter, "G:7", "salt99https://key"), "salt");
    };
    const std::function<Credential()> routes[] = {gamesAccount,
                                                  social,
                                                  gameCenter,
                                                  [] { return Credential::AndroidDevice("android-7"); },
                                                  [] { return Credential::IosDevice("ios-7"); },
                                                  [] { return Credential::CustomId("other"); }};
    for (const auto& route : routes) {
        // Must not create an account, or the route would belong to that one and linking without
        // force would be refused.
        EXPECT_EQ(device.Login(route(), false).Code(), BackendError::kAccountNotFound);
        // Linking applies to the account that is signed in, so the guest has to come back first.
        ASSERT_TRUE(device.Login(Credential::CustomId("guest")).reply);
        EXPECT_TRUE(
            device.Tell([&](auto done, auto failed) { device.services->backend->Link(route(), false, done, failed); })
                .reply);
        const auto again = device.Login(route(), false);
        ASSERT_TRUE(again.reply);
        EXPECT_EQ(again->playerId, first->playerId);
    }

    auto& backend = *device.services->backend;
    EXPECT_TRUE(device
                    .Tell([&](auto done, auto failed) {
                        backend.AddUserNamePassword("Hunter7", "secret7", "h7@example.org", done, failed);
                    })
                    .reply);
    EXPECT_EQ(device.Login(Credential::UserName("hunter7", "secret7"), false)->playerId, first->playerId);
    EXPECT_EQ(device.Login(Credential::Email("H7@example.org", "secret7"), false)->playerId, first->playerId);
    EXPECT_EQ(device.Login(Credential::UserName("hunter7", "secret8"), false).Code(), BackendError::kWrongPassword);
    // A name with such characters is refused as a name, not looked up and reported as unknown.
    EXPECT_EQ(device.Login(Credential::UserName("' OR 1=1", "secret7"), false).Code(), BackendError::kInvalidUserName);
}

TEST_F(SigningIn, APlatformsProofIsGoodOnce) {
    Device device = NewDevice("a");
    std::string code;
    // The callback fills `code` by reference, so time has to pass before it is looked at.
    device.services->games->Authenticate([&](const std::string& given) { code = given; });
    device.Pass(1);
    device.Pass(1);
    ASSERT_FALSE(code.empty());
    EXPECT_TRUE(device.Login(Credential::GamesAccount(code)).reply);
    // A used proof gets the same answer as one that was made up.
    EXPECT_EQ(device.Login(Credential::GamesAccount(code)).Code(), BackendError::kInvalidParameter);
    EXPECT_EQ(device.Login(Credential::GamesAccount("made up")).Code(), BackendError::kInvalidParameter);
}

TEST_F(SigningIn, ALinkMovesOnlyByForce) {
    Device one = NewDevice("a"), other = NewDevice("b");
    one.Play("one");
    other.Play("other");
    const auto link = [&](bool force) {
        // Asks as `other`, which is signed in, for an id that already leads to the account of
        // `one`.
        return other.Tell([&](auto done, auto failed) {
            other.services->backend->Link(Credential::CustomId("one"), force, done, failed);
        });
    };
    EXPECT_EQ(link(false).Code(), BackendError::kAlreadyLinked);
    EXPECT_TRUE(link(true).reply);
    // The id has moved and now leads to the other account, even from the device that used it
    // first.
    EXPECT_EQ(one.Login(Credential::CustomId("one"))->playerId, other.playerId);
}

TEST_F(SigningIn, AnAccountIsNewUntilItIsPrepared) {
    Device device = NewDevice("a");
    EXPECT_FALSE(device.Login(Credential::CustomId("x"))->lastLoginTime);
    // The second login still finds no earlier one, because being new ends with the preparation in
    // Play, not with the first login. A game that stops between the two gets another chance.
    EXPECT_FALSE(device.Login(Credential::CustomId("x"))->lastLoginTime);
    device.Play("x");
    EXPECT_TRUE(device.Login(Credential::CustomId("x"))->lastLoginTime);
    EXPECT_NE(device.Read("GamePlayData").find(R"("tOffset":9)"), std::string::npos);
    EXPECT_NE(device.Read("MonsterInventory").find("3011"), std::string::npos);

    const auto info = device.Ask<CombinedInfo>(
        [&](auto done, auto failed) { device.services->backend->GetCombinedInfo(done, failed); });
    ASSERT_FALSE(info->tags.empty());
    // Drops the first twelve characters of the tag and compares the rest.
    EXPECT_EQ(info->tags[0].substr(12), "channel_02");
}

TEST_F(SigningIn, ASecondLoginEndsTheFirst) {
    Device one = NewDevice("a"), two = NewDevice("b");
    one.Play("me");
    const int tracker = one.ReadTracker();
    EXPECT_GT(tracker, 1);
    EXPECT_TRUE(one.Write({{"Lab", R"({"ver":1})"}}).reply);

    two.Play("me");
    // Reading still works for the replaced device, and the changed tracker is how it can learn of
    // the other login.
    EXPECT_NE(one.ReadTracker(), tracker);
    EXPECT_EQ(one.Write({{"Lab", R"({"ver":9})"}}).Code(), BackendError::kLoginReplaced);
    EXPECT_EQ(one.Call("UpdateWT", R"({"LocalWallet":{"vC":{"DA":5}}})").Code(), BackendError::kLoginReplaced);
    EXPECT_TRUE(two.Write({{"Lab", R"({"ver":2})"}}).reply);
    // Finding 2 and not 9 shows that the refused write has left nothing behind.
    EXPECT_NE(two.Read("Lab").find(R"("ver":2)"), std::string::npos);
}

TEST_F(SigningIn, OperatorsKickBanAndCloseTheService) {
    Device device = NewDevice("a");
    device.Play("me");
    BackendServer office = OpenServer();
    // Carry gives back something that tests as true when the work failed, hence ASSERT_FALSE.
    const auto order = [&](auto work) { ASSERT_FALSE(office.Carry("Order", work)); };

    order([&] { office.accounts.Kick(""); });
    // 1 is what a kicked player reads, which is why a signed-in one is expected above 1.
    EXPECT_EQ(device.ReadTracker(), 1);
    EXPECT_EQ(device.Write({}).Code(), BackendError::kLoginReplaced);
    device.Play("me");
    EXPECT_GT(device.ReadTracker(), 1);

    order([&] { office.accounts.SetMaintenance(Deployment::kTitleLive, true); });
    EXPECT_EQ(device.Login(Credential::CustomId("me")).Code(), BackendError::kMaintenance);
    EXPECT_EQ(device.Write({}).Code(), BackendError::kMaintenance);
    order([&] { office.accounts.SetMaintenance(Deployment::kTitleLive, false); });
    // No new login was needed: maintenance holds calls up but doesn't end the session.
    EXPECT_TRUE(device.Write({}).reply);

    order([&] { office.accounts.Ban(device.playerId, true); });
    const auto banned = device.Login(Credential::CustomId("me"));
    EXPECT_EQ(banned.Code(), BackendError::kAccountBanned);
    // A refused login has no reply, so the id of the banned account has to come with the error.
    EXPECT_EQ(banned.error->details.at("PlayerId").front(), device.playerId);
}

TEST_F(SigningIn, NamesAreTakenOnceInEachWorld) {
    Device one = NewDevice("a"), two = NewDevice("b"), test = NewDevice("c");
    // Set before the first login, because accounts belong to a title: the same custom id "1" then
    // leads to two players.
    test.services->backend->titleId = Deployment::kTitleQa;
    one.Play("1");
    two.Play("2");
    test.Play("1");
    EXPECT_NE(one.playerId, test.playerId);
    const auto rename = [](Device& device, const char* name) {
        return device.Ask<std::string>(
            [&](auto done, auto failed) { device.services->backend->UpdateDisplayName(name, done, failed); });
    };
    EXPECT_EQ(*rename(one, "사냥꾼"), "사냥꾼");
    EXPECT_EQ(*rename(one, "0a1b2c3d-4"), "0a1b2c3d-4");
    // Differs from the name of `one` in case alone and still counts as taken. The other title may
    // use it, as the next line shows.
    EXPECT_EQ(rename(two, "0A1B2C3D-4").Code(), BackendError::kNameTaken);
    EXPECT_TRUE(rename(test, "0a1b2c3d-4").reply);
    // Two letters are too few and 26 too many, while the three Korean characters above are
    // accepted.
    for (const char* bad : {"ab", "", "line\nbreak", " blank", "abcdefghijklmnopqrstuvwxyz"})
        EXPECT_EQ(rename(two, bad).Code(), BackendError::kInvalidParameter);
    const auto found = two.Ask<AccountInfo>(
        [&](auto done, auto failed) { two.services->backend->GetAccountInfo("0a1b2c3d-4", done, failed); });
    // `test` bears the same name by now, so the search must stay within the title of the one who
    // asks.
    EXPECT_EQ(found->playerId, one.playerId);
}

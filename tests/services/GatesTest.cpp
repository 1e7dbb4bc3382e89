/*
 * Drives the backend from two sides: a Device calls it as a game would, while OpenServer opens the
 * same stored data directly, to change it behind the device's back or to look at what remains. The
 * tests go through how logins end, which claims, names and request ids are taken, and what becomes
 * of damaged, busy, closing and older data. Outcomes are mostly compared as codes, with kWentWell
 * for success. The clock `now` is moved by hand, so weeks pass at once.
 */
#include "ServiceFixture.h"
#include "engine/drawing/Fonts.h"
#include "engine/platform/Platform.h"
#include "records/PlayerName.h"
#include "records/saved/ZO_MainStoryPlayData.h"

// Nobody gets in who doesn't belong, and nothing is taken that doesn't.
using Gates = ServiceTest;

namespace {

// The write itself is harmless; its code tells whether the device's login still counts.
int WriteLab(Device& device) { return device.Write({{"Lab", "{}"}}).Code(); }

int TakeName(Device& device, const std::string& name) {
    const auto rename = [&](auto done, auto failed) {
        device.services->backend->UpdateDisplayName(name, done, failed);
    };
    return device.Ask<std::string>(rename).Code();
}

constexpr int kWentWell = -1;

}  // namespace

TEST_F(Gates, ALoginThatNeverBeginsToPlayEndsLikeAnyOther) {
    // Each end must stop the same login. The clock is not set back after the last one, so an entry
    // added below it would run 400 days later.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"a later login", [&] { NewDevice("other").Login(Credential::CustomId("mona")); }},
        {"a kick", [&] { OpenServer().accounts.Kick(""); }},
        {"time", [&] { now += 400 * kTicksPerDay; }},
    };
    NewDevice("first").Play("mona");
    for (const auto& [what, end] : ends) {
        // Each round needs a fresh login, because the one before has been ended.
        Device lurker = NewDevice("lurker");
        lurker.Login(Credential::CustomId("mona"));
        // This write shows that the login did hold, so that the refusal below can only come from
        // end().
        EXPECT_EQ(WriteLab(lurker), kWentWell) << what;
        end();
        EXPECT_NE(WriteLab(lurker), kWentWell) << what;
    }
}

TEST_F(Gates, OnlyTheServiceSaysWhomItTrusts) {
    Device phone = NewDevice("phone");
    phone.Play("mona");
    for (const bool isTrusted : {false, true, false}) {
        // The phone does not log in again, so a changed standing has to reach a login that is
        // already open, both when it is given and when it is taken away.
        OpenServer().accounts.SetOperator(phone.playerId, isTrusted);  // while the game runs
        // Both claims are tried under either standing. The write goes through each time, but the
        // flag is the service's: a trusted player who sends ghost false still reads back true.
        for (const char* claim : {R"({"ver":9,"ghost":true})", R"({"ver":9,"ghost":false})"}) {
            EXPECT_EQ(phone.Write({{"GamePlayData", claim}}).Code(), kWentWell);
            EXPECT_EQ(Device::FromText<ZO_MainStoryPlayData>(phone.Read("GamePlayData")).ghost, isTrusted);
        }
    }
}

TEST_F(Gates, ATicketLastsWhileItIsUsedAndEndsWithTheSignOut) {
    Device phone = NewDevice("phone");
    phone.Play("mona");
    // Seventy days pass on one login, with never more than seven between two writes.
    for (int weeks = 0; weeks < 10; ++weeks) {
        now += 7 * kTicksPerDay;
        ASSERT_EQ(WriteLab(phone), kWentWell);
    }
    phone.services->backend->Logout();
    phone.Pass(1);
    // Only one device has logged in, so a single row left in the table would be its session.
    EXPECT_FALSE(OpenServer().db.Ask("SELECT 1 FROM session").Next());
}

TEST_F(Gates, AReplacedLoginChangesNothingOfTheAccount) {
    Device old = NewDevice("old"), owner = NewDevice("owner");
    old.Play("mona");
    // The order matters: this second login to the same account is what replaces the old one.
    owner.Play("mona");
    BackendService& backend = *old.services->backend;
    using Start = std::function<void(std::function<void()>, OnBackendError)>;
    const std::pair<const char*, Start> writes[] = {
        {"link", [&](auto done, auto failed) { backend.Link(Credential::CustomId("thief"), true, done, failed); }},
        {"unlink", [&](auto done, auto failed) { backend.Unlink(Credential::kCustomId, "mona", done, failed); }},
        {"password",
         [&](auto done, auto failed) { backend.AddUserNamePassword("thief", "secret1", "a@b.cd", done, failed); }},
        {"avatar", [&](auto done, auto failed) { backend.UpdateAvatarUrl("4001#3001", done, failed); }},
        {"language", [&](auto done, auto failed) { backend.SetProfileLanguage(old.playerId, "de", 0, done, failed); }},
    };
    for (const auto& [what, start] : writes) EXPECT_EQ(old.Tell(start).Code(), BackendError::kLoginReplaced) << what;
    // Renaming stands apart from the table because its success callback takes a string, which does
    // not fit Start.
    EXPECT_EQ(TakeName(old, "Thief"), BackendError::kLoginReplaced);
}

TEST_F(Gates, ANameCanBeReadAndPassesForNobodyElse) {
    Device phone = NewDevice("phone"), other = NewDevice("other");
    phone.Play("mona");
    other.Play("lisa");
    // Among these are stray continuation bytes, a lead byte without its second, markup, a title in
    // odd case, letters that show as blanks, and another player's id. The message is cut to 30
    // bytes as the first name has two million.
    for (const std::string& name :
         {std::string("A") + std::string(2'000'000, '\x80') + "bc", std::string("Ro\xC3wan"),
          std::string("<color=#F00>GM</color>"), std::string("aDmin"), std::string("\u3164\u3164\u3164"),
          std::string("\U00013000\U00013001\U00013002"), other.playerId})
        EXPECT_EQ(TakeName(phone, name), BackendError::kInvalidParameter) << name.substr(0, 30);
    // Each name replaces the one before, so the phone holds the last of them when the other device
    // asks for its look-alike.
    for (const char* name : {"Rowan_7", "Sigmund", "Zoë", "사냥꾼", "ハンター", "小猎人", "Łukasz", "สมชาย", "Nguyễn"})
        EXPECT_EQ(TakeName(phone, name), kWentWell) << name;
    // Here the accented letter is spelt as e with two combining marks, so comparing plain bytes
    // would not find the clash.
    EXPECT_EQ(TakeName(other, "Nguye\u0302\u0303n"), BackendError::kNameTaken) << "it looks the same";
}

TEST_F(Gates, ARequestIdServesOneFunction) {
    Device phone = NewDevice("phone");
    phone.Play("mona");
    ASSERT_TRUE(phone.Call("SdM", R"({"MailTypeList":[13]})", "7")->result);
    const auto second = phone.Call("ResetTimeSpData", "", "7");
    EXPECT_TRUE(second.error || !second->result);
}

TEST_F(Gates, ADamagedWalletIsNotReplacedByAnEmptyOne) {
    Device phone = NewDevice("phone");
    phone.Play("mona");
    BackendServer server = OpenServer();
    // Both closing braces are missing, so the text cannot be read as JSON although the amount is
    // still visible in it.
    const std::string damaged = R"({"vC":{"DA":5000)";
    server.sections.WriteText(*server.accounts.FindNumber(phone.playerId), "WT", damaged, false);
    EXPECT_TRUE(phone.Call("UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})").error);
    EXPECT_EQ(phone.Read("WT"), damaged);
}

TEST_F(Gates, ACallThatTheServiceClosesUponIsTurnedAwayNotRefused) {
    NewDevice("phone").Play("mona");
    BackendServer desk = OpenServer();
    int looksAtTheClock = 0;
    // The server asks this clock while it works, which gives the test a way into the middle of a
    // call. The second look closes the service through the other server; the count depends on how
    // often the server asks the time, and must follow if that changes.
    const auto closeInTheMidst = [&] {
        constexpr int kInsideTheFunction = 2;
        if (++looksAtTheClock == kInsideTheFunction)
            desk.Carry("Test", [&] { desk.accounts.SetMaintenance(Deployment::kTitleLive, true); });
        return now;
    };
    LoginReply login;
    desk.Carry("Test", [&] { login = desk.Login(Deployment::kTitleLive, Credential::CustomId("mona"), false); });
    BackendServer server(
        {.databaseFile = folder / "services.db", .titleDataFolder = folder.path, .utc = closeInTheMidst});
    FunctionReply reply;
    const auto error = server.Execute(login.ticket, "UpdateWT", R"({"LocalWallet":{"vC":{"DA":1}}})", "", reply);
    ASSERT_TRUE(error);
    EXPECT_EQ(error->code, BackendError::kMaintenance);
}

TEST_F(Gates, ReadingWaitsForNoWriter) {
    Device phone = NewDevice("phone");
    phone.Play("mona");
    BackendServer writer = OpenServer();
    // The transaction stays open until the test ends, so the read has to be answered beside it.
    const Transaction busy(writer.db);
    EXPECT_NE(phone.Read("WT"), "");
}

TEST_F(Gates, ADatabaseOfTheFirstReleaseIsBroughtUpToDate) {
    NewDevice("phone").Play("mona");
    // Takes away columns and sets the version back to 0, so that the next opening has to bring the
    // tables up to date with a player already in them.
    OpenServer().db.RunScript(
        "ALTER TABLE answered DROP COLUMN function; ALTER TABLE answered DROP COLUMN kind;"
        "ALTER TABLE redeemed DROP COLUMN grade;"
        "PRAGMA user_version = 0");
    Device phone = NewDevice("phone");
    phone.Play("mona");
    EXPECT_TRUE(phone.Call("ResetTimeSpData", "", "7")->result);

    OpenServer().db.RunScript("PRAGMA user_version = 1000");
    EXPECT_THROW(OpenServer(), DatabaseFault) << "one of a later release is left alone";
}

TEST(PlayerNames, EveryLetterOfThemCanBeDrawn) {
    const Platform platform({});
    // Goes through the 65,536 code points of the basic plane; letters beyond it are not checked
    // here.
    for (char32_t letter = 0; letter < 0x10000; ++letter)
        if (PlayerName::Takes(letter))
            EXPECT_TRUE(Fonts::Get().Has(Face::TextKorean, letter) || Fonts::Get().FindOther(letter))
                << std::hex << uint32_t(letter);
}

/*
 * Loads pages into a web view from a table of made-up answers instead of the network, and judges
 * them by the colours on the screen, the addresses asked for and the locations told. Loading is
 * spread over the app's steps, so a test calls load or follow, lets some frames pass and then
 * looks. Later tests go below the view: they use pages and their resources directly, count the
 * processes that pages run in, and check what such a process may still do. Damaged or endless
 * pages must cost no more than a message in their own view.
 */
#include "engine/web/WebView.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <csignal>
#include <fstream>
#include <iterator>
#include <map>
#include <random>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/net/Http.h"
#include "engine/text/TextField.h"
#include "engine/web/PageResources.h"
#include "engine/web/PageServant.h"
#include "engine/web/WebPage.h"

namespace {

using namespace engine;
using testing::ElementsAre;

constexpr Color kRed = 0xFF0000;
constexpr Color kGreen = 0x00FF00;
constexpr Color kWhitePaper = 0xFFFFFF;

// The view covers x 50 to 250 and y 100 to 300 of the window, so a probe at (150, 250) looks at
// the page's point (100, 150) while it is not scrolled.
struct WebViewTest : testing::Test {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::Offscreen, .window = {300, 400}, .isTest = true});
    // What the handler serves, by full address. An address that is not in here gets a 404.
    std::map<std::string, std::string> pages;
    // Each address the handler is asked for, in order and with repeats, which shows what was
    // fetched again and what was kept.
    std::vector<std::string> asked;
    std::vector<std::string> locations;
    Ref<WebView> view = app.overlayStage().add<WebView>({50, 100}, 200, 200);

    void SetUp() override {
        Http::instance().setHandler([this](const HttpRequest& request) -> std::optional<Http::Answer> {
            asked.push_back(request.address);
            const auto found = pages.find(request.address);
            return Http::Answer{found == pages.end() ? HttpReply{404} : HttpReply{200, found->second}};
        });
        view->on(event::kLocationChange,
                 [this](Event& event) { locations.push_back(*event.data<std::string>()); });
    }
    void steps(int count = 6) {
        for (int i = 0; i < count; ++i)
            app.step(1.0 / 60);
    }
    // The picture has four bytes per pixel, row after row from the top. The fourth is left out, so
    // the result compares directly with the colour constants.
    Color colorAt(int x, int y) {
        const Bitmap picture = app.picture();
        const std::uint8_t* pixel = &picture.pixels[4 * static_cast<std::size_t>(y * picture.width + x)];
        return static_cast<Color>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    }
    // With both points the same this is a tap. The steps between the phases take no time, and the
    // frames afterwards let the page answer.
    void drag(Point from, Point to) {
        app.touch(TouchPhase::Began, from);
        app.step(0);
        app.touch(TouchPhase::Moved, to);
        app.step(0);
        app.touch(TouchPhase::Ended, to);
        steps();
    }
    // The block is as high as the view and has no margin, so its colour fills the view and there
    // is nothing to scroll.
    static std::string colored(std::string color, std::string inside = "") {
        return "<body style='margin:0'><div style='height:200px;background:" + color + "'>" + inside +
               "</div></body>";
    }
};

TEST_F(WebViewTest, TellsOfEveryChangeOfItsLocation) {
    pages["http://a.b/news?x=1"] = colored("#f00", "<a href='more/two.html?SHOP=1&amp;n=2'>下一页</a>");
    pages["http://a.b/more/two.html?SHOP=1&n=2"] = colored("#0f0");
    view->load("http://a.b/news?x=1");
    // The location is not told from within load, but in one of the steps that follow.
    EXPECT_THAT(locations, ElementsAre());
    steps();
    EXPECT_THAT(locations, ElementsAre("http://a.b/news?x=1"));
    EXPECT_EQ(colorAt(150, 250), kRed);
    // Taps the link in the page's upper left corner. Its relative address replaces "news" and its
    // query, and the escaped ampersand becomes a plain one.
    drag({60, 110}, {60, 110});
    EXPECT_EQ(colorAt(150, 250), kGreen);
    ASSERT_TRUE(view->canGoBack());
    view->back();
    steps();
    EXPECT_EQ(colorAt(150, 250), kRed);
    EXPECT_FALSE(view->canGoBack());
    view->forward();
    steps();
    EXPECT_EQ(colorAt(150, 250), kGreen);
    const std::string one = "http://a.b/news?x=1", two = "http://a.b/more/two.html?SHOP=1&n=2";
    EXPECT_THAT(locations, ElementsAre(one, two, one, two));
    // Going back and forward tells of a location each time, but asks for no page a second time.
    EXPECT_THAT(asked, ElementsAre(one, two));
    EXPECT_EQ(view->address(), two);
}

TEST_F(WebViewTest, StaysWhereAListenerKeepsIt) {
    pages["http://a.b/"] = colored("#f00");
    pages["http://a.b/?go=SHOP"] = colored("#0f0");
    view->load("http://a.b/");
    steps();
    // Added once the first page is there, so it holds back just the step to the second: no
    // request, no new address and nothing to go back to.
    view->on(event::kLocationChange, [](Event& event) { event.preventDefault(); });
    view->follow("?go=SHOP");
    steps();
    EXPECT_EQ(view->address(), "http://a.b/");
    EXPECT_EQ(colorAt(150, 250), kRed);
    EXPECT_FALSE(view->canGoBack());
    EXPECT_EQ(asked.size(), 1u);
}

TEST_F(WebViewTest, MayBeClosedByItsListener) {
    // The location is told before the page is asked for, so a listener that disposes of the view
    // prevents the request. The fixture's reference keeps the object itself alive meanwhile.
    view->on(event::kLocationChange, [this] { view->dispose(); });
    view->load("http://a.b/");
    steps();
    EXPECT_THAT(asked, ElementsAre());
}

TEST_F(WebViewTest, ShowsAMessageWithAWayOnWhenAPageFails) {
    view->load("http://a.b/late");
    steps();
    EXPECT_EQ(colorAt(55, 105), kWhitePaper);
    pages["http://a.b/late"] = colored("#0f0");
    // The link stands in the middle of the message's last line.
    for (int y = 130; y < 280 && asked.size() < 2; y += 8)
        drag({150, y * 1.0}, {150, y * 1.0});
    // The link in the message asks for the same address again. As the location has not changed, it
    // is not told a second time.
    EXPECT_EQ(asked.size(), 2u);
    EXPECT_EQ(colorAt(150, 250), kGreen);
    EXPECT_THAT(locations, ElementsAre("http://a.b/late"));
}

TEST_F(WebViewTest, NeverBeginsALineWithAFullStop) {
    auto picture = [this](const std::string& text) {
        pages["http://a.b/" + text] =
            "<meta charset=utf-8><body style='margin:0;font-size:20px;width:110px'>" + text;
        view->load("http://a.b/" + text);
        steps();
        return app.picture().pixels;
    };
    // Five characters of 20 fit into 110, and the full stop would be the sixth. It may not begin a
    // line, so the character before it has to go down with it, just as if a break stood there.
    EXPECT_EQ(picture("岛上的小屋。"), picture("岛上的小<br>屋。"));
    // Shows that the full stop is drawn at all, without which the comparison above would prove
    // little.
    EXPECT_NE(picture("岛上的小屋。"), picture("岛上的小屋"));
}

TEST_F(WebViewTest, FetchesStylesAndPicturesOnce) {
    // Two by two pixels of opaque green, which the page stretches to the sizes it gives.
    const Bitmap green{2, 2, 0, {0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255}};
    pages["http://a.b/p/"] =
        "<link rel=stylesheet href='../s.css'><div id=top></div>"
        "<img src='g.png' width=100 height=50><img src='g.png' width=50 height=50><img src=no.png>";
    pages["http://a.b/s.css"] = "body{margin:0} #top{height:100px;background:#f00}";
    pages["http://a.b/p/g.png"] = encodePng(green);
    view->load("http://a.b/p/");
    steps(10);
    EXPECT_EQ(colorAt(100, 150), kRed);
    EXPECT_EQ(colorAt(100, 225), kGreen);
    std::sort(asked.begin(), asked.end());
    // Sorting brings equal addresses together, so unique finds any that was asked for twice. Four
    // remain: the page, the sheet, the picture used twice and the one that is missing.
    EXPECT_EQ(std::unique(asked.begin(), asked.end()), asked.end());
    EXPECT_EQ(asked.size(), 4u);
}

TEST_F(WebViewTest, ShowsAPageOnceItsStyleSheetsHaveArrivedOrFailed) {
    struct Case {
        std::string_view sheet;
        std::string_view seen; // The colours one after the other.
    };
    // White means that the page still waits. A sheet that takes half a second is waited for, so
    // red does not flash up before it. One that fails or stays silent leaves the page's own red,
    // and one that comes after seven seconds still recolours the page already shown.
    constexpr Case kCases[] = {{"/green.css", "white green "},     {"/imports.css", "white green "},
                               {"/slow.css", "white green "},      {"/none.css", "white red "},
                               {"/importsNone.css", "white red "}, {"/silent.css", "white red "},
                               {"/late.css", "white red green "}};
    const std::string green = "div{background:#0f0}";
    // The second value is the delay in seconds. The missing sheet carries green rules as well, to
    // prove that the body of a 404 is not used as a style.
    const std::map<std::string, Http::Answer> answers = {
        {"/green.css", {{200, green}}},
        {"/imports.css", {{200, "@import url(slow.css);"}}},
        {"/slow.css", {{200, green}, 0.5}},
        {"/none.css", {{404, green}}},
        {"/importsNone.css", {{200, "@import url(none.css);"}}},
        {"/late.css", {{200, green}, 7}},
    };
    Http::instance().setHandler([&](const HttpRequest& request) -> std::optional<Http::Answer> {
        const auto found = answers.find(request.address.substr(std::string_view("http://a.b").size()));
        // No value means that the request is never answered, which is how the silent sheet
        // behaves.
        return found == answers.end() ? std::nullopt : std::optional(found->second);
    });
    for (const Case& c : kCases) {
        // A new view for each case, so that the colour of the page before cannot be mistaken for
        // the first one seen.
        view->dispose();
        view = app.overlayStage().add<WebView>({50, 100}, 200, 200);
        view->loadText(
            "<style>div{height:200px;background:#f00}</style><link rel=stylesheet href=http://a.b" +
            std::string(c.sheet) + "><div></div>");
        std::string seen;
        // Eight seconds in all, long enough for the sheet that arrives after seven.
        for (int step = 0; step < 80; ++step) {
            app.step(0.1);
            const Color color = colorAt(150, 250);
            const std::string name = color == kRed ? "red " : color == kGreen ? "green " : "white ";
            // Notes a colour when it differs from the last one, so many equal frames make one
            // word.
            if (!seen.ends_with(name))
                seen += name;
        }
        EXPECT_EQ(seen, c.seen) << c.sheet;
    }
    // This page would wait for a good while. The next text must show within six frames, so the
    // wait has to end along with the page.
    view->loadText("<link rel=stylesheet href=http://a.b/silent.css>");
    steps();
    view->loadText(colored("#f00"));
    steps();
    EXPECT_EQ(colorAt(150, 250), kRed) << "a page that is left waits no more";
}

TEST_F(WebViewTest, FindsAnAnchorWhereTheStyleSheetPutsIt) {
    // The blocks get their height from the sheet alone. A jump made before it arrives would find
    // both at the top and leave the view on red.
    pages["http://a.b/s.css"] = "div{height:500px}";
    pages["http://a.b/"] =
        "<link rel=stylesheet href=s.css><div style='background:#f00'></div>"
        "<div id=low style='background:#0f0'></div>";
    view->load("http://a.b/#low");
    steps(10);
    EXPECT_EQ(colorAt(150, 110), kGreen);
}

TEST_F(WebViewTest, ScrollsByDraggingWithinThePage) {
    view->loadText(
        "<body style='margin:0'><div style='height:300px;background:#f00'></div>"
        "<a href='http://a.b/'><div style='height:300px;background:#0f0'></div></a></body>");
    steps();
    // Moves the page up by 150, so the border at 300 comes to 150 in the view, which is 250 in the
    // window.
    drag({150, 290}, {150, 140});
    EXPECT_EQ(colorAt(150, 245), kRed);
    EXPECT_EQ(colorAt(150, 255), kGreen);
    // Far more than there is: the page is 600 high and the view 200, so it stops at 400. This drag
    // begins on the green link, yet must not follow it.
    drag({150, 290}, {150, -2000});
    EXPECT_EQ(colorAt(150, 105), kGreen);
    EXPECT_EQ(colorAt(150, 95), 0u); // Nothing leaves the view.
    drag({150, 150}, {150, 2000});
    EXPECT_EQ(colorAt(150, 105), kRed);
    EXPECT_THAT(asked, ElementsAre());
}

TEST_F(WebViewTest, FindsAnchorsAndLeavesForeignAddressesAlone) {
    pages["http://a.b/"] =
        colored("#f00") + "<a name=low></a>" + colored("#0f0") + "<div id=last>文</div>" + colored("#f00");
    view->load("http://a.b/#low");
    steps();
    EXPECT_EQ(colorAt(150, 110), kGreen);
    view->follow("#last");
    steps();
    // The end of the page is in view now, and its last block is red. The probe keeps to the right,
    // away from the text.
    EXPECT_EQ(colorAt(240, 290), kRed);
    view->back();
    steps();
    EXPECT_EQ(colorAt(150, 110), kGreen);
    // This and the next three are told to the listeners but lead to no request. With the load, the
    // anchor and the way back they make seven locations.
    view->follow("#");
    view->follow("mailto:x@y.z");
    view->follow("javascript:alert(1)");
    view->follow("file:///etc/passwd");
    steps();
    EXPECT_EQ(view->address(), "http://a.b/");
    EXPECT_EQ(locations.size(), 7u);
    EXPECT_THAT(asked, ElementsAre("http://a.b/"));
}

TEST_F(WebViewTest, GetsOverDamagedPages) {
    // Unclosed, misplaced and absurd pieces, which in random order also cut tags, comments and
    // styles in half.
    constexpr std::string_view kPieces[] = {
        "<div>",
        "</div>",
        "<table>",
        "<tr>",
        "<td colspan=99>",
        "<td rowspan=-1>",
        "</table>",
        "<li>",
        "<ol>",
        "文字 ",
        "<img src=x width=-5>",
        "<a href='%%%'>",
        "<style>",
        "</style>",
        "a{width:",
        "}",
        "<p style='float:left;width:0'>",
        "<p style='font-size:-3px'>",
        "<p style='position:absolute;left:99999999px'>",
        "\xFF\xC0",
        "<!--",
        "-->",
        "&#xFFFFFF;",
        "<body",
        "style='height:1e9px'",
        ">",
        "<p style='margin:-50px;border:9px dashed red;border-radius:500px'>"};
    std::mt19937 random(11);
    // Nothing is compared: getting through the pages and the drags is the test. The seed is fixed
    // and the page is in the trace, so a failing one can be tried again.
    for (int round = 0; round < 20; ++round) {
        std::string page;
        for (int i = 0; i < 40; ++i)
            page += kPieces[random() % std::size(kPieces)];
        SCOPED_TRACE(page);
        view->loadText(page);
        steps(2);
        drag({100, 250}, {100, 150});
    }
}

TEST_F(WebViewTest, ShowsWhatItCanAndOutlivesTheRest) {
    const auto times = [](int count, std::string_view piece) {
        std::string text;
        for (int i = 0; i < count; ++i)
            text += piece;
        return text;
    };
    const std::string cell = "<table><tr><td>";
    struct Case {
        std::string_view what;
        std::string page;
        // False where the view has to give up on the page and show its message instead.
        bool isShown = false;
    };
    const Case cases[] = {
        {"a row without a table", "<html style='display:table-row'>"},
        {"a comment without an end", "<style>\n/* never closed"},
        {"a variable that holds itself", "<p style='--a:var(--a);color:var(--a)'>x"},
        {"the same in other letters", "<p style='--a:&#118;ar(--a);color:&#118;ar(--a)'>x"},
        {"tables in tables", times(8, cell) + times(20'000, "word ")},
        {"a rule for every pair",
         "<style>:nth-last-child(999999n)~*{color:red}</style>" + times(3900, "<i>x</i>")},
        {"bottomless", times(100'000, "<div>")},
        {"endless columns", cell + "<td colspan=2000000000>x"},
        {"a long page", times(5000, "<p>line"), true},
        {"a deep one", times(600, "<div>"), true},
        {"a sheet that imports itself", "<link rel=stylesheet href=http://a.b/s.css>", true},
    };
    // Imports itself twice, so following the imports blindly would double the work at each level.
    pages["http://a.b/s.css"] = "@import url(s.css); @import url(s.css); p{margin:0}";
    std::vector<Ref<WebView>> views; // Side by side, because some take all the time that they are given.
    for (const Case& c : cases) {
        views.push_back(app.overlayStage().add<WebView>({}, 200, 200));
        views.back()->loadText(c.page);
    }
    steps(10);
    for (std::size_t i = 0; i < views.size(); ++i) {
        // A view that shows its page has no child here, and one that has given up holds the
        // message as its first. No child therefore counts as an empty message.
        const auto* message = static_cast<const TextField*>(views[i]->childAt(0));
        EXPECT_EQ(message ? message->text() : "", cases[i].isShown ? "" : "这个页面无法显示。")
            << cases[i].what;
    }
}

// The processes of pages are children of the only one that we have started.
std::size_t countPageProcesses() {
    // Linux lists the children of a process's main thread in this file, as numbers with spaces
    // between them.
    const auto childrenOf = [](const std::string& process) {
        std::ifstream list("/proc/" + process + "/task/" + process + "/children");
        return std::vector<std::string>(std::istream_iterator<std::string>(list), {});
    };
    // The one child is the process that starts the pages, so its children are counted. If it does
    // not exist, at throws instead of giving a wrong zero.
    return childrenOf(childrenOf(std::to_string(getpid())).at(0)).size();
}

TEST_F(WebViewTest, LeavesNoProcessBehind) {
    ASSERT_EQ(countPageProcesses(), 0u);
    // The unclosed comment keeps the page's process at work, so it is still there when the page is
    // dropped.
    Ref<WebPage> page = make<WebPage>(make<PageSource>("", "<style>\n/* never closed"));
    page->setView({200, 200});
    while (countPageProcesses() == 0)
        usleep(1000);
    // Dropping the last reference has to end the process, though it has not answered yet. The loop
    // below is the check: the test finishes once no such process is left.
    page = nullptr; // It is still busy.
    while (countPageProcesses() > 0)
        usleep(1000);
}

TEST(PageServant, HasNoRights) {
    // Rights that are given up do not come back, so a child process does it and reports through
    // its exit status.
    const pid_t process = fork();
    if (process == 0) {
        giveUpRights();
        // One bit for each thing that still worked, so the status tells which. Opening a file and
        // signalling the parent would give 5, which waitpid reports as 1280.
        int could = 0;
        could |= open("/etc/passwd", O_RDONLY) >= 0 ? 1 : 0;
        could |= socket(AF_INET, SOCK_STREAM, 0) >= 0 ? 2 : 0;
        could |= kill(getppid(), 0) == 0 ? 4 : 0;
        // There is no such file, which would normally be the error. Being refused permission shows
        // that the call itself is barred.
        could |= unlink("/none") == 0 || errno != EPERM ? 8 : 0;
        could |= fork() >= 0 ? 16 : 0;
        could |=
            mmap(nullptr, 1 << 30, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0) != MAP_FAILED
                ? 32
                : 0;
        // Leaves at once, without running the exit handlers that the child has inherited from the
        // test program.
        _exit(could);
    }
    int status = 0;
    waitpid(process, &status, 0);
    // Zero also means that the child ended by itself, as a signal would show in the status too.
    EXPECT_EQ(status, 0);
}

TEST_F(WebViewTest, LeavesOutPicturesThatAreMoreThanThePagesShare) {
    // Four bytes for each pixel: a side of 3000 takes 36 million bytes once unpacked, although
    // plain white makes a small file.
    const auto white = [](int side) {
        return encodePng({side, side, 0, std::vector<std::uint8_t>(4 * side * side, 255)});
    };
    const std::string large = white(3000);
    PageResources resources;
    std::string shown;
    for (const std::string& picture : {large, large, white(10)}) {
        // The marks so far are part of the address, so the second large picture counts as a new
        // one and not as the first again.
        const std::string address = "http://a.b/" + std::to_string(picture.size()) + shown;
        EXPECT_FALSE(resources.picture(address));
        resources.add(address, picture);
        shown += resources.picture(address) ? '+' : '-';
    }
    // The second large picture goes beyond the share, but does not use it up: the small one after
    // it still finds room.
    EXPECT_EQ(shown, "+-+");
}

// Its picture is cut into pieces: millions of them would take all memory.
TEST_F(WebViewTest, GivesAPageASizeThatCanBeShown) {
    for (const std::string side : {"left", "top"}) {
        const Ref<WebPage> page =
            make<WebPage>(make<PageSource>("", "<p style='position:absolute;" + side + ":99999999px'>far"));
        page->setView({200, 300});
        page->update();
        // More than the view's own 60,000, so the page does reach beyond it. Taken literally,
        // 99999999 by 300 would be about 30 thousand million, far above the upper bound.
        EXPECT_GT(page->size().width * page->size().height, 1e6) << side;
        EXPECT_LE(page->size().width * page->size().height, 1e9) << side;
    }
}

} // namespace

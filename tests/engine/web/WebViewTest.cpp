#include "engine/web/WebView.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <map>
#include <random>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/net/Http.h"
#include "engine/web/PageResources.h"
#include "engine/web/WebPage.h"

namespace {

using namespace engine;
using testing::ElementsAre;

constexpr Color kRed = 0xFF0000;
constexpr Color kGreen = 0x00FF00;
constexpr Color kWhitePaper = 0xFFFFFF;

struct WebViewTest : testing::Test {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::Offscreen, .window = {300, 400}, .isTest = true});
    std::map<std::string, std::string> pages;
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
    Color colorAt(int x, int y) {
        const Bitmap picture = app.picture();
        const std::uint8_t* pixel = &picture.pixels[4 * static_cast<std::size_t>(y * picture.width + x)];
        return static_cast<Color>(pixel[0] << 16 | pixel[1] << 8 | pixel[2]);
    }
    void drag(Point from, Point to) {
        app.touch(TouchPhase::Began, from);
        app.step(0);
        app.touch(TouchPhase::Moved, to);
        app.step(0);
        app.touch(TouchPhase::Ended, to);
        steps();
    }
    static std::string colored(std::string color, std::string inside = "") {
        return "<body style='margin:0'><div style='height:200px;background:" + color + "'>" + inside +
               "</div></body>";
    }
};

TEST_F(WebViewTest, TellsOfEveryChangeOfItsLocation) {
    pages["http://a.b/news?x=1"] = colored("#f00", "<a href='more/two.html?SHOP=1&amp;n=2'>下一页</a>");
    pages["http://a.b/more/two.html?SHOP=1&n=2"] = colored("#0f0");
    view->load("http://a.b/news?x=1");
    EXPECT_THAT(locations, ElementsAre());
    steps();
    EXPECT_THAT(locations, ElementsAre("http://a.b/news?x=1"));
    EXPECT_EQ(colorAt(150, 250), kRed);
    drag({60, 110}, {60, 110});
    EXPECT_EQ(colorAt(150, 250), kGreen);
    ASSERT_TRUE(view->canGoBack());
    view->back();
    steps(1);
    EXPECT_EQ(colorAt(150, 250), kRed);
    EXPECT_FALSE(view->canGoBack());
    view->forward();
    steps(1);
    EXPECT_EQ(colorAt(150, 250), kGreen);
    const std::string one = "http://a.b/news?x=1", two = "http://a.b/more/two.html?SHOP=1&n=2";
    EXPECT_THAT(locations, ElementsAre(one, two, one, two));
    EXPECT_THAT(asked, ElementsAre(one, two));
    EXPECT_EQ(view->address(), two);
}

TEST_F(WebViewTest, StaysWhereAListenerKeepsIt) {
    pages["http://a.b/"] = colored("#f00");
    pages["http://a.b/?go=SHOP"] = colored("#0f0");
    view->load("http://a.b/");
    steps();
    view->on(event::kLocationChange, [](Event& event) { event.preventDefault(); });
    view->follow("?go=SHOP");
    steps();
    EXPECT_EQ(view->address(), "http://a.b/");
    EXPECT_EQ(colorAt(150, 250), kRed);
    EXPECT_FALSE(view->canGoBack());
    EXPECT_EQ(asked.size(), 1u);
}

TEST_F(WebViewTest, MayBeClosedByItsListener) {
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
    EXPECT_EQ(picture("岛上的小屋。"), picture("岛上的小<br>屋。"));
    EXPECT_NE(picture("岛上的小屋。"), picture("岛上的小屋"));
}

TEST_F(WebViewTest, FetchesStylesAndPicturesOnce) {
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
    EXPECT_EQ(std::unique(asked.begin(), asked.end()), asked.end());
    EXPECT_EQ(asked.size(), 4u);
}

TEST_F(WebViewTest, ScrollsByDraggingWithinThePage) {
    view->loadText(
        "<body style='margin:0'><div style='height:300px;background:#f00'></div>"
        "<a href='http://a.b/'><div style='height:300px;background:#0f0'></div></a></body>");
    steps();
    drag({150, 290}, {150, 140});
    EXPECT_EQ(colorAt(150, 245), kRed);
    EXPECT_EQ(colorAt(150, 255), kGreen);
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
    steps(1);
    EXPECT_EQ(colorAt(240, 290), kRed);
    view->back();
    steps(1);
    EXPECT_EQ(colorAt(150, 110), kGreen);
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
    for (int round = 0; round < 60; ++round) {
        std::string page;
        for (int i = 0; i < 40; ++i)
            page += kPieces[random() % std::size(kPieces)];
        SCOPED_TRACE(page);
        view->loadText(page);
        steps(2);
        drag({100, 250}, {100, 150});
    }
}

TEST_F(WebViewTest, RefusesPagesThatWouldStopTheGame) {
    for (const std::string_view piece : {"<div>", "<table><tr><td>", "<span style='display:table-cell'>",
                                         "<b><i>", "<div></x>", "<li><dd>"}) {
        std::string page;
        while (page.size() < 400'000)
            page += piece;
        for (const std::size_t length : {page.size(), piece.size() * 1300, piece.size() * 40}) {
            view->loadText(page.substr(0, length) + "文字");
            steps(2);
            EXPECT_EQ(colorAt(55, 105), kWhitePaper) << piece;
        }
    }
}

TEST_F(WebViewTest, RefusesWhatWouldTakeAllTimeOrMemory) {
    auto times = [](int count, std::string_view piece) {
        std::string text;
        for (int i = 0; i < count; ++i)
            text += piece;
        return text;
    };
    struct Case {
        std::string_view what;
        std::string body;
        bool isShown = false;
    };
    const Case cases[] = {
        {"columns", "<table><tr><td colspan=2000000000>x"},
        {"rows times columns", "<table><tr>" + times(1000, "<td>") + times(1000, "<tr>")},
        {"cells that push", "<table>" + times(500, "<tr><td rowspan=500 colspan=50>")},
        {"floats", times(2000, "<p style='float:left'>x</p>")},
        {"floats in floats", times(40, "<div style='float:left'>x")},
        {"rules times elements", "<style>" + times(3000, "u{top:0}") + "</style>" + times(3000, "<br>")},
        {"one long rule", "<style>u" + times(15, " div") + "{top:0}</style>" + times(60, "<div>")},
        {"a real table", "<table><tr><td colspan=4 rowspan=2>" + times(100, "<tr><td>a<td>b<td>c<td>d"),
         true},
        {"a sheet that imports itself", "<link rel=stylesheet href=s.css>", true},
    };
    pages["http://a.b/s.css"] = "@import url(s.css); @import url(s.css); p{margin:0}";
    int number = 0;
    for (const Case& c : cases) {
        const std::string address = "http://a.b/" + std::to_string(++number);
        pages[address] = colored("#f00") + c.body;
        view->load(address);
        steps();
        EXPECT_EQ(colorAt(55, 105), c.isShown ? kRed : kWhitePaper) << c.what;
    }
}

TEST_F(WebViewTest, LeavesOutPicturesThatAreMoreThanThePagesShare) {
    auto white = [](int side) {
        return encodePng({side, side, 0, std::vector<std::uint8_t>(4 * side * side, 255)});
    };
    pages["http://a.b/1.png"] = pages["http://a.b/2.png"] = white(3000);
    pages["http://a.b/small.png"] = white(10);
    const Ref<PageResources> resources = make<PageResources>([](PageResources::Kind) {});
    std::string shown;
    for (const std::string name : {"1", "2", "small"}) {
        resources->picture("http://a.b/" + name + ".png");
        steps();
        shown += resources->picture("http://a.b/" + name + ".png") ? name + ' ' : "";
    }
    EXPECT_EQ(shown, "1 small ");
}

// Its picture is cut into pieces: millions of them would take all memory.
TEST_F(WebViewTest, GivesAPageASizeThatCanBeShown) {
    for (const std::string side : {"left", "top"}) {
        Ref<WebPage> page = make<WebPage>("<p style='position:absolute;" + side + ":99999999px'>far", "",
                                          Size{200, 300}, [] {});
        EXPECT_LE(page->size().width * page->size().height, 1e9) << side;
    }
}

} // namespace

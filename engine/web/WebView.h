#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/display/Container.h"

namespace engine {

struct HttpReply;

// A web page in a rectangle of the overlay scene. Raises "locationChange" with the full address for every
// change, the first load included; `preventDefault` keeps the page where it is. A page that fails shows a
// short message.
class WebView final : public Container {
public:
    WebView(double width, double height);
    ~WebView() override;

    void load(std::string address);
    void loadText(std::string html);
    void back();
    void forward();
    void reload();
    void stop();
    bool canGoBack() const;
    const std::string& address() const;
    // For tests: follows the link as a tap on it does.
    void follow(std::string_view address);

    // A new size lays the page out anew; it never scales.
    double width() const override;
    double height() const override;
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle ownBounds() const override;
    DisplayObject* hit(Point local) override;
    void draw(Painter& painter) override;

protected:
    void onDispose() override;

private:
    struct Entry;

    void open(Entry entry);
    bool isLeft(const std::string& address); // False when a listener keeps the page.
    void go(int steps);
    void show();
    void showPage();
    void showMessage(std::string_view text);
    void onReply(const HttpReply& reply);
    void onFrame();
    void onTouch(const Touch& touch);

    struct Data;
    std::unique_ptr<Data> m_data;
};

} // namespace engine

#pragma once

namespace client {

// A screen that begins with a show when the program asks for it: character creation, after a first login.
class IPlayMovie {
public:
    virtual void playMovie() = 0;

protected:
    ~IPlayMovie() = default;
};

} // namespace client

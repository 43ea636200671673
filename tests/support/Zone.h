#pragma once

// Another time zone for client and server, as long as it lives: Zone london("GMT0BST,M3.5.0/1,M10.5.0"). All tests
// begin in UTC+8, wherever they run.
class Zone {
public:
    explicit Zone(const char* zone);
    ~Zone();
    Zone(const Zone&) = delete;
};

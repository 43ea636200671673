/*
 * Names engine types for code that needs only pointers or references.
 */
#pragma once

namespace engine {
class Event;
class EventDispatcher;
class FrameClock;
class Living;
class Random;
class Timer;
class Tween;
class Value;
struct Xml;
template <class T>
class Ref;
} // namespace engine

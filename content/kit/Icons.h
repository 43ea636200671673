#pragma once

#include "content/kit/Solid.h"

namespace content {

// One picture for each thing, the same on every screen.
enum class Icon {
    None,
    // Signs, white on whatever they stand on.
    Close,
    Plus,
    Minus,
    Left,
    Right,
    Up,
    Down,
    Check,
    Question,
    Swap,
    // What the menus lead to.
    Home,
    Formation,
    Armour,
    Guild,
    Summon,
    Shop,
    Chat,
    Crown,
    Album,
    Friends,
    Help,
    Gear,
    Bag,
    Trophy,
    Door,
    Gift,
    Task,
    Mail,
    Clock,
    Calendar,
    Compass,
    Arena,
    Training,
    Vip,
    // What is owned and spent.
    Coin,
    Diamond,
    Pearl,
    Energy,
    Experience,
    Chest,
    Key,
    Potion,
    Ticket,
    Fruit,
    Feather,
    Stone,
    Beetle,
    Medal,
    Shell,
    Map,
    Bottle,
    Fish,
    Wind,
    Starfish,
    Seahorse,
    // Marks.
    Star,
    Lock,
    Soul,
    Shard,
    Heart,
    Dice,
    Music,
    Sound,
    Person,
    Flag,
    // Arms.
    Sword,
    Axe,
    Bow,
    Staff,
    Shield,
    Helmet,
    Boots,
    Ring,
    Necklace,
    Robe,
    Fan,
    Spear,
    Count
};

// Fits the icon into the area; its own ground is 100 by 100.
void icon(Canvas& canvas, Icon icon, Rectangle area);
// A picture of nothing but the icon.
Draw picture(Icon icon);

using IconPainter = void (*)(Canvas&);
IconPainter signPainter(Icon icon);
IconPainter menuPainter(Icon icon);
IconPainter dailyPainter(Icon icon);
IconPainter goodsPainter(Icon icon);
IconPainter markPainter(Icon icon);
IconPainter seaPainter(Icon icon);
IconPainter armsPainter(Icon icon);

} // namespace content

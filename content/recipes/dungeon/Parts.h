#pragma once

#include "content/bake/Recipe.h"
#include "content/kit/Icons.h"

// What the files of this folder share: the atlas "fightpanel" and the animations of a dungeon run.
namespace content::dungeon {

void addCells(AtlasPlan& atlas);
void addControls(AtlasPlan& atlas);
void addPopUps(AtlasPlan& atlas);
// The icons that the map table names for its buffs and items.
void addThings(AtlasPlan& atlas, const std::string& mapTable);
void planBuffPictures(Plan& plan, const std::string& mapTable);

// These paint on a ground of 100 by 100, as the kit's icons do.
void paintDune(Canvas& canvas);
void paintMarsh(Canvas& canvas);
void paintBomb(Canvas& canvas);
void paintCrossedSwords(Canvas& canvas);
void paintCoinHeap(Canvas& canvas);
void paintHorn(Canvas& canvas);

// A painter with a ground of 100 by 100, fitted into an area.
void paintIn(Canvas& canvas, Rectangle area, const Draw& painter);
Draw fitted(Draw painter); // Into the whole picture.
Draw painterOf(Icon icon);
Draw dieFace(int pips);

} // namespace content::dungeon

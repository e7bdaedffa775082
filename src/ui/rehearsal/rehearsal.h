// For tools and tests that show one screen by itself.
#pragma once

namespace ui {

/// Plays the scene "Start" until it has loaded the next one, in which nothing has started yet. Then language, tables
/// and managers are as a player would find them.
void runStartUp();

/// Loads the scene "Main", whose router opens no home page.
void loadEmptyMenus();

}  // namespace ui

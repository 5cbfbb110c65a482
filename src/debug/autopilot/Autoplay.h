#pragma once

// The game plays itself for as many levels as the options say, and tells in one line how it went.
namespace Autoplay {
int Run();  // not 0 when it got stuck, an error was logged, or coins have been lost or made
}

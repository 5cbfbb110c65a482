#pragma once

// Reads a script and plays it: every `start` is a new process on the same data, so that a script can also kill it.
namespace Script {
int Run();
}

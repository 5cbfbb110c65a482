#pragma once

// Knows whether there is a connection.
class NetworkConnectivityPinger {
 public:
  static bool Connected() { return false; }
};

// The one place that plugs the game's layers together.

-- Two letters, or none: what the game has said at the last log-in. The weekly boards show the flag.
ALTER TABLE accounts ADD COLUMN country TEXT NOT NULL DEFAULT '';

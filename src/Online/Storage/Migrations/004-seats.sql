-- Who sits in which room, as the process that keeps the player's connection sees it. What it leaves behind tells whose hand was never played to its end.
CREATE TABLE seats (
    account_id TEXT NOT NULL,
    room TEXT NOT NULL,
    house TEXT NOT NULL,
    taken_at BIGINT NOT NULL,
    PRIMARY KEY (account_id, room)
);

-- The processes of a cluster, and when each was there last.
CREATE TABLE houses (
    name TEXT PRIMARY KEY,
    seen_at BIGINT NOT NULL
);

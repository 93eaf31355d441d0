-- How many of the words on which chips depend have been passed on from a connection that is gone. Its game asks when it doesn't know by itself.
CREATE TABLE line_ends (
    line TEXT PRIMARY KEY,
    account_id TEXT NOT NULL,
    words INTEGER NOT NULL,
    ended_at BIGINT NOT NULL
);

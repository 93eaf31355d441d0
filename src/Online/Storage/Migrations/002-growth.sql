-- From which machine a session was opened. One that was here before may still guess when strangers no longer may.
ALTER TABLE sessions ADD COLUMN device TEXT NOT NULL DEFAULT '';
CREATE INDEX sessions_by_account ON sessions (account_id);
CREATE INDEX sessions_by_end ON sessions (valid_until);
CREATE INDEX messages_by_end ON messages (valid_until);

CREATE TABLE guesses (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    place TEXT NOT NULL,
    tries INTEGER NOT NULL,
    since BIGINT NOT NULL,
    PRIMARY KEY (account_id, place)
);
CREATE INDEX guesses_by_start ON guesses (since);

-- What each machine was told last; number counts its requests.
CREATE TABLE last_answers (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    device TEXT NOT NULL,
    number BIGINT NOT NULL,
    request_id TEXT NOT NULL,
    reply TEXT NOT NULL,
    PRIMARY KEY (account_id, device, number)
);
INSERT INTO last_answers (account_id, device, number, request_id, reply)
SELECT account_id, '', ROW_NUMBER() OVER (PARTITION BY account_id ORDER BY answered_at), request_id, reply FROM answers;
DROP TABLE answers;

CREATE TABLE rewarded_boards (
    week INTEGER NOT NULL,
    area INTEGER NOT NULL,
    table_type INTEGER NOT NULL,
    PRIMARY KEY (week, area, table_type)
);
ALTER TABLE accounts ADD COLUMN warned_week INTEGER NOT NULL DEFAULT 0;
DROP TABLE last_day_notices;

-- Tells for ever whether a request has moved money, long after its answer is forgotten.
DROP INDEX ledger_by_account;
CREATE INDEX ledger_by_request ON ledger (account_id, request_id);

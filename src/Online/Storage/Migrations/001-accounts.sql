CREATE TABLE accounts (
    id TEXT PRIMARY KEY,
    user_name TEXT UNIQUE,
    password_hash TEXT,
    passing_password_hash TEXT,
    passing_password_until BIGINT NOT NULL DEFAULT 0,
    display_name TEXT NOT NULL DEFAULT '',
    language TEXT NOT NULL DEFAULT '',
    device_language TEXT NOT NULL DEFAULT '',
    social_id TEXT UNIQUE,
    profile TEXT,
    rewarded_level INTEGER NOT NULL DEFAULT 1,
    current_mission TEXT NOT NULL DEFAULT '',
    created_at BIGINT NOT NULL
);

CREATE TABLE devices (
    device_hash TEXT PRIMARY KEY,
    account_id TEXT NOT NULL REFERENCES accounts (id)
);

CREATE TABLE sessions (
    token_hash TEXT PRIMARY KEY,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    valid_until BIGINT NOT NULL
);

CREATE TABLE notification_targets (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    device_os TEXT NOT NULL,
    push_id TEXT NOT NULL,
    PRIMARY KEY (account_id, push_id)
);

CREATE TABLE answers (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    request_id TEXT NOT NULL,
    reply TEXT NOT NULL,
    answered_at BIGINT NOT NULL,
    PRIMARY KEY (account_id, request_id)
);

CREATE TABLE balances (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    currency TEXT NOT NULL,
    amount BIGINT NOT NULL,
    PRIMARY KEY (account_id, currency)
);

CREATE TABLE ledger (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    request_id TEXT NOT NULL,
    currency TEXT NOT NULL,
    delta BIGINT NOT NULL,
    balance BIGINT NOT NULL,
    reason TEXT NOT NULL,
    booked_at BIGINT NOT NULL
);
CREATE INDEX ledger_by_account ON ledger (account_id, booked_at);

CREATE TABLE goods (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    short_code TEXT NOT NULL,
    quantity INTEGER NOT NULL,
    PRIMARY KEY (account_id, short_code)
);

CREATE TABLE sack_openings (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    opening INTEGER NOT NULL,
    rarity TEXT NOT NULL,
    sack TEXT NOT NULL,
    PRIMARY KEY (account_id, opening)
);

CREATE TABLE goals (
    account_id TEXT NOT NULL REFERENCES accounts (id),
    short_code TEXT NOT NULL,
    progress INTEGER NOT NULL DEFAULT 0,
    earned INTEGER NOT NULL DEFAULT 0,
    claimed INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (account_id, short_code)
);

CREATE TABLE week_totals (
    week INTEGER NOT NULL,
    area INTEGER NOT NULL,
    table_type INTEGER NOT NULL,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    amount BIGINT NOT NULL,
    reached_at BIGINT NOT NULL,
    PRIMARY KEY (week, area, table_type, account_id)
);
CREATE INDEX week_totals_by_rank ON week_totals (week, area, table_type, amount DESC, reached_at, account_id);

CREATE TABLE last_day_notices (
    week INTEGER PRIMARY KEY
);

CREATE TABLE messages (
    id TEXT PRIMARY KEY,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    message TEXT NOT NULL,
    created_at BIGINT NOT NULL,
    valid_until BIGINT NOT NULL
);
CREATE INDEX messages_by_account ON messages (account_id, created_at);

CREATE TABLE receipts (
    order_id TEXT PRIMARY KEY,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    product_id TEXT NOT NULL,
    credited_at BIGINT NOT NULL
);

CREATE TABLE questions (
    id TEXT PRIMARY KEY,
    question TEXT NOT NULL,
    asked_at BIGINT NOT NULL
);

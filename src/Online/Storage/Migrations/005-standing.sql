-- Empty, or what the owner of the service wants of the account: 'barred' or 'deleted'. Of a deleted one only the row and its receipts stay, so that none is
-- used twice; it is 'gone' then.
ALTER TABLE accounts ADD COLUMN standing TEXT NOT NULL DEFAULT '';
CREATE INDEX accounts_by_standing ON accounts (standing) WHERE standing <> '';

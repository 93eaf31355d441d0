-- The open sessions of an account, among all that have ended within a day.
DROP INDEX sessions_by_account;
CREATE INDEX sessions_by_account ON sessions (account_id, valid_until);

-- How many hands had been paid at the table when the service ended: a player who has missed one has nothing back of it.
ALTER TABLE seats ADD COLUMN hands_paid INTEGER NOT NULL DEFAULT 0;
CREATE INDEX seats_by_room ON seats (room);

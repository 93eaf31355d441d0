-- Whoever knows of fewer hands than this was gone before the service ended. A table on another machine may have paid more since.
ALTER TABLE seats ADD COLUMN hands_to_know INTEGER NOT NULL DEFAULT 0;
UPDATE seats SET hands_to_know = hands_paid;

-- How the machines of a cluster find each other. The engine reads its questions from a table of this name; what is behind them is ours.
CREATE TABLE cluster_versions (
    cluster TEXT PRIMARY KEY,
    version INTEGER NOT NULL
);

CREATE TABLE cluster_machines (
    cluster TEXT NOT NULL,
    address TEXT NOT NULL,
    port INTEGER NOT NULL,
    generation INTEGER NOT NULL,
    name TEXT NOT NULL,
    host TEXT NOT NULL,
    status INTEGER NOT NULL,
    gateway INTEGER NOT NULL,
    suspected TEXT,
    started TIMESTAMPTZ NOT NULL,
    alive TIMESTAMPTZ NOT NULL,
    PRIMARY KEY (cluster, address, port, generation)
);

CREATE TABLE OrleansQuery (
    QueryKey TEXT PRIMARY KEY,
    QueryText TEXT NOT NULL
);

INSERT INTO OrleansQuery (QueryKey, QueryText) VALUES
('InsertMembershipVersionKey', '
    WITH added AS (INSERT INTO cluster_versions (cluster, version) VALUES (@DeploymentId, 0) ON CONFLICT DO NOTHING RETURNING 1)
    SELECT COUNT(*) = 1 FROM added'),
('InsertMembershipKey', '
    WITH turned AS (
        UPDATE cluster_versions SET version = version + 1 WHERE cluster = @DeploymentId AND version = @Version
        AND NOT EXISTS (
            SELECT 1 FROM cluster_machines WHERE cluster = @DeploymentId AND address = @Address AND port = @Port AND generation = @Generation)
        RETURNING 1
    ), added AS (
        INSERT INTO cluster_machines (cluster, address, port, generation, name, host, status, gateway, started, alive)
        SELECT @DeploymentId, @Address, @Port, @Generation, @SiloName, @HostName, @Status, @ProxyPort, @StartTime, @IAmAliveTime FROM turned
        RETURNING 1
    )
    SELECT COUNT(*) = 1 FROM added'),
('UpdateMembershipKey', '
    WITH turned AS (
        UPDATE cluster_versions SET version = version + 1 WHERE cluster = @DeploymentId AND version = @Version RETURNING 1
    ), changed AS (
        UPDATE cluster_machines SET status = @Status, suspected = @SuspectTimes, alive = @IAmAliveTime
        WHERE cluster = @DeploymentId AND address = @Address AND port = @Port AND generation = @Generation AND EXISTS (SELECT 1 FROM turned)
        RETURNING 1
    )
    SELECT COUNT(*) = 1 FROM changed'),
('UpdateIAmAlivetimeKey', '
    UPDATE cluster_machines SET alive = @IAmAliveTime
    WHERE cluster = @DeploymentId AND address = @Address AND port = @Port AND generation = @Generation'),
('MembershipReadAllKey', '
    SELECT version AS Version, address AS Address, port AS Port, generation AS Generation, name AS SiloName, host AS HostName, status AS Status,
        gateway AS ProxyPort, suspected AS SuspectTimes, started AS StartTime, alive AS IAmAliveTime
    FROM cluster_versions LEFT JOIN cluster_machines USING (cluster) WHERE cluster = @DeploymentId'),
('MembershipReadRowKey', '
    SELECT version AS Version, address AS Address, port AS Port, generation AS Generation, name AS SiloName, host AS HostName, status AS Status,
        gateway AS ProxyPort, suspected AS SuspectTimes, started AS StartTime, alive AS IAmAliveTime
    FROM cluster_versions LEFT JOIN (
        SELECT * FROM cluster_machines WHERE address = @Address AND port = @Port AND generation = @Generation) AS machine USING (cluster)
    WHERE cluster = @DeploymentId'),
('GatewaysQueryKey', '
    SELECT address AS Address, gateway AS ProxyPort, generation AS Generation FROM cluster_machines
    WHERE cluster = @DeploymentId AND status = @Status AND gateway > 0'),
('DeleteMembershipTableEntriesKey', '
    DELETE FROM cluster_machines WHERE cluster = @DeploymentId; DELETE FROM cluster_versions WHERE cluster = @DeploymentId'),
('CleanupDefunctSiloEntriesKey', '
    DELETE FROM cluster_machines WHERE cluster = @DeploymentId AND alive < @IAmAliveTime AND status <> 3'),
('CleanupDefunctSiloEntryKey', '
    DELETE FROM cluster_machines WHERE cluster = @DeploymentId AND address = @Address AND port = @Port AND generation = @Generation
    AND suspected IS NOT DISTINCT FROM @SuspectTimes::text AND started = @StartTime AND alive = @IAmAliveTime');

-- Fingerprints of the secrets that all machines must have in common.
CREATE TABLE common_secrets (
    name TEXT PRIMARY KEY,
    hash TEXT NOT NULL
);

using Faceoff.Online.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Hosting;

/// <summary>
/// Stops the service at the start if the secrets in its data folder differ from those of the other machines with the same database. With different secrets,
/// machines couldn't read what the others have signed or encrypted.
/// </summary>
internal static class CommonSecrets
{
    public static void Compare(Database database, string dataFolder)
    {
        using var transaction = database.Begin("secrets");
        foreach (var name in (string[])["secrets.json", "store.key"])
        {
            var hash = Secret.Hash(File.ReadAllText(Path.Combine(dataFolder, name)));
            transaction.Run("INSERT INTO common_secrets (name, hash) VALUES (@name, @hash) ON CONFLICT (name) DO NOTHING", new { name, hash });
            if (transaction.First<string>("SELECT hash FROM common_secrets WHERE name = @name", new { name }) != hash)
                throw new OnlineSettingsException($"DataFolder: {name} is not the one of the other machines that use this database. Copy it from them.");
        }

        transaction.Commit();
    }
}

using System.Data.Common;
using Dapper;

namespace Faceoff.Online.Storage;

/// <summary>One all-or-nothing change of the database; what is not committed never happened.</summary>
/// <param name="transaction">Null for a single query.</param>
/// <param name="turn">The writers' lock, which is released at the end; null if there is none.</param>
public sealed class Transaction(DbConnection connection, DbTransaction? transaction, SemaphoreSlim? turn) : IDisposable
{
    private const string BeforeRules = "before_rules";

    /// <summary>Runs a statement and returns how many rows it changed.</summary>
    public int Run(string sql, object? values = null) => connection.Execute(sql, values, transaction);

    public List<T> Rows<T>(string sql, object? values = null) => connection.Query<T>(sql, values, transaction).AsList();

    /// <summary>The first row, or the type's default when there is none.</summary>
    public T? First<T>(string sql, object? values = null) => connection.QueryFirstOrDefault<T>(sql, values, transaction);

    /// <summary>Sets a savepoint: <see cref="TakeBack"/> undoes all changes since then.</summary>
    public void Mark() => transaction!.Save(BeforeRules);

    public void TakeBack() => transaction!.Rollback(BeforeRules);

    public void Commit() => transaction!.Commit();

    public void Dispose()
    {
        try
        {
            transaction?.Dispose();
            connection.Dispose();
        }
        finally
        {
            turn?.Release();
        }
    }
}

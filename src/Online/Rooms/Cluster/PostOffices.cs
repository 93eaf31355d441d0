using Orleans.Runtime.Services;

namespace Faceoff.Online.Rooms.Cluster;

/// <summary>Finds the <see cref="PostOffice"/> of each machine.</summary>
internal sealed class PostOffices(IServiceProvider services) : GrainServiceClient<IPostOffice>(services)
{
    public IPostOffice On(SiloAddress machine) => GetGrainService(machine);
}

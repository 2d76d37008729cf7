using Mythloom.Game.Server;

namespace Mythloom.Tests.Screens;

/// <summary>Replaces the local settings and the hosted services that belong to them, until it is disposed. A game reads most of them at its start.</summary>
public sealed class LocalSettings : IDisposable
{
    readonly (HTTPControl, HostedServices) _former = (HTTPControl.Instance, HostedServices.Current);

    /// <param name="timeLimit">Seconds of real time that a request may take.</param>
    public LocalSettings(ServerDefineLocal settings, HostedServices? services = null, double timeLimit = HTTPControl.maxTimeRequest) =>
        (HTTPControl.Instance, HostedServices.Current) = (new(settings, timeLimit), services ?? HostedServices.For(settings));

    public void Dispose()
    {
        HTTPControl.Instance.Dispose();
        (HTTPControl.Instance, HostedServices.Current) = _former;
    }
}

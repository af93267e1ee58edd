using System.Reflection;

namespace Halvane.Game;

/// <summary>Marks the key of a stored setting that is about the device and stays when another player comes.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OfDevice : Attribute;

/// <summary>
/// What the device has noted as <see cref="StoredSettings"/>. Most of it is about its player: what he has seen, been told and opened.
/// </summary>
public static class DeviceNotes
{
    [OfDevice] internal const string Window = WindowPlace.Setting;

    static readonly Lazy<HashSet<string>> Lasting = new(static () =>
    [
        .. from type in typeof(DeviceNotes).Assembly.GetTypes()
           from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
           where field.IsLiteral && field.IsDefined(typeof(OfDevice))
           select (string)field.GetRawConstantValue()!,
    ]);

    /// <summary>Another player is there, who must not find open what this one has played.</summary>
    public static void ForgetPlayer()
    {
        StoredSettings.Forget(static key => !Lasting.Value.Contains(key));
        LeagueAccount.ForgetGuest();
        // Before the new game is saved: one who is told again what he knows is better off than one who is never told.
        StoredSettings.Save();
    }
}

using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Halvane.Engine;

/// <summary>
/// Lets JSON be read and written member by member, as they are. The usual way is to compile code for each, which pays only where
/// thousands are read of a kind: what the game reads is small, and the menu waits for it.
/// </summary>
public sealed class PlainContracts : DefaultContractResolver
{
    public static readonly PlainContracts Shared = new();

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}

using System.Reflection;
using Newtonsoft.Json.Serialization;

namespace Halvane.Framework;

/// <summary>
/// Reads and writes members as they are. The usual way is to compile code for each, which pays only where thousands are read of a
/// kind: campaigns and their saves are small, and the menu waits for them.
/// </summary>
sealed class PlainContracts : DefaultContractResolver
{
    public static readonly PlainContracts Shared = new();

    protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
}

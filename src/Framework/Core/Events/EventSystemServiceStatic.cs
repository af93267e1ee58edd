using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Halvane.Framework;

/// <summary>
/// Events by name with loose arguments, for features that know nothing of one another. Listeners remove themselves
/// when they end.
/// </summary>
public static class EventSystemServiceStatic
{
    sealed record EventBatchStatic(object? Target, Delegate Listener);

    sealed class Registry
    {
        public readonly Dictionary<string, List<EventBatchStatic>> Listeners = [];
    }

    static Dictionary<string, List<EventBatchStatic>> Listeners => World.Current.Lasting<Registry>().Listeners;

    /// <param name="target">On whose behalf it listens.</param>
    /// <param name="listener">Takes exactly the arguments that the event is dispatched with.</param>
    public static void AddListener(object? target, string eventName, Delegate listener)
    {
        if (!Listeners.TryGetValue(eventName, out var listeners)) Listeners.Add(eventName, listeners = []);
        var added = new EventBatchStatic(target, listener);
        if (listeners.Contains(added)) Log.Error($"Duplicate Add found event name {eventName}");
        else listeners.Add(added);
    }

    public static void RemoveListener(object? target, string eventName, Delegate listener) =>
        Listeners.GetValueOrDefault(eventName)?.Remove(new(target, listener));

    public static void RemoveAll(params IEnumerable<string> eventNames)
    {
        foreach (var name in eventNames) Listeners.GetValueOrDefault(name)?.Clear();
    }

    /// <summary>Calls all who listen to a name, the last one first. Should one throw, the rest are not called.</summary>
    public static void DispatchAll(string eventName, params object?[] arguments) => Dispatch(eventName, arguments, static _ => true);

    /// <summary>Calls only those who listen on behalf of a target, or of nobody.</summary>
    public static void Dispatch(object target, string eventName, params object?[] arguments) =>
        Dispatch(eventName, arguments, listener => listener.Target is null || listener.Target == target);

    static void Dispatch(string eventName, object?[] arguments, Predicate<EventBatchStatic> isMeant)
    {
        if (!Listeners.TryGetValue(eventName, out var listeners)) return;
        for (var i = listeners.Count - 1; i >= 0; i--)
        {
            // Whoever was called may have taken others away.
            if (i >= listeners.Count || !isMeant(listeners[i])) continue;
            try
            {
                listeners[i].Listener.DynamicInvoke(arguments);
            }
            catch (TargetInvocationException thrown)
            {
                ExceptionDispatchInfo.Throw(thrown.InnerException!);
            }
        }
    }
}

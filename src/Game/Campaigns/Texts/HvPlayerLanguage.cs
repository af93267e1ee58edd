using Halvane.Framework;

namespace Halvane.Game;

/// <summary>The player has chosen another language.</summary>
public readonly record struct MsgLanguageChanged;

/// <summary>Follows the language that the player chooses, so that the texts of campaigns come in it.</summary>
public sealed class HvPlayerLanguage : Component, IPlayerLanguage
{
    public string Current => Texts.Language;

    public event Action? Changed;

    protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgLanguageChanged>(this, _ => Changed?.Invoke());
}

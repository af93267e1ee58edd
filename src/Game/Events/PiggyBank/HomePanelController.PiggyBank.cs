namespace Halvane.Game;

public sealed partial class HomePanelController
{
    sealed class FullBank
    {
        public bool IsNew;
    }

    /// <summary>The piggy bank has just become full, which the player is to be shown.</summary>
    public static bool WillShowPiggyBankUi { get => World.Current.Lasting<FullBank>().IsNew; set => World.Current.Lasting<FullBank>().IsNew = value; }
}

namespace Halvane.Game;

/// <summary>How a pet looks in cells and beside its name.</summary>
public static class PetLooks
{
    extension(PetDetail pet)
    {
        public string Picture => pet.GetCurrentModelInfo()?.Avatar ?? "ui/icons/pet";

        public Grade Frame => pet.myInfo.Frame;
    }

    extension(IPetInfo pet)
    {
        public Grade Frame => (Grade)Math.Max(0, (int)pet.Rarity);
    }
}

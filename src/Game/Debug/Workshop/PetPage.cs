using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Workshop;

/// <summary>Pets at work: each as it flies with its ship, but with a place and a target of its own. The ship holds its fire.</summary>
public sealed class PetPage : Component
{
    public static readonly Showcase Showcase = new("Pets", APage: 6, static () =>
        from pet in GameInformation.instance.PetMasterConfig.ListPetData
        where pet.petType < IPetInfo.PetType.PetFoodExp
        select $"{pet.petType}",
        static pets => ShootingRange.With(new PetPage { pets = [.. pets.Select(Enum.Parse<IPetInfo.PetType>)] }));

    public required IPetInfo.PetType[] pets;

    protected override void OnStart() => StartRoutine(async () =>
    {
        var ship = await ShootingRange.BringShip(new(0, -4.2f));
        ship.StopShooting();
        for (var i = 0; i < pets.Length; i++)
        {
            var place = new Vector2((i % 3 - 1) * 1.9f, i < 3 ? 1 : -3);
            SceneObject.Add(ShootingRange.Caption($"{pets[i]}", place - new Vector2(0, 0.55f)));
            StartRoutine(Target.Keep(place + new Vector2(0, 2.4f), health: 3000));
            Bring(pets[i], ship, place);
        }
        StartRoutine(Stir(ship));
    });

    /// <summary>For those who wait for a moment: somebody pops, and the player touches anew.</summary>
    async Routine Stir(IMountController ship)
    {
        while (true)
        {
            for (var pop = 0; pop < 3; pop++)
            {
                await Seconds(0.5f);
                ship.myCallbackManager.Tell(static one => one.OnEnemyDie());
            }
            ship.myCallbackManager.Tell(static one => one.OnFingerDown(isFirstFinger: true));
        }
    }

    void Bring(IPetInfo.PetType kind, IMountController ship, Vector2 place)
    {
        var detail = new PetDetail(kind, $"{kind}", levelEvolution: 5, isNew: false) { level = 10 };
        var pet = SceneObject.Add(Pets.Of(detail).Build()).Need<IPetController>();
        pet.Transform.Position = place.At(0);
        pet.Install(detail, ship, PlayerPetController.EPetSide.Left);
        pet.InstallPetBody(needPrepareForIntro: false);
        pet.SetUpFollow(SceneObject.Add(new SceneObject("Place", at: place.At(0))));
        ship.AddToMyListPet(pet);
        pet.InstallGun();
        pet.SetUpFly();
    }
}

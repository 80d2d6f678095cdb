using Engine.UI;

/// <summary>What stands above a pet's model: its name, its form, and whether it bites or casts.</summary>
public sealed class PetHeader : Component
{
    [Child("petName")] readonly Label lblName = null!;
    [Child("petHuanhua")] readonly Label lblHuanhua = null!;
    [Child("petType")] readonly Picture spType = null!;

    public void Show(PetData pet) => Show(pet.Name, pet.Form, pet.Form?.Name is { } form && form != pet.Name ? form : "");

    public void Show(string name, PetBasisPrototype? form, string below = "")
    {
        (lblName.Text, lblHuanhua.Text) = (name, below);
        bool casts = form is { AttackType: not 0 };
        spType.Texture = AssetBundleManager.Instance.LoadUITexture(casts ? "chongwu_shuxingfa" : "chongwu_shuxingwu");
    }
}

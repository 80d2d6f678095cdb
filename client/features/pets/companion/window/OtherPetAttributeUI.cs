/*
 * Each showing builds a fresh PetData from the viewed character's pet infos and hands it to the
 * header, level label, stage and sheet. Nothing here listens for later changes, so the page stays
 * a snapshot.
 */
using Engine.UI;

/// <summary>The page of another player's window that shows his pet.</summary>
public sealed class OtherPetAttributeUI : ShownPage
{
    [Child("header")] readonly PetHeader header = null!;
    [Child("sheet")] readonly PetSheet sheet = null!;
    [Child("roleParent")] readonly PetStage stage = null!;
    [Child("petLv")] readonly Label lblLv = null!;

    protected override void OnShown()
    {
        var pet = new PetData();
        pet.Take(Node.GetAbove<CharacterOtherUI>()!.Viewed.PetInfos);
        header.Show(pet);
        lblLv.Text = Lang.SomeLevel.With(pet.Level);
        stage.Show(pet.Form, withEffects: false);
        sheet.Show(pet, grid => PetSkillPrototype.Of(pet.SkillAt(grid).Id)?.Skill.ShowTips());
    }
}

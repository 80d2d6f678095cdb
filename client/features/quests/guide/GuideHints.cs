using Engine.UI;

/// <summary>
/// The words of a step of the guide, with the portrait of whoever says them, and the arrow that swings beside its button.
/// </summary>
public sealed class GuideHints : Component
{
    const float tw_speed = 20;
    const int left = 1, right = 2;

    [Child("Box")] readonly Node obj_BoxParent = null!;
    [Child("Box/Tip")] readonly Node sprite_Tips = null!;
    [Child("Box/Words")] readonly Label lable_FunDesc = null!;
    [Child("Box/Left")] readonly Node texture_LeftGuide = null!;
    [Child("Box/Right")] readonly Node texture_RightGuide = null!;
    [Child("Arrow")] readonly Node sprite_arrows = null!;
    [Child("Arrow")] readonly TweenPosition tweenPosition = null!;

    public void Show(GuideClientPrototype row)
    {
        Node.LocalPosition = Vector3.Zero;
        SetDialogueBox(row);
        SetArrow(row);
    }

    /// <summary>The rows' places are those in a picture of 1334 x 750; in another window the button has gone with its corner.</summary>
    public void FollowCorner(Node button)
    {
        if (UIRoot.Current is not { } root) return;
        var side = Math.Abs(button.Position.X) > UIRoot.DesignWidth / 4 ? button.Position : Vector3.Zero;
        Node.LocalPosition =
            new(Math.Sign(side.X) * (root.Width - UIRoot.DesignWidth) / 2, Math.Sign(side.Y) * (root.Height - UIRoot.DesignHeight) / 2, 0);
    }

    /// <summary>For rows that name no place: their button moves as others open beside it.</summary>
    public void AimArrow(Node button)
    {
        const float gap = 60;
        if (button.Get<Widget>() is not { } face) return;
        var edge = Node.ToLocal(button.ToWorld(new(face.Min.X, (face.Min.Y + face.Max.Y) / 2, 0)));
        SwingArrow(new(edge.X - gap, edge.Y, 0));
    }

    void SetDialogueBox(GuideClientPrototype row)
    {
        obj_BoxParent.Active = row.showBox == 1;
        lable_FunDesc.Text = row.dialogueContent;
        (texture_LeftGuide.Active, texture_RightGuide.Active) = (row.isLeft == left, row.isLeft == right);
        sprite_Tips.LocalScale = new(row.isLeft == left ? 1 : -1, 1, 1);
        if (MissionActionData.Numbers(row.boxPos) is [var x, var y, ..]) obj_BoxParent.LocalPosition = new(x, y, 0);
    }

    void SetArrow(GuideClientPrototype row)
    {
        sprite_arrows.Active = row.isNeedarrow != 0;
        if (MissionActionData.Numbers(row.arrowsRotate) is [var yaw, var roll, ..]) sprite_arrows.LocalAngles = new(0, yaw, roll);
        SwingArrow(MissionActionData.Numbers(row.arrowsPos) is [var x, var y, ..]
            ? new(x, y, 0)
            : (tweenPosition.From + tweenPosition.To) / 2);
    }

    void SwingArrow(Vector3 place)
    {
        var swing = sprite_arrows.Right * tw_speed;
        (tweenPosition.From, tweenPosition.To) = (place - swing, place + swing);
        tweenPosition.Reset();
        tweenPosition.PlayForward();
    }
}

/// <summary>Lays the band of air walls around the obstacles of every painted map.</summary>
public static class AutoModifyPathAirWall
{
    /// <summary>
    /// Works on the files alone: each is read, changed and written over in place, and the grid in
    /// memory isn't touched.
    /// </summary>
    public static void ModifyPathAirWall()
    {
        if (!Directory.Exists(WalkGround.PaintedFolder)) return;
        foreach (string file in Directory.GetFiles(WalkGround.PaintedFolder, "*.bytes", SearchOption.AllDirectories))
        {
            LogCtrl.Info("开始处理 {0}", file);
            // Writing comes last, so a file that proves malformed is logged and left as it was,
            // and the loop goes on.
            try
            {
                var cells = BlockFile.Read(File.ReadAllBytes(file));
                Cell.AddAirWalls(cells);
                File.WriteAllBytes(file, BlockFile.Write(cells));
            }
            catch (InvalidDataException e) { LogCtrl.Error("{0}: {1}", file, e.Message); }
            LogCtrl.Info("结束处理 {0}", file);
        }
    }
}

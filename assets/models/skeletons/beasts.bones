# Four legs: horse and camel, and the smaller hound with the same bones, so that both move by the same clips.
skeleton beast
body   -     0   1.0  0
rump   body  0   1.0  -.35
front  body  0   1.0  .35 hangs
neck   front 0   1.15 .55
head   neck  0   1.60 .82
jaw    head  0   1.52 .92
frontL front -.17 .92 .42 hangs
shinFL frontL -.17 .48 .42
frontR front .17 .92 .42 hangs
shinFR frontR .17 .48 .42
hindL  rump  -.16 .95 -.45 hangs
shinHL hindL -.16 .50 -.48
hindR  rump  .16 .95 -.45 hangs
shinHR hindR .16 .50 -.48
tail   rump  0   1.18 -.62 hangs
tail2  tail  0   .85 -.72
saddle body  0   1.30 -.02
name   -     0   2.25 0          # stays level, for what is written above the head
point 0  head 0 1.60 .95
point 10 body 0 1.05 0
point 11 name 0 2.25 0
point 12 name 0 1.50 0

skeleton hound
body   -     0   .66  0
rump   body  0   .68  -.30
front  body  0   .70  .28 hangs
neck   front 0   .82  .42
head   neck  0   1.00 .66 size 1.1
jaw    head  0   .93  .76
frontL front -.15 .66 .32 hangs
shinFL frontL -.16 .34 .30
frontR front .15 .66 .32 hangs
shinFR frontR .16 .34 .30
hindL  rump  -.13 .66 -.34 hangs
shinHL hindL -.14 .36 -.40
hindR  rump  .13 .66 -.34 hangs
shinHR hindR .14 .36 -.40
tail   rump  0   .76 -.46 hangs
tail2  tail  0   .66 -.70
saddle body  0   .86 -.02
name   -     0   1.45 0
point 0  head 0 1.02 .80
point 10 body 0 .70 0
point 11 name 0 1.45 0
point 12 name 0 1.00 0

# Those who carry a rider: his feet belong at point 14, so that his hips rest on the saddle, and his name stands above him.
skeleton steed
like beast
point 11 name 0 2.45 0
point 14 saddle 0 .70 -.02

skeleton steed-hound
like hound
point 11 name 0 1.65 0
point 14 saddle 0 .54 -.10

skeleton cub                     # a hound with short legs
body   -     0   .44  0
rump   body  0   .46  -.30
front  body  0   .48  .28 hangs
neck   front 0   .60  .42
head   neck  0   .78  .62 size 1.1
jaw    head  0   .71  .74
frontL front -.15 .42 .30 hangs
shinFL frontL -.15 .20 .30
frontR front .15 .42 .30 hangs
shinFR frontR .15 .20 .30
hindL  rump  -.13 .42 -.32 hangs
shinHL hindL -.14 .21 -.35
hindR  rump  .13 .42 -.32 hangs
shinHR hindR .14 .21 -.35
tail   rump  0   .50 -.42 hangs
tail2  tail  0   .62 -.66
saddle body  0   .64  -.02
name   -     0   1.40 0
point 0  head 0 .80 .80
point 10 body 0 .48 0
point 11 name 0 1.40 0
point 12 name 0 .80 0

# Wings that hang on a back: one bone that beats the air slowly.
skeleton wing
feathers - 0 0 0 flutter 0 9 9 2.2

# Birds hover at the height of a person's head.
skeleton bird
body   -     0   1.45 0
neck   body  0   1.52 .16
head   neck  0   1.66 .26
wingL  body  -.08 1.52 .02
tipL   wingL -.48 1.54 0
wingR  body  .08 1.52 .02
tipR   wingR .48 1.54 0
legL   body  -.06 1.36 -.04 hangs
legR   body  .06 1.36 -.04 hangs
tail   body  0   1.42 -.18
point 0 head 0 1.7 .3
point 10 body 0 1.45 0
point 11 body 0 2.0 0
point 12 body 0 1.6 0

skeleton scorpion
body   -     0   .32 0
tail1  body  0   .34 -.34
tail2  tail1 0   .50 -.58
tail3  tail2 0   .78 -.64
sting  tail3 0   1.00 -.44
armL   body  -.16 .32 .34
clawL  armL  -.34 .32 .66
armR   body  .16 .32 .34
clawR  armR  .34 .32 .66
footAL body  -.18 .30 .18
footAR body  .18 .30 .18
footBL body  -.18 .30 0
footBR body  .18 .30 0
footCL body  -.18 .30 -.18
footCR body  .18 .30 -.18
point 10 body 0 .4 0
point 11 body 0 1.45 0
point 12 body 0 .8 0

# Bones only turn. The middle of the string hangs on one so long that a degree draws it straight back by 10 cm.
skeleton bow
propL -     0 0     0
nock  propL 0 -5.73 0

# Carts don't bend: they only have a place for the owner's name, above the load or the canopy.
skeleton cart
body - 0 .9 0
point 10 body 0 .9 0
point 11 body 0 1.9 0
point 12 body 0 1.2 0

skeleton wagon
body - 0 .9 0
point 10 body 0 .9 0
point 11 body 0 2.6 0
point 12 body 0 1.2 0

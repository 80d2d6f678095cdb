# Joints of a person of 1.8 m, standing with hanging limbs and facing +z. Bones without a body carry things.
skeleton human
hips   -     0   .82  0
waist  hips  0   .95  0
chest  waist 0   1.12 0
head   chest 0   1.38 0 size 1.13
armL   chest -.20 1.29 0 hangs
foreL  armL  -.235 1.05 0 hangs
handL  foreL -.25 .82 0 size 1.18 hangs
armR   chest .20 1.29 0 hangs
foreR  armR  .235 1.05 0 hangs
handR  foreR .25 .82 0 size 1.18 hangs
legL   hips  -.095 .82 0 hangs
shinL  legL  -.10 .44 0
footL  shinL -.10 .09 0
legR   hips  .095 .82 0 hangs
shinR  legR  .10 .44 0
footR  shinR .10 .09 0
skirtF hips  0   .90 .05 hangs
skirtB hips  0   .90 -.05
skirtL hips  -.12 .88 0 hangs
skirtR hips  .12 .88 0 hangs
cape1  chest 0   1.34 -.10 lift 1 flutter 0 5 0 1.7
cape2  cape1 0   .98 -.13 lift .5 flutter 7 0 0 3.3
hair   head  0   1.70 -.10 lift .6 flutter 5 0 0 2.6
propL  handL -.255 .745 .02 hangs
nock   propL -.255 .745 -5.71    # the string of a bow that is part of the figure: see the skeleton "bow"
propR  handR .255 .745 .02 hangs
back   chest 0   1.2 -.17
wingL  chest -.07 1.24 -.15
wingR  chest .07 1.24 -.15
name   -     0   2.08 0          # stays level, for what is written above the head

# What weapons stay out of.
flesh chest  0 1.0 0  0 1.24 0  .17
flesh hips   0 .70 0  0 .95 0  .18
flesh head   0 1.56 0  0 1.66 -.02  .17
flesh legL   -.10 .44 0  -.095 .78 0  .10
flesh legR   .10 .44 0  .095 .78 0  .10
flesh shinL  -.10 .08 0  -.10 .44 0  .075
flesh shinR  .10 .08 0  .10 .44 0  .075
flesh armL   -.235 1.05 0  -.20 1.29 0  .07
flesh armR   .235 1.05 0  .20 1.29 0  .07
flesh foreL  -.243 .93 0  -.235 1.05 0  .05
flesh foreR  .243 .93 0  .235 1.05 0  .05

# Where things hang, by the numbers that the game uses.
point 0  head  0 1.56 .02
point 1  chest 0 1.20 .12
point 2  propL -.255 .745 .02 turn 90 0 0       # hands: a blade along y points forwards
point 3  propR .255 .745 .02 turn 90 0 0
point 4  armL  -.20 1.32 0
point 5  armR  .20 1.32 0
point 6  head  -.062 1.56 .15
point 7  head  .062 1.56 .15
point 8  hips  0 .90 -.12
point 10 chest 0 1.12 .05
point 11 name  0 2.08 0
point 12 name  0 1.60 0
point 13 chest 0 1.24 -.15
point 14 hips  0 .82 0
point 15 foreL -.235 1.05 0
point 16 foreR .235 1.05 0
point 17 shinL -.10 .44 0
point 18 shinR .10 .44 0
point 19 footL -.10 .05 .04
point 20 footR .10 .05 .04
point 21 back  .20 1.42 -.17 turn 0 0 150       # a sheathed blade
point 22 back  -.10 1.20 -.19 turn 0 -90 0       # a bow or a shield, flat on the back
point 27 wingL -.07 1.24 -.15
point 28 wingR .07 1.24 -.15

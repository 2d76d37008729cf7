== er_examination
opens
chance 2%
when due; depth <= 3; race ahead Centaur; not hero 22

road: A satyr is writing very small on the inside of his own arm.
satyr_writing: Chiron holds his examination on the Olive Summit. I have failed it for three hundred years.
satyr_writing: You could sit it for me. We look alike, from above. It is mostly being kicked.
* Buy his notes for 15 Coins and sit it. [coins >= 15]
    > pay 15 coins
    satyr_writing: He always leads with the left fore. My name is spelled with a hiccup.
    > give relic crib_sheet
    > now er_examination_entered
* Sit it without notes.
    satyr_writing: Honestly? Is that allowed?
    > now er_examination_entered
* Make him study all night. Begin 2 battles with Dazzle.
    > give relic 2 sleepless_night
    satyr_writing: So the herbs go on the wound. On it. This changes everything. Have my whole supply.
    > give 2 HealingSalve
* Tell him what the questions will be. [class 404]
    satyr_writing: All of them? And the one about the bees? Take my lucky die, I shall not need it.
    > give 2 FateToken

== er_examination_entered

> quest satyr_examination: defeat Centaur within 50 stages
    text Pass the satyr’s examination: defeat Chiron. Stages left: {left}
    done er_examination_passed
    failed er_examination_missed

== er_examination_passed
forced 1

road (chiron_rising): Chiron picks himself up, one leg at a time, and looks for his pen.
chiron (chiron): Full marks. And you have lost your horns and grown a character. Whose name shall I write?
* The satyr’s. He has promised you his savings.
    > end quest satyr_examination
    satyr: A doctor. Mother will be so frightened.
    > give 90 coins
* Your own.
    > end quest satyr_examination
    chiron: That was the examination. The kicking is just for my health. He may try again in spring.
    > give SkillTome, 1 gems Epic

== er_examination_missed
forced 1

satyr: Marked absent. That is my best result so far.

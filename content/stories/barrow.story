== er_barrow
opens
chance 1.2%
when due; depth <= 4; campaign 3 done

road: A draugr is sitting on his own burial mound, with the door open to air it.
draugr_sitting: Nine hundred years I have guarded this hoard, and not one thief. Is it the location?
draugr_sitting: Rob me. Go on. I shall count to ten, and I have only six fingers.
* Grab a handful and run. It is cursed.
    > give 60 coins
    > cards 6003
    draugr_sitting: Stop, thief. Oh, that was lovely. I shall be after you presently.
    > later er_barrow_chase after 8
* Do it properly: wrestle him for it.
    > fight elite 606 then er_barrow_sword
* Leave him a bead, to raise the tone. [gems >= 1]
    > take 1 gems
    draugr_sitting: A deposit? Nobody makes deposits. I shall have to pay interest. Have the teeth, they came with the dragon.
    > give relic 3 dragons_teeth
    > give 30 coins
* “It is a very frightening mound.”
    draugr_sitting: You are just saying that. But thank you.

== er_barrow_sword

draugr: And stay out. No, wait, I lost. Take it, and tell your friends. Mention the view.
> cards 22
> give 1 gems Rare

== er_barrow_chase
chance 30%
forced 6

draugr: Found you. I have seen a waterfall, and two cows. I should have been robbed centuries ago.
* Give him his fight.
    > fight monster 606 then er_barrow_rest
* Give him 25 Coins to travel on. [coins >= 25]
    > pay 25 coins
    draugr: They say there is a sea with no ice in it. Here, rinse off the curse.
    > give HolyWater

== er_barrow_rest

draugr: Robbed, avenged and slain again, all in one summer. Rinse off the curse. I shall lie in.
> give HolyWater

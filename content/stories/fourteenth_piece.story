# Isis finds thirteen pieces of fourteen.
== er_fourteenth_piece
opens
god
chance 3%
when depth <= 2; not hero 19; item ahead sealed_bundle

road (isis_kneeling): Isis kneels by the road, counting linen bundles by the light of her lamp.
isis_kneeling: My husband. His brother sent him to fourteen places at once. I have ten.
isis_kneeling: The beasts along this road keep three more. They think they have found something good. They have.
* “I will bring them.” Carry her basket. Begin 3 battles with {relic.heavy_load.step1} {relic.heavy_load.step1:Snag|Snags}.
    > give relic 3 heavy_load
    isis_kneeling: Hold them level. He was always sick in boats.
    > now er_fourteenth_piece_search
* “I did the wrapping. I know my own knots.” [hero 27 14]
    isis_kneeling: You did, dear, and so neatly. Leave the basket, you have carried enough for this family.
    > now er_fourteenth_piece_search
* “I cannot stop.” Take a salve and go.
    isis_kneeling: Nobody can. That is why I have wings. Put this on whatever hurts next.
    > give HealingSalve

== er_fourteenth_piece_search

> quest isis_bundles: collect 3 sealed_bundle within 35 stages
    text Win back {count} Sealed Bundles for Isis. {progress} Stages left: {left}
    done er_fourteenth_piece_found
    failed er_fourteenth_piece_late

== er_fourteenth_piece_found
forced 1

isis: Eleven. Twelve. Thirteen. There you are, my love. You have sand in you.
isis: The fourteenth was eaten by a fish. I have spoken to the fish.
isis: I shall have to make one. What have you got?
* Give 40 Coins to melt down. [coins >= 40]
    > pay 40 coins
    > now er_fourteenth_piece_made
* Give one of your beads. [gems >= 1]
    > take 1 gems
    > now er_fourteenth_piece_made
* Shape one yourself. It is your trade. [hero 24 171]
    > now er_fourteenth_piece_made
* “Thirteen is nearly all of him.”
    isis: It is more than most wives get. Yes. Let him be a little unfinished, like the rest of us.
    > end quest isis_bundles
    > take relic 3 sealed_bundle
    > give HolyWater, 2 HealingSalve

== er_fourteenth_piece_made

isis: Do not ask which piece it is. Go on ahead, this part is private.
> end quest isis_bundles
> take relic 3 sealed_bundle
> later er_fourteenth_piece_green after 4

== er_fourteenth_piece_green
chance 40%
forced 3

road: Overnight, barley has come up all along the road. Isis has a stalk of it in her hair.
isis_harvest: One night, he stayed. He has a kingdom below now, and sends his thanks by way of the fields.
> give relic ear_of_barley

== er_fourteenth_piece_late
forced 1

isis: The river has moved them again. I have looked for three thousand years, and I like the walk.
> take relic 3 sealed_bundle
> give HealingSalve

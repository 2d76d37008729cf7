# Enkidu and Gilgamesh remember the same death differently.
== er_two_friends
opens
god
chance 3%
when depth <= 2; not hero 18 31

road: Enkidu sits at one fire, Gilgamesh at another. The fires are ten steps apart.
enkidu_sitting: I died in bed. Twelve days, like a sick goat. Tell him.
gilgamesh_sitting: He fell like a cedar, with the Bull of Heaven under him. I had it carved.
* Sit with Enkidu all night. Begin 2 battles with Dazzle.
    > give relic 2 sleepless_night
    enkidu_sitting: He talked the whole twelve days. I wanted to hear the rain. Take this, I have fur.
    > cards 12
    > later er_two_friends_king after 9
* Fight the carved version with Gilgamesh.
    gilgamesh_sitting: You be Enkidu. This winged fellow can be the Bull. Fall when I nod.
    > later er_two_friends_wild after 9
    > fight elite 613 then er_two_friends_rehearsed
* “I weighed that heart. It was a quiet death.” [hero 27]
    gilgamesh_sitting: Nobody asked the scales.
    enkidu_sitting: I did. Here, jackal, for your trouble.
    > cards 12
    > later er_two_friends_king after 9

== er_two_friends_rehearsed

gilgamesh: You did not fall. No. He would not have either.
> give 25 coins

== er_two_friends_king
chance 30%
forced 6

gilgamesh: So you know about the bed.
gilgamesh: I had killed everything that ever frightened us. And there was nothing in that room to hit.
* “Go and tell him that.”
    gilgamesh: I walked to the end of the world once. Ten steps should be possible.
    > later er_two_friends_one_fire after 7
* “Keep your carving. I will say it is true.”
    gilgamesh: You lie kindly. Kings pay well for that.
    > give 60 coins
    > later er_two_friends_two_fires after 7

== er_two_friends_wild
chance 30%
forced 6

enkidu: I saw you play me. You were taller.
enkidu: He thinks that I minded the bed. I minded that he would have nobody to wrestle.
* “Go and tell him that.”
    enkidu: With words? I only learned them last week. Well. For him.
    > later er_two_friends_one_fire after 7
* “Leave him his carving.”
    enkidu: It does have good horns. Take these, I found them in a gazelle’s footprint.
    > give 2 gems Rare
    > later er_two_friends_two_fires after 7

== er_two_friends_one_fire
chance 40%
forced 4

road (enkidu_crying, gilgamesh_crying): There is one fire tonight. Two very large men are crying and blaming the smoke.
gilgamesh_crying: We have agreed. He died in bed, and it was the greatest battle I ever saw.
enkidu_crying: We wrestle at dawn. Choose a keepsake before we break it.
* The door that Enkidu made of cedar.
    enkidu_crying: I cursed that door once. It took it well.
    > give relic cedar_door
* The king’s tablet, with the correction.
    gilgamesh_crying: Mind the last line. The clay is still wet.
    > give relic corrected_tablet

== er_two_friends_two_fires
chance 40%
forced 4

road (enkidu_sitting, half_loaf, gilgamesh_sitting): Two fires again, nine steps apart. Someone has left half a loaf exactly between them.
* Leave it where it is.
    road (two_gifts): By morning it is gone. Two sets of footprints lead to the place, and both have left you something.
    > give 2 HealingSalve
* Eat it. They will not forgive you.
    road (enkidu_sitting, gilgamesh_sitting): It was baked for a hero and a half. You feel both of them looking at you.
    > give relic 3 dragons_teeth
    > cards 6005

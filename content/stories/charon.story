== er_charon
opens
chance 1.2%
when due; depth <= 3; coins >= 30

road: A boat waits where there was no river yesterday. Charon holds out his hand.
charon: One obol. No, I cannot break that. Everybody else comes with the exact fare.
* Pay 30 Coins and let him owe you. [coins >= 30]
    > pay 30 coins
    charon: Twenty-nine owing. I shall find you. I find everyone.
    > later er_charon_change after 7
* Show him his own obol. [holds charons_obol]
    charon: That is the first I ever earned. Keep it. Ride in front, and take something from lost property.
    > give 1 gems Epic
* “You know me. I have a return ticket.” [hero 35 26 65 27]
    charon: You. Do you know what you did to my books? Take this, and do not come back. Again.
    > give FateToken, HealingSalve
* Wade. Begin 2 battles with {relic.i_corrupted_fountain_cursed.step1} Chill.
    > give relic 2 i_corrupted_fountain_cursed
    road: The bottom is paved with dropped fares. You come out blue, and jingling.
    > give 25 coins

== er_charon_change
chance 30%
forced 6

road: The boat is waiting in a puddle.
charon: Still no change. People leave things under the seat, though. Pick one, and we call it fifteen.
* A cup. He forgets whose.
    charon: Do not drink from it. Or did I say that already?
    > give relic cup_of_lethe
    > later er_charon_rest after 12
* Somebody’s last breath, unused.
    charon: He was saving it for a remark.
    > cards 9
    > later er_charon_rest after 12
* “I would rather have the money.”
    charon: Then here it is, wet, with interest. We are strangers until the usual occasion.
    > give 45 coins

== er_charon_rest
chance 30%
forced 6

charon: Fourteen owing. It keeps me awake, and I have not slept since the first funeral.
* “Forget it. Call it a tip.”
    charon: A tip. My first. Friend, the next three times they send for me, I shall be late.
    > give relic 3 late_ferry
* “Fourteen, please.”
    road: He prises them off the boat one by one. It rides a little higher, and so does he.
    > give 14 coins, 1 gems Rare

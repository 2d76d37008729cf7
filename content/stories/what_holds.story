# Loki unpicks on purpose, to see what holds.
== er_what_holds
opens
god
chance 3%
when depth <= 2; not hero 67

road: Loki lies on his back under the landscape, pulling out a thread. A hill goes missing.
loki_lying: Nobody needed that hill. Now we know. I am the only one here who tests anything.
loki_lying: You have a thread hanging, just there. I pay 40 Coins a pull.
* Let him pull. Begin 3 battles with {relic.pulled_thread.step1} Mark.
    > give relic 3 pulled_thread
    loki_lying: Still standing. How interesting. Do go and get hit by something.
    > give 40 coins
    > later er_what_holds_again after 8
* Slap his hand.
    loki_lying: That held. I shall make a note, and try something nearby.
    > later er_what_holds_bridge after 8
* “Put the hill back, Loki.” [hero 34 60 71]
    loki_lying: Family. You travel to the end of all stories, and there they are. Here, hush money.
    > give 25 coins
    > later er_what_holds_bridge after 8

== er_what_holds_again
chance 30%
forced 6

loki: You lived. I had a bet on it, I forget which way. There is a thicker thread underneath.
* Let him pull that too, for two fine beads. Begin 4 battles with {relic.pulled_thread.step1} Mark.
    > give relic 4 pulled_thread
    loki: That was either your caution or your left sock.
    > give 2 gems Rare/Epic
    > later er_what_holds_last after 9
* Pull one of his instead.
    road: It comes out a long way. He is briefly a salmon, a mare and an old woman, all annoyed.
    loki: Nobody has ever tested me. I feel so looked after.
    > cards 17
    > later er_what_holds_last after 9

== er_what_holds_bridge
chance 30%
forced 6

loki: I left you alone, as you asked. I did the bridge instead. The troll is taking it badly.
* Fight the troll.
    > later er_what_holds_last after 9
    > fight monster 737
* Pay 30 Coins towards a new bridge. [coins >= 30]
    > pay 30 coins
    loki: Decency. I keep pulling at that one, and it keeps not coming out.
    > later er_what_holds_last after 9
* Walk across on your own thread. [holds ariadnes_clew]
    loki: You brought a spare. That is cheating. I am so proud.
    > give 1 gems Epic
    > later er_what_holds_last after 9

== er_what_holds_last
chance 40%
forced 4

road: Loki sits very still, one thread between his fingers. It runs up out of sight.
loki_sitting: This one holds everything. I have tied off every weak place I found. If I was thorough, nothing happens.
* “Pull.”
    road: The sky drops by the width of a finger, and holds. Something falls into your collar.
    loki_sitting: There. Now the Fray cannot do it either. Tell anyone that I helped and I shall unpick your knees.
    > give relic tested_knot
    > cards 6005
* “Some things you just trust.”
    loki_sitting: What a revolting idea. I shall try it until supper.
    road: He lets go, and gives you the ribbon he was keeping to tie the world back on.
    > give relic gleipnir
    > give 20 coins

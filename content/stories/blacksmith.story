# A smith sends a blade to his brother. Its last owner is an elite of the shores.
== er_blacksmith_request
opens
chance 3.5%
when due; depth <= 1; stage not ends 6 7 8 9 0; enemy ahead 734

road: Brokk the smith is dragging a sword twice his length. A fly rides on his head.
smith_dragging: I pulled this blade out of an island. The island said ouch.
smith_dragging: It belongs to my brother Eitri, up the road. But Lyngbakr will want it back first.
* Carry the blade. If it comes too late, smiths will charge you.
    > give relic i_brothers_blade
    > quest smith_blade: defeat 734 within 20 stages
        text Defeat {name} for the smith. Stages left: {left}
        done er_blacksmith_brother
        failed er_blacksmith_late
    smith_dragging: Look for it among the elites of the shore. It will be the one with heather on its back.
* Give him 2 beads to buy the whale off. [gems >= 2]
    > take 2 gems
    smith_dragging: It likes shiny things. So do I. You may have saved two lives and a boat.
    > give GemSetter, GemOre, 25 coins
* “I am not a post rider.”
    smith_dragging: No. And from today I am not a charity.
    road: Smiths talk. From now on every anvil takes 10 Coins a bead.
    > smith costs 10 coins

== er_blacksmith_brother
forced 1

road: A second smith, a little more singed, is waiting with his hand out.
smith_brother: That is my blade. I threw it at a whale once, to settle an argument.
hero: Who won?
smith_brother: My brother says he did. Name your postage.
> end quest smith_blade
> take relic i_brothers_blade
> smith costs nothing
> now er_blacksmith_postage

== er_blacksmith_postage

road (smith_clearing): He sweeps the anvil clear with one arm.
* Take two beads, and a needle to set one.
    > give 2 gems Rare/Epic, GemSetter
    smith_clearing: Tell him I never missed it.
* Take what he makes of the blade. [not holds bloodforged_band]
    > give relic bloodforged_band
    smith_clearing: There. Now neither of us can throw it.

== er_blacksmith_late
forced 2
if gems >= 1
else er_blacksmith_sulks

road: The smith’s brother has come to meet you halfway. He sniffs.
smith_brother: The whale has dived, and my blade smells of it. That will never come out.
* Offer a bead for his trouble.
    > take 1 gem
    > take relic i_brothers_blade
    smith_brother: Hm. I shall tell my brother that you tried.
* Hand back the blade and say nothing.
    > take relic i_brothers_blade
    > smith costs 10 coins
    smith_brother: Then every anvil on this island will hear of it. Ten Coins a bead.

== er_blacksmith_sulks
forced 2

road: The smith’s brother has come to meet you halfway. He looks behind you, twice.
smith_brother: No whale, and not a bead on you. Give that here.
smith_brother: From now on every anvil takes 10 Coins a bead. We are a large family.
> take relic i_brothers_blade
> smith costs 10 coins

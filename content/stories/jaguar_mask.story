# A jaguar mask offers power for the card that the hero likes best.
== er_tezcat's_sacrificial_ritual
opens
chance 2%
when due; depth <= 3

road: A mask hangs in the smoke, at the height of a face. The smoke is purring.
jaguar_mask: You have a card that you like best. Everyone does.
jaguar_mask: Keep the card. I only want the liking. It will bleed a little where I take it.
* Give it. Gain the Smoking Glass and 2 Bleeds. [not holds i_eternal_tezcat_artifact]
    > cards 2 x 6002
    > give relic i_eternal_tezcat_artifact
    road: You go through your deck twice. They are all just cards.
* “Ask me again when I have a favourite.”
    jaguar_mask: I am night. I come round.
    > later er_tezcat_returns after 8
* “Hello, brother.” [hero 66]
    jaguar_mask: Feathers. Four worlds we have broken, and you still walk in without knocking.
    jaguar_mask: Take it, then. I shall want the fifth.
    > give relic i_eternal_tezcat_artifact
* Refuse, and fight.
    > fight elite 801 then er_tezcat_unmasked
        jaguar_mask: Good. I like it better when it runs.

== er_tezcat_returns
chance 30%
forced 3

road: Night comes round, as promised, and hangs at the height of a face.
jaguar_mask: You have a favourite now. I saw you smile when you drew it.
* Give it. Gain the Smoking Glass and 2 Bleeds. [not holds i_eternal_tezcat_artifact]
    > cards 2 x 6002
    > give relic i_eternal_tezcat_artifact
    road: You try to remember which one it was. It had a picture.
* “I like them all the same.”
    jaguar_mask: Parents say that. I do not ask a third time.

== er_tezcat_unmasked

road (jaguar_mask_cracked): The mask cracks. Behind it is one curl of smoke, trying to look large.
hero: You are coming with me.
> give relic i_tezcat-soul
> next map er_tezcat_brother

== er_tezcat_brother
chance 60%
if not hero 66
else er_tezcat_wind

road: A wind with feathers in it circles you twice, and lands as Quetzalcoatl.
quetzalcoatl: Your bag is purring. I know that purr. It once ate a sun of mine.
* Hand over the smoke.
    > take relic i_tezcat-soul
    quetzalcoatl: I shall put him in a jar until he is sorry. It is a very good jar.
    > give 1 gems Legendary, HealingSalve
* Keep it. Gain the Smoking Glass and 1 Bleed. [not holds i_eternal_tezcat_artifact]
    jaguar_mask: You chose me, and in front of him. For that, the glass is half price.
    > cards 6002
    > give relic i_eternal_tezcat_artifact

== er_tezcat_wind

hero (jaguar_mask): Out you go, brother. The wind is mine, and it is blowing a long way today.
road (left_gem): The smoke leaves, with dignity. Something that it was sitting on stays behind.
> take relic i_tezcat-soul
> give 1 gems Legendary

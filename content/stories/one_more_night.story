== er_one_more_night
opens
chance 6.2%
when due; every 5 stages; depth <= 3; not hero 28

road: Scheherazade has spread a carpet across the road, so that there is no way round the story.
scheherazade: A traveller, much like you, found a jar with a lead seal. Something inside knocked politely. And the traveller?
* “Opened it.”
    scheherazade: Out came a purse, and a voice: I shall be back for this. But look, it is dawn.
    > give 45 coins
    > later er_one_more_night_opened after 5
* “Knocked back.” Stay up to hear the rest. Begin 2 battles with Dazzle.
    > give relic 2 sleepless_night
    scheherazade: Nobody had ever done that. There was a long, shy silence. And then. But look, it is dawn.
    > later er_one_more_night_knocked after 5
* “I have that very jar.” [holds pandoras_jar]
    scheherazade: Then you know what is at the bottom, and I shall not spoil it. For a fellow sufferer.
    > give HolyWater, 1 gems Rare

== er_one_more_night_opened
chance 100%
when coins >= 45

scheherazade: Where were we? Ah, yes. He came back for it. He is standing just behind the traveller now.
* Return the 45 Coins, with a bow. [coins >= 45]
    > pay 45 coins
    scheherazade: And the demon, who had only wanted to be trusted with a loan, left a jewel as interest.
    > give 1 gems Epic
* “And the traveller turned round, armed.”
    > fight elite 746 then er_one_more_night_won
* “I do not believe he fitted in that jar.” [hero 67 78 500]
    scheherazade: And in he went, to prove it. You have heard this one. You may have been this one.
    > give 1 gems Rare

== er_one_more_night_won

scheherazade: I had you down as eaten. Yours is better. I shall use it on the king.

== er_one_more_night_knocked
forced 1

scheherazade: They knocked for years. At last the voice said: I owe you a wish, but I should miss you.
* “The traveller wished him free.”
    scheherazade: And he stayed anyway. I hope mine ends so. Take a night of mine, I have one over.
    > give relic spare_night
* “The traveller wished for a card, and a few Coins.”
    scheherazade: A practical people, travellers. It is not the version I shall tell.
    > give FortuneToken, 20 coins

== er_penelope
opens
chance 1.2%
when due; stage not ends 7 8 9 0

road: Penelope is walking along the road with her loom on her back, unpicking as she goes.
penelope: Twenty years of suitors, and not one asked what I was weaving. Sit up with me tonight.
penelope: I am very good at taking things out. I could do two of your cards.
* Keep her company all night. Begin 3 battles with Dazzle.
    > give relic 3 sleepless_night
    penelope: Good. Make room in your bag by morning. Now, let me tell you what I really think of sailors.
    > later er_penelope_dawn after 1
* “I know about making a night last.” [hero 28 36]
    penelope: A colleague. Then we shall take turns, and both get some sleep.
    > later er_penelope_dawn after 1
* Stand at the door and fight a suitor.
    > fight monster 603 then er_penelope_suitor
        satyr: I have come about the widow. I have brought my own cup.
* Wish her a good night.
    penelope: They all are. It is the mornings.
    > again er_penelope after 20

== er_penelope_dawn
forced 1

penelope: Dawn, and nothing to show for it. A perfect night’s work. Lay these on the two you can spare.
> give 2 DarkStar
> later er_penelope_sail after 20 chance 60%

== er_penelope_suitor

penelope: A hundred and seven to go. Take the shuttle, I work faster backwards without it.
> give relic penelopes_shuttle

== er_penelope_sail
chance 20%

penelope: A beggar at my door knows how the bed was built. I am letting him wait a little.
penelope: One thread left. Take it, or I might finish.
* Take the thread.
    penelope: There. Now I shall always have something to do tomorrow.
    > cards 23
* “Finish it.”
    road: It was never a shroud. It is a sail, just big enough for two. She gives you the offcuts.
    > give 2 HealingSalve

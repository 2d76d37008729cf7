# The Fray is the loom's first story. Its first sentence has come off and walks about alone.
== er_loose_end
opens
god
chance 3%
when depth <= 2

road: A child made of thread sits on a milestone. One of its legs is coming undone.
loose_end_sitting: Once upon a time there was a. That is all I have. They stopped there.
loose_end_sitting: The rest of me grew big and angry and lives at the far end. May I walk with you?
* Tie it to your belt. It will snag.
    > cards 6001
    loose_end_sitting: I shall be no trouble. What is that? Does it end? What is that?
    > later er_loose_end_asks after 9
* Knot its leg, and leave it here.
    loose_end_sitting: A knot. That is like an ending, only for a leg. Have what was in my pocket.
    > give 15 coins
    > later er_loose_end_alone after 14
* “There was a what? Let us find out tomorrow.” [hero 28]
    loose_end_sitting: You stop in the middle on purpose? And people come back?
    road (loose_end): It walks behind you all day, carefully, holding its own hem.
    > later er_loose_end_asks after 9

== er_loose_end_asks
chance 30%
forced 6

loose_end: I have watched you end things. They lie down, and they look so rested.
loose_end: Help me with my next word. Once upon a time there was a what?
* “A beast that feared nothing.” Fight it.
    road (loose_end, chimera): The loom is listening. Behind you, something with three heads begins to have been there.
    > later er_loose_end_last after 10
    > fight elite 611 then er_loose_end_beast
* “A lamp.” Buy the oil for 25 Coins. [coins >= 25]
    > pay 25 coins
    loose_end: A lamp. And people sat round it. Oh, I remember. Somebody had cold feet.
    > give 2 HealingSalve
    > later er_loose_end_last after 10
* “A lamp.” Lend it your own flame. [class 304]
    loose_end: That is the very one. It was smaller then. We all were.
    > give 2 HealingSalve
    > later er_loose_end_last after 10
* “I do not know either.”
    loose_end: Then there are two of us. That is more than there was.
    > later er_loose_end_last after 10

== er_loose_end_beast

loose_end: And somebody brave came by. That is a middle. I have a middle.
> give 1 gems Epic

== er_loose_end_alone
chance 30%
forced 6

road: The thread child has followed you after all. It has been trying on other people’s endings.
loose_end: I took this one from a dead king. It pinches. It will not come off.
* Pull it off, and fight the king in it.
    > later er_loose_end_last after 8
    > fight monster 606 then er_loose_end_freed
* Cut it off with your Shears. [card 7]
    > later er_loose_end_last after 8
    > now er_loose_end_freed
* Leave it to its finery.
    road (red_thread): It stumps away towards the far end, a little bigger than before. One red thread stays on your sleeve.
    > cards 14

== er_loose_end_freed

loose_end: Better. It was a fine ending, but it was all about him.
> give HolyWater, 20 coins

== er_loose_end_last
chance 30%
forced 6

loose_end: The big part of me is close now. It thinks that if nothing ends, nobody goes home.
loose_end: I should like to try it, just once. Will you say the words?
* “The end.” Keep what it leaves behind.
    loose_end: Oh. It is only like being put to bed.
    road (milestone): On the milestone lies a small cloth, finished on all four sides. It would fit a larger one.
    > give HolyWater
    > cards 4050
* “And then?” Keep it with you for good.
    loose_end: And then. And then. Why did nobody tell me about those two?
    road: It winds itself round your wrist, still talking.
    > give relic loose_end

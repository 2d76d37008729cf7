== er_sphinx
opens
chance 1.2%
when due; depth <= 4

road: A sphinx lies under a parasol, with her claws in.
sphinx_lying: I am on holiday. This week you ask, I answer, and hardly anybody is eaten.
* “What walks on four legs, then two, then three?”
    sphinx_lying: No shop talk. Oh, very well: my nephew, who is made of spare parts. Nephew, this one is rude.
    > fight elite 611 then er_sphinx_nephew
* “What should I leave behind?” 25 Coins. [coins >= 25]
    > pay 25 coins
    sphinx_lying: The card you just thought of. It is so restful, knowing things out loud.
    > give DarkStar
* Ask one that nobody can answer. [hero 34 14 28 500]
    sphinx_lying: What did who whisper to whom? That is not a riddle, that is gossip. I have lost. How refreshing.
    > cards 11
    > later er_sphinx_postcard after 15
* “How are you?”
    sphinx_lying: I. Hm. Four thousand years, and nobody. I shall have to get back to you.
    > later er_sphinx_answer after 5

== er_sphinx_nephew

sphinx: Four legs, then two, then flat on his back. A new ending. Take his pocket money.
> give 20 coins, 1 gems Rare

== er_sphinx_postcard
chance 25%

road (stone_postcard): A stone postcard lands beside you. It says: I give up, what was it? Return postage is enclosed.
> give 30 coins

== er_sphinx_answer
chance 25%
forced 3

sphinx: I have it. Tired in the morning, cross at noon, and in the evening rather fond of everybody.
* “That is the same answer as the old one.”
    sphinx: A person? Me? Oh, that is going on the gate. Have a souvenir, I bought too many.
    > give 1 gems Rare/Epic, 15 coins
* “Take another week off.” Pay 20 Coins for it. [coins >= 20]
    > pay 20 coins
    sphinx: Thebes can guess by itself. Here is the answer to your next question, whatever it is.
    > give FortuneToken, FateToken

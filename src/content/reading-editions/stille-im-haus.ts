/*
 * Supplies the text of an article on quiet in a shared house, where a pianist and the father of a
 * sleeping child have to find a rule. It moves from what each of them hears, through a promise
 * both understand differently and house rules that settle little, to a signal on a door handle,
 * and then shows the day on which the piano is silent. Two manuscripts feed it, and sections name
 * them by id, while the first and the last section cite nothing. The manuscript entries are
 * imported constants that other editions use too, so a change to one reaches beyond this article.
 */
import { DESIGN, MEANING } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The story rests on times that have to fit together. For him midday runs from half past twelve to
 * three, for her it is twenty minutes, so playing at one breaks his reading and keeps hers. Nine
 * to seven gives ten hours; less a nap of at most about 90 minutes, some eight and a half remain
 * for her four hours of practice. The hour from five to six is hers, which is why the child waits
 * at five on the last day. The red glove is named in the basis, brought in by the fourth section
 * and needed by the closing sentence and a question.
 */
export const EDITION: EditionText = {
  id: 'stille-im-haus',
  topic: 'quiet',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Gestaltung“, Abschnitt 5, und „Ruv · Bedeutung“, Abschnitt 6. Aus dem ersten stammt der Rat, voneinander zu wissen, was durch die Wände geht, aus dem zweiten der Streit an den Rändern eines Wortes. Neu sind Clara, Ben, sein Vater, die Prüfung und der rote Handschuh an der Klinke.',
  changes: [
    'Das Blatt mit den sieben Spalten wurde zu einem Handschuh, der dasselbe leistet.',
    'Aus der Trompete, die am Abend stört, ist ein Klavier geworden, das am Mittag stört.',
    'Die Hausordnung kommt neu hinzu, damit man sieht, was Papier nicht leistet.',
  ],
  sections: [
    {
      id: 'haus',
      title: 'Ein Haus, von innen angehört',
      paragraphs: [
        'Wer um eins auf der Treppe eines Mietshauses steht und die Luft anhält, hört Wasser in der Wand, einen Stuhl, ein Radio, das sich für allein hält, und im dritten Stock ein Klavier. Es ist immer dieselbe Stelle, acht Takte, am Ende ein falscher Ton. Aus dem zweiten Stock hört man nichts. Dort schläft Ben, er ist anderthalb, und sein Vater sitzt vor der Zimmertür auf dem Boden und hofft. Das Haus ist erfunden, die Hoffnung nicht.',
        'Oben übt Clara. In elf Tagen hat sie eine Prüfung, auf die sie seit drei Jahren hinarbeitet. Sie spielt leise, findet sie. Aber eine Zimmerdecke macht ihre eigene Musik daraus: Die hohen Töne behält sie, die tiefen reicht sie weiter. Was oben eine Sonate ist, kommt unten als Möbelrücken an. Keiner der beiden weiß, was der andere hört. Dazu müsste man in zwei Wohnungen zugleich sein, und so groß ist die Neugier selten.',
      ],
    },
    {
      id: 'mittags',
      title: 'Wann für zwei Leute Mittag ist',
      paragraphs: [
        'Am Dienstag geht der Vater hinauf. Beide sind höflich. „Könnten Sie mittags etwas leiser sein?“ – „Natürlich.“ Sie geben sich die Hand, und es ist so schnell gegangen, dass man misstrauisch werden könnte. Für ihn heißt mittags: von halb eins bis drei. Für sie ist es die Zeit, in der man isst, also zwanzig Minuten. Am Mittwoch um eins setzt sie sich ans Klavier, satt und gut gelaunt, weil man sich so nett geeinigt hat.',
        'Da steht er wieder vor der Tür, diesmal mit einem Kind auf dem Arm, das sehr wach ist. Beide fühlen sich betrogen, und beide haben gehalten, was sie versprochen hatten. Über die Mitte eines Wortes ist man sich rasch einig, gestritten wird an den Rändern. Ein einziger Fall hätte am Dienstag genügt: „Also nicht um eins?“ Clara wäre zusammengezuckt, und man hätte noch auf der Schwelle gewusst, woran man ist.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'recht',
      title: 'Was die Hausordnung dazu sagt',
      paragraphs: [
        'Wem gehört nun die Stille im Haus? Der Vater hat nur seine Wohnung gemietet, die Stille war nicht im Preis. Clara gehört sie auch nicht, sonst dürfte sie alles davon aufbrauchen. In der Hausordnung steht etwas von Ruhe zwischen eins und drei. Es steht auch darin, dass im Flur keine Kinderwagen stehen dürfen, und dort steht seiner. Wer anfängt, mit dem Papier zu winken, wohnt bald in einem sehr ordentlichen Haus, in dem keiner grüßt.',
        'Es hilft, sie sich wie das Treppenhaus zu denken. Alle brauchen es, keiner hat es gebaut, und was einer darin tut, tut er bei den anderen. Die Wände kann man selten ändern. Ändern lässt sich, was man voneinander weiß. Der Vater hatte keine Ahnung von der Prüfung. Clara hatte das Kind für einen Hund gehalten, wegen des Getrappels. Darüber müssen beide lachen, sie etwas früher als er, und Ben bellt.',
      ],
      sources: ['design'],
    },
    {
      id: 'handschuh',
      title: 'Eine Regel, die beiden etwas lässt',
      paragraphs: [
        'Sie setzen sich auf die Treppe und rechnen. Ben schläft selten länger als neunzig Minuten. Clara braucht am Tag vier Stunden am Klavier. Zwischen neun und sieben liegen zehn. Es ist also genug für alle da, es liegt nur übereinander. Die Regel, die sie finden, passt auf einen Zettel: Solange Ben schläft, hängt unten ein roter Handschuh an der Klinke. Dann übt Clara stumm auf der Tischkante oder geht einkaufen.',
        'Dafür gehört ihr die Stunde von fünf bis sechs ganz. Da darf es donnern, und unten klopft keiner an die Decke, auch wenn gerade ein Zahn kommt. So mutet die Regel beiden etwas zu und lässt beiden etwas. Nach dem Kind richtet sie sich, nicht nach der Uhr, denn das Kind hat auch keine. Am ersten Tag hängt der Handschuh bis zum Abend. Ben ist längst wach. Man hatte ihn vergessen, den Handschuh.',
      ],
      sources: ['design', 'meaning'],
    },
    {
      id: 'pruefung',
      title: 'Am Tag der Prüfung ist es still',
      paragraphs: [
        'Um fünf steht Ben auf dem Sofa, sieht zur Decke und wartet. Mehr als eine Woche lang kam um diese Zeit das Gewitter, mit acht Takten, die immer gleich anfingen, und beim letzten Ton hat er jedes Mal gequietscht. Heute kommt nichts. Sein Vater klopft mit einem Löffel auf den Tisch, aber das ist nicht dasselbe. Auch Stille kann stören, wenn man sich an ihr Gegenteil gewöhnt hat. Beide sehen zur Decke.',
        'Gegenüber wohnt ein Bäcker, der nachts arbeitet und am Tag schläft. Dem hilft kein Handschuh, er braucht eine Hausordnung oder eine andere Straße. Um halb acht kommt Clara die Treppe herauf. Der Vater macht die Tür auf und fragt nur mit den Augenbrauen. „Der letzte Ton“, sagt sie, „war richtig.“ Dann zieht sie die Schuhe aus und geht auf Strümpfen weiter, denn an der Klinke hängt etwas Rotes.',
      ],
    },
  ],
  questions: [
    'Was hören die Leute unter dir oder neben dir, wenn du glaubst, leise zu sein?',
    'Welches Wort habt ihr zu Hause vereinbart, das vermutlich jeder anders versteht?',
    'Was könntest du an eine Klinke hängen, damit andere ohne Fragen Bescheid wissen?',
  ],
  sources: [DESIGN, MEANING],
};

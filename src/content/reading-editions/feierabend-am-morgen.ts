/*
 * Supplies one German reading text, about two colleagues in a freight office and the question of
 * when a day's work is enough, as a data object without logic. It combines one imported manuscript
 * with two published sources written out in place, and the sections cite them by id. A calculation
 * of one working day, set up in the second section, carries the story: the third takes minutes out
 * of it through a program, the fourth shares those minutes out, and the last returns to the
 * evening. A changed figure therefore moves on through the later sections.
 */
import { APPLICATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The day has 480 minutes: 24 delivery notes at 12 make 288, 15 calls at 4 make 60, and breaks add
 * 20, which leaves 112. The lorry takes 90, so one colleague keeps 22 and leaves at half past
 * three, while the other, with nothing spare, leaves 90 minutes later at five. The program saves 8
 * minutes a note, 192 in all, later split into 60, 60 and 72. The ids 'ilo' and 'ilo-news' are two
 * separate entries: 'geraet' cites the study and 'zeit' the press release, so they shouldn't be
 * merged.
 */
export const EDITION: EditionText = {
  id: 'feierabend-am-morgen',
  topic: 'work',
  world: 'technology',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach dem Manuskript „Ruv · Anwendungen“, Abschnitt 3. Von dort stammen der Gedanke, dass eine Tätigkeit selten aus einem Stück besteht, und die Pause, die auf beiden Seiten der Rechnung steht. Neu sind das Güterbüro, der Zettel, der ganze Arbeitstag und die Angaben der Internationalen Arbeitsorganisation.',
  changes: [
    'Statt der Post in einem Büro werden Lieferscheine bearbeitet, und die Rechnung umfasst den ganzen Tag.',
    'Wem die gesparte Zeit gehört, streift das Manuskript nur. Hier hat die Frage einen eigenen Abschnitt.',
    'Am Schluss steht, für wen der Rat mit dem Zettel nichts taugt.',
  ],
  sections: [
    {
      id: 'zettel',
      title: 'Ein Zettel um sieben Uhr früh',
      paragraphs: [
        'Roswitha kommt um sieben in das Güterbüro eines Schraubenhändlers, den es nicht gibt. Auf dem Tisch liegen vierundzwanzig Lieferscheine. Bevor sie den ersten anfasst, schreibt sie auf einen Zettel: „Heute reicht: die Scheine und der Zoll.“ Dann holt sie Kaffee. Ihr Kollege Kenan ist seit zehn vor sieben da und hat schon elf Nachrichten beantwortet. Einen Zettel hat er nicht. Bei ihm reicht es, wenn alles fertig ist.',
        'Das Wort „alles“ hat einen Fehler: Es wächst. Bis zum Mittag kommen neun Nachrichten dazu, und vier davon sind Antworten auf seine Antworten. Der Zettel von Roswitha wächst nicht. Um drei wird sie ihn durchstreichen und wissen, dass sie fertig ist, wenn auch nur mit dem heutigen Tag. Ihr Feierabend ist um sieben Uhr früh entstanden, in einer halben Minute, auf der Rückseite eines alten Lieferscheins.',
      ],
    },
    {
      id: 'rechnung',
      title: 'Ein Arbeitstag auf einem Blatt',
      paragraphs: [
        'Rechnen wir nach. Von sieben bis halb vier, ohne die halbe Stunde Mittag, sind es acht Stunden, also 480 Minuten. Ein Lieferschein dauert zwölf, vierundzwanzig dauern 288. Dazu kommen fünfzehn Anrufe zu vier Minuten, macht 60, und zwei kleine Pausen, macht 20. Übrig bleiben 112 Minuten. Kenan füllt sie schon am Morgen mit der Ablage vom letzten Jahr. Roswitha lässt sie leer und wird deswegen manchmal gefragt, ob sie nichts zu tun habe.',
        'Um elf steht ein Lastwagen mit den falschen Paletten im Hof. Das kostet jeden von beiden 90 Minuten. Roswitha hat danach noch 22 übrig und geht um halb vier. Kenan hatte nichts übrig, er geht um fünf. Rechnen können beide. Er hat nur angenommen, dass nichts dazwischenkommt, und das ist in einem Güterbüro die einzige Annahme, die an jedem Tag falsch ist. Man weiß morgens nicht, was es sein wird. Dass es etwas sein wird, weiß man.',
      ],
      sources: ['applications'],
    },
    {
      id: 'geraet',
      title: 'Wenn ein Gerät die Scheine liest',
      paragraphs: [
        'Im Herbst soll ein Programm die Lieferscheine lesen. Von den zwölf Minuten je Schein nimmt es acht, das sind 192 am Tag. Vier bleiben, und was darin geschieht, sieht man erst jetzt: Roswitha stutzt, weil jemand dreitausend statt dreißig Schrauben bestellt hat, und ruft ihn an. Eine Tätigkeit ist selten aus einem Stück. Nimmt man den großen Teil heraus, dann liegt der kleine allein da, und man merkt, dass der halbe Betrieb an ihm hängt.',
        'Kenan möchte wissen, ob man ihn bald nicht mehr braucht. Die Internationale Arbeitsorganisation, kurz ILO, hat weltweit untersucht, welche Arbeit solche Programme berühren. Danach ist jeder vierte Arbeitsplatz betroffen, und am stärksten sind es die Büros. Für wahrscheinlicher als den Ersatz hält sie aber den Umbau. Ein Versprechen für dieses Güterbüro ist das nicht. Es ändert nur die Frage. Sie lautet weniger, ob man bleibt, und mehr, wem die 192 Minuten gehören.',
      ],
      sources: ['applications', 'ilo'],
    },
    {
      id: 'zeit',
      title: 'Wem die gesparte Zeit gehört',
      paragraphs: [
        'Drei melden sich. Der Chef möchte, dass in der gewonnenen Zeit mehr Scheine bearbeitet werden. Das Programm schlägt von sich aus neue Aufgaben vor, mit einem Ton, der nach Türklingel klingt. Und Roswitha möchte die Kunden, die sich immer verschreiben, einmal besuchen. Alle drei Wünsche haben ihre Gründe. Wird nichts vereinbart, gewinnt das Gerät, denn es ist das einzige im Raum, das nie müde wird und nicht zu Mittag isst.',
        'In der Mitteilung zu der Untersuchung steht es noch kürzer: Ein Arbeitsplatz von vieren, und eher verändert als ersetzt. Wer ihn verändern wird, kann keine Weltkarte wissen. Im Güterbüro hat man es am Ende aufgeteilt. Eine Stunde geht an mehr Scheine und eine an die Kunden, die übrigen 72 Minuten bleiben frei für Lastwagen. Den Ton hat jemand abgestellt. Niemand gibt zu, dass er es war, und alle haben sich bei ihm bedankt.',
      ],
      sources: ['ilo-news'],
    },
    {
      id: 'abend',
      title: 'Um halb vier geht das Licht aus',
      paragraphs: [
        'Kenan hat sich den Zettel abgeschaut. Auf seinem ersten standen neunzehn Dinge, es war wieder „alles“, nur ausgeschrieben. Auf dem zweiten standen drei. Am schwersten fiel ihm die Pause um zehn, denn zehn Minuten sind zehn Minuten. Dann suchte er eines Morgens eine halbe Stunde lang nach einem Zahlendreher, den er am Abend davor gemacht hatte, müde und um zwanzig vor fünf. Seither steht die Pause bei ihm auf beiden Seiten der Rechnung.',
        'Das gilt für Arbeit, die man am Morgen überblicken kann. Eine Hebamme schreibt keinen Zettel, und wer zwei Stellen braucht, um die Miete zu zahlen, dem hilft kein Kaffee um sieben. Für die anderen ist es einen Versuch wert: nicht früher anfangen, nur früher wissen, was reicht. Roswitha knüllt um halb vier ihren Zettel zusammen und wirft ihn in den Papierkorb. Sie trifft nie. Sie hebt ihn auf und wirft noch einmal, so viel Zeit ist.',
      ],
      sources: ['applications'],
    },
  ],
  questions: [
    'Was würde auf deinem Zettel stehen, wenn nur drei Dinge darauf Platz hätten?',
    'Wie viele Minuten deines Tages sind noch frei für das, was dazwischenkommt?',
    'Wer hat heute über deine Zeit bestimmt: du selbst, ein anderer Mensch oder ein Ton?',
  ],
  sources: [
    APPLICATIONS,
    {
      id: 'ilo',
      kind: 'primary',
      title: 'ILO: Generative AI and Jobs: A Refined Global Index of Occupational Exposure',
      url: 'https://www.ilo.org/publications/generative-ai-and-jobs-refined-global-index-occupational-exposure',
      location: 'Working Paper 140 vom Mai 2025',
    },
    {
      id: 'ilo-news',
      kind: 'primary',
      title: 'ILO: One in four jobs at risk of being transformed by GenAI, new ILO–NASK Global Index shows',
      url: 'https://www.ilo.org/resource/news/one-four-jobs-risk-being-transformed-genai-new-ilo%E2%80%93nask-global-index-shows',
      location: 'Pressemitteilung zum Working Paper 140',
    },
  ],
};

/*
 * Holds one German reading text about how much order a day needs, as plain data without logic. Two
 * people live the same Tuesday, one without a plan and one with a plan in quarter hours; each way
 * gets a section that counts its cost in minutes, and the fourth section compares the totals. The
 * sections therefore depend on each other's numbers as well as on their order. index.ts adds the
 * headings of the library volume whose key equals the id. Both sources come from manuscripts.ts as
 * shared objects, and the middle three sections refer to them by id.
 */
import { APPLICATIONS, FOUNDATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The minutes are calculated, so changing one means redoing the sums. Four walks of eighteen
 * minutes make seventy-two; one would have been enough, so three of them, fifty-four minutes, are
 * wasted. On the other side, eleven minutes for the bus and seven for the neighbour make eighteen
 * of disturbance, and nine plus six make fifteen of rewriting. 'luecke' repeats the fifty-four and
 * the fifteen. The evening adds up too: six expected guests and the neighbour make seven, with the
 * two hosts nine people, and eight chairs leave one person on the stepladder.
 */
export const EDITION: EditionText = {
  id: 'ordnung-am-tag',
  topic: 'time',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Grundlagen“, Abschnitt 4, und „Ruv · Anwendungen“, Abschnitt 3. Aus dem ersten stammt, was eine Ordnung ist und für wen sie taugt, aus dem zweiten die Rechnung, in der Pausen auf beiden Seiten stehen. Neu sind Silke, Milan, ihr gemeinsamer Dienstag und sämtliche Minuten darin.',
  changes: [
    'An die Stelle des Museumsdepots tritt ein gewöhnlicher Dienstag, die Regel bleibt dieselbe.',
    'Aus den Pausen im Büro sind Lücken in einem Plan geworden, die niemand füllen darf.',
    'Der Unterschied zwischen Ordnung und Aufräumen kommt nicht mehr vor.',
  ],
  sections: [
    {
      id: 'dienstag',
      title: 'Derselbe Dienstag, zweimal',
      paragraphs: [
        'Um acht Uhr sitzen Silke und Milan am selben Tisch vor demselben Tag. Am Abend kommen sechs Gäste. Bis dahin müssen ein Paket zur Post, ein Rezept in die Apotheke, eine Tischdecke in die Wäsche und drei Kilo Kartoffeln ins Haus und aus der Schale. Silke nimmt ein kariertes Blatt und teilt den Tag in Viertelstunden. Milan nimmt noch einen Kaffee. Beide sind erfunden, und jeder findet, der andere mache es sich unnötig schwer.',
        'Sie losen die Aufgaben aus. Silkes Plan hat einundzwanzig Zeilen, und für Viertel vor zehn steht dort: „Apotheke verlassen“. Milans Plan besteht darin, dass er angefangen hat. Das ist ein besserer Versuch, als die beiden ahnen, denn gewöhnlich lebt man einen Dienstag nur auf eine Art und weiß am Abend nicht, wie es anders gegangen wäre. Um zwölf wollen sie sich beim Schälen treffen. Silke hat es eingetragen, Milan hat genickt.',
      ],
    },
    {
      id: 'wenig',
      title: 'Was zu wenig Ordnung kostet',
      paragraphs: [
        'Milan geht los und hat gute Laune. An der Post merkt er, dass das Paket im Flur steht. Er holt es. Wieder zu Hause fällt ihm ein, dass es für die Tischdecke kein Waschmittel gibt, und beim Einräumen des Waschmittels, dass Kartoffeln fehlen. Viermal geht er denselben Weg, achtzehn Minuten hin und zurück, zusammen zweiundsiebzig. Einmal hätte gereicht. Die anderen drei Gänge haben ihn vierundfünfzig Minuten gekostet.',
        'Eine Ordnung ist eine Regel, nach der alles seinen Platz bekommt, im Raum oder in einer Reihenfolge. Milan hat keine dabei und muss sie jedes Mal unterwegs erfinden, wo man schlecht denkt. Auf dem dritten Gang hat er allerdings einen Freund getroffen, den er seit Ostern nicht gesehen hatte, und sie standen lange vor einem Blumenladen. Fragt ihn später jemand, was er den ganzen Vormittag gemacht habe, dann wird er davon erzählen.',
      ],
      sources: ['foundations'],
    },
    {
      id: 'viel',
      title: 'Was zu viel Ordnung kostet',
      paragraphs: [
        'Silke ist um Viertel vor zehn tatsächlich aus der Apotheke heraus. Dann fehlt der Bus. Er kommt elf Minuten später, und nun stimmen siebzehn Zeilen nicht mehr. Sie setzt sich auf die Bank und schreibt den Plan um, das dauert neun. Zu Hause klingelt die Nachbarin, sieben Minuten, und noch einmal umschreiben, sechs. Bis zum Mittag ist Silke achtzehn Minuten lang gestört worden und hat fünfzehn damit verbracht, es einzutragen.',
        'Ein Plan ohne Lücken hat eine merkwürdige Eigenschaft: Jede Kleinigkeit trifft ihn ganz. Verschiebt sich vorn eine Zeile, dann verschieben sich alle dahinter, wie in einer Schlange, in der jemand sein Geld sucht. Und weil Silke auf die Uhr sah, hat sie überhört, was die Nachbarin zwischen zwei Sätzen sagte, nämlich dass sie heute Abend allein ist. Für so etwas war keine Zeile da. Pausen stehen eben auf beiden Seiten der Rechnung.',
      ],
      sources: ['applications'],
    },
    {
      id: 'luecke',
      title: 'Ein Plan mit zwei Löchern',
      paragraphs: [
        'Beim Schälen vergleichen sie. Er hat sich vierundfünfzig Minuten verlaufen, sie hat sich fünfzehn verschrieben, und schlechte Laune hatten beide, nur zu verschiedenen Zeiten. Milan schlägt vor, für den Nachmittag drei Dinge aufzuschreiben, in der richtigen Reihenfolge und ohne Uhr. Silke besteht auf einer einzigen Zeit: Um sechs ist der Tisch gedeckt. Dazwischen lassen sie zwei Löcher von je einer halben Stunde. Hineinschreiben darf man nichts.',
        'Wozu so ein Loch gut ist, weiß man vorher nicht, das ist seine Aufgabe. In das erste fällt die Tischdecke, die aus der Maschine kommt wie eine Landkarte und gebügelt werden muss. Das zweite bleibt leer. Da sitzen sie um fünf auf dem Balkon, mit nassen Händen und ohne Grund. Silke fragt, was jetzt dran sei. Milan sagt: das hier. Es dauert ungefähr eine Minute, bis es sich nicht mehr wie eine Verspätung anfühlt.',
      ],
      sources: ['applications', 'foundations'],
    },
    {
      id: 'abend',
      title: 'Am Abend fehlt ein Stuhl',
      paragraphs: [
        'Um sieben kommen sieben Gäste. Milan hat die Nachbarin eingeladen, als er mit dem Paket zum zweiten Mal die Treppe hinunterging und sie auf der Matte stand. Es gibt acht Stühle und neun Leute, einer sitzt auf der Trittleiter und wird den ganzen Abend darum beneidet. Hätte es nur Silkes Vormittag gegeben, säße die Nachbarin jetzt allein oben. Hätte es nur den von Milan gegeben, so säße sie vor rohen Kartoffeln.',
        'Wie viel Ordnung ein Tag braucht, lässt sich nicht allgemein sagen. In einem Krankenhaus ist es mehr, in den Ferien weniger, und wer drei kleine Kinder hat, schreibt ohnehin nur auf, was schon geschehen ist. Ein Anhaltspunkt wäre: so viel, dass das Paket mitkommt, und so wenig, dass man jemanden hört, der nicht auf der Liste steht. Silke hat den Zettel mit den drei Dingen aufgehoben. Milan würde ihn auch gern aufheben. Er sucht ihn noch.',
      ],
    },
  ],
  questions: [
    'Welcher Teil deines Tages würde besser, wenn du ihn nicht mehr planen würdest?',
    'Was vergisst du immer wieder, obwohl ein einziges Wort auf einem Zettel genügte?',
    'Für wen hättest du heute eine halbe Stunde gehabt, die nirgends eingetragen war?',
  ],
  sources: [FOUNDATIONS, APPLICATIONS],
};

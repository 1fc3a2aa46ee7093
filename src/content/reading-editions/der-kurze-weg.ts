/*
 * Supplies one German reading text, in which a grandmother with a pram tries three routes to the
 * same house, as a data object without logic. Its source list consists entirely of the two
 * imported manuscripts, which sections cite by id. The first section sets out the distances, the
 * next three measure one route each, and the last compares the totals and adds what the minutes
 * leave out. The figures therefore run through the whole text, and the conclusion that the longest
 * route is the quickest depends on them.
 */
import { APPLICATIONS, FOUNDATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * Changing one figure means recalculating the rest. The footbridge takes 10 minutes of walking
 * plus 7 and 5 of waiting, 22 in all; the road bridge takes 14 plus 11, so 25; the park is 1600
 * metres at 80 a minute, so 20. The last section repeats 22, 25 and 20. Comparisons in words hang
 * on them too: 1600 is more than twice 700, and 22 is more than twice the 9 minutes needed without
 * a pram. The sections 'linie' and 'verpasst' cite no source, and only 'wehr' cites both.
 */
export const EDITION: EditionText = {
  id: 'der-kurze-weg',
  topic: 'ways',
  world: 'society',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Anwendungen“, Abschnitt 7, und „Ruv · Grundlagen“, Abschnitt 5. Aus dem ersten stammt der Vergleich von Metern und Minuten, aus dem zweiten der Gedanke, dass zu einem Übergang Zeit gehört. Neu sind Hedwig, der Fluss, der Kinderwagen und die drei Vormittage, an denen gemessen wird.',
  changes: [
    'Aus dem Schulweg zur Turnhalle wurden drei Wege zu einem Haus am anderen Ufer.',
    'Zu Länge und Zeit kommen die Kraft und das, was man auf den anderen Wegen verpasst.',
    'Das Gedränge, das entsteht, sobald alle den schnellsten Weg kennen, wurde weggelassen.',
  ],
  sections: [
    {
      id: 'linie',
      title: 'Vierhundert Meter Luftlinie',
      paragraphs: [
        'Von ihrem Küchentisch aus sieht Hedwig das Haus ihrer Freundin. Auf der Karte liegt zwischen den beiden ein Strich von vierhundert Metern, und eine Taube bräuchte dafür eine halbe Minute. Hedwig hat aber einen Kinderwagen, darin sitzt ihr Enkel, und zwischen den Häusern fließt ein Fluss. Der weiß von dem Strich nichts. Auf einer Karte sucht man die beiden Häuser übrigens vergeblich, denn sie sind ausgedacht. Wie kommt man am besten hinüber?',
        'Es gibt drei Wege. Über den Fußgängersteg sind es 700 Meter, aber der Steg hat an jedem Ende eine Treppe. Über die Straßenbrücke sind es 1100, an einer Baustelle vorbei, die seit dem Frühjahr dort wohnt. Und außen herum, durch den Park und über das Wehr, sind es 1600. Hedwig ist siebenundsechzig und hat Zeit. Trotzdem will sie es wissen. Also geht sie alle drei, an drei Vormittagen, und sieht vorher und nachher auf die Uhr.',
      ],
    },
    {
      id: 'steg',
      title: 'Der kürzeste mit den vielen Stufen',
      paragraphs: [
        'Am Montag nimmt sie den Steg. Für die 700 Meter braucht sie zehn Minuten. Dazwischen liegen allerdings achtunddreißig Stufen, und ein Kinderwagen mit Inhalt wiegt einundzwanzig Kilo. Vor der ersten Treppe wartet sie sieben Minuten, bis ein Mann mit Aktentasche kommt und vorn anfasst. Vor der zweiten sind es fünf, dort hilft eine Schülerin. Macht zweiundzwanzig. Der Mann sagt oben, so einen habe er auch einmal gehabt, und sieht das Kind an.',
        'In Metern ist und bleibt das der kürzeste Weg, die Karte hat nicht gelogen. Sie wusste bloß nicht, wer fragt. Ohne Wagen ist man in neun Minuten drüben, mit Wagen braucht man mehr als doppelt so lang, und für die Freundin mit dem steifen Knie gibt es den Steg überhaupt nicht. Die Länge ist eine Eigenschaft des Weges. Wie weit es ist, hängt auch davon ab, was man vor sich herschiebt, und daran hat beim Zeichnen keiner gedacht.',
      ],
      sources: ['applications'],
    },
    {
      id: 'baustelle',
      title: 'Der mittlere mit dem Bagger',
      paragraphs: [
        'Am Mittwoch geht sie über die Straßenbrücke. Der Gehsteig ist auf einen Streifen verengt, so breit wie ein Kinderwagen und eine Hand. Kommt jemand entgegen, muss einer zurück, und alle finden, es sollte der ohne Kind sein, bis auf den ohne Kind. Dazu steht eine Ampel auf Rot, die offenbar keinem mehr gehört. Hedwig kommt auf vierzehn Minuten Gehen und elf Minuten Stehen. Das sind fünfundzwanzig, und ihr Mantel ist hinterher grau.',
        'Der Enkel sieht es anders. Er hat elf Minuten lang einen gelben Bagger betrachtet, der ein Loch grub und damit ein anderes zuschüttete. Er wollte nicht weiter. Wer fragt, was ein Weg kostet, muss also dazusagen, wen. Für Hedwig waren die elf Minuten verloren. Für ihn war alles Übrige eine lange Strecke, auf der leider kein Bagger kam. Am Abend sagte er sein drittes Wort. Es fing mit B an und war nicht das, auf das seine Mutter gewartet hatte.',
      ],
      sources: ['applications'],
    },
    {
      id: 'wehr',
      title: 'Der längste ist der schnellste',
      paragraphs: [
        'Am Freitag nimmt Hedwig den Weg durch den Park. Er ist mehr als doppelt so lang wie der erste, und sie rechnet mit einer halben Stunde. Aber es kommt keine Stufe, keine Ampel und niemand, der ausweichen muss. Sie geht achtzig Meter in der Minute, ohne es zu merken, und steht nach zwanzig Minuten vor der Tür. Ihre Freundin hat noch die Schürze um. „Du bist zu früh“, sagt sie, und zum ersten Mal in dieser Woche stimmt es.',
        'Unterwegs ist noch etwas geschehen. Beim Losgehen war der Enkel wach und unzufrieden, beim Ankommen schlief er. So ein Übergang braucht Zeit, und zwanzig Minuten ohne Halt waren genau die richtige. Auf dem Steg hatte ihn jede Stufe wieder geweckt. Hedwig hat an diesem Freitag also zweierlei erreicht, das Haus und den Mittagsschlaf, und beide Frauen konnten danach einen Satz zu Ende sagen. Es wurden sogar mehrere.',
      ],
      sources: ['applications', 'foundations'],
    },
    {
      id: 'verpasst',
      title: 'Was man auf jedem verpasst',
      paragraphs: [
        'Zweiundzwanzig, fünfundzwanzig, zwanzig: Der Park hat gewonnen, aber knapp, und die Tabelle hat eine Spalte zu wenig. Vom Steg sieht man den Fluss von oben, und zwei fremde Leute haben mit angefasst. An der Brücke war der Bagger. Im Park stand ein Reiher und daneben eine Bank, auf der Hedwig nicht gesessen hat, weil sie ja die Zeit maß. Jeder Weg kostet auch die beiden, die man an diesem Tag nicht gegangen ist.',
        'Seither geht sie nach Lage. Regnet es, nimmt sie den Steg, denn unter dem Dach am Aufgang steht immer jemand, der mit anfasst. Hat der Enkel schlecht geschlafen, nimmt sie den Park. Und sagt er von sich aus „Ba“, dann gehen sie zur Baustelle. Im Herbst soll sie fertig sein. Dann ist die Straßenbrücke vermutlich der beste Weg von allen, breit, eben und ohne Ampel. Hedwig weiß noch nicht, wie sie ihm das beibringen soll.',
      ],
    },
  ],
  questions: [
    'Welchen Weg gehst du jeden Tag, ohne je einen anderen ausprobiert zu haben?',
    'Was würdest du auf deinem Heimweg messen, wenn du weder Uhr noch Karte hättest?',
    'Für wen in deiner Nähe ist ein Weg sehr weit, der dir selbst kurz vorkommt?',
  ],
  sources: [APPLICATIONS, FOUNDATIONS],
};

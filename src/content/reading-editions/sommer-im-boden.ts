/*
 * Supplies the text of an article on what a dry summer leaves behind in the soil, told through one
 * bean bed and a small water account. The argument runs from the green surface to the missing
 * water, on to the winter that has to replace it, then to the difference between weather and
 * climate, and ends with what a gardener can do. Figures set in one section are used again in
 * later ones, so the sections depend on their order. Section citations are resolved by id against
 * the list at the end, where the shared manuscript entry stands before the report.
 */
import { APPLICATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The water account must stay consistent across sections. Of 40 litres a quarter stays, 10, and
 * sun takes 3, leaving 7; of 90 missing, 83 remain. At 5 litres a week that takes 16.6 weeks, just
 * under seventeen; at 2 litres, about 26 weeks to mid-March bring 52 and leave 31. The straw keeps
 * 20 litres instead of 10, a gain of 10, or two winter weeks at 5. These numbers are declared
 * invented in the text, whereas 1.55 degrees is attributed to the report, so only the climate
 * section cites wmo. Removing that citation would leave the source uncited and fail the test.
 */
export const EDITION: EditionText = {
  id: 'sommer-im-boden',
  topic: 'climate',
  world: 'ecology',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach dem Manuskript „Ruv · Anwendungen“, Abschnitt 4. Von dort kommen der trockene Boden, der das Wasser abweist, die Oberfläche, die sich an den Sommer erinnert, und der jährliche Spatenstich. Neu sind das Bohnenbeet, die Rechnung über den Winter und die Angabe der Weltorganisation für Meteorologie.',
  changes: [
    'Die Gartenanlage ist auf ein einziges Beet geschrumpft, und aus dem Gewitter sind zwei Regenabende geworden.',
    'Das Manuskript rechnet einen Regen nach, diese Fassung auch den Winter danach.',
    'Der Unterschied zwischen Wetter und Klima hat einen eigenen Abschnitt bekommen.',
  ],
  sections: [
    {
      id: 'gruen',
      title: 'Im September ist alles wieder grün',
      paragraphs: [
        'Walburga zieht an einer Bohnenranke, und sie kommt mitsamt der Wurzel heraus, als hätte sie darauf gewartet. Es ist September. Im August war der Garten braun, vier Wochen lang hatte es über dreißig Grad. Dann regnete es an zwei Abenden, und seither sieht alles aus wie auf der Samentüte. Die Nachbarn sagen, es sei noch einmal gut gegangen. Walburga, die es nur auf diesen Seiten gibt, hält die Wurzel hoch. Sie ist so lang wie ein Finger.',
        'Eine Bohne geht sonst viel tiefer. Diese ist umgekehrt, weil unten nichts war. Walburga holt den Spaten und sticht neben das Beet. Oben liegt eine Handbreit dunkle Erde, wie man sie kennt. Darunter wird es hell und krümelig, und noch weiter unten rieselt es. An der Oberfläche ist der Garten also im September angekommen, und einen halben Meter tiefer hat er noch August. Man sieht das nicht, solange man nur nach dem Grün fragt.',
      ],
      sources: ['applications'],
    },
    {
      id: 'regen',
      title: 'Wohin das Wasser verschwindet',
      paragraphs: [
        'An den beiden Abenden fielen zusammen vierzig Liter auf jeden Quadratmeter. Das klingt nach viel, und auf dem Regenmesser stand es auch so. Aber trockener Boden nimmt Wasser schlecht auf. Es läuft über ihn hinweg wie über ein Wachstuch, in den Weg, in den Graben, in den Bach. Angenommen, ein Viertel ist geblieben. Dann liegen zehn Liter im Beet, und die ersten sonnigen Tage holen sich davon wieder drei. Übrig sind sieben.',
        'Nun die andere Seite. Ein halber Meter Gartenboden hält vielleicht hundert Liter auf den Quadratmeter, und nach diesem Sommer fehlten neunzig. Sieben sind zurück, dreiundachtzig fehlen noch. Die Zahlen sind ausgedacht. Wie es sich anfühlt, weiß jeder, der einmal einen vertrockneten Blumentopf gegossen hat: Unten läuft es heraus, und innen ist es staubig. Einen Topf kann man in den Eimer stellen. Mit einem Garten geht das nicht.',
      ],
      sources: ['applications'],
    },
    {
      id: 'winter',
      title: 'Der Winter füllt langsam nach',
      paragraphs: [
        'Nachgefüllt wird im Winter, wenn wenig wächst und wenig verdunstet. Kommen in jeder Woche fünf Liter dazu, dann dauert es knapp siebzehn Wochen, bis in den Januar. Ist der Winter trocken und bringt nur zwei, so fehlen Mitte März noch gut dreißig, und der nächste Sommer fängt mit Schulden an. Folgt darauf wieder ein trockener Winter, erbt sie der übernächste. Ein Boden verzeiht einen August durchaus. Er zahlt ihn nur in Raten ab.',
        'Manches hat mit Wasser gar nichts mehr zu tun. Der Birnbaum legt seine Blüten für das Frühjahr schon im Sommer davor an, und in der Hitze hat er wenige angelegt. Wo die Erde lange nackt lag, ist sie oben dicht geworden und lässt den nächsten Regen noch schlechter hinein. So wird Walburga im kommenden Herbst vor wenigen Birnen stehen und im übernächsten vor einer Lache auf dem Beet, und beide Male ist es dieser August.',
      ],
      sources: ['applications'],
    },
    {
      id: 'klima',
      title: 'Ein Sommer ist noch kein Klima',
      paragraphs: [
        'War das nun der Klimawandel? Das Beet kann es nicht sagen. Ein heißer August ist Wetter, ein kühler auch, und Walburga hat in vierzig Jahren beide erlebt. Klima ist, was sich zeigt, wenn man sehr viele solche Monate nebeneinanderlegt. Dafür ist ein Garten zu klein und ein Gedächtnis zu freundlich. Man erinnert sich an den schönsten Sommer und an den schlimmsten, und dazwischen fehlen achtunddreißig, in denen man Gurken eingelegt hat.',
        'Die Weltorganisation für Meteorologie legt solche Zahlen nebeneinander. Nach ihrem Bericht war 2024 das wärmste Jahr, das bis dahin gemessen wurde, etwa 1,55 Grad über dem Mittel der Jahre von 1850 bis 1900. Das ist ein Satz über die ganze Erde, und von Bohnen handelt er nicht. Beides hängt zusammen, nur lässt es sich an keiner Ranke ablesen. Wer vom Beet auf die Welt schließt, irrt sich so leicht wie einer, der von der Welt auf sein Beet schließt.',
      ],
      sources: ['wmo'],
    },
    {
      id: 'spaten',
      title: 'Einmal im Jahr ein Spatenstich',
      paragraphs: [
        'Etwas tun kann man trotzdem. Walburga legt Stroh auf die Erde, damit sie offen bleibt. Sie gießt seltener und dafür so lange, bis es unten ankommt. Und wo im Winter nichts stünde, sät sie Roggen. Davon wird kein August kühler. Aber von den nächsten vierzig Litern bleiben vielleicht zwanzig im Beet statt zehn, und das ist an zwei Abenden so viel mehr, wie sonst zwei Winterwochen bringen. Mehr verlangt sie nicht von einem Ballen Stroh.',
        'Am fünfzehnten September sticht sie jedes Jahr an derselben Stelle in den Boden und schreibt auf, wie tief es feucht ist. Diesmal sind es neun Zentimeter. Im vorigen Jahr waren es dreißig, davor zweiundzwanzig. Aus drei Zahlen folgt noch nichts. Sie will es zwanzig Jahre lang machen, dann ist sie einundneunzig. Falls ihr etwas dazwischenkommt, steht der Spaten neben der Tür, und die Stelle ist mit einem blauen Stein markiert.',
      ],
      sources: ['applications'],
    },
  ],
  questions: [
    'Woran in deiner Nähe sieht man noch, wie der vorletzte Sommer gewesen ist?',
    'Wie tief ist die Erde feucht, auf der du heute gegangen bist, und woher weißt du das?',
    'Was würdest du zwanzig Jahre lang an jedem fünfzehnten September aufschreiben?',
  ],
  sources: [
    APPLICATIONS,
    {
      id: 'wmo',
      kind: 'primary',
      title: 'Weltorganisation für Meteorologie: State of the Global Climate 2024',
      url: 'https://wmo.int/publication-series/state-of-global-climate-2024',
      location: 'Bericht vom März 2025',
    },
  ],
};

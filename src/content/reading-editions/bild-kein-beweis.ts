/*
 * Supplies one German reading text, about a flood photo passed on with a misleading caption, as a
 * single data object without any logic. The two imported manuscripts are placed in its source list
 * beside one source written out in place, and sections point to sources by short ids. The five
 * sections form one story in a fixed order: the photo arrives, two neighbours examine it, its path
 * is traced back, the limits of signed origin data are weighed, and the evening turns the
 * situation round. Later sections rely on details planted earlier, so they can't be reordered or
 * trimmed one by one.
 */
import { DESIGN, MEANING } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * A section's `sources` holds ids, not objects: 'c2pa' in the section 'siegel' is the id of the
 * entry written out at the end, so renaming one means renaming both. The section 'abend' cites
 * nothing and leaves the field out. Some details must agree across sections. The railing is green
 * in the old photo and blue today, which is how the neighbours date it in 'zeile' and why the new
 * photo in 'abend' deliberately shows blue. The basis speaks of five hands, and 'weg' repeats that
 * number, so a link added to the chain changes both.
 */
export const EDITION: EditionText = {
  id: 'bild-kein-beweis',
  topic: 'media',
  world: 'politics',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach „Ruv · Bedeutung“, Abschnitt 3, und „Ruv · Gestaltung“, Abschnitt 6. Aus dem ersten stammen die Trennung von Bild und Zeile und die Fragen an ein Foto, aus dem zweiten die Herkunft, die mitreisen sollte. Neu sind die Unterführung, der Weg zurück durch fünf Hände und der Absatz über das Siegel.',
  changes: [
    'Aus dem Auto in der Nordstadt ist eine Unterführung geworden, durch die beide Beteiligten täglich gehen.',
    'Die drei Fragen aus dem Manuskript stehen nicht als Liste da, sie werden im Treppenhaus gestellt.',
    'Von den zwei Apfelhaufen auf dem Markt ist ein einziger Apfel übrig.',
  ],
  sections: [
    {
      id: 'foto',
      title: 'Eine Unterführung voller Wasser',
      paragraphs: [
        'Um zwölf nach sieben bekommt Gunnar ein Foto: die Unterführung am Bahnhof, braunes Wasser bis zum Handlauf, darauf ein Einkaufswagen. Darunter steht: „Heute früh! Nicht durchfahren!“ Er schickt es sofort an alle im Haus. So macht man das, wenn man es gut meint. Elif aus dem dritten Stock schreibt zurück: „Ich war vor zehn Minuten dort. Trocken.“ Haus und Bahnhof sind erfunden, und auch das Foto hat niemand aufgenommen.',
        'Jetzt gibt es zwei Auskünfte, ein Bild und einen Satz. Vier Nachbarn glauben dem Bild, denn es zeigt ja alles. Was genau zeigt es? Wasser, eine Unterführung, einen Wagen. Das „heute früh“ steht in der Zeile darunter, und die hat jemand getippt. Ein Foto kann nicht sagen, wann. Es kann auch nicht warnen, das war wieder die Zeile. Gunnar hat also zwei Dinge weitergeschickt und nur eines davon angesehen.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'zeile',
      title: 'Mit dem Daumen auf der Zeile',
      paragraphs: [
        'Elif und Gunnar setzen sich auf die Treppe und decken den Text mit dem Daumen zu. Was wüssten sie, wenn sie nur das Bild hätten? Auf dem Plakat am Rand wirbt ein Zirkus, der seit zwei Jahren nicht mehr kommt. Die Birke oben ist kahl, und draußen ist Juli. Das Geländer ist grün, heute ist es blau. Das alles war die ganze Zeit zu sehen. Man bemerkt es erst, wenn man dem Bild eine andere Frage stellt als die, ob es schlimm ist.',
        'Gelogen haben muss deshalb niemand. Vielleicht hat einer ein altes Foto gesucht, um zu zeigen, wie es werden kann, und der Nächste hat das „kann“ verloren. Ein Bild muss nicht gefälscht sein, um in die Irre zu führen. Es genügt, wenn es umzieht, aus einem anderen Jahr oder aus einer anderen Stadt, und dort eine neue Zeile bekommt. Heute lässt sich so ein Wasser allerdings auch in Sekunden erfinden. Dann hilft keine Birke.',
      ],
      sources: ['meaning'],
    },
    {
      id: 'weg',
      title: 'Der Weg zurück bis zur Kamera',
      paragraphs: [
        'Gunnar fragt seine Schwägerin, woher sie das Foto hat. Sie hat es von einem Kollegen, der hat es von seinem Sohn, und der aus einer Gruppe für Angler. Dort findet sich nach zwanzig Minuten die Frau, die es aufgenommen hat, im März vor drei Jahren, von der Treppe aus. Ihr Bild ist größer. Links sieht man noch die Feuerwehr, die gerade abpumpt. Irgendwo zwischen ihr und Gunnar ist dieser Rand verschwunden, und mit ihm das gute Ende.',
        'Fünf Leute haben das Foto weitergereicht, und unterwegs ging erst der Rand verloren, dann das Datum und zuletzt der Name. Einen Apfel unbekannter Herkunft würde man wenigstens umdrehen. Bei Bildern fehlt die Gewohnheit, und meistens fehlt auch die Stelle, an der etwas stehen könnte. Gut gemacht wäre eine Anzeige, in der die Geschichte mitreist: aufgenommen hier, beschnitten dort und von wem. Sie dürfte klein sein. Nur leer sein dürfte sie nicht.',
      ],
      sources: ['design'],
    },
    {
      id: 'siegel',
      title: 'Was ein Siegel sagen kann',
      paragraphs: [
        'So etwas gibt es schon auf dem Papier. Eine technische Vorschrift mit dem Namen C2PA beschreibt, wie ein Bild Angaben zu seiner Herkunft und zu späteren Bearbeitungen mitführt, und zwar unterschrieben, damit man merkt, wenn jemand daran dreht. Die Kamera könnte also festhalten, wann sie ausgelöst hat, und das Programm, dass links etwas fehlt. Elif hätte auf ein Zeichen getippt und „März“ gelesen, und niemand hätte sich auf die Treppe gesetzt.',
        'Ob stimmt, was ein Bild zeigt, steht in solchen Angaben nicht. Man kann Wasser in eine Wanne lassen, ein Spielzeugauto hineinstellen und auslösen. Die Herkunft ist dann lückenlos und die Überschwemmung einen Meter lang. Umgekehrt ist ein Bild ohne Angaben noch nicht verdächtig, in jedem Schuhkarton liegen welche. Das Siegel erzählt den Weg. Was am Anfang dieses Weges vor der Kamera stand, muss man auf andere Art herausfinden.',
      ],
      sources: ['design', 'c2pa'],
    },
    {
      id: 'abend',
      title: 'Am Abend regnet es wirklich',
      paragraphs: [
        'Gunnar schreibt an alle im Haus: „Das Foto ist drei Jahre alt. Entschuldigung.“ Das ist schwerer, als es klingt, denn das Bild war schneller. Zwei Nachbarinnen sind schon außen herum gefahren, ein Kind kam zu spät in die Schule, und in einer anderen Stadt warnt jetzt jemand vor derselben Unterführung. Eine Berichtigung hat keinen Einkaufswagen, der auf braunem Wasser treibt. Man kann sie nur überallhin schicken, wo auch das Foto war.',
        'Um fünf beginnt es zu regnen, und um sechs steht die Unterführung unter Wasser, bis zum Handlauf. Gunnar ist zufällig dort und macht ein Foto. Er achtet darauf, dass man das blaue Geländer sieht und die Bahnhofsuhr, er schneidet nichts ab und schreibt dazu, wer er ist und wo er steht. Dann schickt er es an alle. Niemand glaubt ihm. Nur Elif geht hinunter und sieht nach, und danach sind es wenigstens zwei.',
      ],
    },
  ],
  questions: [
    'Welches Bild hast du zuletzt weitergeschickt, ohne zu wissen, wer es aufgenommen hat?',
    'Was würdest du von einem Foto noch wissen, wenn du die Zeile darunter zuhieltest?',
    'Wann hast du dich zuletzt bei denen berichtigt, die einen Irrtum von dir hatten?',
  ],
  sources: [
    MEANING,
    DESIGN,
    {
      id: 'c2pa',
      kind: 'primary',
      title: 'C2PA: Technical Specification',
      url: 'https://spec.c2pa.org/',
      location: 'Technische Vorschrift für Herkunftsangaben',
    },
  ],
};

/*
 * Holds one German reading text about asking good questions, as plain data without logic. Its five
 * sections follow a puddle from a child's question to the chalk line that tests an answer, so they
 * make sense only in array order. index.ts imports the object and adds title, subtitle and
 * description from the library volume whose key equals the id. The manuscript entry is a shared
 * object from manuscripts.ts, while the UNESCO guide is described here because it is not a
 * manuscript. Sections point to their sources by the id strings of those entries; the first and
 * last, which only tell the story, name none.
 */
import { APPLICATIONS } from './manuscripts';
import type { EditionText } from './reading-edition';

/**
 * The id has to equal a key in ATLAS_VOLUMES, otherwise withTitles in index.ts throws while the
 * module loads. Details recur across sections and must change together: the eight dry days appear
 * in the first three, the twenty-six children in 'pfuetze' and 'maschine'. The chalk test depends
 * on its days. The line is drawn on Friday at three, nobody drinks over the weekend, so a smaller
 * puddle on Monday points to the fountain and an unchanged one to a pipe. Both basis and changes
 * describe this text, so removing the chalk line would also make the third change entry false.
 */
export const EDITION: EditionText = {
  id: 'gute-frage-anfang',
  topic: 'education',
  world: 'education',
  edition: '1.0',
  date: '2026-10-21',
  basis:
    'Bearbeitet nach dem Manuskript „Ruv · Anwendungen“, Abschnitte 1 und 2. Von dort stammen das Modell aus wenigen Größen, die Frage als Verbindung von Wissen und Lücke und der Rat, eine Antwort danach zu beurteilen, ob man sie prüfen kann. Neu sind die Pfütze, die Klasse und der Hinweis auf den Leitfaden der UNESCO.',
  changes: [
    'Aus der Frage nach der Photosynthese wurde eine, die sich auf dem Schulhof beantworten lässt.',
    'Die Rechnung, wie oft man mit und ohne Vorwissen fragen muss, ist weggefallen.',
    'Der Kreidestrich kam hinzu, damit die Antwort der Maschine geprüft und nicht nur gelesen wird.',
  ],
  sections: [
    {
      id: 'pfuetze',
      title: 'Eine Pfütze, die nicht trocknet',
      paragraphs: [
        'Vor dem Fahrradschuppen einer erfundenen Schule liegt eine Pfütze. Es hat seit acht Tagen nicht geregnet, alle anderen waren nach einem Tag verschwunden. Frau Lindqvist hat die Klasse hinausgeschickt, weil drinnen die Luft verbraucht war, und eigentlich sollte jetzt niemand etwas lernen. Da fragt Piet: „Warum ist die noch da?“ Er fragt es die Pfütze. Aber Frau Lindqvist steht daneben und merkt, dass sie es nicht weiß.',
        'Das ist ein guter Augenblick, und er geht leicht verloren. Man könnte sagen, dass die Pause vorbei ist. Man könnte auch etwas von Verdunstung erzählen, es wäre nicht einmal falsch. Frau Lindqvist sagt: „Keine Ahnung. Was müssten wir denn wissen?“ Damit hat sie die Frage weder beantwortet noch abgewiesen. Sie hat sie größer gemacht, so groß, dass mehrere daran Platz haben. Von sechsundzwanzig Kindern beugen sich elf über das Wasser.',
      ],
    },
    {
      id: 'frage',
      title: 'Was in einer Frage alles steckt',
      paragraphs: [
        'Im Klassenzimmer schreibt Piet seine Frage an die Tafel, und man streicht darin herum. Warum ist die Pfütze noch da? Das klingt, als hätte sie etwas vor. Besser: Die anderen sind weg, diese nicht. Eine Frage verbindet, was man weiß, mit dem, was einem fehlt. Sie wird genauer, sobald man das erste Ende dazuschreibt. Acht Tage, kein Regen, Asphalt wie überall. Jetzt sieht man auch das Loch in der Mitte: Irgendetwas ist hier anders.',
        'Frau Lindqvist zeichnet zwei Pfeile, einen in die Pfütze hinein und einen heraus. Mehr braucht das Modell nicht. Heraus geht das Wasser überall, die Sonne scheint auf den ganzen Hof. Wenn trotzdem etwas liegen bleibt, muss der andere Pfeil größer sein, als alle dachten. Aus der Frage, warum die Pfütze nicht trocknet, ist eine neue geworden: Wo bekommt sie Wasser her? Die Antwort kennt noch immer niemand. Aber nun weiß jeder, wo er suchen würde.',
      ],
      sources: ['applications'],
    },
    {
      id: 'maschine',
      title: 'Die Maschine antwortet sofort',
      paragraphs: [
        'Die Klasse darf ein Programm benutzen, das auf alles etwas schreibt. Jemand tippt „Pfütze“ und bekommt eine Seite über den Kreislauf des Wassers, mit einer Wolke. Dann tippt Piet, was an der Tafel steht, samt den acht Tagen und den anderen Pfützen. Diesmal kommen drei Vermutungen: ein undichtes Rohr, ein Abfluss in der Nähe oder Wasser aus dem Boden. Klüger geworden ist das Programm in der Zwischenzeit nicht. Es hat nur erfahren, was man von ihm will.',
        'Einen Namen hat Piet nicht eingegeben, auch nicht den der Schule. Das war die Bedingung. Die UNESCO sagt es in ihrem Leitfaden für solche Programme im Unterricht in größeren Worten: Der Mensch soll im Mittelpunkt stehen, die Anwendung soll zum Alter der Lernenden passen, und deren Daten gehören geschützt. Auf eine Pfütze übertragen heißt das: Sechsundzwanzig Kinder denken über sie nach, und die Maschine wird einmal gefragt.',
      ],
      sources: ['applications', 'unesco'],
    },
    {
      id: 'pruefen',
      title: 'Woran man eine gute Antwort merkt',
      paragraphs: [
        'Drei Vermutungen sind noch keine Antwort. Eine gute erkennt man daran, dass sie sagt, wo man nachsehen kann. „Wasser aus dem Boden“ klingt geheimnisvoll, und man müsste den Hof aufreißen. „Ein Abfluss in der Nähe“ ist eine Einladung zum Spazierengehen. Elf Meter weiter steht der Trinkbrunnen, aus dem alle trinken und dessen Abfluss noch nie jemand beachtet hat. Piet schlägt vor, einen ganzen Tag lang nicht zu trinken. Das wird abgelehnt.',
        'Es gibt einen bequemeren Versuch. Am Freitag um drei zieht die Klasse mit Kreide einen Strich um die Pfütze. Kommt das Wasser vom Brunnen, muss sie übers Wochenende kleiner werden, denn dann trinkt hier keiner. Kommt es aus einem Rohr, bleibt sie gleich, denn Rohre haben samstags nicht frei. Beides schreibt man auf, bevor man geht. Hinterher findet sich sonst für jeden Strich eine Erklärung, die so klingt, als hätte man es gewusst.',
      ],
      sources: ['applications'],
    },
    {
      id: 'montag',
      title: 'Am Montag ist die Pfütze kleiner',
      paragraphs: [
        'Am Montag um acht liegt zwischen dem Wasser und dem Kreidestrich eine Handbreit trockener Asphalt. Es ist der Brunnen. Der Hausmeister schraubt den Abfluss auf und findet zwei Murmeln, ein Bonbonpapier und eine Haarspange, die seit Ostern gesucht wird. Am Mittwoch ist die Pfütze fort. Einige sind enttäuscht, man hatte sich an sie gewöhnt. Frau Lindqvist lässt den Kreidestrich stehen, bis es regnet, und es regnet lange nicht.',
        'Gelernt hat die Klasse etwas über Abflüsse, und das wird sie vermutlich vergessen. Länger hält vielleicht das andere: dass eine Frage besser wird, wenn man dazusagt, was man schon weiß, und dass man eine Antwort nicht glauben muss, solange man hingehen kann. Um einen Freund, der nicht mehr kommt, kann man freilich keinen Kreidestrich ziehen. Anfangen würde man aber auch bei ihm am besten mit „Ich weiß es nicht“.',
      ],
    },
  ],
  questions: [
    'Was hast du zuletzt gefragt, ohne vorher zu sagen, was du schon darüber weißt?',
    'Welche Antwort glaubst du seit Jahren, obwohl du in zehn Minuten nachsehen könntest?',
    'Wem würdest du heute gern „Keine Ahnung“ sagen, und was hindert dich daran?',
  ],
  sources: [
    APPLICATIONS,
    {
      id: 'unesco',
      kind: 'primary',
      title: 'UNESCO: Guidance for generative AI in education and research',
      url: 'https://www.unesco.org/en/articles/guidance-generative-ai-education-and-research',
      location: 'Leitfaden von 2023',
    },
  ],
};

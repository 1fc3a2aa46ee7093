export interface SamplePost {
  /** Index of the author. */
  author: number;
  title: string;
  /** A file of `public/` for the first element. */
  picture?: string;
  elements: readonly (readonly [name: string, body: string])[];
}

export const SAMPLE_AUTHORS = ['Mara', 'Tarek', 'Ilse', 'Jonas', 'Elif'] as const;

/** Oldest first. */
export const SAMPLE_POSTS: readonly SamplePost[] = [
  {
    author: 0,
    title: 'Repair-Café: der erste Abend',
    picture: 'plexa/assets/editorial/handwerk.jpg',
    elements: [
      ['Werkbank', 'Zwei stabile Tische, eine Lampe, eine Mehrfachsteckdose mit Schalter.'],
      ['Laufzettel', 'Name, Gerät, Fehler in eigenen Worten. Wer repariert, schreibt dazu, was es war.'],
      ['Kuchen', 'Ohne Kuchen wartet niemand gern. Eine Liste am Eingang reicht.'],
      ['Grenzen', 'Mikrowellen und Fernseher mit Bildröhre bleiben zu: Ihre Kondensatoren sind gefährlich.'],
    ],
  },
  {
    author: 2,
    title: 'Saatgut tauschen im Februar',
    elements: [
      ['Tüten falten', 'Aus altem Papier, mit Sorte, Jahr und Ort der Ernte.'],
      ['Keimprobe', 'Zehn Samen auf feuchtem Tuch. Keimen sieben, lohnt sich die Aussaat.'],
      ['Nur samenfeste Sorten', 'Hybriden aus dem Handel fallen in der zweiten Generation auseinander.'],
    ],
  },
  {
    author: 3,
    title: 'Lesekreis: so fangen wir an',
    elements: [
      ['Sechs Leute', 'Mehr kommen an einem Abend kaum zu Wort.'],
      ['Ein Kapitel', 'Lieber wenig gelesen und viel besprochen.'],
      ['Eine Frage', 'Jede Person bringt eine Stelle mit, die sie nicht verstanden hat.'],
    ],
  },
  {
    author: 1,
    title: 'Werkzeug, das alle ausleihen dürfen',
    elements: [
      ['Drehmomentschlüssel', 'Liegt im blauen Koffer. Nach Gebrauch auf null zurückdrehen.'],
      ['Stichsäge', 'Ersatzblätter für Holz und Metall sind im Deckel.'],
      ['Leihbuch', 'Ein Heft neben der Tür: Name, Datum, zurück am.'],
    ],
  },
  {
    author: 2,
    title: 'Was im März aufs Fensterbrett kommt',
    picture: 'plexa/assets/editorial/natur.jpg',
    elements: [
      ['Tomaten', 'Ab Mitte März, bei 22 Grad. Danach kühler und heller stellen.'],
      ['Paprika', 'Braucht am längsten und verträgt keine kalten Füße.'],
      ['Basilikum', 'Samen nur andrücken, nicht bedecken: Er keimt im Licht.'],
    ],
  },
  {
    author: 4,
    title: 'Nähmaschine hakt: erst das prüfen',
    elements: [
      ['Neu einfädeln', 'Oberfaden bei angehobenem Nähfuß, sonst liegt er nicht in der Spannung.'],
      ['Nadel wechseln', 'Nach acht Stunden Nähen ist sie stumpf, auch wenn man es nicht sieht.'],
      ['Flusen', 'Stichplatte abschrauben und mit dem Pinsel reinigen. Nicht pusten.'],
      ['Ein Tropfen Öl', 'Nur an die Stellen, die in der Anleitung stehen.'],
    ],
  },
  {
    author: 3,
    title: 'Fünf Bücher für lange Zugfahrten',
    picture: 'plexa/assets/editorial/buch.jpg',
    elements: [
      ['Ein Reisebericht', 'Aus einer Zeit, in der die gleiche Strecke drei Wochen dauerte.'],
      ['Kurzgeschichten', 'Eine pro Umstieg.'],
      ['Ein Krimi', 'Den man im Abteil liegen lassen kann.'],
      ['Gedichte', 'Zum Aus-dem-Fenster-Schauen zwischen zwei Seiten.'],
      ['Ein Sachbuch', 'Über etwas, das draußen vorbeizieht: Flüsse, Brücken, Vögel.'],
    ],
  },
  {
    author: 0,
    title: 'Toaster auf dem Tisch: eine Fehlersuche',
    elements: [
      ['Stecker ziehen', 'Immer zuerst. Dann eine Minute warten.'],
      ['Krümel', 'Sie halten den Hebel oben fest. In drei von vier Fällen war es das.'],
      ['Heizdraht messen', 'Kein Durchgang heißt: Der Draht ist gerissen.'],
    ],
  },
  {
    author: 4,
    title: 'Kleidertausch ohne Berge von Resten',
    elements: [
      ['Fünf Teile', 'So viele bringt jede Person höchstens mit.'],
      ['Größen auf Klebeband', 'Am Bügel, nicht am Stoff.'],
      ['Reste', 'Vorher klären, wer sie am Abend noch zur Kleiderkammer fährt.'],
    ],
  },
  {
    author: 1,
    title: 'Fahrrad winterfest in einer Stunde',
    picture: 'plexa/assets/editorial/mobilitaet.jpg',
    elements: [
      ['Kette', 'Reinigen, trocknen, ölen, abwischen. Was außen klebt, sammelt Salz.'],
      ['Licht', 'Auch die Kabel am Rahmen ansehen: Dort scheuern sie durch.'],
      ['Bremsen', 'Bei Nässe doppelter Weg. Beläge unter einem Millimeter tauschen.'],
    ],
  },
  {
    author: 2,
    title: 'Bohnen, die am Zaun satt machen',
    elements: [
      ['Sorte', 'Eine Stangenbohne von der Nachbarin, seit vierzig Jahren im selben Garten.'],
      ['Aussaat', 'Nach den Eisheiligen, sechs Kerne um jede Stange.'],
      ['Für nächstes Jahr', 'Die schönsten Hülsen hängen lassen, bis sie rascheln.'],
    ],
  },
  {
    author: 3,
    title: 'Zuhören im Lesekreis',
    elements: [
      ['Reihum', 'Erst sagt jede Person einen Satz, dann beginnt das Gespräch.'],
      ['Stille', 'Zehn Sekunden sind länger, als man denkt, und oft kommt danach das Beste.'],
      ['Seitenzahl', 'Wer zitiert, nennt sie. Dann blättern alle mit.'],
    ],
  },
  {
    author: 4,
    title: 'Stromfresser in der Küche finden',
    picture: 'plexa/assets/editorial/energie.jpg',
    elements: [
      ['Messgerät', 'Gibt es in vielen Büchereien zum Ausleihen.'],
      ['Kühlschrank', 'Einen ganzen Tag messen, sonst zählt man nur die Pausen.'],
      ['Wasserkocher', 'Nur so viel Wasser, wie in die Tasse passt.'],
    ],
  },
  {
    author: 0,
    title: 'Ersatzteile, die sich lohnen',
    elements: [
      ['Dichtungsringe', 'Ein gemischtes Kästchen rettet jeden zweiten Wasserhahn.'],
      ['Feinsicherungen', 'Mit dem Wert, der auf der alten steht. Nie mit einem höheren.'],
      ['Klettband', 'Hält Kabel, Taschen und manchmal auch die gute Laune zusammen.'],
    ],
  },
  {
    author: 1,
    title: 'Tauschregal im Haus',
    elements: [
      ['Platz', 'Im Keller oder im Hof. Das Treppenhaus bleibt frei: Dort geht es bei Feuer hinaus.'],
      ['Ein Monat', 'Was dann noch liegt, nimmt zurück, wer es gebracht hat.'],
      ['Zettel', '„Nimm, was du brauchst. Bring, was andere brauchen.“'],
    ],
  },
];

interface SampleReply {
  element: string;
  author: number;
  body: string;
}

export const SAMPLE_REPLIES: readonly SampleReply[] = [
  { element: 'public-calendar-guide', author: 3, body: 'So liegt jetzt jeder Lesekreis bei uns auf der Uhr.' },
  {
    element: 'public-calendar-guide',
    author: 0,
    body: 'Das Repair-Café ist jeden ersten Samstag. Einmal eingetragen, und es bleibt.',
  },
  {
    element: 'public-calendar-guide',
    author: 4,
    body: 'Am Handy muss ich das Element erst kurz halten, dann geht es.',
  },
  { element: 'public-material-pass', author: 0, body: 'Hilft beim Reparieren: Man sieht sofort, was geklebt ist.' },
  {
    element: 'public-material-pass',
    author: 1,
    body: 'Für unsere Werkzeuge ausgefüllt. Dauert je Gerät etwa fünf Minuten.',
  },
  { element: 'project-nelu', author: 2, body: 'Das erinnert mich an die Bohnenstangen meiner Nachbarin.' },
  { element: 'project-nelu', author: 4, body: 'Ich mag, dass es langsam anfängt.' },
  { element: 'project-nelu', author: 3, body: 'Kennt jemand etwas Ähnliches in Buchform?' },
];

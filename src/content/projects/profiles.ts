/*
 * Holds the German texts, colours and links of six project pages, and finds a project by the slug
 * in a page's address. A project has two names for the program: the id, which other lists refer
 * to, and the slug, which addresses and picture folders use. The lookup goes by slug alone. The
 * texts are finished sentences, so nothing in them follows when a tool, a path or an issue changes
 * elsewhere.
 */
import { MAGAZINE_PDF_PATH } from '../library/magazine';

/**
 * The title of a picture, then a sentence that says what can be seen in it. Both are strings, so
 * the compiler won't notice if they are swapped.
 */
type Pair = readonly [string, string];

/** A project of the maker with the texts of its web page, in German. */
export interface ProjectProfile {
  /**
   * The suggestions by category name projects by this id, for example 'project-nelu' under
   * 'sustainability'. Renaming one here means renaming it there, as both sides are plain strings
   * and the compiler doesn't compare them.
   */
  id: string;
  /** Used in the page's address and as the folder of its pictures. */
  slug: string;
  name: string;
  /**
   * Not necessarily the darker of the two colours: 'project-bib' has a light accent, '#f6d27c', on
   * a dark background, '#243b4c', while the other five have a dark accent on a light one. Styles
   * built on this pair have to work both ways round.
   */
  accent: string;
  background: string;
  /** The short line above the name. */
  eyebrow: string;
  headline: string;
  intro: string;
  /**
   * Free text for display, not a state to compare with. The one for 'sittra' names the series, the
   * issue and its month, so it has to be edited by hand for another issue.
   */
  status: string;
  /**
   * Shown in this order by the texts themselves: 'Erst sammeln' comes before 'Dann auslegen'. The
   * six projects have three sections each, but the type allows any number.
   */
  sections: readonly (readonly [heading: string, text: string])[];
  /** Contents of the two tall pictures. */
  reels: readonly [Pair, Pair];
  /**
   * Paths start at the root of the site and may carry a query, as '/?view=web' does. Some lead to
   * another project, as '/projekte/' and its slug: Nelu links to '/projekte/rimo-vista', and Rimo
   * Vista back to '/projekte/nelu'. If a slug changes, these links have to change with it.
   */
  links: readonly (readonly [label: string, path: string])[];
}

/**
 * Slugs have to be unique, because the lookup below stops at the first match and a second project
 * with the same slug would never be found. Don't derive the slug from the id: 'project-korvo' has
 * 'korvo-mirel' and 'project-bib' has 'lantern-archive'; they are equal for 'sittra' alone. The
 * magazine's PDF comes from the library's constant, which the reading places use too, so both
 * links open the same file.
 */
export const PROJECT_PROFILES: readonly ProjectProfile[] = [
  {
    id: 'project-korvo',
    slug: 'korvo-mirel',
    name: 'Korvo Mirel',
    accent: '#8a4f22',
    background: '#f4ead2',
    eyebrow: 'Sammeln und Ordnen',
    headline: 'Ein Tisch für alles, was dich beschäftigt.',
    intro:
      'Korvo Mirel baut Korvo Ruv: eine Seite, auf der du Notizen, Fotos, Termine und Dokumente sammelst, auslegst und wiederfindest.',
    status: 'Wird laufend weitergebaut',
    sections: [
      [
        'Erst sammeln',
        'Alles beginnt als Element: ein Satz, ein Bild, ein Link. Du musst noch nicht wissen, wohin es gehört.',
      ],
      [
        'Dann auslegen',
        'Auf dem Tisch schiebst du Dinge zusammen, machst Ordner daraus und ziehst Linien zwischen dem, was zusammengehört.',
      ],
      [
        'Bei dir bleiben',
        'Dein Projekt liegt auf deinem Gerät. Davon geht nur hinaus, was du selbst teilst oder exportierst.',
      ],
    ],
    reels: [
      ['Auslegen', 'Zwei Hände legen Zettel und Bilder auf einen Tisch. Ein Faden verbindet sie.'],
      ['Hinausschauen', 'Jemand sitzt vor beschriebenen Blättern am Fenster. Draußen segelt ein Boot.'],
    ],
    links: [
      ['Korvo Ruv öffnen', '/?view=web'],
      ['Grundlagen lesen', '/ruv/grundlagen'],
    ],
  },
  {
    id: 'project-nelu',
    slug: 'nelu',
    name: 'Nelu',
    accent: '#2f5a3b',
    background: '#efe1b6',
    eyebrow: 'Versorgung',
    headline: 'Vom Feld bis auf den Tisch.',
    intro: 'Nelu fragt, woher kommt, was ein Ort jeden Tag braucht, und was sich ändert, wenn es aus der Nähe kommt.',
    status: 'Als Werkzeug in Korvo Ruv',
    sections: [
      [
        'Ein Bedarf, zwei Wege',
        'Du sagst, was gebraucht wird, wo und für wie lange. Daneben stehen zwei Versorgungen: die bestehende und eine regionale.',
      ],
      [
        'Was man nicht weiß',
        'Menge, Fehlbedarf, Transport, Energie und Wasser lassen sich vergleichen. Was du nicht weißt, bleibt leer und wird nicht geraten.',
      ],
      [
        'Zahlen mit Herkunft',
        'Zu jeder Rechnung gehört, ob sie ein Beispiel, eine Messung oder eine Schätzung ist und woher ihre Zahlen stammen.',
      ],
    ],
    reels: [
      ['Ernte', 'Jemand schiebt einen Karren voll Gemüse zwischen zwei Feldern auf ein Dorf zu.'],
      ['Markt', 'An einem Stand mit gestreiftem Dach wird Obst verkauft.'],
    ],
    links: [
      ['Versorgung vergleichen', '/elements/public-supply'],
      ['Rimo Vista: was schon da ist', '/projekte/rimo-vista'],
    ],
  },
  {
    id: 'project-kalkora',
    slug: 'kalkora',
    name: 'Kalkora',
    accent: '#1d5c72',
    background: '#fff6dd',
    eyebrow: 'Messen und Rechnen',
    headline: 'Zahlen, die ihren Bezug nennen.',
    intro:
      'Kalkora ist eine Reihe kleiner Rechenwerkzeuge für Fragen aus dem Alltag: Reicht es? Wird es besser? Wie weit ist es noch?',
    status: 'Als Werkzeuge in Korvo Ruv',
    sections: [
      [
        'Eine Frage, ein Werkzeug',
        'Bestand, Grenzwert, Szenario, Verteilung, Rückmeldung und Drift: Jedes der sechs Werkzeuge beantwortet genau eine Frage.',
      ],
      [
        'Der Bezug gehört dazu',
        'Ein Wert allein sagt wenig. Deshalb fragt jedes Werkzeug, woran er gemessen wird und in welcher Einheit.',
      ],
      ['Das Ergebnis bleibt', 'Mit einem Tipp liegt die Rechnung als Notiz bei deinen Elementen, mit allen Angaben.'],
    ],
    reels: [
      ['Verteilung', 'Auf einem Hügel aus grünen Balken steht jemand mit einer Fahne.'],
      ['Gewicht', 'Eine Waage vergleicht Steine mit Äpfeln. Daneben liegen Papier und Stift.'],
    ],
    links: [
      ['Drift berechnen', '/elements/public-word-drift'],
      ['Szenarien vergleichen', '/elements/public-energy'],
    ],
  },
  {
    id: 'project-rimo',
    slug: 'rimo-vista',
    name: 'Rimo Vista',
    accent: '#7a4018',
    background: '#cfdde2',
    eyebrow: 'Material und Reparatur',
    headline: 'Was ein Haus schon hat.',
    intro:
      'Rimo Vista schaut auf Dinge, die schon da sind: Fenster, Stühle, Ziegel. Bevor etwas Neues kommt, klärt sich, was davon weiterleben kann.',
    status: 'Als Werkzeug in Korvo Ruv',
    sections: [
      [
        'Ein Pass für Dinge',
        'Der Materialpass beschreibt, was ein Ding tut, woraus es besteht und in welchem Zustand es ist.',
      ],
      [
        'Schritt für Schritt zurück',
        'Trennen, prüfen, reparieren, neu verbinden: Neun Felder führen von der verlorenen Nutzung zu einer neuen.',
      ],
      [
        'Mengen, wenn du magst',
        'Trag ein, wie viel wiederverwendet wird, was als Material zurückkommt und was Abfall ist. Der Rest wird sichtbar.',
      ],
    ],
    reels: [
      ['Bestand', 'Ein Haus liegt in seinen Teilen nebeneinander: Dach, Balken, Fenster, Tür und Ziegel.'],
      ['Werkstatt', 'Ein Stuhl mit einer Zwinge am Bein wartet unter dem Werkzeug auf seine Reparatur.'],
    ],
    links: [
      ['Materialpass ausfüllen', '/elements/public-material-pass'],
      ['Nelu: woher etwas kommt', '/projekte/nelu'],
    ],
  },
  {
    id: 'project-bib',
    slug: 'lantern-archive',
    name: 'Lantern Archive',
    accent: '#f6d27c',
    background: '#243b4c',
    eyebrow: 'Lesen und Nachschlagen',
    headline: 'Licht auf die Stelle, die du suchst.',
    intro:
      'Das Lantern Archive ist die Bibliothek von Korvo Ruv: Werke, kurze Lektüren und Wörterbücher, dazu die Dokumente, die du selbst mitbringst.',
    status: 'Wächst mit jeder Ausgabe',
    sections: [
      [
        'Weiterlesen',
        'Bücher und PDFs öffnen sich neben deinen Elementen, auf der Seite, auf der du zuletzt gewesen bist.',
      ],
      ['Eine Seite mitnehmen', 'Was du brauchst, wird ein eigenes Element und vergisst nicht, woher es stammt.'],
      [
        'Quellen ordnen',
        'Thema, Ereignis, Tatsache: In dieser Reihenfolge bleibt sichtbar, worauf eine Aussage beruht.',
      ],
    ],
    reels: [
      ['Im Archiv', 'Eine Laterne hängt zwischen hohen Regalen voller Schachteln. Ein Blatt liegt offen.'],
      ['Auf dem Heimweg', 'Jemand geht mit einer Laterne durch die Nacht auf erleuchtete Häuser zu.'],
    ],
    links: [
      ['In der Bibliothek lesen', '/bib'],
      ['Sittra, das Magazin', '/projekte/sittra'],
    ],
  },
  {
    id: 'sittra',
    slug: 'sittra',
    name: 'Sittra',
    accent: '#b0382a',
    background: '#fffaf0',
    eyebrow: 'Monatsmagazin',
    headline: 'Wer bestimmt, was richtig ist?',
    intro: 'Sittra hat für jeden Tag von vier Wochen ein Thema, und jedes endet mit einer Frage an dich.',
    status: 'Serie 01 · Ausgabe 01 · Oktober 2026',
    sections: [
      [
        'Zwei Seiten am Tag',
        'Links steht das Thema, rechts ein kurzer Essay. Das passt in eine Kaffeepause und reicht bis zum Abend.',
      ],
      ['Kein Urteil', 'Das Magazin sagt nicht, was richtig ist. Es zeigt, wer mitredet, und fragt zurück.'],
      ['Ein Platz im Kalender', 'Die Ausgabe lässt sich einplanen wie eine Verabredung und liegt dann an ihrem Tag.'],
    ],
    reels: [
      ['Am Tisch', 'Sieben Stühle stehen um einen Tisch. In der Mitte liegt ein offenes Heft.'],
      ['Unter dem Baum', 'Jemand liest auf einer Bank im Schatten eines großen Baums.'],
    ],
    links: [
      ['Ausgabe lesen', MAGAZINE_PDF_PATH],
      ['Die Reihe Stein und Weg', '/sittra'],
    ],
  },
];

/**
 * Compares the whole slug, including case: 'nelu' finds the project, while 'Nelu' and the id
 * 'project-nelu' give undefined. Null and undefined are accepted so that a caller can pass on an
 * address part that may be absent; they equal no slug and give undefined as well. The caller has
 * to handle that result, as there is no default project. The object returned is the entry of the
 * list itself, not a copy.
 */
export const projectWithSlug = (slug: string | null | undefined): ProjectProfile | undefined =>
  PROJECT_PROFILES.find((project) => project.slug === slug);
